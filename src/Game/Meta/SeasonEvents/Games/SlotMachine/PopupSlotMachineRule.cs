using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>What the lines of the slot machine pay.</summary>
public sealed class PopupSlotMachineRule : SingletonPopup<PopupSlotMachineRule>
{
    [Child] SeasonEventSlotMachineRewardInfoItem[] listRewardInfo = [];

    public override void Show()
    {
        base.Show();

        // The first row is what pays when nothing matches.
        var rows = DBHelper.GetListDBSeasonEventSlotMachineReward(SeasonEventUtils.GetSeasonEventConfigModel()?._EventCode);
        foreach (var (place, cell) in listRewardInfo.Index()) cell.SetItem(rows.ElementAtOrDefault(place + 1));
    }
}
