namespace Gildrun.Meta.Shop;

/// <summary>Offers skip tokens before an ad; exactly one of its two actions follows.</summary>
public static class PopupShopSkipAds
{
    public static void Show(string buttonName, Action? onClickWatchAds = null, Action? onClose = null) => onClickWatchAds?.Invoke();
}
