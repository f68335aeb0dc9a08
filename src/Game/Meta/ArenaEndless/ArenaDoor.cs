using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The arena, which is one of the side trips.</summary>
static class ArenaDoor
{
    public static HomeDoor Row => new(GameFeature.Arena, DoorPlace.Behind, "btnDailyEvent")
    {
        Open = () => DailyEventDoor.GoTo(DailyEventCategory.Arena),
    };
}
