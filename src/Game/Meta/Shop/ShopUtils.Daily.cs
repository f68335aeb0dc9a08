using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.Shop;

// Today's deals, and the counters that begin anew each day.
public static partial class ShopUtils
{
    const string shop_daily_time = nameof(shop_daily_time);
    const string shop_item_watch_time = nameof(shop_item_watch_time);
    const string shop_item_free_time = nameof(shop_item_free_time);

    static readonly float[] s_Sales = [0, 0.1f, 0.2f, 0.2f, 0.3f, 0.5f];

    /// <summary>All three checks of the day; true when any began anew.</summary>
    public static bool CheckNewDay() => CheckShopDaily() | CheckShopItemDailyWatch() | CheckShopItemDailyFree();

    public static bool CheckShopDaily() => DBHelper.BeginNewDay(shop_daily_time, state => state.ClearShopDaily());

    public static bool CheckShopItemDailyWatch() => DBHelper.BeginNewDay(shop_item_watch_time, _ => DBHelper.ResetShopItemWatch());

    public static bool CheckShopItemDailyFree() => DBHelper.BeginNewDay(shop_item_free_time, _ => DBHelper.ResetShopItemFree());

    /// <summary>The player's deal of that row, drawn now if he has none today.</summary>
    public static ShopDailyItem GetDeal(DBShopItem shopItem) =>
        DBHelper.State.shop_daily_item.GetValueOrDefault(shopItem.name_code) ?? GenNewShopDailyItem(shopItem);

    /// <summary>Draws today's deal of a row, with its goods settled so that they can be shown, and saves it.</summary>
    public static ShopDailyItem GenNewShopDailyItem(DBShopItem shop_item)
    {
        var deal = new ShopDailyItem();
        if (DBHelper.GetPlayer() is { auth_id.Length: > 0, uid: var player })
        {
            // All devices of an account have the same.
            Dice.Aside(SeedOf($"{player} {MyTimeManager.Now:yyyyMMdd} {shop_item.name_code}"), () => deal = DrawDeal(shop_item));
        }
        else deal = DrawDeal(shop_item);
        DBHelper.State.SaveShopDailyItem(deal.name_code, deal);
        DBHelper.SaveGameData();
        return deal;
    }

    public static ShopDailyStatus GetShopDailyStatus(DBShopItem shopItem) => GetShopDailyStatus(shopItem, GetDeal(shopItem));

    public static ShopDailyStatus GetShopDailyStatus(DBShopItem shopItem, ShopDailyItem playerShopDaily)
    {
        var data = shopItem.data;
        if (playerShopDaily.buy_count < data.max_buy) return new(true, FirstPrice(data, playerShopDaily), data.price_unit);
        if (playerShopDaily.buy_count >= data.max_buy + data.alt_max_buy) return new(false, data.price, data.price_unit);

        return new(data.alt_price_unit != Ad || MonetizationManager.EnableAdsRewards(), data.alt_price, data.alt_price_unit);
    }

    /// <summary>How often a deal can still be had today, at either price.</summary>
    public static int GetDealsLeft(DBShopItem shopItem) =>
        Math.Max(0, shopItem.data.max_buy + shopItem.data.alt_max_buy - GetDeal(shopItem).buy_count);

    static float FirstPrice(ShopItemData data, ShopDailyItem deal)
    {
        float each = deal.reward_data.equipments is [{ rarity: > (int)ItemRarity.UnCommon } piece, ..]
            ? GameUtils.CalcPriceDailyDealEquipment(data.price, piece.rarity)
            : data.price;

        // In decimals, or 30 % off 60 would come to 41.
        return (float)((decimal)each * deal.item_count * (1 - (decimal)deal.sale));
    }

    static ShopDailyItem DrawDeal(DBShopItem shop_item)
    {
        var goods = GachaManager.OpenGachaBox(shop_item.box) ?? new OfferData();
        if (goods.material.TryGetValue(OfflineLogic.AnyOne, out int draws)) goods.material = DBHelper.GetRandomMaterialEquipment(draws);
        if (goods.equipments is [{ e_name_code: null or "" } first, ..])
            goods.equipments = GachaManager.RandomEquipmentType("equipment", goods.equipments.Count, first.rarity).equipments;

        return new ShopDailyItem
        {
            name_code = shop_item.name_code,
            reward_data = goods,
            item_count = goods.hero_material > 0 ? goods.hero_material : Math.Max(1, goods.material.Values.Sum()),
            sale = shop_item.data.price_unit is Free or Ad ? 0 : Dice.Pick(s_Sales),
        };
    }

    // A text's own hash differs from run to run.
    static int SeedOf(string text) => Convert.ToInt32(MyUtils.SHA256Sum(text)[..8], 16);
}
