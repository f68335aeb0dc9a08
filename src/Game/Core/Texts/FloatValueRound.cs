namespace Gildrun.Core.Texts;

/// <summary>Rounding and percent texts for single-precision values.</summary>
public static class FloatValueRound
{
    /// <summary>Halves go to the even neighbour.</summary>
    public static double roundValue(this float value, int digits) => ((double)value).roundValue(digits);

    public static string percentValue(this float share) => ((double)share).percentValue();
}
