using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>Finds and holds the offer that completes a merge; it is not stored.</summary>
public static class OfferFuseMgr
{
    /// <summary>The condition of its rows, and the key of its last showing.</summary>
    public const string FUSE_OFFER_COND = "Fuse";

    const int Pair = 2;

    public static OfferFuseData? offer_fuse { get; set; }

    /// <summary>A row that sells the missing piece, and never its box.</summary>
    public static bool IsFuseOffer(DBShopItem item) => item.cond_type == FUSE_OFFER_COND;

    public static bool CanShowShopOffer(DBShopItem item) => offer_fuse?.shopItem.name_code == item.name_code;

    /// <summary>The piece that a row sells in place of its box, if it is the fuse offer.</summary>
    public static OfferFuseData? Of(DBShopItem item) => IsFuseOffer(item) && CanShowShopOffer(item) ? offer_fuse : null;

    /// <summary>Looks for the rarest pair that a row can complete, and answers whether there is one.</summary>
    /// <remarks>A rest holds back only new pairs: one that is on offer stays until its window ends.</remarks>
    public static bool CheckFuseItem()
    {
        bool isResting = IsResting();
        offer_fuse = DBHelper.GetListShopItemByCond(FUSE_OFFER_COND)
            .Select(GetFuseItemForShopItem)
            .OfType<OfferFuseData>()
            .Where(offer => !isResting || IsOnOffer(offer))
            .MaxBy(offer => offer.rarity);
        if (offer_fuse is null) DBHelper.ClearFuseTime();
        return offer_fuse is not null;
    }

    /// <summary>The later piece of the first pair of that type and rarity. Three of a kind need no offer.</summary>
    public static DBPlayerEquipmentItem? CheckAvailFuseOffer(string type, int rarity) => DBHelper.GetList<DBPlayerEquipmentItem>()
        .Where(piece => piece.rarity == rarity)
        .GroupBy(piece => piece.e_name_code)
        .FirstOrDefault(kind => kind.Count() == Pair
            && type.Equals(DBHelper.GetEquipmentByNameCode(kind.Key)?.type, StringComparison.OrdinalIgnoreCase))
        ?.Last();

    static OfferFuseData? GetFuseItemForShopItem(DBShopItem row)
    {
        if (DBHelper.GetListGachaBox(row.box) is not [var goods, ..]) return null;
        if (CheckAvailFuseOffer(goods.item, Math.Max(0, goods.rarity)) is not { } piece) return null;

        return new() { shopItem = row, gachaBox = goods, rarity = piece.rarity, itemNameCode = piece.e_name_code, equipmentKey = piece.uid };
    }

    static bool IsOnOffer(OfferFuseData offer) => DBHelper.GetOfferStartTime(isFuse: true, offer.equipmentKey) is not null;

    static bool IsResting()
    {
        int chanceOfNone = DBHelper.GetConfigInt("offer_fuse_chance", -1);
        if (chanceOfNone > 0 && Dice.Range(0, GachaManager.SureChance) < chanceOfNone) return true;

        int coolDown = MyUtils.ParseTime(DBHelper.GetConfigString("offer_fuse_cooldown", "5m"));
        return DBHelper.GetMinutesSincePopup(FUSE_OFFER_COND) < coolDown;
    }

    [OnReset]
    static void Reset() => offer_fuse = null;
}
