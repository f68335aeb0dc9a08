using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The four small games among the side trips.</summary>
static class MiniEventDoor
{
    public static HomeDoor[] Behind =>
    [
        new(GameFeature.Monopoly, DoorPlace.Behind, "btnDailyEvent"),
        new(GameFeature.WhackAMole, DoorPlace.Behind, "btnDailyEvent"),
        new(GameFeature.BounceWick, DoorPlace.Behind, "btnDailyEvent"),
        new(GameFeature.Graveyard, DoorPlace.Behind, "btnDailyEvent"),
    ];
}
