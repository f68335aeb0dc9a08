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
        Open = OnClickBeginerChallenge,
        Runs = () => !DBHelper.IsEndChallenge7Days(),
        Upkeep = Challenge7DaysUtil.LoadConfigStatic,
        Badge = HomeDoor.When(Challenge7DaysUtil.ShowChallengeNoti),
    };

    static void OnClickBeginerChallenge()
    {
        // Only a clock that was set back lies before the first day.
        if (!DBHelper.IsInChallenge7Days())
        {
            Toast.Show(Texts.Of("BeginnerChallenge/day_locked"));
            return;
        }
        QLGameLog.LogEvent(QLGameLogCode.challenge7_click_home);
        Popup7DaysChallenge.Open();
    }
}
