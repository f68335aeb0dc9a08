/*
 * Supplies the pet side of GradePanel: the list to pick from, the chosen set with a preview of its
 * result, and the calls that merge. Load reads the pets and works out whether merging all is on
 * offer; Listed then orders them, around the main pet once there is one. UpdateListFuseSlot
 * redraws the cells from m_Selection, and Fuse passes the set to OfflineLogic and shows the new
 * pet.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.Pets;

/// <summary>Merging pets: the player picks a main one and its materials, and sees first what they will make.</summary>
public sealed class PopupFusePet : GradePanel<PopupFusePet, PetModel>
{
    [Child] BasicPetItem[] listFuseSlot = [];
    [Child] BasicPetItem result_equipment = null!;

    readonly ListFuseSlotPet m_Selection = new();
    List<PetModel> m_Pets = [];
    bool m_HasLowSet;

    public override ListFuseSlot<PetModel> Selection => m_Selection;

    protected override FuseItemType Kind => FuseItemType.Pet;

    protected override bool OffersMergeAll => m_HasLowSet;

    protected override string MainGuide => "Pet/select_merge_pet";

    protected override string RestGuide => "Pet/select_merge_pet_more";

    protected override string ReadyGuide => "Pet/merge_pet_start";

    protected override string CostTerm => "Pet/merge_cost";

    protected override string ReloadMessage => GameEvent.EVENT_RELOAD_PET;

    protected override void OnCreate()
    {
        foreach (var place in listFuseSlot) place.ActionClickPet = OnSelectItem;
    }

    protected override void Load()
    {
        var all = DBHelper.GetListPlayerPetModels(loadPerks: false, loadData: false);
        m_Pets = MergeOrder.Overview(all);
        m_HasLowSet = OfflineLogic.CanFuseListPet_ForMergeAll(all).CanFuse;
    }

    protected override List<PetModel> Listed() => m_InputItem is { } main ? MergeOrder.Around(main, m_Pets) : m_Pets;

    protected override void UpdateListFuseSlot()
    {
        ShowMain(m_Selection.Main);
        foreach (var (place, cell) in listFuseSlot.Index()) cell.SetPetModel(m_Selection[place]);
        // Without a main pet there is no rule to explain and no result to preview, so only the
        // cells are redrawn.
        if (m_InputItem is not { } main) return;

        ShowNeed(main, m_Selection.Rule);
        ShowOutput(main);
    }

    protected override void Fuse(PetModel?[] set)
    {
        var answer = OfflineLogic.DoFuse(set);
        // A failed merge stops here, before ResetFuse, so this method does not clear the player's
        // selection.
        if (!Succeeded(answer)) return;

        ResetFuse();
        // The answer carries only the new pet's uid; if no pet is found for it, the merge stands
        // but is neither logged nor shown.
        if (set[0] is not { } main || DBHelper.GetPetModelByUid(answer.data?.new_pet) is not { } result) return;

        EquipmentHelper.LogChange("fuse", result.m_Namecode, result.m_Level, result.m_Rarity);
        PopupFusionPetResult.getInstance().Show(result, main, set[1], set[2]);
    }

    protected override FuseAllResponse FuseAll() => OfflineLogic.DoFuseAllPet();

    protected override List<Possession> MissedByAll() => OfflineLogic.MissedByFuseAllPet();

    void ShowNeed(PetModel main, EquipmentMergeInputRequire rule)
    {
        ShowNeed(rule, GameUtils.GetColorOfQuality(rule.m_ItemRarity));
        m_Lb_Input_ItemNameRequire.Term = rule.m_RequireSameNameCode ? $"Pet/{main.m_Namecode}" : "Pet/any_pet";
    }

    void ShowOutput(PetModel main)
    {
        // The preview takes the highest level in the selection, with an empty place counting as 1:
        // levels 5 and 12 and a gap give 12.
        var output = DBHelper.GetPlayerPetByLevel(main, m_Selection.Selected.Max(pet => pet?.m_Level ?? 1));
        // The rarity goes up before anything is drawn, since the cell, the result text and the
        // gains all read it from this model.
        output.m_Rarity++;
        result_equipment.SetPetModel(output);
        ShowResult(Texts.Of($"Pet/{main.m_Namecode}"), output.m_Rarity, output.m_ListPerks);
        PetGains.Show(m_MaxLevel, m_MainStat, main, output);
    }
}
