/*
 * Plays the festival's game of the day on its own page and reports what it brought. Play prepares
 * the tokens, opens the page and waits; with --bot, HasEnded is asked again and again and makes
 * one move at a time, and without it a person plays until the page closes. The helpers below press
 * buttons and answer whether the press landed, which decides what HasEnded does next.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The festival's game of the day, through its door and by its buttons, until the tokens are gone.</summary>
public sealed class FestivalPlay : PlaySwitch
{
    const int MostTokens = 10_000, SkipsEvery = 3, RaisesEvery = 4;
    const float LongestWait = 60, SecondsToLook = 0.4f;

    readonly Bot m_Bot = new();
    /// <summary>
    /// Play and tokens can stand still while the bot is still moving between pages, so the place is
    /// part of the reading too.
    /// </summary>
    readonly Standstill m_Standstill = new(static () => (Tour.Place, State.total_spin_time, State.season_event_token));
    int m_Plays;
    float m_ActsAt;

    protected override string Kind => "festival:TOKENS";
    protected override string Purpose => "the game of that day's festival, until so many tokens are gone";

    protected override int? UsualReach => 8;

    static SeasonEventData State => SeasonEventUtils.GetSeasonEventUserData();

    /// <summary>
    /// Either the tokens are spent or the day's limit of plays is reached, so a run may end with
    /// tokens left.
    /// </summary>
    static bool IsOver => State.season_event_token < 1 || State.today_spin >= DBHelper.GetConfigInt("se_max_daily_spin");

    static SeasonEventMiniGamePanel? Game => SceneObject.FindAll<SeasonEventMiniGamePanel>().FirstOrDefault(panel => panel.IsLive);

    protected override async Task<bool> Play(LastLine line)
    {
        int tokens = Number(1, MostTokens);
        SceneHome.Open(nameof(FestivalPlay));
        await Later.Until(() => SceneHome.instance is not null).Within(LongestWait);
        var tour = new Tour(Arguments, _ => { });
        await tour.SettleAtHome();
        FestivalStage.Require();
        FestivalStage.GiveMoney(tokens, State.season_event_coin);
        // Taken after the money is given and before the page opens: the report subtracts these, so
        // earlier plays and chests do not count.
        var (till, plays, chests) = (new Till(), State.total_spin_time, State.get_event_chest);
        await tour.Open<PopupSeasonEventSpin>(HomeDoors.Of(GameFeature.SeasonEvent)!.Name);
        // Read while the page is open, since a person ends the wait by closing it.
        string game = Game?.GetType().Name ?? "";
        bool isStuck = false;
        // HasEnded comes first, so a game that is over is not taken for a stuck one.
        await Later.Until(() => Arguments.Has("bot") ? HasEnded(game) || (isStuck = m_Standstill.HasCome()) : !PopupSeasonEventSpin.IsOpen);

        var season = SeasonEventUtils.GetSeasonEventConfigModel();
        line["festival"] = season?._EventName ?? "";
        line["number"] = season?._EventNumber ?? 0;
        line["day"] = DBHelper.GetCurrentSeasonEventDay();
        line["game"] = game;
        line["battle_mode"] = season?._BattleMode ?? "";
        line["plays"] = State.total_spin_time - plays;
        line["tokens_left"] = State.season_event_token;
        line["chests"] = State.get_event_chest - chests;
        line["rewards"] = till.Gains();
        return isStuck ? EndAsStuck(line) : IsOver;
    }

    // Called once a frame. The bot watches most plays to their end, and skips the others.
    bool HasEnded(string game)
    {
        ShootIfDue(game);
        if (PopupManager.Top is PopupConfirmRuby question) Press(question, "BtnRuby");
        // Whatever else lies on top is left to the general bot. The pause starts anew each time,
        // so the panel is not pressed the moment it is back.
        if (Game is not { } panel || PopupManager.Top is not PopupSeasonEventSpin)
        {
            m_Bot.Act();
            m_ActsAt = Clock.RealTime + SecondsToLook;
            return false;
        }
        // While a play runs, only every third goes on to be skipped, by m_Plays: 3, 6, 9.
        if (Clock.RealTime < m_ActsAt || panel.IsPlaying && m_Plays % SkipsEvery != 0) return false;

        m_ActsAt = Clock.RealTime + SecondsToLook;
        // A full chest is claimed before the end is checked, or the one filled by the last token
        // would stay behind.
        if (!panel.IsPlaying && ClaimsChest(panel)) return false;
        if (!panel.IsPlaying && IsOver) return true;
        // During a play the same button skips it. Otherwise waiting rewards are claimed first, and
        // a play is counted only when its press landed.
        if (panel.IsPlaying) Press(panel, "btnPlay");
        else if (!Press(panel, "btnClaimAll") && PicksAmount(panel) && Press(panel, "btnPlay")) m_Plays++;
        return false;
    }

    static bool ClaimsChest(SeasonEventMiniGamePanel panel) =>
        panel.HasChest && OfflineLogic.FestivalChestProgress >= OfflineLogic.FestivalChestGoal && Press(panel, "btnClaimChest");

    /// <summary>
    /// Answers whether to press play now. With too few tokens it lowers the amount and answers
    /// false, so the next move looks again; if the amount cannot be lowered, it answers true.
    /// </summary>
    bool PicksAmount(SeasonEventMiniGamePanel panel)
    {
        int amount = panel.Object.GetInChildren<AmountPicker>()?.Amount ?? 1;
        if (State.season_event_token < amount) return !Press(panel, "m_BtnLess");
        // Raises the amount before the 4th, 8th and 12th play, when m_Plays is 3, 7 and 11.
        if (m_Plays % RaisesEvery == RaisesEvery - 1) Press(panel, "m_BtnMore");
        return true;
    }

    /// <summary>
    /// False when the button is missing or does not take the click, so that callers can chain
    /// attempts.
    /// </summary>
    static bool Press(Component place, string name) =>
        place.Object.FindBelow(name)?.GetInChildren<Button>() is { } button && Controls.Click(button);
}
