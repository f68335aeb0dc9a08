using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The hero whose shards a dungeon brings, and how many wins a day bring them.</summary>
public sealed class EventShardRun : Component
{
    [Child] Image m_Icon = null!;
    [Child] Label m_Most = null!;
    [Child] SceneObject m_Check = null!;

    public void SetShard(DBEvent dungeon)
    {
        string? hero = dungeon.data.sh_gacha == "" ? null : GachaManager.OpenGachaBox(dungeon.data.sh_gacha)?.shards.Keys.FirstOrDefault();
        Object.SetActive(hero is not null);
        if (hero is null) return;

        m_Icon.Picture = GameUtils.LoadHeroShardIcon(hero);
        m_Most.SetTerm("Default/shard_runs", dungeon.data.maxshe);
        m_Check.SetActive(!EventUtils.HasShardRun(dungeon));
    }
}
