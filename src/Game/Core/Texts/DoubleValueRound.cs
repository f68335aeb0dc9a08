namespace Gildrun.Core.Texts;

/// <summary>Rounding and percent texts for double-precision values.</summary>
public static class DoubleValueRound
{
    /// <summary>Halves go to the even neighbour.</summary>
    public static double roundValue(this double value, int digits) => Math.Round(value, digits, MidpointRounding.ToEven);

    public static string percentValue(this double share) => NumberHelper.Plain(share * 100) + "%";
}
