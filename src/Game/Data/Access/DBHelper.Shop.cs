/*
 * Reads the shop's rows, the chests' settings and the purchase rewards from the cached tables and
 * config values, and keeps the player's counters for them in State. Bought, watched and free
 * counts share the one dictionary shop_buy, where a prefix on the item's name code tells them
 * apart. The watched and free setters go through SetAndSave, while SetShopBuy, SetChestTime and
 * SetChestWorld only change State, so whoever calls those has to save. The daily resets reuse the
 * same setters, item by item.
 */
using Gildrun.Core;
using Gildrun.Meta.Social;
using Gildrun.Services;

namespace Gildrun.Data;

public static partial class DBHelper
{
    /// <summary>
    /// Put before a name code to make a key of shop_buy: for an item "gold_1" the bought count
    /// stands under "gold_1", the watched count under "ads_gold_1" and the free count under
    /// "free_gold_1". Changing a prefix would cut players off from the counts already stored.
    /// </summary>
    const string WatchedPrefix = "ads_";
    const string FreePrefix = "free_";
    const string SkinButton = "skin_button";

    public static List<DBShopItem> GetListShopItems() => GetList<DBShopItem>();

    public static List<DBShopItem> GetListShopItemByCond(string? condition) => All<DBShopItem>(row => row.cond_type == condition);

    public static DBShopItem? GetShopByNameCode(string? nameCode) => GetItemById<DBShopItem>(nameCode);

    /// <summary>
    /// A given list is scanned for its first match, and an empty one answers null without falling
    /// back to the table. Only a null list leads to the look-up by cache key.
    /// </summary>
    public static DBShopItem? GetShopItemByNameCode(string? nameCode, List<DBShopItem>? items = null) =>
        items is null ? GetShopByNameCode(nameCode) : items.Find(row => row.name_code == nameCode);

    /// <summary>
    /// FindAll answers an empty list, not null, when nothing matches, so the table is asked only
    /// when no list was given.
    /// </summary>
    public static List<DBShopItem> GetListShopItemsByCategory(string? category, List<DBShopItem>? items = null) =>
        items?.FindAll(row => row.category == category) ?? Group<DBShopItem>(static row => row.category, category);

    /// <summary>
    /// The enum member's name has to equal the text in the category column, so renaming a member
    /// empties its category.
    /// </summary>
    public static List<DBShopItem> GetListShopItemsByCategory(ShopCategory category) => GetListShopItemsByCategory(category.ToString());

    /// <summary>
    /// Keeps the order in which the categories are given; one named twice brings its rows twice.
    /// </summary>
    public static List<DBShopItem> GetListShopItemsByCategories(IEnumerable<string> categories) =>
        [.. categories.SelectMany(category => GetListShopItemsByCategory(category))];

    public static List<DBShopCategory> GetListShopCategory() => GetList<DBShopCategory>();

    public static int GetShopBuy(string nameCode) => GetShopBuy(GetGameData(), nameCode);

    /// <summary>
    /// 0 covers both missing game data and an item without an entry.
    /// </summary>
    public static int GetShopBuy(DBGameData? gameData, string nameCode) => gameData?.data.shop_buy.GetValueOrDefault(nameCode) ?? 0;

    /// <summary>The caller saves.</summary>
    public static void SetShopBuy(string nameCode, int count) => State.shop_buy[nameCode] = count;

    public static int GetShopItemWatch(string nameCode) => GetShopBuy(WatchedPrefix + nameCode);

    public static void SetShopItemWatch(string nameCode, int count) => SetAndSave(State.shop_buy, WatchedPrefix + nameCode, count);

    public static int GetShopItemFree(string nameCode) => GetShopBuy(FreePrefix + nameCode);

    public static void SetShopItemFree(string nameCode, int count) => SetAndSave(State.shop_buy, FreePrefix + nameCode, count);

    /// <summary>
    /// Writes a 0 for each item instead of removing its key, with one SetAndSave per item.
    /// </summary>
    public static void ResetShopItemWatch() => MoneyPacksAlsoFor("ad").ForEach(item => SetShopItemWatch(item.name_code, 0));

