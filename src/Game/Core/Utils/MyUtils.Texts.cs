using Gildrun.Data;

namespace Gildrun.Core;

public static partial class MyUtils
{
    /// <summary>That of most heroes.</summary>
    const float UsualMoveSpeed = 3;

    static readonly string[] s_MaterialsByType = ["", "Weapon", "Helmet", "Gloves", "Armor", "Belt", "Boots"];
    static readonly string[] s_MaterialsListed = ["Weapon", "Helmet", "Armor", "Belt", "Boots", "Gloves"];

    public static double ConvertBytesToMb(long bytes) => bytes / 1024f / 1024f;

    public static double ConvertKbToMb(long kb) => kb / 1024f;

    /// <summary>The colour of "50AE3E" or "#50AE3E"; black when the text is none.</summary>
    public static Color ParseColor(string? html) =>
        html is not null && Color.TryParse(html.Contains('#') ? html : "#" + html, out var color) ? color : Color.Black;

    public static Color GetDifficultColor(MissionDifficulty difficulty) => ParseColor(difficulty switch
    {
        MissionDifficulty.Hard => "D62E26",
        MissionDifficulty.Normal => "E9D038",
        _ => "50AE3E",
    });

    /// <summary>A price is white whether or not the player can pay it: the button tells.</summary>
    public static string GetPriceColorCode(bool isOk) => "FFFFFF";

    public static Color GetPriceColor(bool isOk) => ParseColor(GetPriceColorCode(isOk));

    public static string FormatPriceColor(string price, bool isOk) => $"<color='#{GetPriceColorCode(isOk)}'>{price}</color>";

    public static string FormatPriceColor(long price, bool isOk) => FormatPriceColor($"{price}", isOk);

    /// <summary>
    /// Most stats are shares, and read as a percentage; health, attack, armour and stamina read as they are. Speed is added to the hero's own.
    /// </summary>
    public static string GetStatValueFormat(string? nameCode, double value) => Enums.Named(nameCode, ItemStatType.hp) switch
    {
        ItemStatType.hp or ItemStatType.atk or ItemStatType.armor or ItemStatType.energy_add => NumberHelper.Plain(value),
        ItemStatType.movement_speed => Math.Round(ShareOfSpeed(value), 2).percentValue(),
        _ => value.percentValue(),
    };

    /// <summary>What an addition to the speed is to a hero of the usual speed.</summary>
    public static double ShareOfSpeed(double added) => added / UsualMoveSpeed;

    /// <summary>All materials in one line, as analytics want them.</summary>
    public static string GetMaterialString(IDictionary<string, int>? materials) =>
        $"{{{string.Join(", ", s_MaterialsListed.Select(name => $"{name}: {materials.GetOrDefault(name.ToLowerInvariant(), 0)}"))}}}";

    public static string GetMaterialString(int equipmentType, int amount) =>
        $"{{{s_MaterialsByType.ElementAtOrDefault(equipmentType)}: {amount}}}";
}
