/*
 * Supplies RubySale with the price, limit, term and buying rule for extra battles, while RubySale
 * runs the picker and the button and calls OnBought after a purchase.
 */
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Sells more of the festival's battles for today.</summary>
public sealed class PopupBuySeasonEventBattleTicket : RubySale<PopupBuySeasonEventBattleTicket>
{
    [Child] SeasonEventIsland m_BattleHolder = null!;

    protected override int PriceOfOne => SeasonEventUtils.GetSeasonEventBattleTicketPrice();

    protected override int Most => SeasonEventManager.GetMaxDailyBattleChance();

    protected override string Ware => "SeasonEvent/battle";

    public override void Show()
    {
        base.Show();
        m_BattleHolder.ShowFestival();
    }

    protected override BaseResponse Buy(int count, int price) => OfflineLogic.BuySeasonEventBattleTicket(count, price);

    /// <summary>
    /// Leaves out base.OnBought: the popup closes, and the next Show begins the picker anew.
    /// </summary>
    protected override void OnBought()
    {
        Hide();
        PopupSeasonEventSpin.instance?.UpdateUIBattle();
    }
}
