using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The words that all cards of offers share.</summary>
public static class OfferTexts
{
    /// <summary>A term.</summary>
    public static string NameOf(DBShopItem row)
    {
        if (row.Category != ShopCategory.LimitedOffer) return $"Shop/{row.name_code}";

        string term = $"LimitedOffer/{row.name_code}";
        return LanguageUtils.FindTerm(term) is null ? "GameFeatures/LimitedOffer" : term;
    }

    /// <summary>That of the fuse offer names its piece.</summary>
    public static string DescriptionOf(DBShopItem row) => OfferFuseMgr.Of(row) is { } fuse
        ? Texts.Of($"Shop/{row.name_code}_desc", Texts.Of($"Equipment/{fuse.itemNameCode}"))
        : Texts.Of($"Shop/{row.name_code}_desc");

    /// <summary>"250%", or a loud word for a row that is worth no more than its price.</summary>
    public static string WorthOf(DBShopItem row) =>
        row.data.multiple > 1 ? $"{(int)((decimal)row.data.multiple * 100)}%" : Texts.Of("Common/hot");

    /// <summary>"2/1" for a price in keys, and null for any other.</summary>
    public static string? KeysOf(Deal deal) =>
        deal.Price is { Item: RewardType.key } price ? $"{DBHelper.GetKey(price.Code)}/{price.Amount}" : null;
}
