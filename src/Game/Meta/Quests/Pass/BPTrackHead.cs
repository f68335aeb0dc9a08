using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Quests;

/// <summary>What stands above a premium track: its price, a tick once it is bought, or a lock when it is no longer sold.</summary>
public sealed class BPTrackHead : Component
{
    public BPRewardType rewardType;

    [Child] PriceButton m_BtnBuy = null!;
    [Child] SceneObject m_Owned = null!;
    [Child] SceneObject m_Closed = null!;

    public void UpdateUI()
    {
        bool isOwned = BattlePassUtils.OwnsTrack(rewardType);
        bool isSold = !isOwned && BattlePassUtils.IsCurrent;
        m_Owned.SetActive(isOwned);
        m_Closed.SetActive(!isOwned && !isSold);
        m_BtnBuy.SetActive(isSold);
        m_BtnBuy.Show(() => BattlePassUtils.GetPremiumPrice(rewardType));
    }
}
