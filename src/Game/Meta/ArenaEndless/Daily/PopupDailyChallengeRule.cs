using Gildrun.Battle.Modes;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>Tells what helps and what hinders today: at home on the first visit of the day, and before the run's first round.</summary>
public sealed class PopupDailyChallengeRule : RulesBriefing<PopupDailyChallengeRule>
{
    [Child] DailyChallengeRuleItem m_AdvantageItem = null!;
    [Child] DailyChallengeRuleItem m_DisadvantageItem = null!;

    public void ShowPopup(Action? onHide)
    {
        if (SceneHome.instance is not null) Show();
        else if (RunData.m_GameMode != GameMode.DailyChallenge || !Begin(onHide)) return;

        m_AdvantageItem.ShowRule(RunData.m_DailyChallengeAdvantage);
        m_DisadvantageItem.ShowRule(RunData.m_DailyChallengeDisadvantage);
        Tell([m_AdvantageItem.Object, m_DisadvantageItem.Object]);
    }
}
