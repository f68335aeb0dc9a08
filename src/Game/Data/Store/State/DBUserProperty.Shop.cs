/*
 * Keeps what the player has spent and bought, and the state of chests, offers and the shop's daily
 * deals. A deal is read with GetShopDailyItem, kept with SaveShopDailyItem and dropped with
 * ClearShopDaily, after which the next read draws a new one.
 */
using Gildrun.Meta.Shop;

namespace Gildrun.Data;

public sealed partial class DBUserProperty
{
    public int gold_spent;
    public int ruby_spent;
    public float usd_spent;
    public int purchase_count;
    public int claim_first_purchase_reward;
    public int count_buy_stamina_item;
    public float rev_iap_D3;
    public float rev_iap_D7;
    public int count_iap_D3;
    public int count_iap_D7;

    /// <summary>Purchases by item; under "ads_" and the item, the ads watched for it.</summary>
    public Dictionary<string, int> shop_buy = [];

    public Dictionary<string, ShopDailyItem> shop_daily_item = [];
    public int chest_silver_open_count;
    public int chest_gold_open_count;
    public Dictionary<string, int> chest_world_cooldown = [];
    public Dictionary<string, DateTime> chest_time = [];
    public Dictionary<string, DateTime> offer_time = [];
    public Dictionary<string, DateTime> fuse_time = [];
    public Dictionary<string, DateTime> offer_popup_time = [];
    public int piggy_bank_point;
    public int piggy_bank_level;
    /// <summary>
    /// Starts at the moment this object is created; an unset DateTime would lie in the year 1.
    /// </summary>
    public DateTime piggy_bank_full_time = Clock.Now;
    public MonthlyCardUserData monthly_card_data = new();
    public LimitedOfferUserData limited_offer_data = new();
    public OfferGoldData offer_gold_data = new();
    public int first_load_time_trial = 1;
    public int has_new_time_trial_mission = 1;
    public Dictionary<string, TimeTrialData> time_trial_data = [];
    public Dictionary<string, bool> growth_fund_purchase = [];
    public Dictionary<int, GrowthFundItem> growth_fund_items = [];

    /// <summary>Today's deal of that name, drawn now if need be; null when the shop has no such item.</summary>
    public ShopDailyItem? GetShopDailyItem(string name_code)
    {
        if (shop_daily_item.TryGetValue(name_code, out var deal)) return deal;

        // The drawn deal is not put into shop_daily_item here; the caller passes it to
        // SaveShopDailyItem to have the same one returned next time.
        return DBHelper.GetItemById<DBShopItem>(name_code) is { } item ? ShopUtils.GenNewShopDailyItem(item) : null;
    }

    public void SaveShopDailyItem(string name_code, ShopDailyItem item) => shop_daily_item[name_code] = item;

    public void ClearShopDaily() => shop_daily_item.Clear();

    /// <summary>
    /// Clears offers, purchase counts and the money spent. Gold and rubies spent, the claimed first
    /// purchase reward, the monthly card and the growth fund stay as they are.
    /// </summary>
    public void ResetPurchaseData()
    {
        limited_offer_data = new();
        offer_popup_time = [];
        offer_time = [];
        shop_buy = [];
        usd_spent = rev_iap_D3 = rev_iap_D7 = 0;
        purchase_count = count_iap_D3 = count_iap_D7 = 0;
    }
}
