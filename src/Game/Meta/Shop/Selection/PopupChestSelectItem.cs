/*
 * Lets the player mark one choice of a selection chest and claim it. Show resets the state and
 * fills the list; a press on a cell goes through OnSelectItem, which changes m_Marked, rebinds the
 * cells and updates the button and message. Confirming starts a claim with ShowRest as its
 * follow-up, which shows the popup again for the remaining chests or closes it.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>All that a selection chest can give; the player marks one and takes it.</summary>
public sealed class PopupChestSelectItem : SingletonPopup<PopupChestSelectItem>
{
    [Child] ItemReward m_Chest = null!;
    [Child] Label m_Message = null!;
    [Child] RecyclingList m_PanelItems = null!;
    [Child] SceneObject m_BtnSelect = null!;

    ChestSelectItemType m_Kind;
    ItemRewardData m_ChestItem = new();
    bool m_CanOpen;
    /// <summary>
    /// Null while nothing is marked; Bind and ShowMark both draw from it.
    /// </summary>
    ItemRewardDataConfig? m_Marked;

    /// <param name="canOpen">False only shows what is in it.</param>
    public void Show(ChestSelectItemType kind, ItemRewardData chest, bool canOpen)
    {
        Show();
        m_Kind = kind;
        m_ChestItem = chest;
        m_CanOpen = canOpen;
        // Cleared before the list is filled, because Bind reads it to choose each cell's status.
        m_Marked = null;
        m_Chest.SetData(chest);
        m_PanelItems.SetItems<ItemEquipmentSelect, ItemRewardDataConfig>(ChestSelectUtils.GetChoices(kind, chest), Bind);
        ShowMark();
    }

    public void OnClickSelectItem()
    {
        if (m_Marked?.name_code is not { } choice) Toast.Show(Texts.Of("Default/msg_please_select_an_item"));
        else if (m_CanOpen) Claiming.Start(this, () => OfflineLogic.OpenSelectionChest(m_Kind, m_ChestItem, choice), ShowRest);
    }

    /// <summary>
    /// Sets the status on each binding, since a recycled cell may still carry that of another
    /// choice.
    /// </summary>
    void Bind(ItemEquipmentSelect cell, ItemRewardDataConfig choice)
    {
        cell.SetItem(choice, () => OnSelectItem(choice));
        if (m_Marked is null) cell.SetStatus(ItemEquipmentSelectStatus.Default);
        else cell.SetStatus(choice == m_Marked ? ItemEquipmentSelectStatus.OnSelect : ItemEquipmentSelectStatus.OnLock);
    }

    void OnSelectItem(ItemRewardDataConfig choice)
    {
        // Pressing the marked choice again takes the mark away, and all cells return to Default.
        m_Marked = choice == m_Marked ? null : choice;
        m_PanelItems.Rebind();
        ShowMark();
    }

    void ShowMark()
    {
        // Hidden when the popup is only a preview, even with a choice marked.
        m_BtnSelect.SetActive(m_CanOpen && m_Marked is not null);
        m_Message.Text = m_Marked?.GetFullName() ?? Texts.Of(m_Kind switch
        {
            ChestSelectItemType.Equipment => "Common/select_an_equipment",
            ChestSelectItemType.AlchemyStone => "Common/select_an_alchemy_stone",
            ChestSelectItemType.HeroShard => "Common/select_a_hero_shard",
            _ => "Common/select_a_pet",
        });
    }

    void ShowRest()
    {
        // Reads the count anew: with 2 left the popup starts over without a mark, with 0 it is
        // removed.
        m_ChestItem.count = ChestSelectUtils.CountHeld(m_Kind, m_ChestItem);
        if (m_ChestItem.count > 0) Show(m_Kind, m_ChestItem, m_CanOpen);
        else RemovePopup();
    }
}
