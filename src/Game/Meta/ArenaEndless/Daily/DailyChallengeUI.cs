using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The back of the world's card: what helps today, what hinders, the tries and the time that are left, and three chests.</summary>
public sealed class DailyChallengeUI : Component
{
    const float WaitForRules = 1;

    [Child] Label m_Advantage = null!;
    [Child] Label m_Disadvantage = null!;
    [Child] SceneObject m_AdvantageTransform = null!;
    [Child] SceneObject m_DisadvantageTranform = null!;
    [Child] Label m_PlayTimeLeftText = null!;
    [Child] TimeLeft m_TimeText = null!;
    [Child] DailyChallengeChest[] m_DailyChallengeChests = [];

    static DailyChallengeData Today => DBHelper.State.GetDailyChallengeData();

    public static DailyChallengeAdvantage Advantage => (DailyChallengeAdvantage)Today.advantage;

    public static DailyChallengeDisadvantage Disadvantage => (DailyChallengeDisadvantage)Today.disadvantage;

    /// <summary>The player turns to it: the first time in a day it tells the rules.</summary>
    public void Show()
    {
        UpdateUI();
        if (Today.first_show_in_day) return;

        Today.first_show_in_day = true;
        DBHelper.SaveGameData();
        TaskCreator.AddTaskUpdateGameData();
        TellRules().Forget("Telling the rules of the day");
    }

    public void UpdateUI()
    {
        if (!Today.Validate())
        {
            Today.ResetData();
            DBHelper.SaveGameData();
        }
        m_Advantage.Term = $"DailyChallenge/{Advantage}_Title";
        m_Disadvantage.Term = $"DailyChallenge/{Disadvantage}_Title";
        m_PlayTimeLeftText.Text = Texts.Of("DailyEvent/gold_mine_count_left") + DailyChallengeUtils.CountPlaysLeft();
        foreach (var chest in m_DailyChallengeChests) chest.CheckChestState();
    }

    public void OnClickAdvantageButton() =>
        PopupTooltip.getVertical().ShowInfo(GameUtils.GetAdvantageText(Advantage), m_AdvantageTransform);

    public void OnClickDisadvantageButton() =>
        PopupTooltip.getVertical().ShowInfo(GameUtils.GetDisadvantageText(Disadvantage), m_DisadvantageTranform);

    protected override void OnEnable()
    {
        m_TimeText.UntilNextDay(BeginDay);
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateUI);
    }

    protected override void OnDisable() => Messages.Remove(this);

    void BeginDay()
    {
        DailyChallengeUtils.CheckDailyChallengeTime();
        UpdateUI();
    }

    static async Task TellRules()
    {
        using (SceneHome.HoldPopups())
        {
            using (PopupLoading.BeginWait()) await Later.RealSeconds(WaitForRules);

            // The busy sign leaves a moment later, and would stand over the rules.
            await Later.Until(() => !PopupLoading.IsBlocking);
        }

        if (SceneHome.instance is not null) PopupDailyChallengeRule.getInstance().ShowPopup(null);
    }
}
