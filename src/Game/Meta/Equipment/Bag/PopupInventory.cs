using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The bag: keys, materials, tokens, shards and selection chests, each with its tooltip.</summary>
public sealed class PopupInventory : SingletonPopup<PopupInventory>
{
    [Child] ButtonTabHolder listTab = null!;
    [Child] RecyclingList m_PanelItems = null!;
    [Child] SceneObject m_Empty = null!;

    Tab currentTab = Tab.All;

    /// <summary>The tabs, from left to right.</summary>
    public enum Tab { Consumables, Items, All }

    public override void Show()
    {
        base.Show();
        ShowTab((int)Tab.All);
    }

    public void ShowTab(int tab)
    {
        currentTab = (Tab)tab;
        listTab.SetTab(tab);
        UpdateUI();
        m_PanelItems.ScrollTo(0);
    }

    protected override void OnEnable() => Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);

    protected override void OnDisable() => Messages.Remove(this);

    void UpdateUI()
    {
        var items = DBHelper.CurrentGameData.GetListInventoryItems().FindAll(IsOnTab);
        m_PanelItems.SetItems<ItemReward, ItemRewardData>(items, Bind);
        m_Empty.SetActive(items.Count == 0);
        listTab[(int)Tab.Consumables].Badge.SetCalling(InventoryMgr.HasConsumableItem());
    }

    static void Bind(ItemReward cell, ItemRewardData item)
    {
        cell.SetData(item);
        cell.OnClickAction = ChestSelectUtils.KindOf(item) is { } kind
            ? _ => PopupChestSelectItem.getInstance().Show(kind, item, canOpen: true)
            : null;
    }

    bool IsOnTab(ItemRewardData item) => currentTab == Tab.All || item.IsConsumableItem() == (currentTab == Tab.Consumables);
}
