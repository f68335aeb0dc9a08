using System.Globalization;

namespace Gildrun.Engine;

/// <summary>What a press on a control takes from the player, so that a dearer one can be told from the one that he has agreed to.</summary>
/// <param name="Currency">Any word for what is paid, such as "ad" or "ruby".</param>
/// <param name="Amount">0 takes nothing now, as a first try that is free.</param>
public readonly record struct Toll(string Currency, long Amount = 1)
{
    public static Toll None => default;

    public static Toll Ad => new("ad");

    public bool IsNone => Amount <= 0;

    /// <summary>Also where a token takes the ad's place.</summary>
    public bool IsAd => Currency == Ad.Currency;

    /// <summary>Reads "ad" or "ruby 5".</summary>
    public static Toll Parse(string text) => text.Split(' ') switch
    {
        [var currency] => new(currency),
        [var currency, var amount] => new(currency, long.Parse(amount, CultureInfo.InvariantCulture)),
        _ => throw new FormatException(),
    };

    /// <summary>Whether who has paid the other might not want to pay this.</summary>
    public bool IsMoreThan(Toll other) => !IsNone && (other.IsNone || Currency != other.Currency || Amount > other.Amount);
}
