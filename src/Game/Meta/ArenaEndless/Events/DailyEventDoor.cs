using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.MiniEvents;
using Gildrun.Services;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The side trips, and the modes among them.</summary>
static class DailyEventDoor
{
    public static HomeDoor Row => new(GameFeature.DailyEvent, DoorPlace.Fixed, "btnDailyEvent")
    {
        Open = () => PopupDailyEvent.Open(),
        Upkeep = CheckStatusFeature_DailyEvent,
        Badge = CountCalls,
        Logged = QLGameLogCode.daily_event_click_home,
    };

    public static HomeDoor[] Behind =>
    [
        new(GameFeature.GoldMine, DoorPlace.Behind, "btnDailyEvent") { Open = () => GoTo(DailyEventCategory.GoldRush) },
        new(GameFeature.BossRaid, DoorPlace.Behind, "btnDailyEvent") { Open = () => GoTo(DailyEventCategory.BossRaid) },
        new(GameFeature.EndlessMode, DoorPlace.Behind, "btnDailyEvent") { Open = () => GoTo(DailyEventCategory.EndlessMode) },
    ];

    /// <summary>Opens the page at one of its cards.</summary>
    public static void GoTo(DailyEventCategory category) => PopupDailyEvent.Open().ScrollToCategory(category);

    static void CheckStatusFeature_DailyEvent()
    {
        GoldMineUtils.CheckGoldMineTime();
        BossRaidUtils.CheckBossRaidTime();
        PopupDailyEvent.CheckStatus_MiniEvent();
    }

    // A raid for rubies does not call.
    static int CountCalls() => (GoldMineUtils.CanPlayGoldMine() ? 1 : 0)
        + (BossRaidUtils.CanPlayBossRaid() && BossRaidUtils.IsNextStartFree() ? 1 : 0)
        + (ArenaUtils.IsPrizeDue() ? 1 : 0)
        + MiniEventUtils.Games.Count(game => GameFeaturesUtils.IsUnlockedFeature(MiniEventUtils.GetFeature(game)) && MiniEventUtils.Calls(game));
}
