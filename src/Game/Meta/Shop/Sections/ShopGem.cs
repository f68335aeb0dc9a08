using Gildrun.Data;

namespace Gildrun.Meta.Shop;

/// <summary>The packs of rubies.</summary>
public sealed class ShopGem() : ShopSection(ShopCategory.Ruby)
{
    /// <summary>Above 0, only the first pack that holds so many is shown, and the last.</summary>
    public int RubyNeed { get; set; }

    protected override List<DBShopItem> Rows()
    {
        var packs = base.Rows();
        if (RubyNeed < 1) return packs;

        var enough = packs.Find(pack => ShopUtils.GetPackAmount(pack) >= RubyNeed);
        return packs.FindAll(pack => pack == enough || pack == packs[^1]);
    }
}
