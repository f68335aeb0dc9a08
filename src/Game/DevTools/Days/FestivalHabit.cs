/*
 * Visits the festival's popup if its badge calls, and works through its tabs in a fixed order.
 * Tabs with claims are entered only where they are marked, while the game's tab is pressed in any
 * case. The exchange comes last, so that coins gained in the other tabs can be spent in the same
 * visit.
 */
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using static Gildrun.DevTools.DailyPlayer;

namespace Gildrun.DevTools;

/// <summary>Goes through the festival's tabs: claims, signs the guest book, plays while he has tokens, and spends his coins.</summary>
public sealed class FestivalHabit : DailyHabit
{
    /// <summary>
    /// Adds up over the visits of a day, until Report writes it and starts again from zero.
    /// </summary>
    int m_Plays;

    public override VisitPart Part => VisitPart.Claim;

    /// <summary>
    /// Read anew before each play: tokens alone don't help once the day's limit is reached, nor
    /// does the limit once they are gone.
    /// </summary>
    static bool CanPlay => SeasonEventUtils.GetSeasonEventUserData() is var state && state.season_event_token > 0
        && state.today_spin < DBHelper.GetConfigInt("se_max_daily_spin");

    public override async Task Do(DailyPlayer player)
    {
        if (!await player.Answer<PopupSeasonEventSpin>(GameFeature.SeasonEvent)) return;

        if (await player.TryPress<PopupSeasonEventSpin>(Calling("tabMission"))) await player.PressAll<PopupSeasonEventSpin>(Gold("m_BtnMain"));
        if (await player.TryPress<PopupSeasonEventSpin>(Calling("tabDailyQuest"))) await player.PressAll<PopupSeasonEventSpin>(Gold("m_BtnMain"));
        if (await player.TryPress<PopupSeasonEventSpin>(Calling("tabCheckin")))
        {
            // The items are claimed before the chests, so that a chest which they complete can be
            // opened at once.
            await player.PressAll<PopupSeasonEventSpin>(Calling(nameof(SeasonEventCheckinItem)));
            await player.PressAll<PopupSeasonEventSpin>(Calling("m_BtnChest"));
        }
        await player.TryPress<PopupSeasonEventSpin>("tabMiniGame");
        while (CanPlay && await player.TryPress<PopupSeasonEventSpin>("btnPlay")) m_Plays++;
        await player.TryPress<PopupSeasonEventSpin>("btnClaimChest");
        if (await player.TryPress<PopupSeasonEventSpin>(Calling("tabExchange")))
            await player.PressAll<PopupSeasonEventSpin>(Costing(RewardType.season_event_coin));
    }

    public override void Report(LastLine day)
    {
        day["festival"] = m_Plays;
        m_Plays = 0;
    }
}
