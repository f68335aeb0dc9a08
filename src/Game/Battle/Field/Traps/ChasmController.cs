/*
 * Harms whoever enters its trigger, without asking IS_ACTIVE as the base class does, so it works
 * without a call of ActiveTrap. The hero is looked for first, then an enemy by its tag. An enemy
 * takes a hit meant to kill, while the hero loses a share of his health and respawns outside the
 * rim, on the side where he stood.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Field;

/// <summary>A hole in the ground. It swallows enemies, and spits the hero out at its edge, hurt.</summary>
public sealed class ChasmController : TrapController
{
    const float RespawnSeconds = 1.5f, SafeDistance = 1;

    public float m_PercentHP = 25;

    [Child] Collider m_Hole = null!;

    /// <summary>It is part of the level, and stays.</summary>
    public override void EndTrap() { }

    protected override void OnTriggerEnter(Collider other)
    {
        if (Victims.HeroOf(other) is { } hero) Swallow(hero);
        else if (other.Tag == GameTag.ENEMY && other.Get<EnemyController>() is { } enemy) Swallow(enemy);
    }

    static void Swallow(EnemyController enemy)
    {
        enemy.DoActive();
        // Twice the larger of the two figures: 50 and 80 make a hit of 160.
        enemy.DoHitted(DamModel.Fresh(2 * MathF.Max(enemy.m_HP, enemy.m_ZombieData.m_HP)));
    }

    void Swallow(HeroController hero)
    {
        // With 25 percent, 200 health costs 50; the floor of 1 keeps a tiny share from costing
        // nothing.
        var fall = DamModel.Fresh(MathF.Max(1, m_PercentHP * hero.m_HeroData.m_HP / 100), DamType.Chasm);
        hero.DoHitted(ref fall);

        var hole = m_Hole.Bounds;
        // At the exact centre there is no direction to normalize, so one is fixed.
        var outwards = hero.Position == hole.Center ? -Vector2.UnitY : (hero.Position - hole.Center).Normalized();
        // The search starts a full diagonal from the centre, outside the bounds in whichever
        // direction, and the result is moved one unit farther out.
        hero.SetRespawnPos(m_Hole.ClosestPoint(hole.Center + outwards * hole.Size.Length()) + outwards * SafeDistance);
        hero.DoRespawn(RespawnSeconds, force: false, autoRevive: false);
    }
}
