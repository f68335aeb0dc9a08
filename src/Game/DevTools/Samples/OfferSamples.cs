using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Shop;
using Gildrun.Rules;

namespace Gildrun.DevTools;

sealed class OfferSamples : PopupSamples
{
    /// <summary>An offer takes no key during its first second.</summary>
    const float UntilUnlocked = 1.3f;

    protected override Sample[] Samples => [.. Offers.Select(sample => sample with { Seconds = UntilUnlocked })];

    Sample[] Offers =>
    [
        Pack("StarterPack"),
        Pack("HeroPack") with { Variant = "Trial" },
        Pack("HeroPack") with { Variant = "Owned", Prepare = OwnSanta },
        Pack("Hero_Puppeteer") with { Variant = "ShopHero" },
        Pack("FusePack") with { Variant = "Fuse", Prepare = HoldAPair },
        Of<PopupOffer>(popup => popup.Show(DBHelper.GetShopByNameCode("HeroPack"), ingame: true)) with { Variant = "AfterTrial" },
        Of<PopupHomeOffers>(popup => popup.Show(ShopOfferUtils.GetHomeMenuOffer())) with { World = 6 },
        Of<PopupLimitedOffer>() with { World = 8, Prepare = LoseTwice },
        Of<PopupOfferGold>() with { World = 8, Prepare = () => OfferGoldUtils.CheckValidOfferGold(800) },
        Of<PopupOfferMerge>(ShowMerge) with { World = 12, Prepare = LoseTwice },
        Of<PopupOfferMerge>(ShowMerge) with { Variant = "Money", World = 12, Prepare = SellTheMerge },
        Of<PopupOfferAd>() with { World = 8 },
        Of<PopupOfferAd>() with { Variant = "Hero", World = 8, Prepare = EarnHalfAHero },
        Of<PopupOfferAdHero>() with { World = 4 },
        Of<PopupTimeTrial>() with { World = 3 },
        Of<PopupTimeTrial>() with { Variant = "Won", World = 5 },
        Of<PopupTimeTrial>() with { Variant = "Missed", World = 3, Prepare = MissTheTrial },
        Of<PopupTimeTrial>() with { Variant = "Late", World = 5, Prepare = MissTheTrial },
        Of<PopupComebackGift>() with { Prepare = () => ComebackUtils.IsGiftDue = true },
    ];

    Sample Pack(string name) => Of<PopupOffer>(popup =>
    {
        var row = DBHelper.GetShopByNameCode(name)!;
        ShopOfferUtils.CheckTimeAvail(passCondition: true, row, OfferFuseMgr.Of(row)?.equipmentKey ?? "");
        popup.Show(row);
    });

    static void ShowMerge()
    {
        if (OfferMergeUtils.CheckShouldShow()) PopupOfferMerge.TryToShow();
    }

    static void OwnSanta() => OfflineLogic.Grant(new OfferData { heroes = { ["Santa"] = 1 } }, "sample");

    static void HoldAPair()
    {
        OfflineLogic.Grant(GachaManager.GetByBoxItemByName("Weapon", "Crossbow", count: 2, (int)ItemRarity.Rare), "sample");
        OfferFuseMgr.CheckFuseItem();
    }

    static void LoseTwice()
    {
        var gameData = DBHelper.CurrentGameData;
        gameData.data.count_seri_lose = 2;
        gameData.data.current_ad_offer_merge_watched = 4;
        LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.LoseSeri, 2);
        LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.FinishChap, 7);
    }

    static void SellTheMerge()
    {
        LoseTwice();
        GameConfigManager.getInstance().CF_ENABLE_AD_OFFER_MERGE = false;
    }

    static void EarnHalfAHero() =>
        DBHelper.State.offer_ad_hero_data = new() { current_ad_hero_offer = "Ad_Hero_1", current_hero_offer_ad_watched = 16 };

    static void MissTheTrial() => DBHelper.SetOfferStartTime(TimeTrialUtils.Key, isFuse: false, MyTimeManager.Now.AddDays(-5));
}
