using System.Globalization;

namespace Gildrun.Rules;

/// <summary>Reads the numbers that a row or a setting of the small games lists in one text, apart by "|".</summary>
static class RateList
{
    /// <summary>As decimals, since a binary 0.29 times 100 is cut to 28. Empty, and an error, when one of them is no number.</summary>
    public static List<decimal> Read(string text)
    {
        List<decimal> numbers = [];
        foreach (string part in text.Split('|'))
        {
            if (decimal.TryParse(part, NumberStyles.Number, CultureInfo.InvariantCulture, out decimal number)) numbers.Add(number);
            else
            {
                Log.Error($"This is no list of numbers: {text}");
                return [];
            }
        }
        return numbers;
    }
}
