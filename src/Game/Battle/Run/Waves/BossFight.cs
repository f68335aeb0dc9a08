using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Field;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>What every fight with a boss has: its opening, its arena, and the clearing up.</summary>
public static class BossFight
{
    const float FenceMargin = 0.1f;

    /// <summary>Nobody has to reach into the posts for what lies this near to them, or sees a chest lie out there for the whole fight.</summary>
    const float DropMargin = 1, DropsOutside = 3;

    /// <summary>From the fence to the moment when the boss has landed and was looked at.</summary>
    public const float EntranceSeconds = 2.5f;

    static GameDataManager RunData => GameDataManager.getInstance();

    /// <summary>Shows the warning, with the name of the boss if there is just one.</summary>
    public static void Announce(BossNameCode boss) => InGameManager.Battle?.m_UIBossWarning.ShowWarningBoss(
        boss == BossNameCode.None ? "" : Texts.Of(RunData.Rules.BossTerm(boss)));

    public static void Open()
    {
        RunData.m_TimeBossAppear = Clock.Time;
        RunData.KeepClear(EntranceSeconds);
        if (InGameManager.Battle is not { } battle) return;

        if (RunData.IsEndless || battle.m_MissionController.IsLastRound) SoundConfig.getInstance().PlayMusicBoss();
        else SoundConfig.getInstance().PlayMusicMidBoss();
        if (InGameManager.Hero is { } hero) battle.SetHeroHPStart(hero.GetHeroHPRatio() * 100, battle.m_MissionController.currentRound);
        battle.ToFightBossMode();
    }

    /// <summary>Nothing that the boss has left behind can hurt the winner.</summary>
    public static void ClearUp()
    {
        if (InGameManager.Battle is not { } battle) return;

        battle.ClearEnemyBullets();
        battle.ForceDisableAllPoison();
        battle.ForceDisableAllEnemyProjectile();
        InGameManager.Hero?.m_CharacterAlignmentManager.Defuse();
    }

    /// <summary>Fences the hero in, with more room ahead of him than behind. A closed map needs no fence.</summary>
    public static void RaiseFence(MapControllerGenerate map)
    {
        var fence = map.m_BossFence;
        var centre = RunData.IsEndless ? Vector2.Zero : (InGameManager.Hero?.Position ?? default) + new Vector2(0, Lift(fence));
        if (map.m_LimitX) centre.X = map.Inside.Center.X;
        if (RunData.IsEndless && !IsClosed(map)) GatherInside(fence, centre);
        RaiseFence(map, centre);
    }

    public static void RaiseFence(MapControllerGenerate map, Vector2 centre)
    {
        if (IsClosed(map))
        {
            map.ClearCourt();
            return;
        }

        map.m_BossFence.Position = centre;
        map.m_BossFence.ShowFence();
        if (InGameManager.Hero is { } hero) BattlePets.GatherAround(hero);
        map.ClearArena();
        TossIntoArena(map);
    }

    public static void LiftFence(MapControllerGenerate map)
    {
        if (IsClosed(map))
        {
            map.RefurnishCourt();
            return;
        }

        map.m_BossFence.YieldExp();
        map.m_BossFence.HideFence();
    }

    /// <summary>Where one of several bosses stands when they share the arena's width evenly.</summary>
    public static Vector2 PlaceInRow(MapControllerGenerate map, int index, int count)
    {
        var (centre, width) = Row(map);
        return centre + new Vector2(width * (index + 1) / (count + 1) - width / 2, 0);
    }

    /// <summary>Any place in the arena; in a ring, a step away from the posts.</summary>
    public static Vector2 RandomPlace(MapControllerGenerate map)
    {
        var fence = map.m_BossFence;
        if (!IsClosed(map) && fence.m_IsCircularFence) return fence.m_CenterPos + Dice.InDisc * Math.Max(1, fence.m_CircularRadius - 1);
        var room = IsClosed(map) ? map.Inside : Area.Around(fence.m_CenterPos, 2 * HalfSize(fence));
        return room.Min + room.Size * new Vector2(Dice.Value, Dice.Value);
    }

    public static Vector2 Centre(MapControllerGenerate map) => IsClosed(map) ? map.Inside.Center : map.m_BossFence.m_CenterPos;

    /// <summary>Whether there is a court or a raised fence to fight in.</summary>
    public static bool HasArena(MapControllerGenerate map) => IsClosed(map) || map.m_BossFence.Object.ActiveSelf;

    /// <summary>The nearest place that lies a margin inside the walls, and inside the fence if that is raised.</summary>
    public static Vector2 KeepInArena(MapControllerGenerate map, Vector2 point, float margin)
    {
        var fence = map.m_BossFence;
        if (IsClosed(map) || !HasArena(map)) return map.KeepInside(point, margin);

        var room = HalfSize(fence) - new Vector2(margin);
        var way = point - fence.m_CenterPos;
        return fence.m_CenterPos + (fence.m_IsCircularFence ? way.Limited(room.X) : Vector2.Clamp(way, -room, room));
    }

    static (Vector2 Centre, float Width) Row(MapControllerGenerate map)
    {
        // In an endless run the hero stands in the middle, so the bosses come further up.
        float up = RunData.IsEndless ? 1 : 0;
        if (IsClosed(map)) return (map.Inside.Center + new Vector2(0, up * map.Inside.Height / 4), map.Inside.Width);

        var half = HalfSize(map.m_BossFence);
        return (map.m_BossFence.m_CenterPos + new Vector2(0, up * 2 * half.Y / 3), 2 * half.X);
    }

    static bool IsClosed(MapControllerGenerate map) => map.m_MapExpandType == MapExpandType.Square;

    static Vector2 HalfSize(BossFence fence) =>
        fence.m_IsCircularFence ? new(fence.m_CircularRadius) : new(fence.m_HalfWidth, fence.m_HalfHeight);

    static float Lift(BossFence fence)
    {
        float lift = 2 * HalfSize(fence).Y / 3;
        return fence.m_IsCircularFence ? MathF.Floor(lift) : lift;
    }

    // What lies where the posts rise would lure the hero into them. Gems are too many, and come by themselves.
    static void TossIntoArena(MapControllerGenerate map)
    {
        var fence = map.m_BossFence;
        foreach (var drop in InGameManager.Battle?.m_ListItemDrops ?? [])
        {
            bool isNear = fence.Encloses(drop.Position, DropsOutside) && !fence.Encloses(drop.Position, -DropMargin);
            if (isNear && drop.m_ItemDropType != ItemDropType.Exp) drop.TossTo(KeepInArena(map, drop.Position, DropMargin));
        }
    }

    static void GatherInside(BossFence fence, Vector2 centre)
    {
        if (InGameManager.Hero is not { } hero) return;

        var room = HalfSize(fence) - new Vector2(FenceMargin);
        bool inside = fence.m_IsCircularFence
            ? Vector2.Distance(hero.Position, centre) < room.X
            : Area.Around(centre, 2 * room).Contains(hero.Position);
        if (!inside) hero.Position = Dice.Direction * Dice.Range(2f, 3f);
    }
}
