/*
 * Plays the token games of the event page through their popups and counts the plays for the day's
 * line. The base class fixes the order of a visit: enter the event page, press the gold mission
 * buttons, play while CanPlay and MostPlays allow, then press the chests. A subclass supplies
 * Play, and its own CanPlay or MostPlays where the defaults don't fit. Play has to return only
 * when its game has come to rest, because the loop then looks at the tokens and the page again.
 */
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.MiniEvents;
using static Gildrun.DevTools.DailyPlayer;

namespace Gildrun.DevTools;

/// <summary>Plays one small game while he has tokens, and claims its chests and quests.</summary>
public abstract class MiniGameHabit<TPage>(MiniEventType type) : DailyHabit where TPage : MiniEventPage<TPage>
{
    /// <summary>
    /// Adds up over all visits until Report writes it down and puts it back to zero.
    /// </summary>
    int m_Plays;

    public sealed override VisitPart Part => VisitPart.Claim;

    /// <summary>For how many plays he has the time at one visit.</summary>
    protected virtual int MostPlays => 2;

    /// <summary>
    /// Read again before each play, so tokens gained or spent in between count. An override
    /// replaces both conditions, not just the first.
    /// </summary>
    protected virtual bool CanPlay => MiniEventUtils.GetTokens(type) > 0 && MiniEventUtils.GetPlaysLeft(type) > 0;

    public sealed override async Task Do(DailyPlayer player)
    {
        // The checks run from left to right, so the event page is entered only when the game can
        // be attended and calls for him.
        if (!MiniEventUtils.Attend(type) || !MiniEventUtils.Calls(type) || !await player.Enter<PopupDailyEvent>(GameFeature.DailyEvent)) return;
        if (!await player.GoOn<PopupDailyEvent, TPage>(IsWayIn)) return;

        if (await player.TryPress<TPage>(Calling("btnMissions")))
        {
            await player.PressAll<TPage>(WhileItRuns(Gold("m_BtnMain")));
            await player.TryPress<TPage>("btnGame");
        }
        // With MostPlays at 2 and five tokens held, he plays twice and leaves three for another
        // visit. The look at the page ends the loop when a play has closed it.
        for (int play = 0; play < MostPlays && CanPlay && Tour.Shows<TPage>(); play++)
        {
            await Play(player);
            m_Plays++;
        }
        await player.PressAll<TPage>(WhileItRuns(Calling("m_BtnChest")));
    }

    public sealed override void Report(LastLine day)
    {
        day[$"{type}"] = m_Plays;
        m_Plays = 0;
    }

    /// <summary>One play, seen to its end.</summary>
    protected abstract Task Play(DailyPlayer player);

    // The page stays when its event ends, but pays no more.
    Func<Pressable, bool> WhileItRuns(Func<Pressable, bool> which) => control => MiniEventUtils.CheckMiniEventAvailable(type) && which(control);

    /// <summary>
    /// The cards share the button's name, so the category of the card around it decides. It is
    /// parsed from the name of the MiniEventType, and Enum.Parse throws if DailyEventCategory has
    /// no member of that name.
    /// </summary>
    bool IsWayIn(Pressable control) =>
        control.Object.Name == "btnPlay" && control.Object.GetInParent<MiniEventCard>()?.Category == Enum.Parse<DailyEventCategory>($"{type}");
}

public sealed class DiceHabit() : MiniGameHabit<PopupMonopoly>(MiniEventType.Monopoly)
{
    protected override int MostPlays => 10;

    protected override async Task Play(DailyPlayer player)
    {
        await player.TryPress<PopupMonopoly>("btnRoll");
        // The negated pattern also holds when the instance or its panel is null, so a popup that
        // is gone ends the wait instead of prolonging it.
        await player.Tour.LetBotPlay(
            "the end of the roll", () => PopupMonopoly.instance is not { monopolySpinPanel.IsPlaying: true } || !PopupMonopoly.IsOpen);
    }
}

/// <summary>Thumps thieves at an easy pace.</summary>
public sealed class ThievesHabit() : MiniGameHabit<PopupWhackAMole>(MiniEventType.WhackAMole)
{
    protected override async Task Play(DailyPlayer player)
    {
        var panel = PopupWhackAMole.getInstance().whackAMolePlayPanel;
        var bot = new MoleBot(panel, InputDevice.Mouse);
        await player.TryPress<PopupWhackAMole>(control => control == panel.PlayButton);
        await player.Tour.Await("the end of the match", () =>
        {
            // The condition does the playing: the bot makes its move at each check, before the
            // field is looked at.
            bot.Act();
            return !panel.moleHolePlayField.IsOpen;
        });
        await player.Tour.Press("btnOK");
        await player.Tour.LetBotPlay("the prize", () => !panel.IsPlaying);
    }
}

public sealed class BallsHabit() : MiniGameHabit<PopupBounceWick>(MiniEventType.BounceWick)
{
    protected override bool CanPlay => MiniEventUtils.GetTokens(MiniEventType.BounceWick) > 0;

    protected override async Task Play(DailyPlayer player)
    {
        var panel = PopupBounceWick.getInstance().Panel;
        var bot = new BallBot(panel, InputDevice.Mouse, aims: true);
        // Ends with the first Act that answers true. The next wait takes the Ready state for the
        // end of the game, so it must not begin before the ball is under way.
        await player.Tour.Await("a ball game", bot.Act);
        await player.Tour.Await("the end of the ball game", () =>
        {
            if (!panel.IsCovered) bot.Act();
            return panel.bouncewickGameController.CurrentState == BouncewickGameState.Ready || panel.IsCovered;
        });
        await player.Tour.LetBotPlay("the prize", () => !panel.IsCovered || !PopupBounceWick.IsOpen);
    }
}

/// <summary>Digs for as long as his tools last.</summary>
public sealed class GravesHabit() : MiniGameHabit<PopupGraveyard>(MiniEventType.Graveyard)
{
    protected override bool CanPlay => DBHelper.State.graveyard_pickaxe > 0;

    protected override async Task Play(DailyPlayer player)
    {
        const float SecondsToLook = 0.2f;
        var bot = new GraveBot(PopupGraveyard.getInstance().graveyardPlayPanel, InputDevice.Mouse);
        bool isOver = false;
        // One Play digs until the bot finds nothing more to do or the popup closes, so a whole dig
        // counts as a single play.
        while (!isOver)
        {
            await player.Tour.LetBotPlay("the board", () => Canvas.TopDialog?.Get<PopupGraveyard>() is not null || !PopupGraveyard.IsOpen);
            isOver = !PopupGraveyard.IsOpen || !bot.Act();
            await Later.RealSeconds(SecondsToLook);
        }
    }
}
