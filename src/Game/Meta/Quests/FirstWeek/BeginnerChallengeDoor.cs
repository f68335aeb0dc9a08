using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>The tasks of the first week.</summary>
static class BeginnerChallengeDoor
{
    public static HomeDoor Row => new(GameFeature.BeginnerChallenge, DoorPlace.Right, "btnBeginnerChallenge")
    {
        Open = () => Popup7DaysChallenge.Open(),
        Runs = () => !DBHelper.IsEndChallenge7Days(),
        Upkeep = Challenge7DaysUtil.LoadConfigStatic,
        Badge = HomeDoor.When(Challenge7DaysUtil.ShowChallengeNoti),
        Admits = HasBegun,
        Logged = QLGameLogCode.challenge7_click_home,
    };

    // Only a clock that was set back lies before the first day.
    static bool HasBegun()
    {
        if (DBHelper.IsInChallenge7Days()) return true;

        Toast.Show(Texts.Of("BeginnerChallenge/day_locked"));
        return false;
    }
}
