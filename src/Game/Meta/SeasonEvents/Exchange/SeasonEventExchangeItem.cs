/*
 * Shows one exchange offer with its rewards, the exchanges left, a coin button and, for some rows,
 * an ad button. SetData keeps the row and sets up both ways to pay, which go through different
 * OfflineLogic calls but report to the same onExchanged callback. The panel reads IsAffordable
 * afterwards to find where to scroll.
 */
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>One thing of the exchange, for coins and perhaps for a few ads.</summary>
public sealed class SeasonEventExchangeItem : Component
{
    [Child] Layout m_RewardHolder = null!;
    [Child] Label m_Name = null!;
    [Child] Label m_LbChanceRemain = null!;
    [Child] PriceButton m_BtnExchange = null!;
    [Child] AdGoalButton m_BtnUseAd = null!;

    /// <summary>
    /// An empty row stands here until SetData, so IsAffordable has no null row to deal with.
    /// </summary>
    DBSeasonEventShopItem m_ExchangeData = new();

    public bool IsAffordable => OfflineLogic.ExchangesLeft(m_ExchangeData) > 0 && m_BtnExchange.Deal is { Missing: 0 };

    public void SetData(DBSeasonEventShopItem row, Action onExchanged)
    {
        m_ExchangeData = row;
        var rewards = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.item_data.items).GetListItemRewardData(true);
        m_RewardHolder.SetItems(rewards, (ItemReward cell, ItemRewardData reward) => cell.SetData(reward));
        // A bundle goes by the name of its first reward; without rewards the name is empty.
        m_Name.Text = rewards.FirstOrDefault()?.GetRewardName() ?? "";
        m_LbChanceRemain.SetTerm("SeasonEvent/exchange_left", $"{OfflineLogic.ExchangesLeft(row)}/{row.max_buy}");
        m_BtnExchange.Sell(new Sale(() => DealOf(row), _ => OfflineLogic.ExchangeSeasonEventItem(row))
        {
            Name = m_Name.Text,
            Preview = m_RewardHolder.Object,
            Changed = onExchanged,
        });
        ShowAds(row, onExchanged);
    }

    /// <summary>
    /// Called through the sale's lambda, so each call reads the exchanges left anew instead of
    /// keeping the number from when the cell was drawn.
    /// </summary>
    static Deal DealOf(DBSeasonEventShopItem row) =>
        new(Price.Of(RewardType.season_event_coin, row.price)) { Left = OfflineLogic.ExchangesLeft(row) };

    void ShowAds(DBSeasonEventShopItem row, Action onExchanged)
    {
        bool isForAds = OfflineLogic.IsExchangedForAds(row);
        m_BtnUseAd.SetActive(isForAds);
        if (!isForAds) return;

        // Runs asks the rule again, because isForAds holds only for the moment of drawing.
        // Progress is counted per item_id, toward ads_require.
        m_BtnUseAd.Show(new AdGoal(
            OfflineLogic.ExchangeAdPlace, row.ads_require, () => DBHelper.GetSeasonEventExchangeWatchAdCount(row.item_id),
            watchedAd => OfflineLogic.ExchangeSeasonEventItemByAd(row, watchedAd))
        {
            Item = row.item_id,
            TakesAllTokens = true,
            Runs = () => OfflineLogic.IsExchangedForAds(row),
            Changed = onExchanged,
        });
    }
}
