using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;

namespace Gildrun.Meta.Shop;

/// <summary>The shops that sell what is missing.</summary>
static class Counters
{
    /// <summary>The features whose shops have such a thing among their wares.</summary>
    /// <param name="name">Which key, shard or material.</param>
    public static IEnumerable<GameFeature> Selling(RewardType type, string name)
    {
        if (type == RewardType.alchemy_stone && GameFeaturesUtils.CanUnlockShopCategory(ShopCategory.Alchemy)) yield return GameFeature.Shop;
        if (ShopUtils.GetPetDeals().Exists(deal => DBHelper.GetListGachaBox(deal.box).Exists(ware => GachaManager.TypeOf(ware.item) == type)))
            yield return GameFeature.PetWagon;
        if (Sells<DBClanShopItem>(type, name)) yield return GameFeature.Clan;
        if (Sells<DBArenaShopItem>(type, name)) yield return GameFeature.Arena;
    }

    static bool Sells<T>(RewardType type, string name) where T : TokenShopRow => DBHelper.GetList<T>().Exists(row =>
        row.item_data.Exists(ware => ware.item_type == $"{type}" && $"{ware.name_code}{ware.tokenName}" is var kind && (kind == "" || kind == name)));
}
