using Gildrun.Config;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Heroes;

/// <summary>A bar of the shards that the player holds against those that he needs.</summary>
[Requires(typeof(FillBar))]
public sealed class ShardInfo : Component
{
    [Child] Image m_Shard = null!;

    /// <param name="iconName">The name code of the hero whose shards they are.</param>
    public void SetShard(string iconName, int shardNum, int required)
    {
        m_Shard.Picture = GameUtils.LoadHeroShardIcon(iconName);
        Object.GetOrAdd<FillBar>().SetValue(shardNum, required);
    }
}
