using Gildrun.Meta.Shop;

namespace Gildrun.Data.Store.Tables.Events;

/// <summary>A prize in one of a season event's games of chance.</summary>
[RefreshedAs("season_event_item")]
public sealed class DBSeasonEventItem : SeasonEventRow
{
    public string item_id = "";
    public string category = "";
    public List<ItemRewardDataConfig> item_data = [];
    public SeasonEventItemData data = new();

    public override string getId() => $"{event_code}_{item_id}";
}
