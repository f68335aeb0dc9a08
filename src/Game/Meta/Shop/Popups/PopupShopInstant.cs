using Gildrun.Services;

namespace Gildrun.Meta.Shop;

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
