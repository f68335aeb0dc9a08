using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Pets;

/// <summary>The pets of a merge.</summary>
public sealed class PetFuseWrapperGridAdapter : FuseGridAdapter<PetModel>;

/// <summary>A pet to merge.</summary>
public sealed class PetFuseWrapper : FuseWrapper<PetModel>
{
    protected override void Draw(PetModel item) => Object.GetOrAdd<BasicPetItem>().SetPetModel(item);

    protected override bool IsWorn(PetModel item) => PetUtils.IsEquipped(item.m_Uid, DBHelper.GetPlayerEquipment());
}

/// <summary>The pets of a merge, the main one first.</summary>
public sealed class ListFuseSlotPet : ListFuseSlotByRule<PetModel>;

/// <summary>What a pet gains by a merge: a higher top level, and a greater share of its hero's health.</summary>
static class PetGains
{
    public static void Show(Gain topLevel, Gain share, PetModel before, PetModel after)
    {
        var (from, to) = (PetUtils.GetPetMaxLevel(before.m_Rarity), PetUtils.GetPetMaxLevel(after.m_Rarity));
        topLevel.Show("Equipment/max_level_up", "ui/star", from, to);
        share.Show("Default/hp", "Images/UI/icon_hp", ShareOf(before), ShareOf(after), "%");
    }

    static float ShareOf(PetModel pet) => MathF.Round((DBHelper.GetDBPetStatByRarity(pet.m_Rarity)?.hp_scale ?? 0) * 100);
}
