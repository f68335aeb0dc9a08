/*
 * Offers two more copies of the equipped weapon, paid for by watching ads or with money as
 * OfferMergeUtils.IsForAds decides. CheckShow is the unasked way in and tests window and pace;
 * TryToShow skips both and needs only a weapon. Show(weapon) draws the common parts and then wires
 * up one of the two buttons. Both ways of paying end in Finish, which logs, hides and asks for the
 * equipment to be reloaded.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>Offers the pieces for merging the weapon in hand, and shows what the merge makes.</summary>
public sealed class PopupOfferMerge : OfferPopup<PopupOfferMerge>
{
    [Child] OfferCard m_Card = null!;
    [Child] ItemReward[] m_GuideLine_Items = [];
    [Child] ItemReward m_GuideLine_ItemResult = null!;
    [Child] SceneObject m_CurrentRewardHolder = null!;
    [Child] GachaBoxItem gachaBoxItem_Extra = null!;
    [Child] PriceButton m_BtnBuy = null!;
    [Child] AdGoalButton m_BtnWatchAd = null!;
    [Child] SceneObject m_Bar = null!;

    ItemRarity m_CurrentItemRarity;

    protected override string Mark => OfferMergeUtils.Key;

    /// <summary>Opens it if it is due, and answers whether it was.</summary>
    public static bool CheckShow() => OfferMergeUtils.CheckShouldShow()
        && DBHelper.GetMinutesSincePopup(OfferMergeUtils.Key) > DBHelper.GetConfigInt("minute_between_2_offer_merge", 30)
        && TryToShow();

    public static bool TryToShow() => OfferMergeUtils.GetCurOfferEquipment() is { } weapon && getInstance().Show(weapon);

    /// <summary>Answers false when no row sells a weapon of that rarity.</summary>
    public bool Show(DBPlayerEquipmentItem weapon)
    {
        // Kept for the whole showing, since the ad goal, the order's location and the log events
        // are built from it. It must be set before any of them.
        m_CurrentItemRarity = (ItemRarity)weapon.rarity;
        // Checked before the popup opens, so a weapon without a row leaves nothing on screen and
        // CheckShow answers false.
        if (OfferMergeUtils.GetShopItem(m_CurrentItemRarity) is not { } row) return false;

        Show();
        UpdateUI(row, weapon);
        if (OfferMergeUtils.IsForAds) OfferForAds(row, weapon);
        else OfferForMoney(row, weapon);
        QLGameLog.LogOfferShow(row.name_code);
        Report(QLGameLogCode.offer_merge_show_popup);
        return true;
    }

    static ItemRewardData Piece(DBPlayerEquipmentItem weapon, int rarity) =>
        new() { type = RewardType.equipment, e_name_code = weapon.e_name_code, rarity = rarity };

    void UpdateUI(DBShopItem row, DBPlayerEquipmentItem weapon)
    {
        ShowTimeLeft(row);
        foreach (var cell in m_GuideLine_Items) cell.SetData(Piece(weapon, weapon.rarity));
        // The merge is shown as one step of rarity: pieces of rarity 3 lead to a result of rarity
        // 4.
        m_GuideLine_ItemResult.SetData(Piece(weapon, weapon.rarity + 1));
        OfferMgr.Show(OfferMergeUtils.GetMergeBundle(weapon), m_CurrentRewardHolder);
        gachaBoxItem_Extra.ShowContents(row);
        m_BtnBuy.Object.SetActive(!OfferMergeUtils.IsForAds);
        m_BtnWatchAd.Object.SetActive(OfferMergeUtils.IsForAds);
        m_Bar.SetActive(OfferMergeUtils.IsForAds);
    }

    /// <summary>
    /// The time is asked through a function, so the countdown can follow the window, and the popup
    /// hides when it runs out.
    /// </summary>
    void ShowTimeLeft(DBShopItem row) => m_Card.CountDown(() => OfferMergeUtils.GetSecondsLeft(row), Hide);

    void OfferForAds(DBShopItem row, DBPlayerEquipmentItem weapon)
    {
        // Taken at opening, to be compared after each change.
        int bought = DBHelper.GetShopBuy(row.name_code);
        m_BtnWatchAd.Show(new AdGoal(
            "offer_merge_ad",
            OfferMergeUtils.GetMergeAdRequireByRarity(m_CurrentItemRarity),
            () => DBHelper.State.current_ad_offer_merge_watched,
            watched => OfflineLogic.EarnMergeOffer(row, weapon, watched))
        {
            Changed = () =>
            {
                // Changed serves both a watched ad and the claim, and the purchase count tells
                // them apart: from 0 to 1 means claimed. Otherwise the countdown is set again,
                // because the last ad makes the prize earned and its time left infinite.
                if (DBHelper.GetShopBuy(row.name_code) > bought) Finish(QLGameLogCode.offer_merge_claim_by_ad_success);
                else ShowTimeLeft(row);
            },
        });
    }

    // The row pays its box as any purchase does; the pieces come with a second roll of it, in the same transaction.
    void OfferForMoney(DBShopItem row, DBPlayerEquipmentItem weapon)
    {
        // Starts empty and is replaced when MarkBought grants the pieces; Done then shows what
        // this variable holds. Both lambdas share it, so it must stay outside them.
        BaseRewardResponse pieces = new();
        m_BtnBuy.Sell(new ShopOrder(row)
        {
            Name = "Shop/offer_merge_title",
            Location = $"offer_merge_{m_CurrentItemRarity}",
            MarkBought = _ => pieces = OfflineLogic.GrantMergeOffer(row, weapon, "level_down"),
            Changed = () => Finish(QLGameLogCode.offer_merge_purchase_success),
            Done = () => Claiming.Show(pieces).Forget("Showing the pieces of a merge"),
        }.ToSale());
        m_BtnBuy.Button.Click += () => Report(QLGameLogCode.offer_merge_click_purchase);
    }

    void Finish(string success)
    {
        Report(success);
        Hide();
        // The new copies change what the player owns, so screens that list equipment are told to
        // load it again.
        Messages.Post(GameEvent.EVENT_RELOAD_EQUIPMENT, table: new Dictionary<string, object?> { ["reloadEquipment"] = true });
    }

    void Report(string step) => QLGameLog.LogEvent(step, ("location", $"offer_merge_{m_CurrentItemRarity}"));
}
