/*
 * Buys in the shop by pressing its real buttons, then visits the popups and scenes around it.
 * BuyIn handles one section at a time: it picks a button, notes the price and the number of
 * receipts, presses, and reports once a new receipt is saved. The purchases share one purse, so
 * the order of the sections matters. FirstChestTour stands apart and only checks that a new player
 * gets into the shop and opens a chest.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Buys once in each section of the shop, with a line for each purchase; then the help for who is short, and the shop's scene.</summary>
public sealed class ShopTour : TourArea
{
    /// <summary>Rubies first, so that the rest can be paid.</summary>
    static readonly ShopCategory[] s_Sections =
    [
        ShopCategory.Ruby, ShopCategory.Gold, ShopCategory.Offers, ShopCategory.Daily, ShopCategory.Chest, ShopCategory.SpecialChest,
        ShopCategory.HeroShard, ShopCategory.Alchemy, ShopCategory.WeaponS, ShopCategory.Hero, ShopCategory.SkipAds,
    ];

    public override string Name => "shop";

    public override async Task Go(Tour tour)
    {
        await tour.Press("BtnShop");
        await tour.Reach(nameof(UIShop), Tour.Shows<UIShop>);
        foreach (var category in s_Sections) await BuyIn(tour, category);

        await ScrollTo(tour, ShopCategory.SpecialChest);
        await tour.Open<PopupChestReview>("btnReview");
        await tour.Back();
        await BeShort(tour);
        await VisitPopups(tour);
        await VisitScenes(tour);
        tour.NoteUnreached(typeof(UIShop));
    }

    static Task ScrollTo(Tour tour, ShopCategory category)
    {
        // The scroll gives no sign of its end here, so half a second of real time stands for it.
        float arrives = Clock.RealTime + 0.5f;
        ShopDoor.OnClickShop(category);
        return tour.Reach($"{category}", () => Clock.RealTime > arrives);
    }

    static async Task BuyIn(Tour tour, ShopCategory category)
    {
        var section = SceneObject.FindAll<ShopSection>().FirstOrDefault(section => section.m_ShopCategory == category && section.IsLive);
        tour.Expect(section is not null, $"the section {category}");
        if (section is null) return;

        await ScrollTo(tour, category);
        // Takes the last button in the section that is live and has an open deal. Last throws when
        // there is none, so a section must have something left to buy.
        var button = section.Object.GetAllInChildren<PriceButton>().Last(button => button.IsLive && button.Deal is { IsOpen: true });
        // The name and the price are read before the press, since the purchase may change what the
        // button offers.
        string row = button.Object.GetInParent<IShopItem>()!.GetNameCode();
        var price = button.Deal!.Price;
        var till = new Till();
        int receipts = Receipts();

        // Compares the control itself, as other items can have a button of the same name.
        await tour.Press(button.Object.Name, control => control == button.Button);
        // Only a purchase that has brought up the store needs a second press; the others are
        // already paid.
        if (PopupDemoStore.IsOpen) await tour.Press("BtnBuy");
        // A saved receipt, not a closed popup, marks the purchase as done, and only then does the
        // till report.
        await tour.LetBotPlay($"the purchase of {row}", () => Receipts() > receipts);

        till.Report(tour, row, price);
        await tour.LetBotPlay($"the reward of {row}", () => SceneHome.IsFree);
    }

    static async Task BeShort(Tour tour)
    {
        Lack(RewardType.gold, 40_000);
        await tour.See<PopupBuyGold>();
        await tour.Open<PopupChestOpen2>("m_BtnBuy");
        await tour.LetBotPlay("the gold", () => SceneHome.IsFree);

        Lack(RewardType.hero_material, 5);
        await tour.See<PopupNotEnoughResource>();
        // Nothing has closed the popup for the missing hero material yet. The rubies are asked for
        // over it, and BtnGo further down must leave it closed.
        Lack(RewardType.ruby, 300);
        await tour.See<PopupBuyRuby>();
        await tour.Open<PopupShopInstant>("btnShop");
        await tour.Back();
        await tour.Press("BtnGo");
        tour.Expect(!PopupNotEnoughResource.IsOpen, "a way that leads out of the popup");
        await tour.SettleAtHome();
    }

    static async Task VisitPopups(Tour tour)
    {
        await tour.Press("BtnBattle");
        await tour.Open<PopupMore>("btnMore");
        await tour.Open<PopupHomeAdsRuby>(ShopDoor.AdRubies.Name);
        await tour.Back();
        // Closing the rubies must uncover this popup again, because the bag is opened from it.
        await tour.See<PopupMore>();
        await tour.Open<PopupInventory>(InventoryDoor.Row.Name);
        await tour.Open<PopupChestSelectItem>("ItemReward_equipment_random");
        await tour.Press("ItemReward_equipment");
        await tour.Open<PopupChestOpen2>("m_BtnSelect");
        await tour.SettleAtHome();

        PopupShopSkipAds.Show(nameof(ShopTour));
        await tour.See<PopupShopSkipAds>();
        await tour.Open<PopupShopToken>("btnShopToken");
        // Back twice: out of the tokens, then out of the popup that was shown by a call.
        await tour.Back();
        await tour.Back();
    }

    static async Task VisitScenes(Tour tour)
    {
        ActionUtils.DoGoTo("load_out");
        await tour.Reach(nameof(SceneEquipment), () => SceneEquipment.IsOpen && !PopupLoading.IsBlocking);
        await tour.Press("BtnPlus", plus => plus.Object.Parent?.Name == "m_PanelGold");
        await tour.See<PopupShop>();
        await tour.Back();

        ActionUtils.DoGoTo("shop");
        await tour.Reach(nameof(SceneShop), () => SceneShop.instance is not null && !PopupLoading.IsBlocking);
        await tour.Back();
    }

    /// <summary>
    /// Counts the saved purchase rows, so BuyIn needs only to see the number grow.
    /// </summary>
    static int Receipts() => DBHelper.GetList<DBPlayerShopItem>().Count;

    /// <summary>
    /// Asks for more than the player has by just the missing amount: with 1,200 gold and 40,000
    /// missing, the price is 41,200.
    /// </summary>
    static void Lack(RewardType type, int missing) =>
        Shortage.Show(Price.Of(type, PlayerResourcesUtils.GetCurrentResourceAmount(type) + missing));
}

/// <summary>A new player who asks at the shop's lock is let in, and its tutorial leads him to his first chest.</summary>
public sealed class FirstChestTour : TourArea
{
    public override string Name => "chest";

    public override async Task Go(Tour tour)
    {
        // The lock is pressed only while the shop is shut and its condition is met. A shop that is
        // open, or not yet due, is left alone.
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.Shop) && GameFeaturesUtils.CanUnlockFeature(GameFeature.Shop))
        {
            await tour.Press(ShopDoor.Row.Name);
            await tour.SettleAtHome();
            tour.Expect(GameFeaturesUtils.IsUnlockedFeature(GameFeature.Shop), "the shop to open");
        }

        bool hasOpened = DBHelper.GetShopBuy("Chest1") > 0;
        tour.Line["first_chest"] = hasOpened;
        // The result is written to the line in any case, but it is demanded only when the shop is
        // open and the tour was started without a reach argument.
        if (!tour.Arguments.Has("reach") && GameFeaturesUtils.IsUnlockedFeature(GameFeature.Shop)) tour.Expect(hasOpened, "the first chest");
    }
}
