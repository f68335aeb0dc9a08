using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The tab of the worlds' trials.</summary>
static class ChallengeDoor
{
    public static HomeDoor Row => new(GameFeature.ChallengeMode, DoorPlace.Tab, "BtnChallengeMode")
    {
        Caption = "Home/menu_trials",
        Open = () => SceneHome.instance?.OpenTab(SceneHome.HomeSubScreen.Challenge),
        Badge = HomeDoor.When(() => TrialUtils.FirstUnclaimed() is not null),
    };
}
