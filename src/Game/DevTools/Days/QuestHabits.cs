/*
 * Claims what the login calendar, the quest tabs and the first week's challenge have ready. Each
 * habit opens its popup with Answer, gives up if that fails, and then lets PressAll work through
 * the gold or calling buttons. The numbers that PressAll returns feed the counters, which Report
 * writes into the day's line.
 */
using Gildrun.Data;
using Gildrun.Meta.Quests;
using static Gildrun.DevTools.DailyPlayer;

namespace Gildrun.DevTools;

/// <summary>Claims the login calendar's days and chests, and the week's gift.</summary>
public sealed class GiftHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.Collect;

    public override async Task Do(DailyPlayer player)
    {
        if (!await player.Answer<PopupDailyReward>(GameFeature.DailyReward)) return;

        await player.PressAll<PopupDailyReward>(Gold("btnClaim"));
        await player.PressAll<PopupDailyReward>(Calling("m_BtnChest"));
        // The second popup is opened only when a weekly gift is waiting.
        if (WeeklyGiftUtils.Waiting is null) return;

        await player.Tour.Open<PopupWeeklyGift>("btnWeeklyGift");
        await player.TryPress<PopupWeeklyGift>(Gold("btnReceive"));
    }

    /// <summary>
    /// Read from the save and not from a counter, so there is nothing to reset.
    /// </summary>
    public override void Report(LastLine day) => day["login_day"] = DBHelper.GetCurrentDailyRewardDay();
}

/// <summary>Claims quests, chests and achievements in every tab, and reports how many in the day.</summary>
public sealed class QuestHabit : DailyHabit
{
    int m_Quests, m_Chests;

    public override VisitPart Part => VisitPart.Claim;

    public override async Task Do(DailyPlayer player)
    {
        if (!await player.Answer<PopupDailyQuest>(GameFeature.DailyMission)) return;

        foreach (string tab in new[] { "tabDaily", "tabWeekly", "tabAchievement" })
        {
            // The tab has to be turned first, since PressAll is given only the popup and a
            // button's look, not a tab. Claims of 2, 1 and 0 in the three tabs are reported as 3
            // quests.
            await player.TryPress<PopupDailyQuest>(control => control.Object.Name == tab);
            m_Quests += await player.PressAll<PopupDailyQuest>(Gold("m_BtnMain"));
            m_Chests += await player.PressAll<PopupDailyQuest>(Calling("m_BtnChest"));
        }
    }

    public override void Report(LastLine day)
    {
        day["quests"] = m_Quests;
        day["chests"] = m_Chests;
        m_Quests = 0;
        m_Chests = 0;
    }
}

/// <summary>Claims the quests and milestones of the first week, and reports how many he has of each.</summary>
public sealed class FirstWeekHabit : DailyHabit
{
    /// <summary>
    /// Report doesn't reset these: 3 quests on one day and 2 on the next are reported as 3 and then
    /// 5.
    /// </summary>
    int m_Quests, m_Milestones;

    public override VisitPart Part => VisitPart.Claim;

    public override async Task Do(DailyPlayer player)
    {
        if (!await player.Answer<Popup7DaysChallenge>(GameFeature.BeginnerChallenge)) return;

        for (int day = 1; day <= DBHelper.ChallengeDays; day++)
        {
            // Days count from 1 up to and including ChallengeDays. A control without a
            // ChallengeDayTab compares null with the day and is passed over, as is a tab that
            // doesn't call.
            bool Calls(Pressable tab) => tab.Get<ChallengeDayTab>()?.day == day && DailyTourLeg.Calls(tab);

            if (await player.TryPress<Popup7DaysChallenge>(Calls))
                m_Quests += await player.PressAll<Popup7DaysChallenge>(Gold("m_BtnMain"));
        }
        // Comes after all the days, so that a chest which their claims make ready is still found.
        m_Milestones += await player.PressAll<Popup7DaysChallenge>(Calling("m_BtnChest"));
    }

    public override void Report(LastLine day) => day["first_week"] = new { quests = m_Quests, milestones = m_Milestones };
}
