/*
 * Lists samples of the shop, its offers and the popups that help a player who is short of
 * something. Needed amounts are either fixed or worked out from what the player holds, so that the
 * shortage stays the same whatever the world gives. LateWorld is for the stone, amber and material
 * samples, World for most of the others.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Shop;

namespace Gildrun.DevTools;

/// <summary>The shop's popups, and the help for who is short.</summary>
sealed class ShopSamples : PopupSamples
{
    const int World = 12, LateWorld = 33;

    protected override Sample[] Samples =>
    [
        Of<PopupShop>(popup => popup.Show(ShopCategory.Gold)) with { World = World },
        Of<PopupShop>(popup => popup.Show(ShopCategory.Chest)) with { World = World, Variant = "Chests" },
        Of<PopupShop>(popup => popup.Show(ShopCategory.Chest)) with { World = World, Variant = "Resting", Prepare = RestChests },
        Of<PopupShop>(popup => popup.Show(ShopCategory.Daily)) with { World = World, Variant = "All" },
        Of<PopupShopIngame>() with { InBattle = true },
        Of<PopupShopInstant>(popup => popup.Show(rubyNeed: 300, nameof(PopupBuyRuby))),
        Of<PopupShopSkipAds>(() => PopupShopSkipAds.Show("sample", onClickWatchAds: () => { })) with { World = World },
        Of<PopupShopToken>(popup => popup.Show("Images/UI/icon_skip_ads_token", "skip_ads_token")),
        Of<PopupShopToken>(ShowLooseCells) with { Variant = "Cells" },
        Of<PopupBuyGold>(popup => popup.Show(goldNeed: 240)) with { World = World },
        Of<PopupBuyGold>(popup => popup.Show(goldNeed: 48_000)) with { Variant = "Rubies" },
        Of<PopupBuyRuby>(popup => popup.Show(rubyNeed: 130)) with { World = World },
        Of<PopupHomeAdsRuby>(),
        Of<PopupNotEnoughResource>(ShowFewMissing) with { World = World },
        Of<PopupNotEnoughResource>(popup => popup.Show(40, RewardType.shard, name_code: "Ninja")) with { Variant = "NoWay" },
        Of<PopupNotEnoughResource>(popup => popup.Show(1, RewardType.alchemy_stone)) with { World = LateWorld, Variant = "Stone" },
        Of<PopupNotEnoughResource>(popup => ShowAllWays(popup, RewardType.pet_evolve_material)) with { World = LateWorld, Variant = "Amber" },
        Of<PopupNotEnoughResource>(popup => ShowAllWays(popup, RewardType.material)) with { World = LateWorld, Variant = "Most" },
        Of<PopupChestSelectItem>(ShowGearChest) with { World = World },
    ];

    /// <summary>
    /// Sets the chest time to now for each shop row with a sale_time, as if it had just been
    /// opened; rows without one are passed over.
    /// </summary>
    static void RestChests()
    {
        foreach (var row in DBHelper.GetList<DBShopItem>().Where(row => row.data.sale_time > 0))
            DBHelper.SetChestTime(row.name_code, MyTimeManager.Now);
    }

    /// <summary>The two cells that no screen places.</summary>
    static void ShowLooseCells(PopupShopToken popup)
    {
        popup.Show("Images/UI/icon_skip_ads_token", "skip_ads_token");
        var note = popup.Object.GetInChildren<Layout>()!.Object;
        // A clone, because the next line changes its strike price and the shop's own row must keep
        // its value.
        var row = Json.Clone(DBHelper.GetShopByNameCode("HeroShardChest1")!);
        row.data.strike_price = 200;
        // Both cells go into the popup's own layout, so the popup has to be shown first. A
        // template that fails to load is skipped.
        Template.Load(nameof(ShopShardItem))?.Instantiate<ShopShardItem>(note).SetShopItem(row);
        Template.Load(nameof(PopupConfirmItem))?.Instantiate<PopupConfirmItem>(note)
            .SetItem(Assets.Load<Picture>("ui/plus"), Assets.Load<Picture>("Controls/sunk/paper"), ShopLook.IconOf(row), "", amount: 1);
    }

    /// <summary>
    /// Asks for 8 more than the player holds: with 20 in stock, the need is 28.
    /// </summary>
    static void ShowFewMissing(PopupNotEnoughResource popup) => popup.Show(DBHelper.State.hero_material + 8, RewardType.hero_material);

    /// <summary>
    /// Marks the player as a member of a clan before the popup opens, then asks for one more than
    /// he holds: 12 become 13. Only RewardType.material passes "weapon" on to the popup; other
    /// types pass an empty name.
    /// </summary>
    static void ShowAllWays(PopupNotEnoughResource popup, RewardType type)
    {
        DBHelper.State.clan_data = new() { is_joined_clan = 1 };
        popup.Show(
            (int)PlayerResourcesUtils.GetCurrentResourceAmount(type, "weapon") + 1, type, name_code: type == RewardType.material ? "weapon" : "");
    }

    /// <summary>
    /// First throws if there is no voucher for the rarity stored in the player's state.
    /// </summary>
    static void ShowGearChest(PopupChestSelectItem popup) => popup.Show(
        ChestSelectItemType.Equipment, ItemRewardData.Vouchers(RewardType.equipment, DBHelper.State.chest_select_rarity).First(), canOpen: true);
}
