/*
 * Lists samples of the daily, weekly and challenge popups, for a player who has reached world 8.
 * Tabs other than the default are opened through PopupDailyQuest.Open, and each gets a Variant to
 * keep its name apart.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Quests;

namespace Gildrun.DevTools;

sealed class QuestSamples : PopupSamples
{
    const int World = 8;

    protected override Sample[] Samples =>
    [
        Of<PopupDailyQuest>() with { World = World },
        Of<PopupDailyQuest>(() => PopupDailyQuest.Open(PopupDailyQuest.Tab.Weekly)) with { Variant = "Weekly", World = World },
        Of<PopupDailyQuest>(() => PopupDailyQuest.Open(PopupDailyQuest.Tab.Achievement)) with { Variant = "Achievement", World = World },
        Of<PopupDailyReward>() with { World = World },
        Of<PopupWeeklyGift>(ShowFourthDay) with { World = World },
        Of<Popup7DaysChallenge>() with { World = World },
    ];

    // The first gift was taken, the second left, and the third missed.
    static void ShowFourthDay(PopupWeeklyGift popup)
    {
        // Day one was three days ago, so today is the fourth.
        DBHelper.GetPlayerDailyGift().first_day = MyTimeManager.Now.Date.AddDays(-3);
        // Keys count from zero: 1 marks a taken gift, 0 one left untaken, and the absent key 2 is
        // the missed third day.
        DBHelper.GetPlayerDailyGift().check = new() { [0] = 1, [1] = 0 };
        popup.ShowDetail();
    }
}
