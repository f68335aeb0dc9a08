using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>A merge of a main thing and its like into the next grade: it shows first what is needed, and what will be made.</summary>
public abstract class GradePanel<TPanel, TItem> : MergePanel<TPanel, TItem> where TPanel : GradePanel<TPanel, TItem> where TItem : GradedItemModel
{
    [Child] protected Gain m_MaxLevel = null!;
    [Child] protected Gain m_MainStat = null!;
    [Child] Label m_Lb_Input_RarityRequire = null!;
    [Child] protected Label m_Lb_Input_ItemNameRequire = null!;
    [Child] SceneObject[] m_SecondMaterial = [];
    [Child] SceneObject m_Unknown = null!;
    [Child] SceneObject m_Panel_Input_Info = null!;
    [Child] SceneObject m_Panel_Output_Info = null!;
    [Child] Image m_Output_Highlight = null!;
    [Child] Label m_LbItemName = null!;
    [Child] EquipmentPerkItem m_Output_EquipmentPerkItem = null!;

    /// <summary>What the player has put into the first place.</summary>
    public TItem? m_InputItem { get; private set; }

    /// <summary>The term that asks for the main thing.</summary>
    protected abstract string MainGuide { get; }

    /// <summary>The term that asks for what goes with it.</summary>
    protected abstract string RestGuide { get; }

    protected sealed override string Guide => m_InputItem is null ? MainGuide : HasMaterial ? RestGuide : "Equipment/merge_lacks";

    bool HasMaterial => Listed().Exists(item => Selection.GetItemStatus(item) == ItemFuseStatus.Default);

    /// <summary>Takes up the main thing, and shows as many places and panels as it asks for.</summary>
    protected void ShowMain(TItem? main)
    {
        if (m_InputItem != main) ScrollToTop();
        m_InputItem = main;
        foreach (var part in m_SecondMaterial) part.SetActive(Selection.Count == EquipmentUtils.SetSize);

        m_Unknown.SetActive(main is null);
        m_Panel_Input_Info.SetActive(main is not null);
        m_Panel_Output_Info.SetActive(main is not null);
    }

    protected void ShowNeed(EquipmentMergeInputRequire rule, Color color)
    {
        m_Lb_Input_RarityRequire.Text = $"{rule.m_NumberMaterial}× {Texts.Of($"ItemRarity/{rule.m_ItemRarity}")}";
        m_Lb_Input_RarityRequire.Color = color;
    }

    /// <summary>Names the result, and the perk that comes with its grade.</summary>
    protected void ShowResult(string name, int rarity, ListEquipmentPerkModel? perks)
    {
        m_Output_Highlight.Color = GameUtils.GetColorOfQuality(rarity);
        m_LbItemName.Text = $"{name} · {Texts.Of($"ItemRarity/{(ItemRarity)rarity}")}";

        var perk = perks?.GetEquipmentPerkModelByRarity(rarity);
        m_Output_EquipmentPerkItem.Object.SetActive(perk is not null);
        if (perk is not null) m_Output_EquipmentPerkItem.SetEquipmentPerk(perk, (ItemRarity)rarity, isActive: true);
    }
}
