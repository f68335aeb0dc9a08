using Gildrun.Core;

namespace Gildrun.Data;

/// <summary>Something that the shop or an offer sells.</summary>
[RefreshedAs("shop_item")]
public sealed class DBShopItem : ConfigRow
{
    public string name_code = "";
    public string category = "";
    public string prefab = "";

    /// <summary>The gacha box that a purchase opens.</summary>
    public string box = "";

    /// <summary>The item shows from this condition on; <see cref="cond_type"/> says how to read it.</summary>
    public string a_cond = "";

    /// <summary>The item is gone once this condition holds.</summary>
    public string e_cond = "";

    public string cond_type = "";
    public ShopItemData data = new();

    /// <summary>A category that has no section counts as an offer.</summary>
    public ShopCategory Category => Enums.Named(category, ShopCategory.Offers);

    /// <summary>True for the reduced rows too, which sell the same thing.</summary>
    public bool RemovesAds => name_code.StartsWith("RemoveAds", StringComparison.Ordinal);

    public override string getId() => name_code;
}
