using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Shop;

/// <summary>The home's shop tab: all sections in one long list.</summary>
public sealed class UIShop : Component
{
    const float GlideSeconds = 0.3f;

    [Child] ScrollView shopScroll = null!;
    [Child] ShopSection[] m_Sections = [];
    [Child] SceneObject _Chest = null!;
    [Child] SceneObject _shard = null!;

    /// <summary>The tab, while the player is on it.</summary>
    public static UIShop? Shown => SceneObject.FindAll<UIShop>().FirstOrDefault(tab => tab.IsLive);

    /// <summary>Draws the section of that row anew and the prices of all others; without a row, everything.</summary>
    public void UpdateItem(DBShopItem? row)
    {
        bool isAll = ShopUtils.CheckNewDay() || row is null;
        foreach (var section in m_Sections)
        {
            bool isOpen = IsOpen(section.m_ShopCategory);
            if (isOpen && (isAll || section.m_ShopCategory == row?.Category || !section.HasCells)) section.UpdateUI();
            else if (isOpen) section.ReloadCells();
            section.Object.SetActive(isOpen && section.HasCells);
        }
        UpdateButton();
    }

    public void UpdateUIAllShop() => UpdateItem(null);

    /// <summary>A section that is not shown leads to the top.</summary>
    public void ScrollToCategory(ShopCategory category)
    {
        var section = Array.Find(m_Sections, section => section.m_ShopCategory == category && section.Object.ActiveSelf);
        if (section?.Get<Rect>() is { } rect) shopScroll.GlideTo(rect, GlideSeconds);
        else shopScroll.GlideTo(Vector2.Zero, GlideSeconds);
    }

    public void OnClickReviewBanner() => PopupChestReview.Open();

    protected override void OnEnable()
    {
        UpdateUIAllShop();
        Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_ITEM, OnShopUpdateItem);
        Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_S_EQUIPMENT_OFFER, OnShopUpdateItem);
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateUIAllShop);

        // Keys come from other rewards too, and a new level opens sections.
        Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUIAllShop);
    }

    protected override void OnDisable() => Messages.Remove(this);

    static bool IsOpen(ShopCategory category) => GameFeaturesUtils.CanUnlockShopCategory(category);

    void OnShopUpdateItem(Message update)
    {
        UpdateItem(ShopHelper.RowOf(update));
        SceneHome.instance?.CheckGameFeaturesStatus();
    }

    void UpdateButton()
    {
        int level = DBHelper.CurrentGameData.level;
        _Chest.SetActive(level >= ShopUtils.ChestTabLevel);
        _shard.SetActive(level >= ShopUtils.ShardTabLevel && IsOpen(ShopCategory.HeroShard));
    }
}
