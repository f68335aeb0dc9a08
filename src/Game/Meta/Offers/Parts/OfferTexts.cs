using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Offers;

/// <summary>The words that all cards of offers share.</summary>
public static class OfferTexts
{
    /// <summary>A term. Testers who see every offer need its code, too.</summary>
    public static string NameOf(DBShopItem row) =>
        Constants.TEST_SHOP_ITEM ? $"{Texts.Of(TermOf(row))}\n{row.name_code}" : TermOf(row);

    /// <summary>That of the fuse offer names its piece, and none promises a hero whom the player has.</summary>
    public static string DescriptionOf(DBShopItem row)
    {
        if (OwnsItsHero(row)) return Texts.Of("Shop/hero_owned_desc");

        string term = $"Shop/{row.name_code}_desc";
        return OfferFuseMgr.Of(row) is { } fuse ? Texts.Of(term, Texts.Of($"Equipment/{fuse.itemNameCode}")) : Texts.Of(term);
    }

    /// <summary>The round in which the player may try what the row sells; none for a hero whom he has.</summary>
    public static DBOfferTrial? TrialOf(DBShopItem row) => OwnsItsHero(row) ? null : DBHelper.GetOfferTrialByShopNamecode(row.name_code);

    /// <summary>The short line, which is that of the trial where there is one.</summary>
    public static string LineOf(DBShopItem row) => TrialOf(row) == DBHelper.GetOfferTrialByShopNamecode(row.name_code)
        ? LanguageUtils.FindTerm($"Shop/{row.name_code}_desc_2") ?? ""
        : "";

    /// <summary>"250% value", or a loud word for a row that is worth no more than its price.</summary>
    public static string WorthOf(DBShopItem row) =>
        row.data.multiple > 1 ? Texts.Of("Shop/worth", $"{(int)((decimal)row.data.multiple * 100)}%") : Texts.Of("Common/hot");

    static string TermOf(DBShopItem row)
    {
        if (row.Category != ShopCategory.LimitedOffer) return $"Shop/{row.name_code}";

        string term = $"LimitedOffer/{row.name_code}";
        return LanguageUtils.FindTerm(term) is null ? "GameFeatures/LimitedOffer" : term;
    }

    /// <summary>The name code of the hero whom a row sells.</summary>
    public static string? HeroIn(DBShopItem row) => DBHelper.GetListGachaBox(row.box).Find(entry => entry.item == "Hero")?.tag;

    static bool OwnsItsHero(DBShopItem row) => DBHelper.GetDBPlayerHeroByNameCode(HeroIn(row)) is not null;
}
