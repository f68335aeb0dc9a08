using Gildrun.Battle.Field;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The darkness around the hero: a rule of the run, or a scarecrow's poison.
public abstract partial class InGameBase
{
    [Child] TargetFollower m_BlackoutEffect = null!;

    public bool IS_SCARECROW_POISON { get; private set; }

    bool IsBlackoutRun => m_CurMission.m_IsBlackout || RunData.Rules.HasHandicap(DailyChallengeDisadvantage.Blackout);

    public void SetBlackout()
    {
        m_BlackoutEffect.m_TargetTransform = m_Hero.Object;
        m_BlackoutEffect.SetActive(IsBlackoutRun || IS_SCARECROW_POISON);
    }

    public void DoScarecrowPoisonOn() => SetScarecrowPoison(true);

    public void DoScarecrowPoisonOff() => SetScarecrowPoison(false);

    void SetScarecrowPoison(bool poisoned)
    {
        IS_SCARECROW_POISON = poisoned;
        SetBlackout();
    }
}
