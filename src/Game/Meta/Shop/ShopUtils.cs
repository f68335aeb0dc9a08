using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>Tells how the rows of the shop sell now, which of them show, and what calls for the player.</summary>
public static partial class ShopUtils
{
    /// <summary>The account level from which a shop shows that shortcut.</summary>
    internal const int ChestTabLevel = 2, ShardTabLevel = 4;

    internal const string Free = "free", Ad = "ad", DailyFree = "daily_free";

    static readonly HashSet<string> s_Reported = [];

    /// <param name="banKeys">Names no price in keys, even to who holds them.</param>
    /// <param name="use_alt_keys">Asks a pet egg for the keys that open ten.</param>
    public static ShopSaleStatus GetChestStatus(DBShopItem shopItem, bool banKeys = false, bool use_alt_keys = false)
    {
        var data = shopItem.data;
        if (data.sale_time > 0) return TimedStatus(shopItem, banKeys);

        return shopItem.Category switch
        {
            ShopCategory.Ruby or ShopCategory.Gold => PackStatus(shopItem),
            ShopCategory.Pet when !banKeys && use_alt_keys && HoldsKeys(data, data.alt_key_need) =>
                ForKeys(data) with { alt_price = data.alt_key_need, alt_price_unit = KeyUnit(data) },
            ShopCategory.Pet when !banKeys && !use_alt_keys && HoldsKeys(data, data.key_need) => ForKeys(data),
            ShopCategory.Pet or ShopCategory.SpecialChest or ShopCategory.HeroShard or ShopCategory.Alchemy => BothPrices(data),
            _ => MainPrice(data) with { ads_available = data.price_unit == Ad && MonetizationManager.EnableAdsRewards() },
        };
    }

    /// <summary>When a timed row can be had for an ad again. Asking begins its very first wait.</summary>
    public static DateTime GetFreeTime(DBShopItem shopItem) => DBHelper.GetChestTime(shopItem.name_code).AddMinutes(CoolDown(shopItem));

    /// <summary>The claims that a pack of "daily_free" has left today, free or for an ad.</summary>
    public static int GetFreeClaimsLeft(DBShopItem shopItem) =>
        DBHelper.GetMaxShopItemFree() - DBHelper.GetShopItemFree(shopItem.name_code) - DBHelper.GetShopItemWatch(shopItem.name_code);

    /// <summary>The first entry of a row's box as it is granted: the gold of a gold pack grows with the patrol's.</summary>
    public static long GetPackAmount(DBShopItem shopItem)
    {
        int amount = DBHelper.GetListGachaBox(shopItem.box).FirstOrDefault()?.min ?? 0;
        return shopItem.Category == ShopCategory.Gold ? OfflineLogic.GoldOfPack(amount) : amount;
    }

    /// <summary>Within how many openings the main guarantee comes.</summary>
    public static int GetOpeningsToPity(DBShopItem chest, float bonusSChance = 1) =>
        OpeningsLeft((int)(chest.data.pity_count / bonusSChance), DBHelper.GetShopBuy(chest.name_code));

    /// <summary>Within how many openings the lesser guarantee comes.</summary>
    public static int GetOpeningsToAltPity(DBShopItem chest) =>
        OpeningsLeft(chest.data.alt_pity_count, DBHelper.GetShopBuy(OfflineLogic.AltCounter(chest)));

    /// <summary>The rows of a section. One without a box is left out, so that nobody pays for nothing.</summary>
    public static List<DBShopItem> GetRows(ShopCategory category) =>
        DBHelper.GetListShopItemsByCategory(category).FindAll(row => !IsPetDeal(row) && HasBox(row));

    /// <summary>The daily deals that the pets' shop sells, and the shop's tab does not.</summary>
    public static List<DBShopItem> GetPetDeals() =>
        DBHelper.GetListShopItemsByCategory(ShopCategory.Daily).FindAll(row => IsPetDeal(row) && HasBox(row));

    public static bool CanShowShopCategory(string category) => CanShowShopCategory(Enums.Named(category, ShopCategory.Offers));

    public static bool CanShowShopCategory(ShopCategory category)
    {
        var gameData = DBHelper.CurrentGameData;
        if (category == ShopCategory.HeroShard) return gameData.level >= DBHelper.GetConfigInt("shop_shard_level_show", 5);
        if (category == ShopCategory.Daily)
            return gameData.data.play_story_mode_count >= DBHelper.GetConfigInt("shop_daily_play_count_show", 3);

        string tutorial = MyFirebase.GetRemoteConfigString($"shop_lock_{category}_tut".ToLowerInvariant(), "");
        return tutorial == "" || DBHelper.GetTutorialByNameCode(tutorial) is null || TutorialMgr.IsTutorialOpened(tutorial);
    }

    public static bool HasFreeOrAdsItem() =>
        GameFeaturesUtils.IsUnlockedFeature(GameFeature.Shop) && (HasFreeOrAdsDaily() || HasFreeOrAdsChest());

