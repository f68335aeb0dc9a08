using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Sells the festival's tokens, and stays open for more.</summary>
public sealed class PopupSeasonEventSpinBuyToken : RubySale<PopupSeasonEventSpinBuyToken>
{
    protected override int PriceOfOne => DBHelper.GetConfigInt("season_event_token_price", 100);

    protected override int Most => DBHelper.GetConfigInt("buy_season_event_token_limit", 100);

    protected override BaseResponse Buy(int count, int price) => OfflineLogic.BuySeasonEventToken(count, price);

    protected override void OnBought()
    {
        base.OnBought();
        PopupSeasonEventSpin.instance?.UpdateUI();
    }
}
