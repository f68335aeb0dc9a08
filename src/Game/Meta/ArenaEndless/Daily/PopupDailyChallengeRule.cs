using Gildrun.Battle.Modes;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>Tells what helps and what hinders today: at home on the first visit of the day, and before the run's first round.</summary>
public sealed class PopupDailyChallengeRule : RulesBriefing<PopupDailyChallengeRule>
{
    [Child] DailyChallengeRuleItem m_AdvantageItem = null!;
    [Child] DailyChallengeRuleItem m_DisadvantageItem = null!;
    [Child] SceneObject m_Chests = null!;

    public void ShowPopup(Action? onHide)
    {
        bool isAtHome = SceneHome.instance is not null;
        if (isAtHome) Show();
        else if (RunData.m_GameMode != GameMode.DailyChallenge || !Begin(onHide)) return;

        m_AdvantageItem.ShowRule(isAtHome ? DailyChallengeUI.Advantage : RunData.m_DailyChallengeAdvantage);
        m_DisadvantageItem.ShowRule(isAtHome ? DailyChallengeUI.Disadvantage : RunData.m_DailyChallengeDisadvantage);
        m_Chests.SetActive(GameConfigManager.getInstance().CF_DAILY_CHALLENGE_CHEST_RULE == DailyChallengeChestRule.Round);
        Tell([m_AdvantageItem.Object, m_DisadvantageItem.Object]);
    }
}
