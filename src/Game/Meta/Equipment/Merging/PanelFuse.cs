using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.Equipment;

/// <summary>Merging gear: the player picks a main piece and its materials, and sees first what they will make.</summary>
public sealed class PanelFuse : MergePanel<PanelFuse, EquipmentModel>
{
    [Child] BasicSlotItem[] listFuseSlot = [];
    [Child] SceneObject[] m_SecondMaterial = [];
    [Child] BasicSlotItem result_equipment = null!;
    [Child] SceneObject m_Unknown = null!;
    [Child] SceneObject m_Panel_Output_Info = null!;
    [Child] Image m_Output_Highlight = null!;
    [Child] Label m_LbItemName = null!;
    [Child] Gain m_MaxLevel = null!;
    [Child] Gain m_MainStat = null!;
    [Child] EquipmentPerkItem m_Output_EquipmentPerkItem = null!;
    [Child] SceneObject m_Panel_Input_Info = null!;
    [Child] Label m_Lb_Input_RarityRequire = null!;
    [Child] Label m_Lb_Input_ItemNameRequire = null!;

    readonly ListFuseSlotEquipment m_Selection = new();
    List<EquipmentModel> m_Overview = [];
    bool m_HasLowSet;

    /// <summary>The main piece.</summary>
    public EquipmentModel? m_InputItem { get; private set; }

    public override ListFuseSlot<EquipmentModel> Selection => m_Selection;

    protected override FuseItemType Kind => FuseItemType.Equipment;

    protected override bool OffersMergeAll => m_HasLowSet && m_InputItem is null;

    protected override string Guide => m_Selection.isListAny() ? "Equipment/select_merge_more" : "Equipment/select_merge";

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

    protected override void ShowPlaces()
    {
        if (m_InputItem != m_Selection.Main) ScrollToTop();
        m_InputItem = m_Selection.Main;
        foreach (var (place, cell) in listFuseSlot.Index())
        {
            cell.equipmentType = m_InputItem?.m_Type ?? EquipmentType.armor;
            cell.SetEquipmentModel(m_Selection[place]);
        }
        foreach (var part in m_SecondMaterial) part.SetActive(m_Selection.Count == listFuseSlot.Length);

        m_Unknown.SetActive(m_InputItem is null);
        m_Panel_Input_Info.SetActive(m_InputItem is not null);
        m_Panel_Output_Info.SetActive(m_InputItem is not null);
        if (DBHelper.GetPlayerEquipmentItemByUid(m_InputItem?.m_Uid) is not { } main) return;

        ShowNeed(main, m_Selection.Rule);
        ShowOutput(main);
    }

    protected override void Fuse(EquipmentModel?[] set)
    {
        var main = DBHelper.GetPlayerEquipmentItemByUid(m_InputItem?.m_Uid);
        var answer = APIHelper.DoFuse(set);
        if (!Succeeded(answer)) return;

        ResetFuse();
        if (main is null || DBHelper.GetPlayerEquipmentFromDB(answer.data?.new_item) is not { } result) return;

        EquipmentHelper.LogChange("fuse", result);
        PopupFusionResult.getInstance().Show(result, main, set[1], set[2]);
    }

    protected override FuseAllResponse FuseAll() => APIHelper.DoFuseAll();

    void ShowNeed(EquipmentModel main, EquipmentMergeInputRequire rule)
    {
        m_Lb_Input_RarityRequire.Text = $"{rule.m_NumberMaterial}× {Texts.Of($"ItemRarity/{rule.m_ItemRarity}")}";
        m_Lb_Input_RarityRequire.Color = GameUtils.GetColorOfHeroRarity(rule.m_ItemRarity);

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
        m_Output_Highlight.Color = GameUtils.GetColorOfQuality(output.m_Rarity);
        m_LbItemName.Text = $"{Texts.Of($"Equipment/{main.m_NameCode}")} · {Texts.Of($"ItemRarity/{(ItemRarity)output.m_Rarity}")}";
        m_MaxLevel.ShowTopLevel(main, output);
        m_MainStat.ShowMainStat(main, output);

        var perk = output.m_ListPerks?.GetEquipmentPerkModelByRarity(output.m_Rarity);
        m_Output_EquipmentPerkItem.Object.SetActive(perk is not null);
        if (perk is not null) m_Output_EquipmentPerkItem.SetEquipmentPerk(perk, (ItemRarity)output.m_Rarity, isActive: true);
    }
}
