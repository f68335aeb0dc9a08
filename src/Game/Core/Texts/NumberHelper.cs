using System.Globalization;

namespace Gildrun.Core;

/// <summary>Number texts for labels that change every frame: small numbers and clock readings are made once and kept.</summary>
public static class NumberHelper
{
    const int KeptNumbers = 1000;
    const int LongestClock = 3600;
    const int MostEnemies = 990;
    const int ShownDigits = 7;
    const int WholeStatsFrom = 100;

    /// <summary>From there on, each level of a piece of gear adds at least 1.</summary>
    public const int WholeGearFrom = 30;

    /// <summary>Each level of a hero adds more than that at once.</summary>
    public const int WholeHeroFrom = 0;

    static readonly string?[] s_Numbers = new string?[KeptNumbers];
    static readonly string?[] s_Clocks = new string?[LongestClock + 1];

    static readonly string[] s_Suffixes =
        ["", "K", "M", "B", "T", .. Enumerable.Range('A', 20).Select(letter => new string((char)letter, 2))];

    /// <summary>A number as a player reads it: decimals end at seven significant digits, and there is never an exponent.</summary>
    public static string Plain(double number)
    {
        if (Math.Abs(number) >= Math.Pow(10, ShownDigits)) return number.ToString("F0", LanguageUtils.Numbers);
        if (double.IsNaN(number)) return "0";

        // A float becomes a decimal of exactly seven significant digits.
        return ((decimal)(float)number).ToString("0.############", LanguageUtils.Numbers);
    }

    /// <summary>A stat that grows by levels. One level may add less than 1 to a small one, and must show all the same.</summary>
    /// <param name="wholeFrom">From there on it has no decimals.</param>
    public static string Stat(float value, int wholeFrom = WholeStatsFrom) => AbbrevationUtils.AbbreviateNumber(Seen(value, wholeFrom));

    /// <summary>What a stat is seen to gain, such as "+0.4".</summary>
    public static string StatGain(float before, float after, int wholeFrom = WholeStatsFrom) =>
        $"+{Stat(Seen(after, wholeFrom) - Seen(before, wholeFrom), wholeFrom)}";

    /// <summary>The text of 0 to 999; the empty text for any other number.</summary>
    public static string GetNumberOptimized(int number) =>
        number is >= 0 and < KeptNumbers ? s_Numbers[number] ??= number.ToString(CultureInfo.InvariantCulture) : "";

    /// <summary>
    /// "999" (without a sign), then "12.34 K", "1.00 M". Rounds down, unless <paramref name="roundNumber"/> is not 0.
    /// </summary>
    public static string ToStringScientific(this float number, int roundNumber = 0)
    {
        if (!float.IsFinite(number)) return float.IsNaN(number) ? "0" : Constants.INFINITY_SYNTAX;

        double amount = Math.Abs(roundNumber != 0 ? MathF.Round(number) : MathF.Floor(number));
        if (amount < KeptNumbers) return GetNumberOptimized((int)amount);

        int thousands = 1;
        double unit = 1000;
        for (; amount >= unit * 1000; unit *= 1000) thousands++;

        int hundredths = (int)(amount / (unit / 100));
        string mark = LanguageUtils.Numbers.NumberDecimalSeparator;
        return $"{(number < 0 ? "-" : "")}{hundredths / 100}{mark}{hundredths % 100:00} {s_Suffixes[thousands]}";
    }

    /// <summary>Minutes and seconds, from "00:00" to "60:00".</summary>
    public static string NumberToStringScientific(this float seconds)
    {
        int whole = Math.Clamp((int)seconds, 0, LongestClock);
        return s_Clocks[whole] ??= $"{whole / 60:00}:{whole % 60:00}";
    }

    /// <summary>The testers' count of enemies.</summary>
    public static string EnemiesNumberToStringScientific(int count) =>
        count < MostEnemies ? $"Enemies: {count}" : $"Enemies: {MostEnemies}+";

    public static string FPSToStringScientific(int current, int target) => $"{GetNumberOptimized(current)}/{GetNumberOptimized(target)}";

    static float Seen(float stat, int wholeFrom) => stat < wholeFrom ? MathF.Round(stat, 1) : MathF.Floor(stat);
}
