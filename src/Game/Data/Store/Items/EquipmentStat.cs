using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>One stat line of an item.</summary>
public sealed class EquipmentStat
{
    public ItemStatType m_StatType;
    public float value;

    public string GetStatName() => Texts.Of(m_StatType.ToString());

    public string GetStatString() => $"{GetStatName()} +{value}";
}
