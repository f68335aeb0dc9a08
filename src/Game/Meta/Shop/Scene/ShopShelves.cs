/*
 * Builds the shop's list from the category table and keeps it current. LoadShop sets the filter,
 * fills the shelves and returns to the top; update messages call ReloadShop alone, which keeps the
 * filter and leaves the scroll position untouched. Each pass reuses the containers in
 * cacheContainer and hands them their rows, and an empty list makes a container hide itself.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Shop;

/// <summary>The shop as its two tables describe it, for the scene and the popup: a container for each category that may show.</summary>
[Requires(typeof(ScrollView))]
public sealed class ShopShelves : Component
{
    const float GlideSeconds = 0.3f;

    /// <summary>
    /// Holds only containers that were really made. ScrollTo finds its target here, so a category
    /// that has not been loaded is ignored.
    /// </summary>
    readonly Dictionary<ShopCategory, ShopContainer> cacheContainer = [];

    [Child] SceneObject layoutShop = null!;

    Predicate<ShopCategory> m_IsWanted = _ => true;

    ScrollView View => Object.GetOrAdd<ScrollView>();

    /// <summary>Shows those categories only, from the top.</summary>
    public void LoadShop(Predicate<ShopCategory> isWanted)
    {
        m_IsWanted = isWanted;
        ReloadShop();
        // Stops any glide under way before the jump to the top, so that it cannot carry the view
        // off again.
        View.Stop();
        View.Scrolled = Vector2.Zero;
    }

    public void ScrollTo(ShopCategory category)
    {
        if (cacheContainer.GetValueOrDefault(category)?.Get<Rect>() is { IsLive: true } rect) View.GlideTo(rect, GlideSeconds);
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_ITEM, ReloadShop);
        Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_S_EQUIPMENT_OFFER, ReloadShop);
    }

    protected override void OnDisable() => Messages.Remove(this);

    /// <summary>
    /// Daily rows skip the check of the single row; those of other categories must pass it. A
    /// category that may not show gives an empty list.
    /// </summary>
    static List<DBShopItem> RowsOf(ShopCategory category) =>
        ShopUtils.CanShowShopCategory(category) && GameFeaturesUtils.CanUnlockShopCategory(category)
            ? ShopUtils.GetRows(category).FindAll(row => category == ShopCategory.Daily || ShopUtils.CanShowShopItem(row))
            : [];

    void ReloadShop()
    {
        ShopUtils.CheckNewDay();
        foreach (var section in DBHelper.GetListShopCategory())
        {
            var category = Enums.Named(section.name_code, ShopCategory.Offers);
            if (ContainerOf(category, section) is { } container)
                container.SetListItems($"Default/{section.name_code}", m_IsWanted(category) ? RowsOf(category) : []);
        }
    }

    ShopContainer? ContainerOf(ShopCategory category, DBShopCategory section)
    {
        if (cacheContainer.TryGetValue(category, out var known)) return known;

        // A null result is not remembered, so the next reload tries again.
        var container = ShopUtils.AddShopContainer(layoutShop, section);
        if (container is not null) cacheContainer[category] = container;
        return container;
    }
}
