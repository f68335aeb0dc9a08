using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The challenge of the day, on the back of the world's card.</summary>
static class DailyChallengeDoor
{
    public static HomeDoor Row => new(GameFeature.DailyChallenge, DoorPlace.Fixed, "m_ToDailyChallengeBtn")
    {
        Open = () => SceneHome.instance?.OnClickDailyChallenge(),
        Upkeep = () => DailyChallengeUtils.CheckDailyChallengeTime(),
        Badge = HomeDoor.When(DailyChallengeUtils.CheckNotiDailyChallenge),
        Logged = QLGameLogCode.daily_challenge_click_home,
    };
}
