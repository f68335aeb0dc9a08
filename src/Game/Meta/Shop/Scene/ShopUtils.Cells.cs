using Gildrun.Data;

namespace Gildrun.Meta.Shop;

// The containers and cells that the tables name.
public static partial class ShopUtils
{
    /// <summary>Null for a category that names no known container.</summary>
    public static ShopContainer? AddShopContainer(SceneObject gridItemList, DBShopCategory shopCategory) =>
        shopCategory.container is "ShopContainer1" or "ShopContainer2"
            ? Template.Load(shopCategory.container)?.Instantiate<ShopContainer>(gridItemList)
            : null;

    /// <summary>Null for a row that names no known cell.</summary>
    public static SceneObject? AddShopItem(SceneObject gridItemList, DBShopItem shopItem) =>
        CellOf(shopItem) is { } template ? Template.Load(template)?.Instantiate(gridItemList) : null;

    static string? CellOf(DBShopItem row) => (row.prefab, row.Category) switch
    {
        (nameof(ShopChestItem), ShopCategory.SpecialChest) => nameof(ShopSpecialChestItem),
        (nameof(ShopChestItem), ShopCategory.HeroShard) => nameof(ShopHeroShardItem),
        (nameof(ShopChestItem), ShopCategory.Alchemy) => nameof(ShopAlchemyItem),
        (nameof(ShopItem) or nameof(ShopChestItem) or nameof(ShopOfferItem), _) => row.prefab,
        _ => null,
    };
}
