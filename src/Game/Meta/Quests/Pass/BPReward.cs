using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>One track's box on a level of the pass. It shows the first thing in it, and a claim pays all.</summary>
[Requires(typeof(LadderBox))]
public sealed class BPReward : Component
{
    public void SetBpReward(DBBattlePassReward level, BPRewardType type)
    {
        var state = ClaimStates.Of(BattlePassUtils.CanClaim(level, type), BattlePassUtils.IsClaim(level, type));
        bool paysAgain = BattlePassUtils.OffersReClaim(level, type);
        var sale = paysAgain ? PassSales.RewardAgain(level, type) : PassSales.Reward(level, type);
        var reward = BattlePassUtils.GetBox(level, type)?.FirstOrDefault();
        Object.GetOrAdd<LadderBox>().Show(reward, state, isPaid: type != BPRewardType.Normal, paysAgain, () => sale.Start(this));
    }
}
