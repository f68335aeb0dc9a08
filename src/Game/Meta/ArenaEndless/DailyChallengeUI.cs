using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The back of the world's card: what helps today, what hinders, and how many tries are left.</summary>
public sealed class DailyChallengeUI : Component
{
    [Child] Label m_Advantage = null!;
    [Child] Label m_Disadvantage = null!;
    [Child] Label m_PlayTimeLeftText = null!;

    public void UpdateUI()
    {
        var today = DBHelper.State.GetDailyChallengeData();
        if (!today.Validate())
        {
            today.ResetData();
            DBHelper.SaveGameData();
        }
        m_Advantage.Text = GameUtils.GetAdvantageText((DailyChallengeAdvantage)today.advantage);
        m_Disadvantage.Text = GameUtils.GetDisadvantageText((DailyChallengeDisadvantage)today.disadvantage);
        m_PlayTimeLeftText.Text = LanguageUtils.GetLocalizeShort("DailyEvent/gold_mine_count_left") + DailyChallengeUtils.CountPlaysLeft();
    }
}
