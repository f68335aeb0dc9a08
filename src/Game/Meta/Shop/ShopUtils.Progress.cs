using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Rules;

namespace Gildrun.Meta.Shop;

// What a purchase counts toward. The rules call these inside its transaction.
public static partial class ShopUtils
{
    public static bool IsChest(DBShopItem item) =>
        IsOpenedByTen(item) || item.Category is ShopCategory.Chest or ShopCategory.Pet or ShopCategory.ChestPet;

    /// <summary>The chests of which ten count as ten chests, and not as purchases.</summary>
    public static bool IsOpenedByTen(DBShopItem item) =>
        item.Category is ShopCategory.SpecialChest or ShopCategory.HeroShard or ShopCategory.Alchemy;

    internal static void RecordPurchase(bool asChests, int count) => Deeds.Record(asChests ? Deed.OpenChest : Deed.BuyShopItem, count);

    /// <summary>Tells the limited offers what came out of one chest.</summary>
    internal static void RecordFind(DBGameData gameData, DBShopItem chest, OfferData find)
    {
        int best = find.equipments.Select(piece => piece.rarity).DefaultIfEmpty().Max();
        switch (chest.Category)
        {
            case ShopCategory.Chest:
                LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.OpenChest, best);
                break;
            case ShopCategory.SpecialChest:
                LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.OpenChestS, best);
                break;
            case ShopCategory.HeroShard:
                LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.OpenChestHeroShard, find.shards.Values.Sum());
                break;
        }
    }
}
