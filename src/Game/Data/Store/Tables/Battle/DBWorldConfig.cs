using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Battle;

/// <summary>A world: how hard it is and what it pays.</summary>
[RefreshedAs("world")]
public sealed class DBWorldConfig : ConfigRow
{
    public string name_code = "";

    /// <summary>"story", "endless", "event_story" or "event_endless".</summary>
    public string type = "";

    public float enemy_scale;

    /// <summary>The world's number, unique over all types.</summary>
    public int index;

    public WorldData? data;
    public List<ItemRewardDataConfig> rewards = [];

    public override string getId() => $"{index}";
}
