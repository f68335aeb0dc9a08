using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Offers;

/// <summary>The trial against the clock. It stays when its time has run out, since the clock can be started again.</summary>
static class TimeTrialDoor
{
    public static HomeDoor Row => new(GameFeature.TimeTrial, DoorPlace.Fixed, "btnTimeTrial")
    {
        Open = () => PopupTimeTrial.Open(),
        Runs = () => (TimeTrialUtils.IsOffered || IsWon()) && !IsPaid(),
        TimeLeft = SecondsLeft,
        Badge = HomeDoor.When(HasPrize),
    };

    // A clock that only runs calls nobody: its page has nothing to press. Who was late starts it again for nothing, and has his prize.
    static bool HasPrize() => TimeTrialUtils.GetCurrentTimeTrial() is { } trial && TimeTrialUtils.IsUnpaid(trial);

    static bool IsWon() => TimeTrialUtils.GetCurrentTimeTrial() is { } trial && TimeTrialUtils.IsWon(trial);

    static bool IsPaid() => TimeTrialUtils.GetCurrentTimeTrial() is { } trial
        && TimeTrialUtils.CheckMissionStatus(DBHelper.CurrentGameData, trial.name_code) is (true, true);

    // The clock of a race that is new to the player starts when he looks at it. Until then it is that of the last one.
    static double SecondsLeft() =>
        TimeTrialUtils.GetCurrentTimeTrial() is { } trial && TimeTrialUtils.IsMet(trial)
        && TimeTrialUtils.GetSecondsLeft(trial) is > 0 and var left
            ? left
            : double.PositiveInfinity;
}
