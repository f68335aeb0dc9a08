namespace Gildrun.Data;

/// <summary>The ways in which a thing is paid for.</summary>
public enum PriceKind { Free, Ad, Item, Money }

/// <summary>What a thing costs: nothing, an ad, so many of something that the player holds, or money.</summary>
public readonly record struct Price
{
    const string KeyUnit = "key_";

    public static Price Free => default;

    public PriceKind Kind { get; private init; }

    /// <summary>What is handed over, for that kind.</summary>
    public RewardType Item { get; private init; }

    /// <summary>Which key, shard or material; the place of an ad; the product of the store.</summary>
    public string Code { get => field ?? ""; private init; }

    public long Amount { get; private init; }

    public decimal Dollars { get; private init; }

    /// <summary>Its unit as a table spells it.</summary>
    public string Unit => Kind switch
    {
        PriceKind.Free => "free",
        PriceKind.Ad => "ad",
        PriceKind.Money => "usd",
        _ => Item == RewardType.key ? KeyUnit + Code : $"{Item}",
    };

    /// <summary>What the button says to the engine that takes this price.</summary>
    public Toll Toll => Kind switch
    {
        PriceKind.Free => Toll.None,

        // What is there for nothing else, or comes back by itself, is no price.
        PriceKind.Item when Item is RewardType.mini_event_whackamole_token or RewardType.mini_event_bouncewick_token
            or RewardType.key or RewardType.stamina => Toll.None,
        PriceKind.Ad => Toll.Ad,
        PriceKind.Money => new(Unit, (long)(Dollars * 100)),
        _ => new(Unit, Amount),
    };

    /// <param name="place">Where it is watched, for the event log.</param>
    public static Price Ad(string place) => new() { Kind = PriceKind.Ad, Code = place };

    public static Price Gold(long amount) => Of(RewardType.gold, amount);

    public static Price Ruby(long amount) => Of(RewardType.ruby, amount);

    public static Price Of(RewardType item, long amount, string code = "") =>
        new() { Kind = PriceKind.Item, Item = item, Amount = amount, Code = code };

    public static Price Money(string productId, decimal dollars) =>
        new() { Kind = PriceKind.Money, Code = productId, Dollars = dollars };

    /// <summary>A price as a table spells it; null for a unit that names nothing, which must not pass for free.</summary>
    public static Price? FromUnit(string? unit, double amount, string adPlace, string productId) => unit switch
    {
        "free" or "daily_free" => Free,
        "ad" => Ad(adPlace),
        "usd" => Money(productId, (decimal)amount),
        not null when unit.StartsWith(KeyUnit, StringComparison.Ordinal) => Of(RewardType.key, (long)amount, unit[KeyUnit.Length..]),
        not null when Enum.IsDefined(typeof(RewardType), unit) => Of(Enum.Parse<RewardType>(unit), (long)amount),
        _ => null,
    };

    /// <summary>The price of several.</summary>
    public Price Times(int count) => this with { Amount = long.CreateSaturating((Int128)Amount * count), Dollars = Dollars * count };

    /// <summary>What is handed over, in the shape that has a name and a picture.</summary>
    public ItemRewardData ToReward() => new() { type = Item, count = int.CreateSaturating(Amount), e_name_code = Code, tokenName = Code };
}
