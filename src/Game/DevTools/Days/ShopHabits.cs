/*
 * Empties the shop, the growth fund and the bag of what can be had without real money. ShopHabit
 * goes from free offers to keys to rubies and counts the chests of the last two. FundHabit presses
 * the fund's free boxes, and BagHabit picks an item from each chest of choice, one popup at a
 * time.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Shop;
using Gildrun.UI;
using static Gildrun.DevTools.DailyPlayer;

namespace Gildrun.DevTools;

/// <summary>Takes what the shop gives for nothing, opens chests with his keys, and spends his rubies on the best chest.</summary>
public sealed class ShopHabit : DailyHabit
{
    /// <summary>What he keeps for the clan and the arena.</summary>
    const int Reserve = 300;

    int m_Chests;

    public override VisitPart Part => VisitPart.Collect;

    public override async Task Do(DailyPlayer player)
    {
        if (!await player.Enter(SceneHome.HomeSubScreen.Shop)) return;

        // The result is dropped on purpose of the count: "opened" holds only chests bought with
        // keys or rubies.
        await player.PressAll<UIShop>(IsFree);
        m_Chests += await player.PressAll<UIShop>(Costing(RewardType.key));
        m_Chests += await player.PressAll<UIShop>(IsBestChest);
    }

    public override void Report(LastLine day)
    {
        day["opened"] = m_Chests;
        m_Chests = 0;
    }

    /// <summary>
    /// At a price of 500 he needs 800 rubies, so 300 are left after the purchase. Without a deal
    /// the sum is null, the comparison is false and the button is left alone.
    /// </summary>
    static bool IsBestChest(Pressable control) => control.Object.Name == "btnPrice"
        && control.Object.GetInParent<ShopSpecialChestItem>() is not null && Costing(RewardType.ruby)(control)
        && DBHelper.CurrentGameData.ruby >= control.Get<PriceButton>()?.Deal?.Price.Amount + Reserve;
}

/// <summary>Takes what the growth fund gives for nothing.</summary>
public sealed class FundHabit : DailyHabit
{
    public override VisitPart Part => VisitPart.Claim;

    public override async Task Do(DailyPlayer player)
    {
        if (await player.Answer<PopupGrowthFund>(GameFeature.GrowthFund)) await player.PressAll<PopupGrowthFund>(Calling("BoxFree"));
    }
}

/// <summary>Opens the chests of his bag that let him choose.</summary>
public sealed class BagHabit : DailyHabit
{
    /// <summary>
    /// Bounds one visit; chests beyond the twentieth stay in the bag for a later one.
    /// </summary>
    const int MostChests = 20;

    public override VisitPart Part => VisitPart.Collect;

    public override async Task Do(DailyPlayer player)
    {
        if (!InventoryMgr.HasConsumableItem() || !await player.Enter<PopupInventory>(InventoryDoor.Row)) return;

        for (int chest = 0; chest < MostChests && await player.GoOn<PopupInventory, PopupChestSelectItem>(IsChest); chest++)
        {
            // An item is picked before the button that confirms the choice.
            await player.TryPress<PopupChestSelectItem>(cell => cell.Object.GetInParent<ItemEquipmentSelect>() is not null);
            await player.TryPress<PopupChestSelectItem>("m_BtnSelect");
            // The next GoOn starts from the bag, so a popup that is still open has to be left
            // first.
            if (PopupChestSelectItem.IsOpen) await player.Tour.Back();
        }
    }

    /// <summary>
    /// A cell without a reward's data is no chest, and neither is an item for which KindOf answers
    /// null.
    /// </summary>
    static bool IsChest(Pressable cell) => cell.Get<Meta.Rewards.ItemReward>()?.data is { } item && ChestSelectUtils.KindOf(item) is not null;
}
