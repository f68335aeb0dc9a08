using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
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

    /// <summary>Pays what the player has won in a game whose run is over, and tells him. Answers whether there was anything.</summary>
    public static bool TellOfLeftovers()
    {
        if (!MyTimeManager.getInstance().GetTimeNow().isServerTime) return false;

        foreach (var type in MiniEventUtils.Games.Where(MiniEventUtils.Owes))
        {
            string name = Texts.Of($"GameFeatures/{MiniEventUtils.GetFeature(type)}");
            if (RewardShower.TellOfLeftovers(
                OfflineLogic.SettleMiniEvent(type), Texts.Of("MiniEvent/left_prizes"), Texts.Of("MiniEvent/run_is_over", name))) return true;
        }
        return false;
    }

    /// <summary>Opens the events' page and presses "Play" on the game's card.</summary>
    static void Play<TCard>() where TCard : MiniEventCard
    {
        if (PopupDailyEvent.Open().Object.GetAllInChildren<TCard>() is [var card, ..]) card.OnClickPlay();
    }
}
