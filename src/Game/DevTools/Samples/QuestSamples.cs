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
        Of<PopupWeeklyGift>(popup => popup.ShowDetail()) with { World = World },
        Of<Popup7DaysChallenge>() with { World = World },
    ];
}
