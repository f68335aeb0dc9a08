/*
 * Lets the player pick an amount of clan experience and buy it with rubies. The picker's amount is
 * the shared state: Cost works out the price from it for both the button and the sale. DoBuy runs
 * the sale, which uses Contribute to tell the server first and take the rubies afterwards.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>Buys experience for the clan. Its price is paid once the server has agreed.</summary>
public sealed class PopupClanContribute : OneClanPopup<PopupClanContribute>
{
    [Child] AmountPicker m_Picker = null!;
    [Child] PriceButton m_BtnBuy = null!;

    public override void Show()
    {
        base.Show();
        // The smallest purchase is also the starting amount. With the defaults the picker begins
        // at 100 and goes up to 10000 in steps of 100.
        int least = DBHelper.GetConfigInt("clan_contribute_min_buy", 100);
        m_Picker.Begin(
            most: DBHelper.GetConfigInt("buy_clan_exp_limit", 10000), amount: least, least: least,
            step: DBHelper.GetConfigInt("clan_contribute_buy_count_step", 100));
        m_BtnBuy.Show(Cost);
    }

    public void OnClickBuy() => DoBuy().Forget("Contributing to the clan");

    Deal Cost() => Price.Ruby(DBHelper.GetConfigInt("clan_contribute_exp_price", 1)).Times(m_Picker.Amount);

    async Task DoBuy()
    {
        if (await IsOnline()) await new Sale(Cost, _ => Contribute()) { Name = "Currency/clan_exp", Amount = () => m_Picker.Amount }.Run(this);
    }

    async Task<BaseResponse?> Contribute()
    {
        // The price is fixed before the request is awaited, so the payment matches the amount sent
        // even if the picker moves meanwhile.
        int price = (int)Cost().Price.Amount;
        var request = new { clan_id = m_ClanID, clan_member_exp = m_Picker.Amount };
        // Without an answer the method ends here, before any rubies are taken.
        if (await Changing.Write<BaseClanResponse>(request, APIHelper.UpdateClanMemberInfo) is null) return null;

        var paid = OfflineLogic.PayForClan("clan_contribute", price);
        Messages.Post(NotificationKey.OnClanUpdateMember, this);
        PopupMessage.Show(Texts.Of("Clan/contribute_clan_success_msg"));
        return paid;
    }
}
