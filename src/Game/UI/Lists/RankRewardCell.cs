using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.UI;

/// <summary>What a range of ranks is paid; gold where the player's rank lies in it.</summary>
public class RankRewardCell : Component
{
    [Child] EndlessRankNumItem numItem = null!;
    [Child] Layout rewardHolder = null!;

    /// <param name="isOpenEnded">It also pays every rank after <paramref name="to"/>.</param>
    public void Show(int from, int to, bool isOpenEnded, OfferData rewards, int ownRank = 0)
    {
        bool isOwn = ownRank > 0 && ownRank >= from && (isOpenEnded || ownRank <= to);
        Object.GetOrAdd<Image>().Picture = Assets.Load<Picture>(isOwn ? "Controls/row/claim" : "Controls/row/plain");
        numItem.SetDualRank(from, to, isOpenEnded);
        rewardHolder.SetItems(rewards.GetListItemRewardData(), (ItemReward cell, ItemRewardData reward) => cell.SetData(reward));
    }
}
