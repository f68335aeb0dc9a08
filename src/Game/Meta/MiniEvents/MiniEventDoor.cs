using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Rules;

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

    /// <summary>Pays what the player has won in games whose run is over.</summary>
    public static IEnumerable<Leftover> Settle() => MyTimeManager.getInstance().GetTimeNow().isServerTime
        ? MiniEventUtils.Games.Where(MiniEventUtils.Owes).Select(SettleGame)
        : [];

    static Leftover SettleGame(MiniEventType type)
    {
        string name = Texts.Of($"GameFeatures/{MiniEventUtils.GetFeature(type)}");
        return new(OfflineLogic.SettleMiniEvent(type), name, Texts.Of("MiniEvent/left_prizes"))
        {
            Title = Texts.Of("MiniEvent/run_is_over", name),
        };
    }

    /// <summary>Opens the events' page and presses "Play" on the game's card.</summary>
    static void Play<TCard>() where TCard : MiniEventCard
    {
        if (PopupDailyEvent.Open().Object.GetAllInChildren<TCard>() is [var card, ..]) card.OnClickPlay();
    }
}
