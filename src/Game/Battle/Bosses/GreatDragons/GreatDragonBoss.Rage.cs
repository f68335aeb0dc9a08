using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

// For a while it hits harder, and has other attacks.
public abstract partial class GreatDragonBoss
{
    /// <summary>At this pace all its attacks of rage fit into one.</summary>
    const float RagePace = 1.4f;

    public float m_RageMultiplier = 1.25f, m_RageDuration = 10;

    /// <summary>The seconds out of rage after which the next begins.</summary>
    public float m_RageMaxCD = 40;

    [Child] Particles m_RageEffect = null!;

    GreatDragonRageBehavior m_RageBehavior = null!;
    BossBehavior[] m_RageCycle = [];

    public bool m_Rage { get; private set; }
    public float m_CurrentRageCD { get; private set; }

    protected override string FlinchClip => m_Rage ? "hitted_skill" : HitClip;

    public override void DoDie(float dam, DamType damType, bool animDie)
    {
        m_RageEffect.Stop();
        base.DoDie(dam, damType, animDie);
    }

    /// <summary>Its attacks of rage, in their order.</summary>
    protected abstract BossBehavior[] BuildRageCycle();

    /// <summary>The volleys of three guns: the one of a name, and those with "_2" and "_3" after it.</summary>
    protected IEnumerable<BossBehavior> RageVolleys(string gunName) => new[] { gunName, $"{gunName}_2", $"{gunName}_3" }
        .Select(name => new ShootingBehavior(this, ShootClip, ShootClip) { OnShootProjectile = new BossGun(this, name).Volley });

    protected override void Revitalize()
    {
        base.Revitalize();
        if (!m_Rage) return;
        m_HP *= m_RageMultiplier;
        ScaleStats(m_RageMultiplier);
    }

    void BuildRage()
    {
        m_RageBehavior = new(this, "skill_6") { OnEnterRage = DoEnterRage };
        m_RageCycle = BuildRageCycle();
        foreach (var attack in m_RageCycle) attack.animationTimeScale = RagePace;
    }

    void DoEnterRage()
    {
        if (!m_Rage) Run(IEnterRage());
    }

    IEnumerator<Wait> IEnterRage()
    {
        EnterRage();
        yield return Wait.Seconds(m_RageDuration);
        EndRage();
    }

    void EnterRage()
    {
        m_Rage = true;
        ScaleStats(m_RageMultiplier);
        m_RageEffect.Play();
    }

    void EndRage()
    {
        m_Rage = false;
        m_CurrentRageCD = 0;

        // Its usual order goes on from the same place, but the small dragons do not follow a whole round of rage.
        if (m_SkillCounter >= m_Cycle.Length - 1) m_SkillCounter = 0;
        ScaleStats(1);
        m_RageEffect.Stop();
        m_RageBehavior.EndRageAnimation();
    }

    void ForgetRage()
    {
        m_Rage = false;
        m_CurrentRageCD = 0;
        m_RageEffect.Clear();
    }

    void ScaleStats(float factor)
    {
        m_DMGShoot = m_DMGShoot_Original * factor;
        m_DMGMelee = m_DMGMelee_Original * factor;
        m_MoveSpeed = m_MoveSpeed_Original * factor;
    }
}
