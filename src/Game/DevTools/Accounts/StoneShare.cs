using Gildrun.Data;
using Gildrun.Meta.Equipment;

namespace Gildrun.DevTools;

/// <summary>Stones to wear and to merge, from the eighth world on. None is in the circle, so battles stay as they are.</summary>
public sealed class StoneShare : ReachShare
{
    const int FirstWorld = 8;

    /// <summary>A row that is still to be stored.</summary>
    public static DBPlayerAlchemyStoneItem NewStone(string nameCode, ItemRarity rarity) => new()
    {
        uid = PlayerRow.NewUid(),
        playerUid = DBHelper.GetPlayerId(),
        e_name_code = nameCode,
        rarity = (int)rarity,
    };

    public override void Give(Reach reach)
    {
        if (reach.World < FirstWorld) return;

        // One of every stone, and every fourth as a set for a merge.
        DBHelper.AddNewItems(DBHelper.GetListAlchemyStones().SelectMany((row, index) => Enumerable
            .Range(0, index % 4 == 0 ? EquipmentUtils.SetSize : 1)
            .Select(_ => NewStone(row.name_code, (ItemRarity)(index % 5 % (reach.Expected.Rarity + 1))))));
    }
}
