using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The trial against the clock.</summary>
static class TimeTrialDoor
{
    public static HomeDoor Row => new(GameFeature.TimeTrial, DoorPlace.Fixed, "btnTimeTrial");
}
