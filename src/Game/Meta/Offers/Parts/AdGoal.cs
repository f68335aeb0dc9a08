using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>A prize for so many ads, and the step that one press takes towards it.</summary>
/// <param name="Advance">The rule. It is told whether an ad was watched; if not, it takes tokens, or pays what has been earned.</param>
public sealed record AdGoal(string Place, int Needed, Func<int> Watched, Func<bool, BaseResponse> Advance)
{
    /// <summary>What is earned, for the event log.</summary>
    public string? Item { get; init; }

    /// <summary>A press spends as many tokens as are held or needed, and tells how far they have led if those were too few.</summary>
    public bool TakesAllTokens { get; init; }

    /// <summary>Whether it is still the one on offer.</summary>
    public Func<bool> Runs { get; init; } = () => true;

    /// <inheritdoc cref="Sale.Changed"/>
    public Action? Changed { get; init; }

    public int Remaining => Math.Max(0, Needed - Watched());

    public bool SpendsTokens => TakesAllTokens && QLAdUtils.CheckCanUseSkipAdsToken();

    public Sale NextStep()
    {
        bool byAd = Remaining > 0 && !SpendsTokens;
        bool fallsShort = SpendsTokens && !QLAdUtils.CheckCanUseSkipAdsMultiple(Remaining);
        var price = byAd ? Price.Ad(Place) : Price.Free;
        return new Sale(() => new Deal(price) { Locked = Runs() ? null : "ErrorCode/700" }, _ => Advance(byAd))
        {
            AdDetails = Item is null ? null : new() { ["item_namecode"] = Item },
            Confirm = SpendsTokens ? _ => QLAdUtils.MaySkip(Remaining) : null,
            Changed = Tell,
            Done = fallsShort ? () => QLAdUtils.TellProgress(Watched(), Needed) : null,
        };
    }

    void Tell()
    {
        Messages.Post(NotificationKey.OnRewardedVideoStateChange, null);
        Changed?.Invoke();
    }
}
