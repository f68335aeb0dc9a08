using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The side trips, and the modes among them.</summary>
static class DailyEventDoor
{
    public static HomeDoor Row => new(GameFeature.DailyEvent, DoorPlace.Fixed, "btnDailyEvent")
    {
        Logged = QLGameLogCode.daily_event_click_home,
    };

    public static HomeDoor[] Behind =>
    [
        new(GameFeature.GoldMine, DoorPlace.Behind, "btnDailyEvent"),
        new(GameFeature.BossRaid, DoorPlace.Behind, "btnDailyEvent"),
        new(GameFeature.EndlessMode, DoorPlace.Behind, "btnDailyEvent"),
    ];
}
