using Gildrun.Data;
using Gildrun.Meta.Equipment;

namespace Gildrun.Meta.Shop;

/// <summary>Leads straight to what is missing, where the door of the place would leave the player to look for it.</summary>
/// <param name="Name">The term of what he finds there.</param>
sealed record Shortcut(string Name, Action Go)
{
    /// <param name="name">Which key, shard or material.</param>
    public static Shortcut? To(GameFeature place, RewardType missing, string name) => (place, missing) switch
    {
        (GameFeature.Shop, RewardType.alchemy_stone) => new("Shop/AlchemyChest1", () => ShopDoor.OnClickShop(ShopCategory.Alchemy)),
        (GameFeature.Shop, RewardType.hero_material) => new("GameFeatures/Shop", () => ShopDoor.OnClickShop(ShopCategory.Daily)),
        (GameFeature.ScrapEquipment, RewardType.material) when EquipmentUtils.FindSpareWith(name) is { } piece =>
            new("GameFeatures/ScrapEquipment", LoadoutDoor.OverTab(() => EquipmentHelper.TakeApart(piece))),
        _ => null,
    };
}
