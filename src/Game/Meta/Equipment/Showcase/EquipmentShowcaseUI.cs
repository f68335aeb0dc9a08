using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>The gear that a friend or a member of the clan wears, only to be looked at.</summary>
public sealed class EquipmentShowcaseUI : GearSlots
{
    /// <param name="worn">Without it, or without the rows that it names, he wears nothing.</param>
    public void LoadData(DBPlayerEquipment? worn, List<DBPlayerEquipmentItem>? rows) => Fill(type =>
        worn?.GetItem(EquipmentUtils.SlotOf(type)) is { Length: > 0 } uid && DBHelper.GetDBPlayerEquipmentFromDB(rows, uid) is { } row
            ? DBHelper.GetFakeEquipment(row.e_name_code, row.rarity, row.level)
            : null);
}
