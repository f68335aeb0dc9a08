using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Pets;

namespace Gildrun.DevTools;

/// <summary>
/// Pets, and what they are fed and trained with, from the world on in which they are announced. One is sent in; the others
/// wait on the meadow, some of them as a set for a merge.
/// </summary>
public sealed class PetShare : ReachShare
{
    const int FirstWorld = 4;
    const int FoodPerWorld = 80, TreatsPerWorld = 2, WeightsPerWorld = 15;

    /// <summary>A row that is still to be stored.</summary>
    public static DBPlayerPetItem NewPet(string nameCode, int rarity, int level = 1) => new()
    {
        uid = PlayerRow.NewUid(),
        playerUid = DBHelper.GetPlayerId(),
        name_code = nameCode,
        rarity = rarity,
        level = level,
    };

    public override void Give(Reach reach)
    {
        if (reach.World < FirstWorld) return;

        var kinds = DBHelper.GetListPet().FindAll(row => row.special == 0);
        var companion = NewPet(kinds[1].namecode, reach.Expected.Rarity, reach.Expected.HeroLevel);
        var loadout = DBHelper.GetPlayerEquipment();
        loadout.SetPet(PetSlot.main, companion.uid);
        DBHelper.AddNewItem(loadout);
        DBHelper.AddNewItems([companion, .. kinds.Take(reach.World).SelectMany((row, index) => Hatched(row, index, reach.Expected.Rarity))]);

        DBHelper.State.pet_material += FoodPerWorld * reach.World;
        DBHelper.State.pet_evolve_material += TreatsPerWorld * reach.World;
        DBHelper.State.training_material += WeightsPerWorld * reach.World;
    }

    // Every third kind is a set for a merge, with a wooden pet beside it.
    static IEnumerable<DBPlayerPetItem> Hatched(DBPet row, int index, int bestRarity)
    {
        int rarity = index % (bestRarity + 1);
        if (index % EquipmentUtils.SetSize > 0) return [NewPet(row.namecode, rarity)];
        return [.. Enumerable.Range(0, EquipmentUtils.SetSize).Select(_ => NewPet(row.namecode, (int)ItemRarity.Common)),
            NewPet(PetUtils.CreateMergeMaterialNameCode(), (int)ItemRarity.Epic, level: 0)];
    }
}
