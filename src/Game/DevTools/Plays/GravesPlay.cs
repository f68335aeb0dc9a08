/*
 * Digs through the graveyard board floor by floor. GiveTokens stocks tools for the wanted floors
 * and notes the starting score, HasPlayed lets a GraveBot make one move at a time, and Report
 * compares the save with that start.
 */
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;

namespace Gildrun.DevTools;

/// <summary>The digging board. The bot clears floor after floor.</summary>
public sealed class GravesPlay() : MiniGamePlay<PopupGraveyard>(MiniEventType.Graveyard)
{
    const int MostFloors = 100, PickaxesAFloor = 45, SwordsAFloor = 4;
    const float SecondsToLook = 0.05f;

    GraveBot? m_Bot;
    int m_Mined;
    float m_ActsAt;

    protected override string Kind => $"graves:FLOORS {Hand.Option}";
    protected override string Purpose => "the graveyard";

    static DBUserProperty State => DBHelper.State;

    protected override void GiveTokens()
    {
        int floors = Number(1, MostFloors);
        // Tools grow with the floors: 3 floors give 135 pickaxes and 12 swords.
        State.graveyard_pickaxe = floors * PickaxesAFloor;
        State.graveyard_sword = floors * SwordsAFloor;
        m_Mined = State.graveyard_total_mined;

        // He knows the game already: else its rules would lie over the page.
        DBHelper.SetUserProperty(PopupGraveyard.SeenKey, "1");
    }

    protected override bool HasPlayed()
    {
        // The level is the floor being dug, so a wish for 3 is fulfilled on reaching 4.
        if (State.graveyard_current_level > Number(1, MostFloors))
        {
            // The ranking hears of it when the page is left.
            Controls.Tap(Key.Escape);
            return true;
        }
        if (Clock.RealTime < m_ActsAt) return false;

        m_ActsAt = Clock.RealTime + SecondsToLook;
        // Made at the first move, when the page and its panel are there, and kept for all later
        // ones.
        m_Bot ??= new GraveBot(PopupGraveyard.getInstance().graveyardPlayPanel, Input);
        // When the bot finds no move the play ends as well, even short of the wanted floor.
        return !m_Bot.Act();
    }

    protected override void Report(LastLine line)
    {
        // The current floor is not yet cleared, so it is left out.
        line["plays"] = State.graveyard_current_level - 1;
        line["points"] = State.graveyard_total_mined - m_Mined;
        line["floor"] = State.graveyard_current_level;
        line["tools"] = new[] { State.graveyard_pickaxe, State.graveyard_sword, State.graveyard_TNT };
    }
}
