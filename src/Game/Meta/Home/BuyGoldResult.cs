namespace Gildrun.Meta.Home;

/// <summary>How the player left the popup that offers gold.</summary>
public enum BuyGoldResult
{
    Ruby,
    Ads,
    Shop,
    Cancel,
}
