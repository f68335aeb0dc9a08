using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>A ring of envelopes spins around the hero, and then they fly at the nearest enemies, one after another.</summary>
public sealed class RedEnvelopeSkill : HeroUniqueSkill
{
    public Template? m_EnvelopePrefab;

    /// <summary>Of the ring, at size 1.</summary>
    public float m_Radius = 3;

    /// <summary>Turns a second.</summary>
    public float m_SpinSpeed = 3;

    /// <summary>The seconds from one launch to the next.</summary>
    public float m_BulletDeltaTime = 0.5f;

    [Child] SceneObject m_EnvelopeContainer = null!;

    readonly List<FortuneEnvelope> m_SpinningEnvelope = [];

    public override void LoadPrefabs() => Pooled(m_EnvelopePrefab);

    public override void UseSkill()
    {
        if (!MayUse || IsUsing) return;
        BeginUse();
        SoundConfig.getInstance().PlaySoundAxe();
        m_EnvelopeContainer.LocalRotation = 0;
        for (int index = 0; index < Stat.projectileCount; index++) CreateEnvelope(InRing(0, index, Stat.projectileCount));
        Run(ISpin());
    }

    // Those that still wait their turn would be hidden with the skill, so they go with the ring.
    public override void StopSkill()
    {
        base.StopSkill();
        m_SpinningEnvelope.Clear();
        foreach (var carried in m_EnvelopeContainer.Children.ToArray()) carried.Get<FortuneEnvelope>()?.End();
    }

    protected override void LoadConfig()
    {
        m_Radius = Tuned("envelope_radius", m_Radius);
        m_SpinSpeed = Tuned("spin_speed", m_SpinSpeed);
        m_BulletDeltaTime = Listed("bullet_delta_time", m_BulletDeltaTime);
    }

    protected override void Tick()
    {
        if (IsUsing && HeroCanAct) m_EnvelopeContainer.LocalRotation -= 360 * m_SpinSpeed * Clock.Delta;
        base.Tick();
    }

    void CreateEnvelope(Vector2 direction)
    {
        var place = m_EnvelopeContainer.Position + direction * m_Radius * Size;
        if (SkillProjectile.Spawn<FortuneEnvelope>(m_EnvelopePrefab, m_Hero, perkName, Stat.dmgRatio, place, 0) is not { } envelope) return;
        envelope.Object.SetParent(m_EnvelopeContainer, keepPlace: true);
        envelope.m_Knockback = Stat.knockback;
        envelope.StartEnvelope(Size, Speed);
        m_SpinningEnvelope.Add(envelope);
    }

    IEnumerator<Wait> ISpin()
    {
        yield return Wait.Seconds(Duration);
        FireEnvelope();
        EnterCooldown();
    }

    // Each has an enemy of its own, as far as there are enough.
    void FireEnvelope()
    {
        var targets = GetEnemiesClosestInRadius(detect_value, m_SpinningEnvelope.Count);
        for (int index = 0; index < m_SpinningEnvelope.Count; index++)
        {
            var target = index < targets.Count ? targets[index] : targets.Count > 0 ? Dice.Pick(targets) : null;
            m_SpinningEnvelope[index].PrepareToLaunch(target, m_BulletDeltaTime * index);
        }
        m_SpinningEnvelope.Clear();
    }

    List<CharacterBase> GetEnemiesClosestInRadius(float radius, int count)
    {
        if (InGameManager.IsPVP()) return FindTarget() is { } opponent ? [opponent] : [];
        if (InGameManager.Battle is not { } battle) return [];
        return [.. battle.m_ListEnemies.Where(IsInSight).OrderBy(DistanceTo).Take(count)];

        bool IsInSight(EnemyController enemy) =>
            DistanceTo(enemy) < radius && Foes.IsTarget(enemy) && !(battle.m_IsFightingBoss && enemy is E_LootBox);

        float DistanceTo(EnemyController enemy) => Vector2.Distance(m_Hero.Position, enemy.Position);
    }
}
