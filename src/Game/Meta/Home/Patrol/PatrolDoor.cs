/*
 * Gives the home its two ways into the patrol: Row opens the popup and supplies its badge and
 * upkeep, while Behind opens that same popup and goes straight on to the quick patrol.
 */
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.Home;

/// <summary>The patrol, and the quick one behind it.</summary>
static class PatrolDoor
{
    public static HomeDoor Row => new(GameFeature.Patrol, DoorPlace.Fixed, "btnPatrol")
    {
        Open = () => PopupPatrol.Open(),
        Upkeep = PatrolUtils.CheckPatrol,
        Badge = HomeDoor.When(PatrolUtils.ShouldShowNoti),
        Tempts = PatrolUtils.TemptsWithQuickPatrol,
        Logged = QLGameLogCode.patrol_click_home,
    };

    public static HomeDoor[] Behind =>
    [
        new(GameFeature.QuickPatrol, DoorPlace.Behind, "btnPatrol") { Open = () => PopupPatrol.Open().OnClickQuickReceive() },
    ];
}
