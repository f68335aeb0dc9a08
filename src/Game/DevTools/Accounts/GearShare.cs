using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;

namespace Gildrun.DevTools;

/// <summary>A bag with things to wear, raise and merge, from the second world on. None of it is worn.</summary>
public sealed class GearShare : ReachShare
{
    const int MaterialsPerWorld = 60;

    /// <summary>A row that is still to be stored.</summary>
    public static DBPlayerEquipmentItem NewPiece(string nameCode, ItemRarity rarity, int level = 1) => new()
    {
        uid = PlayerRow.NewUid(),
        playerUid = DBHelper.GetPlayerId(),
        e_name_code = nameCode,
        rarity = (int)rarity,
        level = level,
    };

    public override void Give(Reach reach)
    {
        if (reach.World < 2) return;

        var plain = DBHelper.GetEquipmentBySpecial(0);
        DBHelper.AddNewItems(plain.Take(reach.World).SelectMany((row, index) => Finds(row, index, reach.Expected.Rarity)));
        foreach (string slot in plain.Select(row => row.type).Distinct())
            MyUtils.AddMaterial(DBHelper.CurrentGameData, slot, MaterialsPerWorld * reach.World);
    }

    // Every third kind is a set for a merge; the others are single pieces, none better than what he wears.
    static IEnumerable<DBPlayerEquipmentItem> Finds(DBEquipment row, int index, int bestRarity)
    {
        var rarity = (ItemRarity)(index % (bestRarity + 1));
        if (index % EquipmentUtils.SetSize == 0)
            return Enumerable.Range(0, EquipmentUtils.SetSize).Select(_ => NewPiece(row.name_code, (ItemRarity)Math.Min((int)rarity, 2)));

        var piece = NewPiece(row.name_code, rarity, level: 1 + index % 8);
        piece.onNew = index % 4 == 1 ? 1 : 0;
        if (rarity != ItemRarity.Epic) return [piece];

        int slot = (int)Enum.Parse<EquipmentType>(row.type);
        return [piece, NewPiece(EquipmentUtils.CreateMergeMaterialNameCode(slot), rarity)];
    }
}
