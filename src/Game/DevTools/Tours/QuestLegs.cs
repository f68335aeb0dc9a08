using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Claims a quest in each tab, and a chest where there are some, and looks into one that is still shut.</summary>
public sealed class QuestLeg : DailyTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupDailyQuest>("btnQuest");
        foreach (var (tab, book) in new[] { ("tabDaily", QuestBook.Daily), ("tabWeekly", QuestBook.Weekly) })
        {
            await tour.Press(tab);
            await tour.Press("m_BtnMain", IsClaim);
            await Claim<PopupDailyQuest>(tour, "m_BtnChest", Calls);
            tour.Expect(book.Quests.Exists(book.IsClaimed) && book.Chests.Exists(book.IsClaimed), $"a quest and a chest claimed in {tab}");
        }
        await tour.Press("m_BtnChest", chest => !Calls(chest));
        await tour.See<PopupTooltipItemReward>();
        await tour.Back();
        await tour.Press("tabAchievement");
        await tour.Press("m_BtnMain", IsClaim);
        tour.Expect(DBHelper.GetListGameAchievement().Exists(QuestBook.Achievements.IsClaimed), "an achievement claimed");
    }
}

/// <summary>Claims a day and a chest of the login calendar, and the week's gift behind it.</summary>
public sealed class GiftLeg : DailyTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupDailyReward>("btnDailyReward");
        await Claim<PopupDailyReward>(tour, "btnClaim");
        await Claim<PopupDailyReward>(tour, "m_BtnChest", Calls);
        await tour.Open<PopupWeeklyGift>("btnWeeklyGift");
        await Claim<PopupDailyReward>(tour, "btnReceive");
        tour.Expect(WeeklyGiftUtils.Waiting is null, "the week's gift to be taken");
    }
}

/// <summary>Claims a quest and a milestone of the first week.</summary>
public sealed class FirstWeekLeg : DailyTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<Popup7DaysChallenge>("btnBeginnerChallenge");
        await tour.Press("btnDay", tab => tab.Get<ChallengeDayTab>()?.day == 1);
        await tour.Press("m_BtnMain", IsClaim);
        await Claim<Popup7DaysChallenge>(tour, "m_BtnChest", Calls);
        tour.Expect(Challenge7DaysUtil.Quests.Exists(Challenge7DaysUtil.IsClaimed), "a quest of the first week claimed");
    }
}

/// <summary>Claims the chests of the worlds' ladder.</summary>
public sealed class WorldGoalLeg : DailyTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupWorldAchievement>("btnChapterChest");
        await Claim<PopupWorldAchievement>(tour, "buttonCollect");
        tour.Expect(WorldUtils.CountGifts() == 0, "no chest to wait any more");
    }
}
