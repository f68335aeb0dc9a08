using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.State;

/// <summary>A challenge mission of a chapter: 1 is easy, 2 normal, 3 hard.</summary>
public sealed class ChallengeMissionModel
{
    public int m_ChapNumber;
    public int m_MissionNumber;
    public List<ItemRewardData> m_Rewards = [];

    public ChallengeMissionModel Clone() => (ChallengeMissionModel)MemberwiseClone();
}
