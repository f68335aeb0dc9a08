using Gildrun.Core;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>A part of the shop over another screen, which is told when it closes.</summary>
[Requires(typeof(ShopHelper))]
public abstract class ShopPopup<T> : SingletonPopup<T> where T : ShopPopup<T>
{
    public override void Show()
    {
        base.Show();
        UpdateItem();
    }

    public override void Hide()
    {
        if (!IsShowing()) return;

        base.Hide();
        Messages.Post(GameEvent.EVENT_SHOP_CLOSE);
    }

    public void ClickClose() => RemovePopup();

    /// <summary>Draws its goods, at the opening and after each purchase.</summary>
    protected abstract void UpdateItem();

    /// <summary>Tells the event log where the purchases made here come from.</summary>
    protected void SetLocation(string location) => Object.GetOrAdd<ShopHelper>().m_Location = location;

    protected override void OnCreate() => SetLocation(typeof(T).Name);

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_ITEM, UpdateItem);

    protected override void OnDisable() => Messages.Remove(this);
}

/// <summary>All packs of rubies, inside a battle.</summary>
public sealed class PopupShopIngame : ShopPopup<PopupShopIngame>
{
    [Child] ShopGem shopGem = null!;

    protected override void UpdateItem() => shopGem.UpdateUI();
}

/// <summary>The pack of rubies that covers what is missing, and the largest.</summary>
public sealed class PopupShopInstant : ShopPopup<PopupShopInstant>
{
    [Child] ShopGem shopGem = null!;

    /// <param name="location">Who sent the player here, for the event log.</param>
    public void Show(int rubyNeed, string location)
    {
        shopGem.RubyNeed = rubyNeed;
        Show();
        UpdateItem();
        SetLocation($"{nameof(PopupShopInstant)}_{location}");
        QLGameLog.LogEvent("show_shop_instant", ("location", location));
    }

    protected override void UpdateItem() => shopGem.UpdateUI();
}
