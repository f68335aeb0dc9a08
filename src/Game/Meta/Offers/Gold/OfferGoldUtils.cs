using Gildrun.Data;
using Gildrun.Meta.Shop;

namespace Gildrun.Meta.Offers;

/// <summary>The pack of gold that is offered after an upgrade has failed for the lack of it.</summary>
public static class OfferGoldUtils
{
    /// <summary>Under it are stored the start of its window and its last showing.</summary>
    public const string Key = "offer_gold";

    const int LevelsPerPack = 10, UpgradesPerPack = 10;

    static OfferGoldData Record => DBHelper.State.offer_gold_data;

    static OfferWindow Window => new(DBHelper.GetConfigString("offer_gold_duration"), DBHelper.GetConfigString("offer_gold_repeat"));

    static bool MayBuy => Record.current_buy < DBHelper.GetConfigInt("offer_gold_max_buy", 1);

    /// <summary>0 for none.</summary>
    public static int GetCurrentOfferGoldPack() => Record.offer_gold_pack;

    /// <summary>The row of the chosen pack if the player may have it, whatever its window says.</summary>
    public static DBShopItem? GetShopItem() =>
        GetCurrentOfferGoldPack() > 0 && MayBuy && DBHelper.CurrentGameData.level >= DBHelper.GetConfigInt("gold_offer_enable_level", 5)
        && DBHelper.GetShopByNameCode($"OfferGold_{GetCurrentOfferGoldPack()}") is { } row && ShopUtils.IsInStock(row)
            ? row
            : null;

    /// <summary>Begins the window, and drops the pack when that has shut.</summary>
    public static bool CanShowOfferGold()
    {
        if (GetShopItem() is null) return false;
        if (Window.Check(Key)) return true;

        RemoveOfferGoldPack();
        return false;
    }

    /// <inheritdoc cref="OfferWindow.SecondsLeft"/>
    public static double GetSecondsLeft() => Window.SecondsLeft(Key);

    /// <summary>Chooses a pack to suit the gold that an upgrade lacked, unless one is on offer.</summary>
    public static void CheckValidOfferGold(long gold_need)
    {
        var levels = DBHelper.GetListEquipmentUpgrades();
        if (GetCurrentOfferGoldPack() > 0 || !MayBuy || levels.Count == 0) return;

        var choice = levels.Where((_, index) => index % LevelsPerPack == LevelsPerPack - 1)
            .FirstOrDefault(level => level.price >= (Int128)gold_need * UpgradesPerPack, levels[^1]);
        Record.offer_gold_pack = choice.level;
    }

    public static void RemoveOfferGoldPack() => Record.offer_gold_pack = 0;

    /// <summary>A step of the purchase.</summary>
    public static void MarkBought(DBGameData gameData)
    {
        gameData.data.offer_gold_data.current_buy++;
        gameData.data.offer_gold_data.offer_gold_pack = 0;
    }
}