    public static bool HasFreeOrAdsDaily() => CanShowShopCategory(ShopCategory.Daily)
        && GetRows(ShopCategory.Daily).Exists(CallsToday);

    public static bool HasFreeOrAdsChest() => CanShowShopCategory(ShopCategory.Chest)
        && GetRows(ShopCategory.Chest).Concat(GetRows(ShopCategory.Gold)).Any(IsFreeToOpen);

    /// <summary>Where the tab begins: at the chests, unless its mark calls for another section.</summary>
    public static ShopCategory FirstSection()
    {
        if (!HasFreeOrAdsChest()) return HasFreeOrAdsDaily() ? ShopCategory.Daily : ShopCategory.Chest;
        return GetRows(ShopCategory.Chest).Exists(IsFreeToOpen) ? ShopCategory.Chest : ShopCategory.Gold;
    }

    /// <summary>Whether a deal of the day costs nothing now, or an ad for which no skip token would go.</summary>
    public static bool CallsToday(DBShopItem row) => GetShopDailyStatus(row) is { can_buy: true } status
        && (status.price_unit == Free || (status.price_unit == Ad && !QLAdUtils.TakesToken));

    /// <summary>Whether it costs nothing now, or such an ad, or keys that the player holds.</summary>
    public static bool IsFreeToOpen(DBShopItem row)
    {
        var status = GetChestStatus(row);
        return status.price_unit == Free || (status.ads_available && !QLAdUtils.TakesToken) || OpensByKey(row);
    }

    /// <summary>Whether the player holds the keys that it costs. A row can name a price in keys to who has none.</summary>
    public static bool OpensByKey(DBShopItem row) =>
        GetChestStatus(row).price_unit == KeyUnit(row.data) && HoldsKeys(row.data, row.data.key_need);

    static bool IsPetDeal(DBShopItem row) => row.name_code.StartsWith("PetMaterial", StringComparison.Ordinal);

    static bool HasBox(DBShopItem row)
    {
        if (DBHelper.GetListGachaBox(row.box).Count > 0) return true;

        if (s_Reported.Add(row.name_code)) Log.Warning($"The shop leaves out {row.name_code}: there is no box \"{row.box}\"");
        return false;
    }

    static int OpeningsLeft(int period, int opened) => period > opened ? period - opened : period;

    static ShopSaleStatus MainPrice(ShopItemData data) => new(data.price, data.price_unit);

    static ShopSaleStatus AltPrice(ShopItemData data) => new(data.alt_price, data.alt_price_unit);

    static ShopSaleStatus BothPrices(ShopItemData data) =>
        MainPrice(data) with { alt_price = data.alt_price, alt_price_unit = data.alt_price_unit };

    static ShopSaleStatus ForKeys(ShopItemData data) => new(data.key_need, KeyUnit(data));

    static string KeyUnit(ShopItemData data) => $"key_{data.key_type}";

    static bool HoldsKeys(ShopItemData data, int count) =>
        data is { key_need: >= 1, key_type: not "" } && DBHelper.GetKey(data.key_type) >= count;

    static ShopSaleStatus TimedStatus(DBShopItem item, bool banKeys)
    {
        var data = item.data;
        double rested = (MyTimeManager.Now - DBHelper.GetChestTime(item.name_code)).TotalMinutes;
        if (RestsByChapter(item) && rested > CoolDown(item)) DBHelper.SetChestWorld(item.name_code, UserData.GetBestWorld() - 1);

        int coolDown = CoolDown(item);
        var status = !banKeys && HoldsKeys(data, data.key_need) ? ForKeys(data) : AltPrice(data);
        return rested > coolDown
            ? status with { ads_available = MonetizationManager.EnableAdsRewards() }
            : status with { sale_wait = coolDown - (int)rested };
    }

    static bool RestsByChapter(DBShopItem item) => item.Category is ShopCategory.Chest or ShopCategory.ChestPet;

    static int CoolDown(DBShopItem item)
    {
        float share = RestsByChapter(item) ? DBHelper.GetChestAdsCooldownByPercent(DBHelper.GetChestWorld(item.name_code)) : 0;
        return item.data.sale_time - (int)(share * item.data.sale_time);
    }

    static ShopSaleStatus PackStatus(DBShopItem item)
    {
        var data = item.data;
        bool hasAds = MonetizationManager.EnableAdsRewards();
        bool isUnclaimed = DBHelper.GetShopItemFree(item.name_code) == 0;
        return data.alt_price_unit switch
        {
            Ad when DBHelper.GetShopItemWatch(item.name_code) == 0 => MainPrice(data) with { ads_available = hasAds },
            Free when isUnclaimed => AltPrice(data),
            DailyFree when isUnclaimed => new(0, Free),
            DailyFree when GetFreeClaimsLeft(item) > 0 => BothPrices(data) with { ads_available = hasAds },
            _ => MainPrice(data),
        };
    }

    [OnReset]
    static void ForgetReports() => s_Reported.Clear();
}
