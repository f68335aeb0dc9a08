using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Equipment;

/// <summary>What a page says of the next levels of its piece or pet.</summary>
/// <param name="Check">What the player is told, and agrees to by his press.</param>
public sealed record LevelOffer(int Level, UpgradeEquipmentRequire Check)
{
    /// <summary>The price of one level, in the order in which he hears of what he lacks.</summary>
    public required Price[] ForOne { get; init; }

    /// <summary>The price of all levels that he can pay.</summary>
    public required Price[] ForAll { get; init; }

    public required Func<BaseResponse> RaiseByOne { get; init; }

    public required Func<BaseResponse> RaiseByAll { get; init; }

    /// <summary>Whether he would use another one even after all these levels.</summary>
    public required Func<bool> StaysWeaker { get; init; }

    /// <summary>The term of the question that he is then asked, with the level.</summary>
    public required string WeakerQuestion { get; init; }

    /// <summary>Redraws whatever shows it.</summary>
    public required Action Raised { get; init; }

    /// <summary>What the log notes beside the ad for a free level.</summary>
    public Dictionary<string, object>? AdDetails { get; init; }

    public bool IsAtTop => Check.error_code == UpgradeEquipmentRequire.AtMaxLevel;

    public int HighestPaid => Level + Check.maxlevelup;
}