    public static void ResetShopItemFree() => MoneyPacksAlsoFor("free").ForEach(item => SetShopItemFree(item.name_code, 0));

    public static int GetMaxShopItemFree() => GetConfigInt("daily_shop_item_free", 3);

    public static int GetWatchAdSEquipmentTime() => State.ad_equipment_s_watched;

    public static int GetSkinButton(DBGameData? gameData) => GetUserPropertyInt(gameData, SkinButton);

    public static void SetSkinButton(int value) => SetUserProperty(SkinButton, $"{value}");

    /// <summary>When the chest's wait began. The first one begins now, or long ago where the first chest is free.</summary>
    public static DateTime GetChestTime(string chest)
    {
        // In days, added to now. A free first chest is thus ready at once only where its wait is
        // no longer than ten days.
        const int LongAgo = -10;
        var times = State.chest_time;
        // Begun receives a setter along with the stored start, so that it can put another time in
        // its place.
        if (times.TryGetValue(chest, out var start)) return Begun(start, time => SetChestTime(chest, time));

        bool isFirstFree = MyFirebase.GetRemoteConfigInt(MyFirebase.CHEST_FREE_FIRST) >= 1;
        // Stores the start as well as returning it, so that the next call takes the branch above.
        // Without that, a chest would begin its wait anew at each look.
        return times[chest] = MyTimeManager.Now.AddDays(isFirstFree ? LongAgo : 0);
    }

    public static void SetChestTime(string chest, DateTime time) => State.chest_time[chest] = time;

    public static int GetChestWorld(string chest) => State.chest_world_cooldown.GetValueOrDefault(chest);

    public static void SetChestWorld(string chest, int world) => State.chest_world_cooldown[chest] = world;

    /// <summary>The share of a chest's wait that is taken off at that world, from 0 to 1.</summary>
    public static float GetChestAdsCooldownByPercent(int world)
    {
        // With {"chap_3": 0.2, "max_cooldown": 0.5}, world 3 gets 0.2 and world 9, which has no
        // entry, gets 0.5. Where both keys are missing the share is 0.
        var shares = Json.Read<Dictionary<string, float>>(GetConfigString("chest_ads_cooldown")) ?? [];
        return shares.GetValueOrDefault($"chap_{world}", shares.GetValueOrDefault("max_cooldown"));
    }

    /// <summary>
    /// A null or unknown id gets the row "default"; null comes back only when that row cannot be
    /// found either.
    /// </summary>
    public static DbPurchaseReward? GetPurchaseReward(string? iapId) =>
        GetItemById<DbPurchaseReward>(iapId) ?? GetItemById<DbPurchaseReward>("default");

    public static bool CheckCanClaimFirstPurchaseReward() => State.purchase_count >= 1 && !CheckHasClaimedFirstPurchaseReward();

    public static bool CheckHasClaimedFirstPurchaseReward() => State.claim_first_purchase_reward > 0;

    public static List<DBReferralRewardsConfig> GetDBReferralRewards() => GetList<DBReferralRewardsConfig>();

    /// <summary>
    /// One goal that is reached and not yet claimed is enough: with 5 friends referred and goals of
    /// 1, 3 and 10, the notice stays until both 1 and 3 are claimed.
    /// </summary>
    public static bool CanShowReferralRewardsNoti() => GetDBReferralRewards().Exists(row =>
        row.goal <= ReferFriendManager.getInstance().m_CountReferredFriend && !State.IsClaimedReferralReward(row.goal));

    /// <summary>
    /// Items marked "daily_free" match whatever unit is asked for, so both resets reach them, one
    /// clearing the "ads_" count and the other the "free_" count.
    /// </summary>
    static List<DBShopItem> MoneyPacksAlsoFor(string priceUnit) =>
        GetListShopItemsByCategories(["Gold", "Ruby"])
            .FindAll(item => item.data.alt_price_unit == priceUnit || item.data.alt_price_unit == "daily_free");
}
