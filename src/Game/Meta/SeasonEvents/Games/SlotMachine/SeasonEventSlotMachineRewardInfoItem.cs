/*
 * Shows one line of the pay table: its signs, the amount of its first reward and a sign for what
 * it pays.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>A line of the slot machine, and what it pays.</summary>
public sealed class SeasonEventSlotMachineRewardInfoItem : Component
{
    [Child] Image item1 = null!;
    [Child] Image item2 = null!;
    [Child] Image item3 = null!;
    [Child] Label txtAmount = null!;
    [Child] RewardSign m_Prize = null!;

    /// <param name="row">Null hides the cell.</param>
    public void SetItem(DBSeasonEventItem? row)
    {
        // A row needs at least one reward and a line of signs; without either the cell is hidden
        // and its contents are left as they were.
        Object.SetActive(row is { item_data: [_, ..], data.slot_machine_rewards: not null });
        if (row is not { item_data: [var prize, ..], data.slot_machine_rewards: { } line }) return;

        LoadTokenIcon(item1, line.item1);
        LoadTokenIcon(item2, line.item2);
        LoadTokenIcon(item3, line.item3);
        txtAmount.Text = $"= {AbbrevationUtils.AbbreviateNumber(prize.Clone().count)}";
        m_Prize.Show(row.item_data);
    }

    static void LoadTokenIcon(Image image, SlotMachineRewardSlotType sign)
    {
        // PictureOf has no picture for Random, so its image is hidden and the line shows fewer
        // signs.
        image.Object.SetActive(sign != SlotMachineRewardSlotType.Random);
        image.Picture = SlotSigns.PictureOf(sign);
    }
}
