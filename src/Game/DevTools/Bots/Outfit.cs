using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>Prepares a guest for a later world, without his having to earn it.</summary>
public static class Outfit
{
    static readonly (EquipmentSlot Slot, string Piece)[] s_Pieces =
    [
        (EquipmentSlot.weapon, "Crossbow"),
        (EquipmentSlot.helmet, "TravelerHelmet"),
        (EquipmentSlot.gloves, "TravelerGloves"),
        (EquipmentSlot.armor, "TravelerArmor"),
        (EquipmentSlot.belt, "TravelerBelt"),
        (EquipmentSlot.boots, "TravelerBoots"),
    ];

    /// <summary>Puts a common piece of that level into every slot. At level 1 that is what world 2 is made for.</summary>
    public static void Wear(int level) => DBHelper.Together(() =>
    {
        string player = DBHelper.CurrentGameData.playerUid;
        var loadout = DBHelper.GetPlayerEquipment();
        foreach (var (slot, piece) in s_Pieces)
        {
            var item = new DBPlayerEquipmentItem { uid = PlayerRow.NewUid(), playerUid = player, e_name_code = piece, level = level };
            DBHelper.AddNewItem(item);
            loadout.SetItem(slot, item.uid);
        }
        DBHelper.AddNewItem(loadout);
    });
}
