using Gildrun.Data;

namespace Gildrun.Meta.Shop;

/// <summary>A heading, and below it one cell for each row of a category.</summary>
[Requires(typeof(Rect))]
public abstract class ShopSection(ShopCategory category) : Component
{
    [Child] Label txtHeader = null!;
    [Child] Layout m_Cells = null!;

    List<IShopItem> listShopItems = [];

    public ShopCategory m_ShopCategory = category;

    /// <summary>Whether it has anything to show.</summary>
    public bool HasCells => listShopItems.Count > 0;

    /// <summary>Reads its rows anew, and hides the cells that are left over.</summary>
    public virtual void UpdateUI()
    {
        txtHeader.Term = $"Default/{m_ShopCategory}";
        listShopItems = m_Cells.SetItems(Rows(), (IShopItem cell, DBShopItem row) => cell.SetShopItem(row));
    }

    /// <summary>Keeps its rows, and has their cells ask anew how they sell.</summary>
    public void ReloadCells() => listShopItems.ForEach(cell => cell.ReloadShopItem());

    protected virtual List<DBShopItem> Rows() => ShopUtils.GetRows(m_ShopCategory);
}

/// <summary>The silver and the gold chest.</summary>
public sealed class ShopChest() : ShopSection(ShopCategory.Chest);

/// <summary>The chests that can hold S gear.</summary>
public sealed class ShopSpecialChest() : ShopSection(ShopCategory.SpecialChest);

/// <summary>The chests of hero shards.</summary>
public sealed class ShopHeroShard() : ShopSection(ShopCategory.HeroShard);

/// <summary>The chests of stones.</summary>
public sealed class ShopAlchemy() : ShopSection(ShopCategory.Alchemy);

/// <summary>The packs of gold.</summary>
public sealed class ShopGold() : ShopSection(ShopCategory.Gold);

/// <summary>The packs of skip tokens.</summary>
public sealed class ShopSkipAds() : ShopSection(ShopCategory.SkipAds);
