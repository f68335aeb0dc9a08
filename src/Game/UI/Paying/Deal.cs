using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.UI;

/// <summary>How a thing sells at this moment. A bare <see cref="Data.Price"/> is a deal without limits.</summary>
public sealed record Deal(Price Price)
{
    /// <summary>How often it can still be had; null for no limit.</summary>
    public int? Left { get; init; }

    /// <summary>The seconds until it can be had again.</summary>
    public double Wait { get; init; }

    /// <summary>Any other reason why it cannot be had now, as a term or in plain words.</summary>
    public string? Locked { get; init; }

    /// <summary>The player's balance, where the server keeps it.</summary>
    public long? Held { get; init; }

    public bool IsSoldOut => Left < 1;

    /// <summary>Whether it is on sale now, whatever the player holds.</summary>
    public bool IsOpen => Locked is null && !IsSoldOut && Wait <= 0;

    /// <summary>Whether a mark calls for it. An ad costs nothing, but whoever has skip tokens would spend one.</summary>
    public bool Calls => IsOpen && (Price.Kind == PriceKind.Free || (Price.Kind == PriceKind.Ad && !QLAdUtils.TakesToken));

    /// <summary>How much the player lacks of the price.</summary>
    public long Missing => Price.Kind == PriceKind.Item ? Math.Max(0, Price.Amount - Balance) : 0;

    long Balance => Held ?? PlayerResourcesUtils.GetCurrentResourceAmount(Price.Item, Price.Code);

    public static implicit operator Deal(Price price) => new(price);

    /// <summary>What a tap says while it is not open.</summary>
    internal string WhyNot()
    {
        if (Locked is not null) return Texts.OrPlain(Locked);
        if (IsSoldOut) return Texts.Of("Common/sold_out");
        return Texts.Of("Common/again_in", TimeLeft.AsClock((int)Math.Ceiling(Wait)));
    }
}
