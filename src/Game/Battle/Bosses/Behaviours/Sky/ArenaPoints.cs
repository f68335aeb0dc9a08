using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Bosses;

/// <summary>Where things come down in a boss's arena. Without a court or a fence nothing does.</summary>
public static class ArenaPoints
{
    const float WallMargin = 1;

    /// <summary>The map, while it has an arena.</summary>
    public static MapControllerGenerate? Arena =>
        InGameManager.Battle?.m_MissionController.m_MapController is { } map && BossFight.HasArena(map) ? map : null;

    /// <summary>Any place in it, a step away from the walls.</summary>
    public static Vector2 Anywhere(MapControllerGenerate arena) => arena.KeepInside(BossFight.RandomPlace(arena), WallMargin);

    /// <summary>Hands out waves of points, with a pause after each: the first of a wave on the target, the others anywhere.</summary>
    public static IEnumerator<Wait> IWaves(BossController boss, int points, int waves, float pause, Action<Vector2>? onPoint)
    {
        for (int wave = 0; wave < waves && Arena is { } arena; wave++)
        {
            for (int point = 0; point < points; point++)
                onPoint?.Invoke(point == 0 && boss.LiveTarget is { } target ? target.Position : Anywhere(arena));
            yield return Wait.Seconds(pause);
        }
    }
}
