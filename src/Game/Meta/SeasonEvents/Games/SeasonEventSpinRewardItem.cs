using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>A cell with one prize of a game: its row's first reward.</summary>
public class SeasonEventSpinRewardItem : Component
{
    [Child] ItemReward m_ItemReward = null!;

    public DBSeasonEventItem dataItem { get; private set; } = new();

    /// <summary>Its place among the cells.</summary>
    public int reward_index { get; private set; }

    public void SetReward(DBSeasonEventItem row, int place)
    {
        dataItem = row;
        reward_index = place;
        if (row.item_data is not [var first, ..]) return;

        m_ItemReward.SetData(first.Clone());
    }
}
