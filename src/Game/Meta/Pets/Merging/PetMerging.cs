using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;

namespace Gildrun.Meta.Pets;

/// <summary>The pets of a merge.</summary>
public sealed class PetFuseWrapperGridAdapter : FuseGridAdapter<PetModel>;

/// <summary>A pet to merge.</summary>
public sealed class PetFuseWrapper : FuseWrapper<PetModel>
{
    protected override void Draw(PetModel item) => Object.GetOrAdd<BasicPetItem>().SetPetModel(item);

    protected override bool IsWorn(PetModel item) => PetUtils.IsEquipped(item.m_Uid, DBHelper.GetPlayerEquipment());
}

/// <summary>A main pet, and the one or two materials that its rarity asks for.</summary>
public sealed class ListFuseSlotPet : ListFuseSlotByRule<PetModel>
{
    public override EquipmentMergeInputRequire Rule => PetUtils.GetPetMergeRequireForInput(Main);

    public override List<Possession> MissedBy(PetModel?[] set) => OfflineLogic.MissedByFuse(set);

    protected override bool CanMerge(PetModel item) => item.m_CanMerge;

    protected override bool IsSpare(PetModel item) => item.m_IsSpare;

    protected override string UidOf(PetModel item) => item.m_Uid;

    protected override Possession Describe(PetModel item) => Possession.Of(item, worn: []);

    protected override bool Fits(PetModel item) =>
        Main is { } main ? PetUtils.CheckIsMergeMaterialForPet(main, Rule, item) : PetUtils.CanGrow(item);
}

/// <summary>What the list for merging pets shows, and in which order. Each order ends with the uid, so no two pets are equal.</summary>
public static class PetMergeOrder
{
    /// <summary>Marks the pets that can be merged, and puts these first; merge material comes last.</summary>
    public static List<PetModel> Overview(List<PetModel> all)
    {
        var byName = PetUtils.GetPetCountByNameCodeAndRarity(all);
        var byRarity = PetUtils.GetPetCountByRarity(PetUtils.MarkSpare(all).Where(pet => pet.m_IsSpare));
        foreach (var pet in all) pet.m_CanMerge = PetUtils.CheckCanFuse(pet, byName, byRarity);

        return BestFirst(all.Where(pet => pet.m_Rarity < (int)ItemRarity.Mythical)
            .OrderByDescending(pet => pet.m_CanMerge)
            .ThenBy(pet => pet.m_IsMergeMaterial)
            .ThenByDescending(pet => pet.m_Rarity)
            .ThenByDescending(pet => pet.m_CanMerge ? pet.m_Namecode : "", StringComparer.Ordinal));
    }

    /// <summary>The main pet, what it can take, the least missed first, and then the rest.</summary>
    public static List<PetModel> Around(PetModel main, List<PetModel> all)
    {
        var rule = PetUtils.GetPetMergeRequireForInput(main);
        return BestFirst(all
            .OrderByDescending(pet => pet.m_Uid == main.m_Uid)
            .ThenBy(pet => MergeOrder.PlaceOf(
                PetUtils.CheckIsMergeMaterialForPet(main, rule, pet), pet.m_IsSpare, () => OfflineLogic.MissedByFuse([main, pet])))
            .ThenByDescending(pet => pet.m_Rarity)
            .ThenBy(pet => pet.m_IsMergeMaterial));
    }

    static List<PetModel> BestFirst(IOrderedEnumerable<PetModel> ordered) =>
    [
        .. ordered.ThenByDescending(pet => pet.special)
            .ThenBy(pet => pet.m_Namecode, StringComparer.Ordinal)
            .ThenByDescending(pet => pet.m_Level)
            .ThenBy(pet => pet.m_Uid, StringComparer.Ordinal),
    ];
}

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
