namespace Gildrun.Meta.Home;

/// <summary>The patrol, which earns while the player is away.</summary>
public static class PatrolUtils
{
    public static bool IsUnlockPatrol() => GameFeaturesUtils.IsUnlockedFeature(GameFeature.Patrol);

    /// <summary>The gold that a patrol of that many hours brings.</summary>
    public static int GetPatrolGold(int hours) => 0;
}
