using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>The bat count, who has five attacks: a dive that heals him, a swarm, a volley, a barrage and a teleport.</summary>
public sealed class Act34_Bat3 : BossController
{
    const string ANIM_SKILL_HITTED_NAME = "hitted_skill", ShootClip = "skill_3";

    public int m_SummonCount = 5, m_SuperShootTime = 6;
    public float m_PunchSpeedModifier = 10, m_TeleTouchDmgModifier = 3;

    /// <summary>So many touches of a dive heal him by this share of what they took.</summary>
    public int m_AbsorbPerPunchModifier = 1;
    public float m_PunchAbsorbModifier = 1;

    protected override string FlinchClip => m_CurrentSkill is Bat3PunchTowardBehavior ? ANIM_SKILL_HITTED_NAME : HitClip;

    protected override BossRotation BuildRotation()
    {
        var dive = new Bat3PunchTowardBehavior(this, "skill_1", m_PunchSpeedModifier);
        dive.SetAbsorbOnHit(m_AbsorbPerPunchModifier, m_PunchAbsorbModifier);
        var swarm = new Bat3Summon(this, EnemyNameCode.act34_bat1, m_SummonCount, "skill_2", "skill_2");
        var barrage = new Bat3SuperShoot(this, ShootClip, ShootClip)
        {
            totalAttackTimes = m_SuperShootTime,
            OnLastShoot = new BossGun(this, "bat3_round").Volley,
        };
        var teleport = new WitchTeleportBehavior(this, "skill_4", "skill_4")
        {
            touchDmgModifier = m_TeleTouchDmgModifier,
            OnReappear = new BossGun(this, "bat3_tele").Volley,
        };
        return Chasing(dive, swarm, new ShootingBehavior(this, ShootClip, ShootClip), barrage, teleport);
    }
}
