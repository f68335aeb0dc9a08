/*
 * Draws the festival's quest book through EventQuestList, whose every redraw also refreshes the
 * money on the hub.
 */
using Gildrun.Rules;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The tab of the day's quests.</summary>
public sealed class SeasonEventDailyQuestPanel : SeasonEventPanel
{
    [Child] EventQuestList m_Quests = null!;

    public override void UpdateUI() => m_Quests.Show(SeasonQuestBook.Festival, changed: () => Hub.UpdateCurrency());
}
