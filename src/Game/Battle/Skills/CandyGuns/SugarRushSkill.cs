/*
 * Adds a timed summon to the inherited shot. Tick runs a countdown and Fire checks it after the
 * base's shot, so a gingerbread man comes only together with a shot, and rolls toward the AimPoint
 * chosen for it. SpawnGingerman raises m_CurrentGingerman and the man's m_OnDone callback lowers
 * it, which is what the limit is held against.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>The candy gun that, every few seconds, rolls a gingerbread man after its shot.</summary>
public sealed class SugarRushSkill : CandyFrenzySkill
{
    public Template? m_GingermanPrefab;

    float m_GingermanCD = 2;
    float m_CurrentGingermanCD;
    float m_GingermanDmgMultiplier = 1;
    float m_GingermanRollSpeed = 9;
    float m_GingermanMoveSpeedMultiplier = 1;
    int m_MaxGingerman = 5;
    int m_CurrentGingerman;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        Pooled(m_GingermanPrefab);
    }

    public override void ActivateSkill()
    {
        base.ActivateSkill();
        m_CurrentGingerman = 0;
        m_CurrentGingermanCD = m_GingermanCD;
    }

    protected override void LoadConfig()
    {
        base.LoadConfig();
        m_GingermanCD = Named("gingerman_CD", m_GingermanCD);
        m_GingermanDmgMultiplier = Named("gingerman_dmg", m_GingermanDmgMultiplier);
        m_GingermanRollSpeed = Named("gingerman_roll_speed", m_GingermanRollSpeed);
        m_GingermanMoveSpeedMultiplier = Named("gingerman_speed_multiplier", m_GingermanMoveSpeedMultiplier);
        m_MaxGingerman = TunedCount("gingerman_max_count", m_MaxGingerman);
    }

    protected override void Fire(int index)
    {
        base.Fire(index);
        if (m_CurrentGingermanCD > 0) return;
        // Starts again even when the limit then forbids a man, so a place that falls free has to
        // wait for a later countdown to run out.
        m_CurrentGingermanCD = m_GingermanCD;
        if (m_CurrentGingerman < m_MaxGingerman) SpawnGingerman();
    }

    protected override void Tick()
    {
        // Stands still while the hero cannot act or his weapon is locked. It may sink below zero
        // between shots, since Fire only asks whether it is above.
        if (HeroCanAct && !m_Hero.LOCK_WEAPON) m_CurrentGingermanCD -= Clock.Delta;
        base.Tick();
    }

    void SpawnGingerman()
    {
        if (Summon.Spawn<Gingerman>(m_GingermanPrefab, this, Chest, Duration) is not { } man) return;

        SoundConfig.getInstance().PlaySoundCandyFrenzyGingerman();
        man.m_MoveSpeed = m_Hero.m_MoveSpeed * m_GingermanMoveSpeedMultiplier;
        man.SetAttackProperty(Stat, m_GingermanDmgMultiplier);
        man.m_Health?.SetHP(Gear.m_HP * Stat.hpRatio);
        man.m_OnDone = OnGingerDone;
        float distance = Vector2.Distance(m_Hero.Position, AimPoint);
        man.RollIn(SkillProjectile.FlightTime(distance, m_GingermanRollSpeed), AimDirection, m_GingermanRollSpeed);
        m_CurrentGingerman++;
    }

    /// <summary>
    /// ActivateSkill sets the count to zero without dismissing anyone itself, so a man from before
    /// may still report here; the floor keeps the count from going negative and raising the limit.
    /// </summary>
    void OnGingerDone(Summon man) => m_CurrentGingerman = Math.Max(0, m_CurrentGingerman - 1);
}
