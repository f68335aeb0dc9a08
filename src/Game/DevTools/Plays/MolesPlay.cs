/*
 * Plays the asked number of matches on the whack-a-mole page, 1 to 100, and reports the score and
 * kills of each. HasPlayed lets the MoleBot strike in every frame, but presses the page's own
 * buttons at most twice a second: OK on a shown prize, Play between matches. Matches arrive
 * through onGameOver, and the length of that list decides when the play is over.
 */
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;

namespace Gildrun.DevTools;

/// <summary>Thief thump. The bot strikes twice a second, unless --blows says otherwise.</summary>
public sealed class MolesPlay() : MiniGamePlay<PopupWhackAMole>(MiniEventType.WhackAMole)
{
    const int MostMatches = 100;
    const float UsualBlows = 2, Calm = 0.5f;

    readonly List<MoleMatch> m_Matches = [];
    MoleBot? m_Bot;
    float m_ActsAt;

    protected override string Kind => $"moles:MATCHES {Hand.Option} [--blows PER_SECOND]";
    protected override string Purpose => "the thieves' game";

    protected override bool IsInPlay => Panel.moleHolePlayField.IsOpen;

    static WhackAMolePlayPanel Panel => PopupWhackAMole.getInstance().whackAMolePlayPanel;

    protected override void GiveTokens()
    {
        DBHelper.State.mini_event_whackamole_data.mini_event_whackamole_token = Number(1, MostMatches);
        DBHelper.SaveGameData();

        // He knows the game already: else its rules would lie over the page.
        DBHelper.SetUserProperty(PopupWhackAMole.SeenKey, "1");
    }

    protected override bool HasPlayed()
    {
        // Made once only: MakeBot also subscribes to onGameOver, so a second bot would list every
        // match twice.
        m_Bot ??= MakeBot();
        m_Bot.Act();
        // Reads as "too early, or in a match whose prize is not yet showing"; the prize still
        // counts as playing, so it is dismissed below.
        if (Clock.RealTime < m_ActsAt || Panel.IsPlaying && !Panel.moleHolePlayField.IsShowingPrize) return false;

        m_ActsAt = Clock.RealTime + Calm;
        if (Panel.IsPlaying) Press(Panel.Object.FindBelow("btnOK")!.Get<Button>()!, Key.Enter, Key.PadA);
        else if (m_Matches.Count >= Number(1, MostMatches)) return true;
        else Press(Panel.PlayButton, Key.Enter, Key.PadA);
        return false;
    }

    protected override void Report(LastLine line)
    {
        line["scores"] = m_Matches.Select(match => match.Score).ToArray();
        line["kills"] = m_Matches.Select(match => match.Kills).ToArray();
    }

    MoleBot MakeBot()
    {
        Panel.moleHolePlayField.onGameOver += m_Matches.Add;
        return new MoleBot(Panel, Input, Arguments.Number("blows", UsualBlows));
    }
}
