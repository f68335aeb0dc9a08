using Gildrun.Battle.Field;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The darkness around the hero: a rule of the run, or a scarecrow's poison.
public abstract partial class InGameBase
{
    /// <summary>Against a boss the night is thinner: what it is about to do must be seen from across the arena.</summary>
    const float NightOpacity = 0.96f, BossNightOpacity = 0.55f, DuskSeconds = 1;

    [Child] TargetFollower m_BlackoutEffect = null!;

    public bool IS_SCARECROW_POISON { get; private set; }

    Darkness Night => field ??= m_BlackoutEffect.Object.GetInChildren<Darkness>(includeHidden: true)!;

    bool IsBlackoutRun => m_CurMission.m_IsBlackout || RunData.Rules.HasHandicap(DailyChallengeDisadvantage.Blackout);

    public void SetBlackout()
    {
        m_BlackoutEffect.m_TargetTransform = m_Hero.Object;
        m_BlackoutEffect.SetActive(IsBlackoutRun || IS_SCARECROW_POISON);
    }

    public void DoScarecrowPoisonOn() => SetScarecrowPoison(true);

    public void DoScarecrowPoisonOff() => SetScarecrowPoison(false);

    void UpdateDarkness()
    {
        float wanted = m_IsFightingBoss && !IS_SCARECROW_POISON ? BossNightOpacity : NightOpacity;
        Night.Opacity = Maths.MoveTowards(Night.Opacity, wanted, Clock.Delta / DuskSeconds);
    }

    void SetScarecrowPoison(bool poisoned)
    {
        IS_SCARECROW_POISON = poisoned;
        SetBlackout();
    }
}
