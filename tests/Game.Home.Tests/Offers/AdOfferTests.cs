using Gildrun.Config;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class AdOfferTests : OfferTest
{
    const string Watch = "m_BtnWatchAd";

    static int Watched => State.offer_ad_hero_data.current_hero_offer_ad_watched;

    [Fact]
    public void OnlyAnAdWatchedToItsEndCountsAndTheLastOnePaysInTheSameStroke()
    {
        Opened<PopupOfferAd>();
        State.offer_ad_hero_data.current_hero_offer_ad_watched = 18;
        int pieces = Pieces;
        WatchAd(Watch, toItsEnd: false);
        Seconds(1);
        WatchAd(Watch);
        Seconds(1);
        Assert.Contains("19/20", Words(PopupOfferAd.instance?.Object));

        WatchAd(Watch);
        Assert.False(PopupOfferAd.IsOpen);
        KillAndStart();
        Assert.Equal((pieces + 1, 0), (Pieces, Watched));
        Assert.Equal(["Ad_Weapon"], State.offer_ad_hero_used);
        Assert.False(OfferAdUtils.CanShowAdOffer());
    }

    [Fact]
    public void TheTimeOnTheDoorSurvivesThePlayersDeletion()
    {
        Assert.True(OfferAdUtils.CanShowAdOffer());
        DBHelper.ClearAllPlayerData();
        Assert.Equal(0, OfferAdUtils.GetSecondsLeft());
    }

    [Theory]
    [InlineData(1, false, 0, 1, 1)]
    [InlineData(2, false, 0, 2, 2)]
    [InlineData(25, false, 5, 0, 20)]
    [InlineData(3, true, 3, 0, 1)]
    public void TokensStandInForAdsAndNoTwoGoUnasked(int tokens, bool doesWithoutAds, int left, int watched, int countedToday)
    {
        State.skip_ads_token = tokens;
        QLAdUtils.SetRemoveAds(doesWithoutAds);
        int pieces = Pieces;
        Opened<PopupOfferAd>();
        Click(Watch);
        Assert.Equal(tokens > 1 && !doesWithoutAds, PopupGiveUp.IsOpen);
        if (PopupGiveUp.IsOpen)
        {
            Assert.Equal(tokens, State.skip_ads_token);
            Click("m_BtnLeft");
        }
        Assert.Equal(watched == 0 ? "" : $"Ads so far: {watched} of 20", Toast.instance?.Text ?? "");
        Assert.False(PopupShopSkipAds.IsOpen);
        Assert.Equal((left, watched, countedToday), (State.skip_ads_token, Watched, State.GetAdRewards().ad_watched_today));
        Assert.Equal(watched == 0 ? pieces + 1 : pieces, Pieces);
    }

    [Fact]
    public void WhoKeepsPressingEnterAfterAGiftSpendsNoToken()
    {
        State.skip_ads_token = 2;
        Opened<PopupOfferAd>();
        for (int press = 0; press < 3; press++)
        {
            Tap(Key.Enter);
            Seconds(1);
        }
        Assert.Equal((2, 0, true), (State.skip_ads_token, Watched, PopupOfferAd.IsOpen));
    }

    [Fact]
    public void AnOfferThatEndsClosesItsPopupAndItsAdDoesNotCountForTheNext()
    {
        Clear(2);
        Opened<PopupOfferAd>();
        Click(Watch);
        Pass(8 * 24 * 60);
        Assert.True(OfferAdUtils.CanShowAdOffer());
        FinishAd(toItsEnd: true);
        Assert.Equal(("Ad_Hero_1", 0, false), (OfferAdUtils.GetCurrentAdOffer()?.name_code, Watched, PopupOfferAd.IsOpen));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheNinjaKeepsHisOwnCountAndComesAsShardsToWhoHasHim(bool isOwned)
    {
        if (isOwned) Outfit.Own("Ninja");
        Opened<PopupOfferAdHero>();
        WatchAd(Watch);
        Seconds(1);
        Assert.True(OfferAdUtils.CanShowAdOffer());
        Assert.Equal((0, 1), (Watched, State.hero_for_ads_data.current_hero_offer_ad_watched));

        State.skip_ads_token = 9;
        for (int ad = 1; ad < 5; ad++) Click(Watch);
        Assert.NotNull(DBHelper.GetDBPlayerHeroByNameCode("Ninja"));
        Assert.Equal((isOwned, 5, false), (State.shards.GetValueOrDefault("Ninja") > 0, State.skip_ads_token, OfferAdHeroUtils.CanShowAdHero()));
    }

    [Fact]
    public void WhoHammersAtAHeroForAdsSpendsOneToken()
    {
        State.skip_ads_token = 9;
        Opened<PopupOfferAdHero>();
        var place = Part<Rect>(Watch).CanvasCenter;
        Controls.MovePointer(place);
        Seconds(1);
        Hammer(place, presses: 8, every: 0.35f);
        Assert.Equal((8, 1), (State.skip_ads_token, State.hero_for_ads_data.current_hero_offer_ad_watched));

        Seconds(1);
        Click(Watch);
        Assert.Equal(7, State.skip_ads_token);
    }

    [Fact]
    public void OneSWeaponIsHadForAdsAndAnEmptyBoxUsesUpNothing()
    {
        var row = Some(DBHelper.GetShopByNameCode("S_FrostStaff"));
        var empty = new DBShopItem { name_code = "S_Nothing", category = row.category, box = "NoSuchBox" };
        State.skip_ads_token = 60;
        Assert.Equal(0, OfflineLogic.EarnWeaponByAds(empty, watchedAd: false).success);

        var cell = InDialog<ShopOfferItem>("<ShopOfferItem/>");
        cell.SetShopItem(row);
        Seconds(0.5f);
        int needed = GameConfigManager.getInstance().CF_CLAIM_WEAPON_S_AD_TIME;
        Assert.Contains($"60/{needed}", Words(cell.Object));
        Press("btnClaimFreeAd", cell.Object);
        Assert.Contains($"{needed} Skip Tokens", PopupGiveUp.instance?.Message);
        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal(60, State.skip_ads_token);
        Press("btnClaimFreeAd", cell.Object);
        Press("m_BtnLeft");
        Assert.NotNull(DBHelper.GetPlayerEquipmentByNameCode("FrostStaff"));
        Assert.Null(Shown("btnClaimFreeAd", cell.Object));
        Assert.Equal((0, 60 - needed), (OfflineLogic.EarnWeaponByAds(row, watchedAd: true).success, State.skip_ads_token));
    }

    [Theory]
    [InlineData(true, 40)]
    [InlineData(false, 80)]
    public void TheMergeOfferGivesTwoOfTheWeaponForAdsOrWithASecondRollForMoney(bool forAds, int material)
    {
        GameConfigManager.getInstance().CF_ENABLE_AD_OFFER_MERGE = forAds;
        Outfit.Wear(Some(DBHelper.GetEquipmentByNameCode("MagicStaff")), (int)ItemRarity.Rare);
        OfferDeeds.Fight(wins: false);
        Assert.False(PopupOfferMerge.CheckShow());
        OfferDeeds.Fight(wins: false);
        State.current_ad_offer_merge_watched = 9;
        State.material.Clear();
        Assert.True(PopupOfferMerge.CheckShow());
        Seconds(0.5f);

        if (forAds) WatchAd(Watch);
        else Click("m_BtnBuy");
        Seconds(1);
        Click(forAds ? Watch : "BtnBuy");
        Assert.False(PopupOfferMerge.IsOpen);
        KillAndStart();
        Assert.Equal(3, DBHelper.GetListPlayerEquipmentItems("MagicStaff", (int)ItemRarity.Rare).Count);
        Assert.Equal((material, 1), (State.material.Values.Sum(), DBHelper.GetShopBuy("OfferMerge_Rare")));
        Assert.Equal(forAds ? 0 : 9, State.current_ad_offer_merge_watched);
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void AWinEndsTheMergeOfferUnlessOnlyTheClaimIsLeft(int watched, bool stays)
    {
        GameConfigManager.getInstance().CF_ENABLE_AD_OFFER_MERGE = true;
        Outfit.Wear(Some(DBHelper.GetEquipmentByNameCode("MagicStaff")), (int)ItemRarity.Rare);
        OfferDeeds.LoseTwice();
        Assert.True(OfferMergeUtils.CheckShouldShow());
        State.current_ad_offer_merge_watched = watched;
        OfferDeeds.Fight(wins: true);
        Assert.Equal(stays, OfferMergeUtils.GetCurShopItem() is not null);

        // Nor does the end of its window, or the next one.
        OfferDeeds.LoseTwice();
        Clock.Fake(Clock.UtcNow.AddDays(2));
        Assert.Equal((stays, stays), (OfferMergeUtils.CheckShouldShow(), MergeOfferDoor.Row.TimeLeft!() > 0));
        Clock.Fake(Clock.UtcNow.AddDays(30));
        Assert.True(OfferMergeUtils.CheckShouldShow());
        Assert.Equal(stays ? watched : 0, State.current_ad_offer_merge_watched);
    }
}
