/*
 * Makes one piece of gear for each equipment type and shows the set in both views, then adds
 * stones, pets and a single stat.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;

namespace Gildrun.DevTools;

/// <summary>Fills the views of other players' gear and the small parts around them, for <c>show GearControls</c>.</summary>
public sealed class GearControls : Component
{
    [Child] EquipmentShowcaseUI m_Friend = null!;
    [Child] EquipmentShowcaseUI2 m_Opponent = null!;
    [Child] ItemStat m_Stat = null!;

    protected override void OnStart()
    {
        var worn = new DBPlayerEquipment();
        var rows = DBHelper.GetListEquipment().DistinctBy(row => row.type).Select((row, index) =>
        {
            // Rarity and level rise with the index: the third piece gets rarity 4 and level 27.
            var piece = GearShare.NewPiece(row.name_code, (ItemRarity)(index * 2), level: 9 * (index + 1));
            // Parse throws if a row's type is not the name of an EquipmentSlot.
            worn.SetItem(Enum.Parse<EquipmentSlot>(row.type), piece.uid);
            // The Select also fills worn, and runs only when ToList does; without that, LoadData
            // would get it empty.
            return piece;
        }).ToList();
        m_Friend.LoadData(worn, rows);
        m_Opponent.LoadEquipmentData(rows.ConvertAll(row => DBHelper.GetPlayerEquipmentFromDB(row)!));
        m_Opponent.LoadAlchemyData(DBHelper.GetListAlchemyStones().ConvertAll(row =>
            DBHelper.GetPlayerAlchemyStoneFromDB(new() { e_name_code = row.name_code, rarity = (int)ItemRarity.Epic }, row)!));
        m_Opponent.LoadPetData(DBHelper.GetList<DBPet>().ConvertAll(row => new PetModel { m_Namecode = row.namecode, m_Level = 12 }));
        m_Stat.SetStat(new EquipmentStat { m_StatType = ItemStatType.atk, value = 12 });
    }
}
