namespace Gildrun.Battle.Bosses;

/// <summary>A charge with three clips of its own, which may heal the boss when it strikes home.</summary>
public class PunchTowardBehavior(BossController boss, string animationName, float punchSpeedModifier)
    : ChargeBehavior(boss, punchSpeedModifier)
{
    int m_AbsorbNum, m_Absorbed;
    float m_AbsorbRate;

    /// <summary>So many touches of each run heal the boss by a share of their damage.</summary>
    public void SetAbsorbOnHit(int absorbNumber, float absorbRate)
    {
        m_AbsorbNum = absorbNumber;
        m_AbsorbRate = absorbRate;
    }

    public override IEnumerable<string> Check() => NeedsPhases(animationName);

    protected override void Begin() => m_Boss.m_ZombieDamBox?.m_OnHitHero += AbsorbOnHit;

    /// <summary>Plays one of its three clips; only that of the run loops.</summary>
    protected virtual ClipPlay Pose(string clip, bool loop) => Figure.Play(clip, loop);

    // A short clip is drawn out, so that there is always time to read the lane.
    protected override float PoseToAim()
    {
        var play = Pose($"{animationName}_start", loop: false);
        float seconds = MathF.Max(play.Seconds / animationTimeScale, base.PoseToAim());
        play.AtSpeed(play.Seconds / seconds);
        return seconds;
    }

    protected override void PoseToRun()
    {
        m_Absorbed = 0;
        Pose($"{animationName}_loop", loop: true).AtSpeed(animationTimeScale);
    }

    protected override float PoseToRecover() =>
        Pose($"{animationName}_end", loop: false).AtSpeed(animationTimeScale).Seconds / animationTimeScale;

    protected override void TidyUp()
    {
        base.TidyUp();
        m_Boss.m_ZombieDamBox?.m_OnHitHero -= AbsorbOnHit;
    }

    void AbsorbOnHit(float damage)
    {
        if (m_Absorbed++ < m_AbsorbNum) m_Boss.HealEnemy(damage * m_AbsorbRate, showText: true);
    }
}
