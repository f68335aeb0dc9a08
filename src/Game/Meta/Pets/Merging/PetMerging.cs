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

/// <summary>The pet that a merge has made, under those that went into it.</summary>
public sealed class PopupFusionPetResult : MergeResult<PopupFusionPetResult>
{
    [Child] BasicPetItem m_ItemResult = null!;
    [Child] Layout m_Inputs = null!;
    [Child] Gain m_MaxLevel = null!;
    [Child] Gain m_MainStat = null!;

    public void Show(PetModel result, PetModel main, params PetModel?[] materials)
    {
        var perk = result.m_ListPerks?.GetEquipmentPerkModelByRarity(result.m_Rarity);
        Present($"Pet/{result.m_Namecode}", (ItemRarity)result.m_Rarity, perk is null ? null : EquipmentUtils.GetEquipmentPerkDesc(perk));
        m_ItemResult.SetPetModel(result);
        m_Inputs.SetItems(materials.OfType<PetModel>().Prepend(main), (BasicPetItem cell, PetModel pet) => cell.SetPetModel(pet));
        PetGains.Show(m_MaxLevel, m_MainStat, main, result);
    }
}
