using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>Something that lies on the ground until the hero collects it.</summary>
public class ItemDropController : Component
{
    public ItemDropType m_ItemDropType;
    public int m_ItemNumType;
}
