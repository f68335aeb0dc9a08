using Gildrun.Meta.SeasonEvents;
using static Gildrun.Meta.SeasonEvents.PopupSeasonEventSpin;

namespace Gildrun.DevTools;

sealed class SeasonEventSamples : PopupSamples
{
    const int World = 8;

    protected override Sample[] Samples =>
    [
        Hub("", EventTab.MiniGame) with { Variant = null },
        Hub("Missions", EventTab.Missions),
        Of<PopupSeasonEventSpinBuyToken>() with { World = World, Prepare = Open },
        Of<PopupBuySeasonEventBattleTicket>() with { World = World, Prepare = Open },
        Of<PopupBuyX2SeasonEventToken>(popup => popup.Show("0")) with { World = World, Prepare = Open },
    ];

    static void Open()
    {
        FestivalStage.Open();
        FestivalStage.GiveMoney(tokens: 38, coins: 1260);
    }

    Sample Hub(string variant, EventTab tab) => Of<PopupSeasonEventSpin>(hub =>
    {
        hub.Show();
        hub.ShowTab(tab);
    }) with
    { Variant = variant, World = World, Prepare = Open };
}
