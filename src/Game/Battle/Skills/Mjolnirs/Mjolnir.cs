namespace Gildrun.Battle.Skills;

/// <summary>One strike of lightning: it hurts all around it once, in the moment when it meets the ground.</summary>
public sealed class Mjolnir : SkillProjectile
{
    const int MostVictims = 20;

    public float m_TimeBeforeZap = 0.1f;
    public float m_ZapRadius = 1;

    [Child] Particles m_Lightning = null!;

    Template? m_SecondStrikePrefab;
    float m_SecondDmgRatio;

    /// <summary>Starts it; it may leave a second strike behind, with a share of its damage.</summary>
    public void Strike(Template? secondStrike = null, float share = 0)
    {
        m_SecondStrikePrefab = secondStrike;
        m_SecondDmgRatio = share;
        Begin(m_TimeBeforeZap);
    }

    protected override void OnTimeUp()
    {
        if (IS_ACTIVE)
        {
            Zap();
            return;
        }
        SpawnSecondStrike();
        End();
    }

    void Zap()
    {
        IS_ACTIVE = false;
        LiveFor(m_Lightning.Duration - m_TimeBeforeZap);
        CheckDMGAOE(m_ZapRadius * Object.LocalScale.X, MostVictims);
    }

    void SpawnSecondStrike() => Leave<StormbreakerSub>(m_SecondStrikePrefab, m_DmgRatio * m_SecondDmgRatio, 1)?.StartEffect();
}
