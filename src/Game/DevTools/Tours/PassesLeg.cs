/*
 * Plays the game through its own buttons to reach the lasting purchases and claims, and checks or
 * reports what each pays. Go runs the steps in a fixed order over one shared save and screen, so a
 * step begins where the one before it ended. A step usually enters a popup by its door's name,
 * claims through Take, which sets a Till around the press, and returns through BackTo. Where a
 * purchase can be refused, the refusal comes first, to show that backing out of the store brings
 * nothing.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The things that last, each by its door. Doing without ads comes last, since it changes every ad's place.</summary>
public sealed class PassesLeg : OfferTourLeg
{
    public override async Task Go(Tour tour)
    {
        await Fund(tour);
        await Ladder(tour);
        await Cards(tour);
        await Piggy(tour);
        await Bonus(tour);
        await Enter<PopupFirstTimePurchaseReward>(tour, FirstPurchaseDoor.Row.Name);
        await Take<PopupFirstTimePurchaseReward>(tour, "m_BtnClaim", "FirstPurchaseReward", Price.Free);
        await Battle(tour);
        await Stamina(tour);
        await Enter<PopupPurchaseRemoveAd>(tour, RemoveAdsDoor.Row.Name);
        await RefuseThenBuy(tour, PopupPurchaseRemoveAd.GetRemoveAdsShopItem()!);
        tour.Expect(QLAdUtils.CheckRemoveAds(), "no more ads");
    }

    /// <summary>
    /// The row is taken to exist: the ! only quiets the compiler, so a name without a row shows up
    /// later, where the caller uses it.
    /// </summary>
    static DBShopItem Row(string name) => DBHelper.GetShopByNameCode(name)!;

    static async Task Fund(Tour tour)
    {
        await Enter<PopupGrowthFund>(tour, GrowthFundDoor.Row.Name);
        await tour.Open<PopupDemoStore>("m_BtnFund1");
        await tour.Back();
        // Checked between two visits to the same store, since after the purchase below it could no
        // longer tell whether backing out had bought the fund.
        tour.Expect(!GrowthFundUtils.IsPurchasedGF(GrowthFundType.Fund1), "no fund when it is refused");

        await tour.Open<PopupDemoStore>("m_BtnFund1");
        await tour.Press("BtnBuy");
        await BackTo<PopupGrowthFund>(tour);

        // The fund brings nothing by itself, so its line has the first of its boxes.
        var price = Price.Money(OfflineLogic.GF_IAP_1, (decimal)GrowthFundUtils.GetPrice(GrowthFundType.Fund1));
        // Take makes its Till after the purchase is over, so the line counts what this box brings,
        // though the price on it is the fund's.
        await Take<PopupGrowthFund>(tour, "BoxFund1", "GrowthFund", price);
        // The same box a second time. Its first claim went under the fund's price, and this one is
        // paid with an ad, so the two lines share a row name and differ in price.
        await Take<PopupGrowthFund>(tour, "BoxFund1", "GrowthFund", Price.Ad("gf_reclaim_ad"));
    }

    static async Task Ladder(Tour tour)
    {
        await Enter<PopupAdRewards>(tour, AdRewardsDoor.Row.Name);
        // Rungs 0, 1 and 2 each cost an ad, and the chest is pressed only after the third.
        for (int rung = 0; rung < 3; rung++) await Take<PopupAdRewards>(tour, "m_BtnClaim", "AdRewards", Price.Ad("claim_ad_reward"));
        await Take<PopupAdRewards>(tour, "m_BtnChest", "AdRewardsBig", Price.Free);
        await tour.Open<PopupBigAdRewardsGuide>("BtnGuide");
    }

    static async Task Cards(Tour tour)
    {
        await Enter<PopupMonthlyCard>(tour, MonthlyCardDoor.Row.Name);
        await RefuseThenBuy(tour, Row(nameof(MonthlyCardType.MonthlyCard)));
        // The claim button below belongs to the card's popup, so the tour has to be back there
        // before it presses.
        await BackTo<PopupMonthlyCard>(tour);
        await Take<PopupMonthlyCard>(tour, "m_BtnClaim", nameof(MonthlyCardType.MonthlyCard), Price.Free);
        await RefuseThenBuy(tour, Row(nameof(MonthlyCardType.SuperMonthlyCard)));
    }

    // The pig leaves when its price is pressed, so it is visited twice.
    static async Task Piggy(Tour tour)
    {
        while (DBHelper.HasPiggyBank() && !DBHelper.CanGetPiggyBank() && PiggyBankDoor.Row.IsOpen) DBHelper.AddPiggybankPoint();

        // Level 0 gives PiggyBank1. The row is fetched before anything is bought, so a level that
        // changes with the purchase can't change the name or price that are reported.
        var row = Row($"PiggyBank{DBHelper.State.piggy_bank_level + 1}");
        await Enter<PopupPiggyBank>(tour, PiggyBankDoor.Row.Name);
        // One till spans both visits. It must be unchanged after the refusal, so whatever it
        // reports at the end came with the purchase.
        var till = new Till();
        await tour.Open<PopupDemoStore>("m_BtnBuy");
        await tour.Back();
        tour.Expect(till.IsUnchanged(), "nothing from the pig when it is refused");

        await Enter<PopupPiggyBank>(tour, PiggyBankDoor.Row.Name);
        await tour.Open<PopupDemoStore>("m_BtnBuy");
        await tour.Press("BtnBuy");
        till.Report(tour, row.name_code, Price.Money(row.data.iap_id, (decimal)row.data.price));
    }

    static async Task Bonus(Tour tour)
    {
        const string Place = WatchAdRewardUtils.WATCH_AD_REWARD_DAILY_MISSION;
        await tour.SettleAtHome();
        // Asks for the bonus directly instead of finishing a daily mission. Only a reward that
        // CheckReward grants, out of 1000 gold and 10 rubies, brings up the popup that the next
        // line looks for.
        if (WatchAdRewardUtils.CheckReward(Place, gold: 1000, ruby: 10) is { } bonus) WatchAdRewardUtils.AskWatchAdReward(Place, bonus);
        await tour.See<PopupWatchAdReward>();
        await Take<PopupWatchAdReward>(tour, "m_BtnWatch", Place, Price.Ad(Place));
    }

    // The magnet's pass comes after its third level for rubies, of which one run has only one.
    static async Task Battle(Tour tour)
    {
        DBHelper.State.count_blessing_magnet_ruby = 3;
        await tour.SettleAtHome();
        await tour.ToBattleTab();
        await tour.Press(Tour.StartButton);
        await tour.Reach("battle with offers", () => Tour.IsFighting, withBot: true);
        await BuyInBattle<PopupBuyBlessingMagnet>(tour, "m_BlessingBtn", "UnlimitedBlessingMagnet");
        await BuyInBattle<PopupBuySpeedUp>(tour, "m_X2SpeedButton", "UnlimitedSpeedUp");
        // The pass counts as working once the battle itself runs at double speed. Without a battle
        // the pattern doesn't match, and the wait goes on.
        await tour.LetBotPlay("double speed", () => InGameManager.Battle is { IS_X2_SPEED: true });
    }

    static async Task BuyInBattle<T>(Tour tour, string button, string row) where T : PassPopup<T>
    {
        // The button is pressed only while the fight runs unpaused, so the bot first plays through
        // any choice that holds the battle.
        await tour.LetBotPlay("a moment without a choice of perks", () => Tour.IsFighting && !InGameManager.IS_PAUSE);
        await tour.Press(button);
        await tour.Reach(typeof(T).Name, () => PassPopup<T>.IsOpen);
        await RefuseThenBuy(tour, Row(row));
    }

    static async Task Stamina(Tour tour)
    {
        const int MostRefills = 3;
        // Refills at most three times and stops as soon as the offer is up. If no refill brought
        // it, it is shown by hand below, so the purchase can be tried either way.
        for (int refill = 0; refill < MostRefills && !PopupBuyUnlimitedStamina.IsOpen; refill++)
        {
            await tour.SettleAtHome();
            // The name alone doesn't settle which button is meant, so the parent's name picks the
            // one on the stamina panel.
            await tour.Press("BtnPlus", plus => plus.Object.Parent?.Name == "m_PanelStamina");
            await tour.Press("m_BtnBuy", buy => buy.Object.Parent?.Name == "ItemStamina2");
            await tour.LetBotPlay("the refill", () => Tour.IsHome || PopupBuyUnlimitedStamina.IsOpen);
        }

        // This return may have brought its one offer already.
        if (!PopupBuyUnlimitedStamina.IsOpen) PopupBuyUnlimitedStamina.getInstance().Show(nameof(Tour));
        await tour.See<PopupBuyUnlimitedStamina>();
        await RefuseThenBuy(tour, Row("UnlimitedStamina"));
    }

    /// <summary>Presses a claim, sits through its ad, and reports what came.</summary>
    static async Task Take<T>(Tour tour, string button, string row, Price price) where T : SingletonPopup<T>
    {
        // Both the till and the token count have to be read before the press, because each is
        // compared with its state afterwards.
        var till = new Till();
        int tokens = QLAdUtils.GetSkipAdsToken();
        await (price.Kind == PriceKind.Ad ? tour.WatchAd(button) : tour.Press(button));
        await BackTo<T>(tour);
        // Fewer tokens than before means that a token paid in place of the ad: with 5 before and 4
        // now, the line says one skip_ads_token instead of the price passed in.
        till.Report(tour, row, QLAdUtils.GetSkipAdsToken() < tokens ? Price.Of(RewardType.skip_ads_token, 1) : price);
    }

    /// <summary>Through the rewards, to that popup or, where it has closed, to the home.</summary>
    static async Task BackTo<T>(Tour tour) where T : SingletonPopup<T>
    {
        await tour.LetBotPlay($"the way back to {typeof(T).Name}", () => PopupManager.Top is T || Tour.IsHome);
        // The wait above ends the moment the popup is on top or the home is reached; two real
        // seconds more pass before the next press or report.
        await Later.RealSeconds(2);
    }
}
