/*
 * Plays the ball game as many times as the command line asks and reports how each game went.
 * GiveTokens pays for the plays, and HasPlayed then lets the bot act until enough results are in.
 * Results arrive through the controller's Ended event, which MakeBot hooks.
 */
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;

namespace Gildrun.DevTools;

/// <summary>The ball game. The bot looks where a few angles lead before each volley; with --still it shoots straight up.</summary>
public sealed class BallsPlay() : MiniGamePlay<PopupBounceWick>(MiniEventType.BounceWick)
{
    const int MostPlays = 1000;

    readonly List<BouncewickResult> m_Results = [];
    readonly List<double> m_Seconds = [];
    BallBot? m_Bot;
    float m_Began;

    protected override string Kind => $"balls:PLAYS {Hand.Option}";
    protected override string Purpose => "the ball game";

    protected override bool IsInPlay => Game.CurrentState == BouncewickGameState.BattlePhase;

    protected override int Turn => Game.Level;

    static BouncewickGameController Game => PopupBounceWick.getInstance().Panel.bouncewickGameController;

    protected override void GiveTokens()
    {
        // One token for each play asked for, from 1 to MostPlays.
        DBHelper.State.mini_event_bouncewick_data.mini_event_bouncewick_token = Number(1, MostPlays);
        DBHelper.SaveGameData();

        // He knows the game already: else its guide would lie over the page.
        UserData.SetDataInt(PopupBounceWick.SeenKey, 1);
    }

    protected override bool HasPlayed()
    {
        if (m_Results.Count >= Number(1, MostPlays)) return true;
        // The bot is made once, at the first call; a second one would hook Ended again and record
        // each game twice. A true from Act restarts the clock that Ended reads.
        if ((m_Bot ??= MakeBot()).Act()) m_Began = Clock.Time;
        return false;
    }

    protected override void Report(LastLine line)
    {
        line["rounds"] = m_Results.Select(result => Math.Min(result.Level, BouncewickGameConstants.BOSS_ROUND)).ToArray();
        line["boss_beaten"] = m_Results.Count(result => result.IsBossBeaten);
        line["kills"] = m_Results.Select(result => result.Kills).ToArray();
        line["seconds"] = m_Seconds;
        // Max throws on an empty sequence of numbers; DefaultIfEmpty makes it 0 when no game has
        // ended.
        line["longest_volley_seconds"] = Math.Round(m_Results.Select(result => result.LongestVolleySeconds).DefaultIfEmpty().Max(), 1);
    }

    BallBot MakeBot()
    {
        Game.Ended += result =>
        {
            m_Results.Add(result);
            m_Seconds.Add(Math.Round(Clock.Time - m_Began));
        };
        return new BallBot(PopupBounceWick.getInstance().Panel, Input, aims: !Arguments.Has("still"));
    }
}
