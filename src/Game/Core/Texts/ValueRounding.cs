namespace Gildrun.Core;

/// <summary>Rounding and percent texts for double-precision values.</summary>
public static class DoubleValueRound
{
    /// <summary>Halves go to the even neighbour.</summary>
    public static double roundValue(this double value, int digits) => Math.Round(value, digits, MidpointRounding.ToEven);

    public static string percentValue(this double share) => NumberHelper.Plain(share * 100) + "%";
}

/// <summary>Rounding and percent texts for single-precision values.</summary>
public static class FloatValueRound
{
    /// <summary>Halves go to the even neighbour.</summary>
    public static double roundValue(this float value, int digits) => ((double)value).roundValue(digits);

    public static string percentValue(this float share) => ((double)share).percentValue();
}
