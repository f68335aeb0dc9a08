using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.DevTools;

// With a weapon that points where he walks, he keeps room behind him, and turns round when it is ready and nothing is about to hurt.
public static partial class Pilot
{
    const float WeaponReach = 3.5f;
    const float FacingWorth = 1;
    const float TurningToBossWorth = 2;
    const float SafeToTurn = 0.3f;

    /// <summary>He turns this long before the weapon is ready.</summary>
    const float TurnAhead = 0.6f;

    /// <summary>The share of a step that he takes only to turn round.</summary>
    const float Tap = 0.15f;

    // The room that he keeps to the map's walls, and what each unit less costs.
    const float RoomToWall = 1.5f;
    const float CorneredCost = 5;

    // One whom nothing hurts goes for anybody.
    static bool WantsToFace(InGameBase battle) => battle.m_Hero.CAN_NOT_DIE
        || battle.m_Hero is { m_ManualAim: true, m_SkillsController.m_WeaponSkill.CurrentCooldown: < TurnAhead };

    /// <summary>Before a boss he would rather turn on the spot than walk up to it, and rather that than go on circling.</summary>
    static float WorthOfFacing(InGameBase battle, Vector2 way, Vector2 quarry)
    {
        bool turnsToBoss = battle is { m_IsFightingBoss: true, m_Hero.CAN_NOT_DIE: false } && way.Length() < 2 * Tap;
        return (turnsToBoss ? TurningToBossWorth : FacingWorth) * Aimed(way.Normalized(), quarry);
    }

    /// <summary>The way to the enemies in reach, of whom the near and the great count most; zero without any.</summary>
    static Vector2 Quarry(InGameBase battle, Vector2 here)
    {
        var sum = Vector2.Zero;
        foreach (var enemy in battle.m_ListEnemies)
        {
            var toEnemy = enemy.Middle - here;
            float reach = enemy.IsMob ? WeaponReach : Sight;
            if (toEnemy.Length() > reach || enemy is E_Fence || !enemy.CanFocus()) continue;
            sum += toEnemy.Normalized() * (enemy.IsMob ? 1 : 4) / (1 + toEnemy.LengthSquared());
        }
        return sum.Normalized();
    }

    /// <summary>1 straight at the quarry, and next to nothing beyond the width of a blow.</summary>
    static float Aimed(Vector2 facing, Vector2 quarry) => MathF.Pow(MathF.Max(Vector2.Dot(facing, quarry), 0), 4);

    /// <summary>How far a danger comes while he reacts: he who lets them come close must reckon with it.</summary>
    static Vector2 Drift(InGameBase battle, Collider danger, float lag) =>
        battle.m_Hero.m_ManualAim && danger.Body is { } body ? body.Velocity * lag : Vector2.Zero;

    static float Cornered(InGameBase battle, Vector2 goal) => battle is { m_IsFightingBoss: false, m_Hero.m_ManualAim: true }
        ? CorneredCost * Vector2.Distance(goal, battle.m_MissionController.m_MapController.KeepInside(goal, RoomToWall))
        : 0;
}
