using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>
/// A firecracker: it flies past everybody to its target or to where that stood, bursts, and sends a splinter after each of the nearest
/// other foes.
/// </summary>
public class FirecrackerBullet : SteeringShot
{
    const int MostVictims = 20;

    public float m_BaseExplosionRadius = 0.5f;

    /// <summary>How far from the burst its splinters look for targets.</summary>
    public float m_DetectRange = 3;

    public Template? m_SmallBulletPrefab;
    public Splinters m_Split;

    /// <summary>What its splinters burst into.</summary>
    public Splinters m_SecondSplit;

    readonly List<CharacterBase> m_SplinterTargets = [];
    Vector2 m_TargetPos;

    public Quarry m_TrueTarget { get; private set; }

    float Scale => Object.LocalScale.X;

    public void StartMove(CharacterBase target, Vector2 point, float speed)
    {
        m_TrueTarget = new Quarry(target);
        m_TargetPos = point;
        StartMove((point - Position).Normalized(), speed);
    }

    protected void Burst()
    {
        GunImpactEffect.SpawnIfWanted(m_ImpactEffect, Position, Scale);
        SoundConfig.getInstance().PlaySoundFirecrackerImpact();
        Blast();
        SplitAtImpact();
        End();
    }

    protected override void OnPhysicsStep()
    {
        if (IsFlying && HasReached(m_TargetPos)) Burst();
    }

    protected override void OnTouch(CharacterBase foe)
    {
        if (foe == m_TrueTarget.Foe) Burst();
    }

    protected override void OnTimeUp() => Burst();

    // Of the hero's bonuses only those against a rank count.
    void Blast()
    {
        foreach (var collider in Physics.OverlapCircle(Position, m_BaseExplosionRadius * Scale, Foes.Layers, MostVictims))
        {
            if (Foes.At(collider, m_Hero) is not { } foe) continue;
            var hit = HitOn(foe);
            SkillHit.RollCrit(m_Hero, ref hit);
            if (foe is EnemyController) SkillHit.AddRankBonuses(m_Hero, ref hit);
            SkillHit.Deliver(m_Hero, foe, hit);
        }
    }

    void SplitAtImpact()
    {
        if (m_Split.Count < 1) return;

        FindSplinterTargets();
        if (m_SplinterTargets.Count > 0) SoundConfig.getInstance().PlaySoundFirecracker();
        foreach (var target in m_SplinterTargets)
        {
            var splinter = Leave<FirecrackerBullet>(m_SmallBulletPrefab, m_DmgRatio * m_Split.DmgScale, Scale * m_Split.Scale);
            if (splinter is null) return;
            splinter.m_Range = m_Range;
            splinter.m_DetectRange = m_DetectRange;
            splinter.m_SmallBulletPrefab = m_SmallBulletPrefab;
            splinter.m_Split = m_SecondSplit;
            splinter.m_SecondSplit = default;
            splinter.m_TrueTarget = new Quarry(target);
            splinter.StartMove(Dice.Direction, m_Speed);
        }
    }

    // Its own target gets a splinter only when there is nobody else, as in the arena.
    void FindSplinterTargets()
    {
        m_SplinterTargets.Clear();
        while (m_SplinterTargets.Count < m_Split.Count && NearestOther() is { } enemy) m_SplinterTargets.Add(enemy);
        if (m_SplinterTargets.Count == 0 && m_TrueTarget.Foe is { } own && own.CanHitted()) m_SplinterTargets.Add(own);
    }

    EnemyController? NearestOther()
    {
        if (InGameManager.Battle is not { } battle) return null;

        var own = m_TrueTarget.Foe;
        var from = Position;
        EnemyController? nearest = null;
        float least = m_DetectRange * m_DetectRange;
        foreach (var enemy in battle.m_ListEnemies)
        {
            float distance = Vector2.DistanceSquared(from, enemy.Position);
            if (distance >= least || enemy == own || !Foes.IsTarget(enemy) || m_SplinterTargets.Contains(enemy)) continue;
            if (battle.m_IsFightingBoss && enemy is E_LootBox) continue;
            nearest = enemy;
            least = distance;
        }
        return nearest;
    }
}

/// <summary>What a firecracker bursts into: so many at most, at these shares of its size and damage.</summary>
public readonly record struct Splinters(int Count, float Scale, float DmgScale);
