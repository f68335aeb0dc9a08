using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>The patrol, which earns while the player is away.</summary>
public static class PatrolUtils
{
    const int UsualGoldPerHour = 3000;

    public static bool IsUnlockPatrol() => GameFeaturesUtils.IsUnlockedFeature(GameFeature.Patrol);

    /// <summary>The gold that a patrol of that many hours brings, before any bonus.</summary>
    public static int GetPatrolGold(int hours)
    {
        int gold = DBHelper.GetConfigIntList("patrol_base_gold", "", '|').ElementAtOrDefault(hours - 1);
        return (int)MyUtils.ParseConfigFunc("fn_patrol_gold", "gold + (gold*(world-1)*0.1)", "gold", "world")
            .Invoke(gold > 0 ? gold : hours * UsualGoldPerHour, UserData.GetBestWorld());
    }
}
