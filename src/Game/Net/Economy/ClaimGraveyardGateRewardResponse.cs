using Gildrun.Data.Store.Items;

namespace Gildrun.Net.Economy;

/// <summary>The answer to opening a graveyard gate, with the bundle that was rolled.</summary>
public sealed class ClaimGraveyardGateRewardResponse : DataResponse<BaseRewardData>
{
    public OfferData? offerData;
}
