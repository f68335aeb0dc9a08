using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>The shop's tab, its sections, and the rubies that an ad brings.</summary>
static class ShopDoor
{
    public static HomeDoor Row => new(GameFeature.Shop, DoorPlace.Tab, "BtnShop")
    {
        Caption = "Home/menu_shop",
        Open = () => OnClickShop(ShopUtils.FirstSection()),
        Upkeep = () => ShopUtils.CheckNewDay(),
        Badge = HomeDoor.When(ShopUtils.HasFreeOrAdsItem),
    };

    public static HomeDoor AdRubies => new(GameFeature.None, DoorPlace.More, "btnAdsRuby")
    {
        Cell = 16,
        Ungated = true,
        Icon = "Images/Shop/ruby_2",
        Caption = "Home/home_ads_ruby_title",
        Open = () => PopupHomeAdsRuby.Open(),
        Runs = HomeUtils.CanShowBtnRuby,
    };

    public static HomeDoor[] Behind =>
    [
        To(GameFeature.ShopChest, ShopCategory.Chest),
        To(GameFeature.ShopOffer, ShopCategory.Offers),
        To(GameFeature.ShopSupply, ShopCategory.SpecialChest),
        To(GameFeature.ShopHeroShard, ShopCategory.HeroShard),
        To(GameFeature.FirstDailyRuby, ShopCategory.Daily),
    ];

    /// <summary>Whether a popup may offer the way there. None leads out of a battle.</summary>
    public static bool IsWithinReach => !Shortage.IsInBattle && GameFeaturesUtils.IsUnlockedFeature(GameFeature.Shop);

    /// <summary>Shows a section from wherever the player is: on the tab, in the shop's scene, or else in a popup. Or says why not.</summary>
    public static void OnClickShop(ShopCategory category)
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.Shop))
        {
            GameFeaturesUtils.Knock(GameFeature.Shop);
        }
        else if (SceneHome.instance is { } home)
        {
            home.OpenTab(SceneHome.HomeSubScreen.Shop);
            UIShop.Shown?.ScrollToCategory(category);
        }
        else if (SceneShop.instance is { } scene)
        {
            scene.ScrollTo(category);
        }
        else
        {
            PopupShop.getInstance().Show(category);
        }
    }

    /// <summary>The same from a popup: at home, all that lies over the tab closes first, and who comes back finds it again.</summary>
    public static void EnterFromPopup(ShopCategory category)
    {
        if (SceneHome.instance is null) OnClickShop(category);
        else SceneHome.GoFromPopup(() => OnClickShop(category));
    }

    static HomeDoor To(GameFeature feature, ShopCategory category) =>
        new(feature, DoorPlace.Behind, "BtnShop") { Open = () => OnClickShop(category) };
}
