/*
 * Turns rarities into colours and short labels. QualityHex maps a rank to six hex digits without a
 * "#"; GetColorOfQuality adds the "#" and parses the result with GetColorFromHex, while
 * GetHexColorQuality hands the bare digits to its caller. Each int overload only casts, so a
 * number outside the enum still gets an answer.
 */
using Gildrun.Data;

namespace Gildrun.Config;

public static partial class GameUtils
{
    const string NoQualityHex = "556a75";

    /// <summary>
    /// Indexed by the raw rarity number: 0 gives "Com" and 10 gives "Myth", while -1 or 11 gives an
    /// empty text.
    /// </summary>
    static readonly string[] s_ShortQualities =
        ["Com", "Unc", "Rare", "Epic", "Epic1", "Epic2", "Legen", "Legen1", "Legen2", "Legen3", "Myth"];

    public static Color GetColorOfQuality(ItemRarity rarity) => GetColorFromHex("#" + QualityHex(rarity));

    public static Color GetColorOfQuality(int rarity) => GetColorOfQuality((ItemRarity)rarity);

    public static Color GetColorOfHeroRarity(ItemRarity rarity) =>
        rarity is >= ItemRarity.Epic and < ItemRarity.Legendary ? GetColorFromHex("#CD9AF4") : GetColorOfQuality(rarity);

    public static Color GetColorOfHeroRarity(int rarity) => GetColorOfHeroRarity((ItemRarity)rarity);

    public static string GetHexColorQuality(int rarity) => (ItemRarity)rarity switch
    {
        ItemRarity.Mythical_1 => "0a142d",
        > ItemRarity.Mythical_1 => NoQualityHex,
        var lower => QualityHex(lower),
    };

    public static string GetShortTextQuality(int rarity) => s_ShortQualities.ElementAtOrDefault(rarity) ?? "";

    /// <summary>The colour of a text such as "#FF8800"; white when it is none.</summary>
    public static Color GetColorFromHex(string? HexCode) => Color.TryParse(HexCode ?? "", out var color) ? color : Color.White;

    /// <summary>
    /// The arms are tried from the top, so "&lt; Legendary" catches just the ranks between Rare and
    /// Legendary; moving it up would swallow the lower ones.
    /// </summary>
    static string QualityHex(ItemRarity rarity) => rarity switch
    {
        < ItemRarity.Common or > ItemRarity.Exalted => NoQualityHex,
        ItemRarity.Common => "FFFFFF",
        ItemRarity.UnCommon => "42FF00",
        ItemRarity.Rare => "00CFFD",
        < ItemRarity.Legendary => "FF00DC",
        < ItemRarity.Mythical => "FFF853",
        < ItemRarity.Exalted => "FF0003",
        ItemRarity.Exalted => "FEE4FE",
    };
}
