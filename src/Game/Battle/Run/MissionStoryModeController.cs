namespace Gildrun.Battle.Run;

/// <summary>Owns a battle's map and plays its rounds.</summary>
public class MissionStoryModeController : Component
{
    public int RoundCount => 0;
}
