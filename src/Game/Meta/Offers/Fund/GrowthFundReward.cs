using Gildrun.Config;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>One track's box on a rung of the growth fund.</summary>
[Requires(typeof(LadderBox))]
public sealed class GrowthFundReward : Component
{
    /// <summary>Whether it was claimed, and an ad would bring it a second time.</summary>
    public static bool PaysAgain(DBGrowthFund row, GrowthFundType type) =>
        GameConfigManager.getInstance().CF_GF_RECLAIM_AD && GrowthFundUtils.IsClaim(row, type) && GrowthFundUtils.CanReClaim(row, type);

    public void SetGfReward(DBGrowthFund row, GrowthFundType type, Action claim)
    {
        var reward = GrowthFundUtils.GetRewards(row, type).FirstOrDefault();
        var state = ClaimStates.Of(GrowthFundUtils.CanClaim(row, type), GrowthFundUtils.IsClaim(row, type));
        Object.GetOrAdd<LadderBox>().Show(reward, state, isPaid: type != GrowthFundType.Free, PaysAgain(row, type), claim);
    }
}
