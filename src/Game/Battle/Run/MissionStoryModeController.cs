using Gildrun.Battle.Field.Maps;

namespace Gildrun.Battle.Run;

/// <summary>Owns a battle's map and plays its rounds.</summary>
public class MissionStoryModeController : Component
{
    public MapControllerGenerate? m_MapController;

    public int RoundCount => 0;
}
