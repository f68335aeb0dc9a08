/*
 * Takes every small game along one fixed path, with only the differing parts left to each leg.
 * MiniGamesLeg's Go enters by the daily event popup, passes the ranking, the guide, the missions
 * and the offers, and then calls Play with the game's own tab showing. A leg supplies its page
 * type, its event, its play and, where one opens, the closing of a guide. Play may end on the page
 * or away from it; Go closes the page only if it is still on top.
 */
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.MiniEvents;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The small games: for each its ranking, its page, its quests and its offers, and one play.</summary>
public sealed class MiniGamesTour : LegTour<MiniGamesLeg>
{
    public override string Name => "minigames";
}

/// <summary>One small game of <c>tour --only minigames</c>, found by this base class.</summary>
/// <param name="type">The game's event.</param>
public abstract class MiniGamesLeg<TPage>(MiniEventType type) : MiniGamesLeg where TPage : Popup
{
    /// <summary>
    /// Sealed, so a game can vary only PassGuide and Play and not the order around them.
    /// </summary>
    public sealed override async Task Go(Tour tour)
    {
        await tour.Open<PopupDailyEvent>(HomeDoors.Of(GameFeature.DailyEvent)!.Name);
        // Matched by name, not by number: MiniEventType.Monopoly becomes the text "Monopoly" and
        // then the category of that name. An event without a category of the same name makes Parse
        // throw.
        var category = Enum.Parse<DailyEventCategory>($"{type}");
        PopupDailyEvent.getInstance().ScrollToCategory(category);
        // Cards share their button names, so the press is tied to the card of this category.
        await tour.Press("btnRanking", button => button.Object.GetInParent<MiniEventCard>()?.Category == category);
        await tour.See<PopupMiniEventLeaderboard>();
        await tour.Back();
        await tour.Press("btnPlay", button => button.Object.GetInParent<MiniEventCard>()?.Category == category);
        // Must come before the page is awaited, because a guide opens over it.
        await PassGuide(tour);
        await tour.See<TPage>();
        await tour.Press("btnMissions");
        // The missions are part of the same page, so the page itself must still be the top dialog.
        await tour.Reach($"{type} missions", () => Canvas.TopDialog?.Get<TPage>() is not null);
        await tour.Press("btnGame");
        await tour.Open<PopupMiniEventOffer>("btnOffers");
        await tour.Back();
        await Play(tour);
        // BallsLeg leaves its page during Play, and one more Back would then hit whatever is on
        // top instead.
        if (Canvas.TopDialog?.Get<TPage>() is not null) await tour.Back();
    }

    /// <summary>Closes what explains the game at the first visit.</summary>
    protected virtual Task PassGuide(Tour tour) => Task.CompletedTask;

    /// <summary>One play, seen to its end.</summary>
    protected abstract Task Play(Tour tour);
}

/// <inheritdoc cref="MiniGamesLeg{TPage}"/>
public abstract class MiniGamesLeg : TourLeg;

sealed class DiceLeg() : MiniGamesLeg<PopupMonopoly>(MiniEventType.Monopoly)
{
    protected override async Task Play(Tour tour)
    {
        int tokens = MiniEventUtils.GetTokens(MiniEventType.Monopoly);
        await tour.Press("btnRoll");
        // Both must hold: the page is on top and its spin has stopped. While another popup covers
        // the page, the bot goes on playing.
        await tour.LetBotPlay("the end of the roll", () => PopupManager.Top is PopupMonopoly { monopolySpinPanel.IsPlaying: false });
        // Expects the day's first roll. A missing record gives null, which is not 1, so it fails
        // as well.
        tour.Expect(MiniEventUtils.GetRecord(MiniEventType.Monopoly)?.today_play == 1 && tokens > 0, "a roll to be counted");
        await tour.Open<PopupChooseDice>("btnPickDice");
        await tour.Back();
    }
}

sealed class GravesLeg() : MiniGamesLeg<PopupGraveyard>(MiniEventType.Graveyard)
{
    protected override async Task PassGuide(Tour tour)
    {
        await tour.See<PopupGraveyardInformation>();
        await tour.Back();
    }

    protected override async Task Play(Tour tour)
    {
        int mined = DBHelper.State.graveyard_total_mined;
        await tour.Press("GraveyardGameplayItem");
        var board = PopupGraveyard.getInstance().graveyardPlayPanel.Board;
        // Matches only when no item is active and the first entry of the board is dug. A missing
        // board or an empty list does not match, so the wait goes on.
        await tour.Reach("an open grave", () => board is { IS_ACTIVE_ITEM: false, data.board_data: [{ is_dig: true }, ..] });
        tour.Expect(DBHelper.State.graveyard_total_mined == mined + 1, "a grave to be counted");
        await tour.Open<PopupGraveyardBigRewardGuide>("btnPrizes");
        await tour.Back();
        await tour.Open<PopupGraveyardOffer>("btnMoreTools");
        await tour.Back();
        await tour.Open<PopupGraveyardInformation>("btnRules");
        await tour.Back();
    }
}

sealed class MolesLeg() : MiniGamesLeg<PopupWhackAMole>(MiniEventType.WhackAMole)
{
    protected override async Task PassGuide(Tour tour)
    {
        await tour.See<PopupWhackAMoleRule>();
        await tour.Back();
    }

    protected override async Task Play(Tour tour)
    {
        await tour.Open<PopupBuyX2MiniEventOffer>("btnX2Score");
        await tour.Back();
        var panel = PopupWhackAMole.getInstance().whackAMolePlayPanel;
        var bot = new MoleBot(panel, InputDevice.Mouse);
        // The event card's button is also called btnPlay, so the panel's own button is compared.
        await tour.Press("btnPlay", button => button == panel.PlayButton);
        await tour.Reach("WhackAMole match", () => panel.moleHolePlayField.IsOpen);
        // The condition does the work: each time it is asked, the bot acts once, and then the
        // field tells whether the match is over.
        await Later.Until(() =>
        {
            bot.Act();
            return !panel.moleHolePlayField.IsOpen;
        });
        // The prize shows after the field has closed, so it needs a wait of its own before OK can
        // be pressed.
        await tour.Reach("WhackAMole prize", () => panel.moleHolePlayField.IsShowingPrize);
        await tour.Press("btnOK");
        tour.Expect(DBHelper.State.mini_event_whackamole_data.total_mole_kill > 0, "thieves to be counted");
    }
}

sealed class BallsLeg() : MiniGamesLeg<PopupBounceWick>(MiniEventType.BounceWick)
{
    protected override async Task PassGuide(Tour tour)
    {
        await tour.See<PopupBouncewickGuide>();
        await tour.Back();
    }

    /// <summary>One volley. Who then leaves is asked, paid, and back at home.</summary>
    protected override async Task Play(Tour tour)
    {
        var panel = PopupBounceWick.getInstance().Panel;
        var game = panel.bouncewickGameController;
        var bot = new BallBot(panel, InputDevice.Mouse, aims: true);
        // The bot acts each time the condition is asked, and stops once the level has risen above
        // 1, which marks the first volley as done.
        await Later.Until(() =>
        {
            bot.Act();
            return game.Level > 1;
        });
        await tour.Reach("BounceWick volley", () => game.IsPlaying);
        // The first Back brings up the question, the second answers it and leads to the reward,
        // and the third closes that. The page is gone by then, so Go presses no further Back.
        await tour.Back();
        await tour.See<PopupMessage>();
        await tour.Back();
        await tour.See<PopupMiniEventReward1>();
        await tour.Back();
    }
}
