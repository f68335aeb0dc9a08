using Gildrun.Data;

namespace Gildrun.Config;

/// <summary>An objective of a mission, and what it pays.</summary>
public sealed class ItemRewardModel
{
    public int m_RewardId;
    public int m_MissionId;
    public string m_RequirementType = "";
    public float m_RequirementValue;
    public string m_RequirementDesc = "";
    public OfferData? reward_normal;
    public OfferData? reward_hard;

    public ItemRewardModel Clone() => (ItemRewardModel)MemberwiseClone();
}
