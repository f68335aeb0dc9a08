using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;

namespace Gildrun.Meta.Pets;

/// <summary>The offers of the meadow: the next special pack, and those that the player's first deeds with pets bring.</summary>
public static class PetOfferMgr
{
    static readonly (string Row, string Deed)[] s_ByDeed =
    [
        ("Offer_Pet_1", GameConfigManager.PET_DEPLOY_TIME),
        ("Offer_Pet_2", GameConfigManager.PET_UPGRADE_TIME),
        ("Offer_Pet_3", GameConfigManager.PET_UPGRADE_EPIC),
    ];

    /// <summary>Those that stand on the meadow.</summary>
    public static List<DBShopItem> GetPetOffers() => [.. Specials.Take(1), .. ByDeed];

    /// <summary>Opens the first that is due, and answers whether there was one. It comes in the home, never over the meadow.</summary>
    public static bool TriggerOffer()
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.EquipPet)) return false;
        if (DBHelper.GetMinutesSincePopup(PetUtils.AnyOffer) <= DBHelper.GetConfigInt("minute_between_2_pet_offer", 5)) return false;
        if (OfferMgr.FirstDue(Specials.Concat(ByDeed)) is not { } offer) return false;

        DBHelper.StampOfferPopup(offer.name_code, PetUtils.AnyOffer);
        PopupOffer.getInstance().Show(offer);
        return true;
    }

    static IEnumerable<DBShopItem> Specials =>
        DBHelper.GetListShopItemsByCategory("OfferPetSpecial").Where(IsOnSale);

    static IEnumerable<DBShopItem> ByDeed => s_ByDeed
        .Where(offer => DBHelper.GetUserPropertyInt(offer.Deed) > 0)
        .Select(offer => DBHelper.GetShopByNameCode(offer.Row))
        .OfType<DBShopItem>()
        .Where(IsOnSale);

    static bool IsOnSale(DBShopItem row) => DBHelper.GetShopBuy(row.name_code) <= 0;
}
