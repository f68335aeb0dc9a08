using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Quests;

/// <summary>A quest that is complete when the points under <see cref="variable"/> reach <see cref="value"/>.</summary>
public abstract class QuestRow : ConfigRow
{
    public string questId = "";
    public string type = "";
    public List<ItemRewardDataConfig> rewards = [];
    public string variable = "";
    public int value;

    public override string getId() => questId;
}
