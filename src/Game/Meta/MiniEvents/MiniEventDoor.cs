using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The four small games among the side trips, each with its card there.</summary>
static class MiniEventDoor
{
    public static HomeDoor[] Behind =>
    [
        new(GameFeature.Monopoly, DoorPlace.Behind, "btnDailyEvent") { Open = Play<MiniEventMonopoly> },
        new(GameFeature.WhackAMole, DoorPlace.Behind, "btnDailyEvent") { Open = Play<MiniEventWhackAMole> },
        new(GameFeature.BounceWick, DoorPlace.Behind, "btnDailyEvent") { Open = Play<MiniEventBounceWick> },
        new(GameFeature.Graveyard, DoorPlace.Behind, "btnDailyEvent") { Open = Play<MiniEventGraveyard> },
    ];

    /// <summary>Opens the events' page and presses "Play" on the game's card.</summary>
    static void Play<TCard>() where TCard : MiniEventCard
    {
        if (PopupDailyEvent.Open().Object.GetAllInChildren<TCard>() is [var card, ..]) card.OnClickPlay();
    }
}
