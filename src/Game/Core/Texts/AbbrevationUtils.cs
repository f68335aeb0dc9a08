namespace Gildrun.Core;

/// <summary>Large amounts in few letters, for balances, prices and rewards.</summary>
public static class AbbrevationUtils
{
    /// <summary>From there on some languages put a word between a number and what it counts.</summary>
    public const int Million = 1_000_000;

    const int Letters = 26;
    const int FewestDigits = 3;

    static readonly (float From, double Divisor, string Suffix)[] s_Steps = [(1e9f, 1e9, "B"), (1e6f, 1e6, "M"), (1e5f, 1e3, "K")];

    /// <summary>99999 stays as it is; then 100K, 2M, 3B, always rounded down.</summary>
    public static string AbbreviateNumber(float number) => Abbreviate(number);

    /// <summary>The same for a balance, which single precision would round up to an amount that the player does not have.</summary>
    public static string AbbreviateNumber(long number) => Abbreviate(number);

    /// <summary>The same within a sentence, where a language may have words for it: "400 mil", "1,25 milhão".</summary>
    public static string InSentence(long number) => number switch
    {
        < 100_000 => AbbreviateNumber(number),
        < Million => Texts.Of("Common/thousands", number / 1000),
        _ => Texts.Of(number < 2 * Million ? "Common/million" : "Common/millions", InMillions(number)),
    };

    /// <summary>How much of a goal is done. "1M/1M" would look done at 1.1 of 1.25 million.</summary>
    public static string DoneOf(long done, long goal)
    {
        return $"{Short(done)}/{Short(goal)}";

        static string Short(long number) => number < Million ? AbbreviateNumber(number) : $"{InMillions(number)}M";
    }

    /// <summary>What the player has over what he needs, in red while it is too little.</summary>
    public static string HeldOf(long held, long needed)
    {
        string shown = AbbreviateNumber(held);
        return $"{(held < needed ? $"<color=#ff5a4e>{shown}</color>" : shown)}/{AbbreviateNumber(needed)}";
    }

    /// <summary>Counts thousands in letters: A, B … Z, AA … AZ.</summary>
    /// <param name="deci">The most decimals shown.</param>
    /// <param name="deci_active">Numbers below ten to this power are written out; -1 writes all out, with their decimals.</param>
    /// <param name="number_limit">The most digits shown, three at least.</param>
    public static string AbbreviateNumber(double number, int deci, int deci_active, int number_limit)
    {
        if (deci_active == -1) return Fixed(number, deci);
        if (Math.Abs(number) < Math.Pow(10, deci_active)) return Fixed(number, 0);

        int thousands = 2 * Letters;
        while (thousands > 0 && Math.Abs(number) < Math.Pow(1000, thousands)) thousands--;

        double shown = number / Math.Pow(1000, thousands);
        int wholeDigits = Math.Abs(shown) switch { >= 100 => 3, >= 10 => 2, _ => 1 };
        return Fixed(shown, Math.Min(deci, Math.Max(number_limit, FewestDigits) - wholeDigits)) + Suffix(thousands);
    }

    static string InMillions(long number) => NumberHelper.Plain(number / (Million / 100) / 100.0);

    static string Abbreviate(double number)
    {
        foreach (var (from, divisor, suffix) in s_Steps)
            if (Math.Abs(number) >= from) return Fixed(Math.Floor(number / divisor), 0) + suffix;
        return NumberHelper.Plain(number);
    }

    static string Suffix(int thousands) => thousands switch
    {
        0 => "",
        <= Letters => $"{(char)('A' + thousands - 1)}",
        _ => "A" + Suffix(thousands - Letters),
    };

    static string Fixed(double number, int decimals) => number.ToString($"F{decimals}", LanguageUtils.Numbers);
}
