using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>A stone for a socket. It is barred while another stone of its name sits in another one.</summary>
public sealed record AlchemyEquipListItemModel(AlchemyStoneModel Stone, bool IsEquipped, bool IsBarred, Action Equip);

/// <summary>The list of the stones' chooser.</summary>
public sealed class AlchemyEquipItemAdapter : ListAdapter<AlchemyEquipListItemModel, AlchemyEquipmentItem>
{
    protected override void OnDisable() => Novelty.NoteSeen(Data.Select(choice => choice.Stone.m_Uid));

    protected override void Bind(AlchemyEquipmentItem cell, AlchemyEquipListItemModel model) => cell.SetAlchemyEquipmentItem(model);
}

/// <summary>One row of the stones' chooser.</summary>
public sealed class AlchemyEquipmentItem : Component
{
    const float RefusalSeconds = 4;

    [Child] AlchemySlotItem alchemySlotItem = null!;
    [Child] Label txtName = null!;
    [Child] Label txtMainStat = null!;
    [Child] Label txtEffect = null!;
    [Child] Button m_EquipBtn = null!;
    [Child] SceneObject m_EquippedBG = null!;
    [Child] SceneObject m_EquippedText = null!;

    public void SetAlchemyEquipmentItem(AlchemyEquipListItemModel choice)
    {
        var stone = choice.Stone;
        alchemySlotItem.SetAlchemyStoneModel(stone, stone.m_EquipType);
        alchemySlotItem.ActionClickAlchemyStone = AlchemyHelper.ShowStone;
        txtName.Term = Stones.NameTerm(stone);
        Stones.ShowMainStat(txtMainStat, stone);
        Stones.ShowEffect(txtEffect, stone);
        SetEquipState(choice.IsEquipped);
        m_EquipBtn.Look = choice.IsBarred ? "off" : "go";
        m_EquipBtn.Click = choice.IsBarred ? OnClickCannotEquipItem : choice.Equip;
    }

    public void SetEquipState(bool isEquipped)
    {
        m_EquipBtn.SetActive(!isEquipped);
        m_EquippedBG.SetActive(isEquipped);
        m_EquippedText.SetActive(isEquipped);
    }

    static void OnClickCannotEquipItem() => Toast.Show(Texts.Of("Alchemy/cannot_equip"), RefusalSeconds);
}
