using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Shop;

/// <summary>The shop's tab, and its sections.</summary>
static class ShopDoor
{
    public static HomeDoor Row => new(GameFeature.Shop, DoorPlace.Tab, "BtnShop")
    {
        Caption = "Home/menu_shop",
    };

    public static HomeDoor[] Behind =>
    [
        new(GameFeature.ShopChest, DoorPlace.Behind, "BtnShop"),
        new(GameFeature.ShopOffer, DoorPlace.Behind, "BtnShop"),
        new(GameFeature.ShopSupply, DoorPlace.Behind, "BtnShop"),
        new(GameFeature.ShopHeroShard, DoorPlace.Behind, "BtnShop"),
        new(GameFeature.FirstDailyRuby, DoorPlace.Behind, "BtnShop"),
    ];
}
