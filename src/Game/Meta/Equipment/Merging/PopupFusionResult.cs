using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.Meta.Equipment;

/// <summary>The piece that a merge has made, under those that went into it.</summary>
public sealed class PopupFusionResult : MergeResult<PopupFusionResult>
{
    [Child] BasicSlotItem m_ItemResult = null!;
    [Child] Layout m_Inputs = null!;
    [Child] Gain m_MaxLevel = null!;
    [Child] Gain m_MainStat = null!;
    [Child] Button m_BtnEquip = null!;

    EquipmentModel? m_Result;

    public void Show(EquipmentModel result, EquipmentModel main, params EquipmentModel?[] materials)
    {
        m_Result = result;
        bool isStronger = EquipmentUtils.HasStronger([result]);
        Present($"Equipment/{result.m_NameCode}", (ItemRarity)result.m_Rarity, EquipmentUtils.GetNewestPerkDesc(result),
            isStronger ? m_BtnEquip : null);
        m_ItemResult.SetEquipmentModel(result);
        m_Inputs.SetItems(materials.OfType<EquipmentModel>().Prepend(main),
            (BasicSlotItem cell, EquipmentModel gear) => cell.SetEquipmentModel(gear));
        m_MaxLevel.ShowTopLevel(main, result);
        m_MainStat.ShowMainStat(main, result);
    }

    public void ClickEquip()
    {
        RemovePopup();
        if (m_Result is { } result) EquipmentHelper.DoEquip(result);
        PanelFuse.instance?.ResetFuse();
    }
}
