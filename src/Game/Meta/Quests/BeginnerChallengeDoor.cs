using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Meta.Quests;

/// <summary>The tasks of the first week.</summary>
static class BeginnerChallengeDoor
{
    public static HomeDoor Row => new(GameFeature.BeginnerChallenge, DoorPlace.Right, "btnBeginnerChallenge")
    {
        NeedsClock = true,
        Runs = () => !DBHelper.IsEndChallenge7Days(),
        Logged = QLGameLogCode.challenge7_click_home,
    };
}
