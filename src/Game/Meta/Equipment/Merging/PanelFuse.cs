using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

/// <summary>Merging gear: the player picks a main piece and its materials, and sees first what they will make.</summary>
public sealed class PanelFuse : GradePanel<PanelFuse, EquipmentModel>
{
    [Child] BasicSlotItem[] listFuseSlot = [];
    [Child] BasicSlotItem result_equipment = null!;

    readonly ListFuseSlotEquipment m_Selection = new();
    List<EquipmentModel> m_Overview = [];
    bool m_HasLowSet;

    public override ListFuseSlot<EquipmentModel> Selection => m_Selection;

    protected override FuseItemType Kind => FuseItemType.Equipment;

    protected override bool OffersMergeAll => m_HasLowSet && m_InputItem is null;

    protected override string MainGuide => "Equipment/select_merge";

    protected override string RestGuide => "Equipment/select_merge_more";

    protected override void OnCreate()
    {
        foreach (var place in listFuseSlot) place.ActionClickEquipment = OnSelectItem;
    }

    protected override void Load()
    {
        var all = DBHelper.GetListPlayerEquipmentItems(getPerkStat: false);
        m_Overview = MergeOrder.Overview(all);
        m_HasLowSet = OfflineLogic.CanFuseListEquipment_ForMergeAll(all).CanFuse;
    }

    protected override List<EquipmentModel> Listed() => m_InputItem is { } main ? MergeOrder.Around(main, m_Overview) : m_Overview;

    protected override void UpdateListFuseSlot()
    {
        ShowMain(m_Selection.Main);
        foreach (var (place, cell) in listFuseSlot.Index())
        {
            cell.equipmentType = m_InputItem?.m_Type ?? EquipmentType.armor;
            cell.SetEquipmentModel(m_Selection[place]);
        }
        if (DBHelper.GetPlayerEquipmentItemByUid(m_InputItem?.m_Uid) is not { } main) return;

        ShowNeed(main, m_Selection.Rule);
        ShowOutput(main);
    }

    protected override void Fuse(EquipmentModel?[] set)
    {
        var main = DBHelper.GetPlayerEquipmentItemByUid(m_InputItem?.m_Uid);
        var answer = OfflineLogic.DoFuse(set);
        if (!Succeeded(answer)) return;

        ResetFuse();
        if (main is null || DBHelper.GetPlayerEquipmentFromDB(answer.data?.new_item) is not { } result) return;

        EquipmentHelper.LogChange("fuse", result);
        PopupFusionResult.getInstance().Show(result, main, set[1], set[2]);
    }

    protected override FuseAllResponse FuseAll() => OfflineLogic.DoFuseAll();

    protected override List<Possession> MissedByAll() => OfflineLogic.MissedByFuseAll();

    void ShowNeed(EquipmentModel main, EquipmentMergeInputRequire rule)
    {
        ShowNeed(rule, GameUtils.GetColorOfHeroRarity(rule.m_ItemRarity));

        bool isByName = rule.m_RequireSameNameCode;
        m_Lb_Input_ItemNameRequire.Term = isByName ? $"Equipment/{main.m_NameCode}" : $"Equipment/slot_{main.m_Type}";
        m_Lb_Input_ItemNameRequire.Icon = isByName ? null : GameUtils.LoadDefaultEquipmentSmallIcon(main.GetTypeString());
    }

    void ShowOutput(EquipmentModel main)
    {
        var output = main.Clone();
        output.m_Rarity++;
        output.m_Level = m_Selection.Selected.Max(piece => piece?.m_Level ?? 1);
        result_equipment.SetEquipmentModel(output);
        ShowResult(Texts.Of($"Equipment/{main.m_NameCode}"), output.m_Rarity, output.m_ListPerks);
        m_MaxLevel.ShowTopLevel(main, output);
        m_MainStat.ShowMainStat(main, output);
    }
}
