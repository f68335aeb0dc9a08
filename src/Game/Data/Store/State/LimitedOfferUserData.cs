namespace Gildrun.Data.Store.State;

/// <summary>The last value of each event that can trigger a limited offer.</summary>
public sealed class LimitedOfferUserData
{
    public Dictionary<string, string> trigger_limited_offer = [];
}
