using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Rules;

namespace Gildrun.DevTools;

sealed class PassSamples : PopupSamples
{
    const string Place = "sample";

    protected override Sample[] Samples =>
    [
        Of<PopupGrowthFund>() with { World = 8, Prepare = BeginFund },
        Of<PopupAdRewards>() with { Prepare = () => WatchAds(3) },
        Of<PopupAdRewards>() with { Variant = "Late", World = 8, Prepare = () => WatchAds(11) },
        Of<PopupBigAdRewardsGuide>() with { Prepare = () => WatchAds(7) },
        Of<PopupWatchAdReward>(() => WatchAdRewardUtils.AskWatchAdReward(Place, new OfferData { gold = 1500, ruby = 10 })),
        Of<PopupWatchAdReward>(() => WatchAdRewardUtils.AskWatchAdReward(Place, new OfferData { ruby = 23 })) with { Variant = "Token", World = 8 },
        Of<PopupMonthlyCard>() with { Prepare = () => MonthlyCardUtils.UnlockCustomCard(nameof(MonthlyCardType.MonthlyCard)) },
        Of<PopupMonthlyCard>() with { Variant = "Claimed", Prepare = ClaimBothCards },
        Of<PopupMonthlyCard>(ShowPetPass) with { Variant = "Pets" },
        Of<PopupPiggyBank>() with { Prepare = () => FillPiggy(1), Seconds = 2 },
        Of<PopupPiggyBank>() with { Variant = "Full", Prepare = () => FillPiggy(3), Seconds = 2 },
        Of<PopupFirstTimePurchaseReward>(),
        Of<PopupFirstTimePurchaseReward>() with { Variant = "Due", Prepare = () => DBHelper.State.purchase_count = 1 },
        Of<PopupPurchaseRemoveAd>(popup => popup.Show(Place)) with { Prepare = () => DBHelper.State.total_remove_ads_show = 3 },
        Of<PopupBuyUnlimitedStamina>(popup => popup.Show(Place)),
        Of<PopupBuySpeedUp>(popup => popup.Show(Place)) with { ClosedByGame = true },
        Of<PopupBuyBlessingMagnet>(popup => popup.Show(Place)) with { ClosedByGame = true },
        Of<PopupInterRewards>(popup => popup.ShowReward(Place, null)),
        Of<PopupSpeedUp>(popup => popup.Show(null, null, null)) with
        {
            InBattle = true,
            Prepare = () => DBHelper.State.count_buy_speed_up = 1,
        },
        Of<PopupSpeedUp>(popup => popup.Show(null, null, null)) with { Variant = "WithPass", World = 5, InBattle = true },
        Of<PopupBlessing>(ShowBlessing) with { InBattle = true },
        Of<PopupBlessing>(ShowBlessing) with
        {
            Variant = "WithPass",
            World = 5,
            InBattle = true,
            Prepare = () => DBHelper.State.count_blessing_magnet_ad = 6,
        },
    ];

    static void BeginFund()
    {
        GrowthFundUtils.SetPurchaseGF(GrowthFundType.Fund1, isPurchased: true);
        var first = DBHelper.GetListDBGrowthFund()[0];
        GrowthFundUtils.SetClaim(first, GrowthFundType.Free);
        GrowthFundUtils.SetReClaim(first, GrowthFundType.Free);
        GrowthFundUtils.SetClaim(first, GrowthFundType.Fund1);
    }

    static void WatchAds(int ads)
    {
        DBHelper.IsNewDailyAdRewards();
        AdRewardsManager.Progress.ad_watched_today = ads;
        AdRewardsManager.Progress.current_level = ads;
        AdRewardsManager.Progress.current_level_big_reward = Math.Max(1, ads / 3);
    }

    static void ClaimBothCards()
    {
        foreach (string name in Enum.GetNames<MonthlyCardType>()) MonthlyCardUtils.UnlockCustomCard(name).SetClaimTime();
        MonthlyCardUtils.GetMonthlyCard(MonthlyCardType.SuperMonthlyCard).SetReClaimTime();
    }

    /// <summary>In the place of the first card.</summary>
    static void ShowPetPass(PopupMonthlyCard popup)
    {
        popup.Show();
        var card = popup.Object.GetInChildren<MonthlyCardItem>()!.Object;
        var pass = Template.Load(nameof(PetPassItem))!.Instantiate<PetPassItem>(card.Parent);
        pass.Object.LocalPosition = card.LocalPosition;
        pass.UpdateUI();
        card.Hide();
    }

    static void FillPiggy(int points)
    {
        DBHelper.State.piggy_bank_level = 2;
        DBHelper.State.piggy_bank_point = points;
    }

    static void ShowBlessing(PopupBlessing popup)
    {
        GameDataManager.getInstance().m_Blessings[BlessingType.Magnet] = 1;
        popup.Show(BlessingType.Magnet);
    }
}
