namespace Gildrun.UI;

/// <summary>The layers of the interface; a higher one lies over a lower one.</summary>
public enum PopupOrder
{
    FullScreen = 100,
    UIHeader = 400,
    Transparent = 500,
    TransparentInfo = 750,
    TransparentInfo2 = 800,
    PopupShop = 850,
    TransparentInfo3 = 900,
    TransparentInfo4 = 1000,
    Noti = 1200,
    Loading = 1400,
}
