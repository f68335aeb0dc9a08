using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>The daily quests, the weekly ones and the achievements, a tab each.</summary>
public sealed class PopupDailyQuest : SingletonPopup<PopupDailyQuest>
{
    /// <summary>The tabs, from left to right.</summary>
    public enum Tab { Daily, Weekly, Achievement }

    [Child] ButtonTabHolder listTab = null!;
    [Child] QuestPanel[] m_Panels = [];

    public Tab currentTab => (Tab)listTab.selectedTab;

    public override Action Return
    {
        get
        {
            var (tab, rows) = (currentTab, m_Panels[(int)currentTab].Rows);
            return () =>
            {
                Open(tab);
                getInstance().m_Panels[(int)tab].Open(rows);
            };
        }
    }

    public static void Open(Tab tab) => Open().listTab.OnClickTab((int)tab);

    public override void Show()
    {
        base.Show();
        listTab.OnClickTab((int)Tab.Daily);
    }

    public void ShowTab(int tabId)
    {
        QuestDayUtils.CheckStatusFeature_DailyQuest();
        m_Panels[tabId].Open();
        CheckTabNoti();
    }

    /// <summary>Draws the open tab for the day that it is now.</summary>
    public void UpdateUI()
    {
        QuestDayUtils.CheckStatusFeature_DailyQuest();
        m_Panels[(int)currentTab].UpdateUI();
        CheckTabNoti();
    }

    void CheckTabNoti()
    {
        listTab[(int)Tab.Daily].Badge.SetCalling(DBHelper.HasDailyQuestUnclaim());
        listTab[(int)Tab.Weekly].Badge.SetCalling(DBHelper.HasWeeklyQuestUnclaim());
        listTab[(int)Tab.Achievement].Badge.SetCalling(DBHelper.HasGameAchievementUnclaim());
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_NEW_DAY, () => ShowTab(listTab.selectedTab));
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateUI);
    }

    protected override void OnDisable() => Messages.Remove(this);
}
