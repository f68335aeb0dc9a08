using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The ad offer, the hero for ads, and after two defeats the merge: each is closed once, and then watched to its end.</summary>
public sealed class ForAdsLeg : OfferTourLeg
{
    const int MostPresses = 200;

    public override async Task Go(Tour tour)
    {
        await Earn<PopupOfferAd>(tour, AdOfferDoor.Row, OfferAdUtils.GetCurrentAdOffer()?.name_code);
        await Earn<PopupOfferAdHero>(tour, AdOfferDoor.Hero, OfferAdHeroUtils.GetCurrentAdHero()?.hero_name_code);
        OfferDeeds.LoseTwice();
        await Earn<PopupOfferMerge>(tour, MergeOfferDoor.Row, OfferMergeUtils.GetCurShopItem()?.name_code);
    }

    static async Task Earn<T>(Tour tour, HomeDoor door, string? row) where T : SingletonPopup<T>
    {
        await Enter<T>(tour, door.Name);
        await tour.Back();
        await Enter<T>(tour, door.Name);

        var till = new Till();
        int tokens = QLAdUtils.GetSkipAdsToken();
        for (int press = 0; press < MostPresses && SingletonPopup<T>.IsOpen; press++)
        {
            await tour.GiveUp("m_BtnWatchAd");
            if (PopupAd.IsOpen) await tour.Press("m_BtnTake");
            else if (SingletonPopup<T>.IsOpen && PopupManager.Top is not T) await tour.Back();
        }
        int spent = tokens - QLAdUtils.GetSkipAdsToken();
        till.Report(tour, row ?? "", spent > 0 ? Price.Of(RewardType.skip_ads_token, spent) : Price.Ad(door.Name));
    }
}

/// <summary>An upgrade that fails for the lack of gold, and the pack that follows it.</summary>
public sealed class GoldOfferLeg : OfferTourLeg
{
    public override async Task Go(Tour tour)
    {
        var weapon = DBHelper.GetPlayerEquipmentItemByUid(OfferDeeds.WearANewWeapon())!;
        OfferDeeds.SpendAllGold();

        // An ad would pay for the level.
        EquipmentUtils.FreeUpgrade.ResetCumulativeNormalUpgrade();
        PopupEquipmentDetail.OpenAsync(weapon, isEquipped: true).Forget("The weapon's page");
        await tour.See<PopupEquipmentDetail>();
        await tour.Press("btnUpgrade");
        await tour.Back();

        await Enter<PopupOfferGold>(tour, GoldOfferDoor.Row.Name);
        await RefuseThenBuy(tour, OfferGoldUtils.GetShopItem()!);
    }
}

/// <summary>The packs of the strip, the one for a pair among them; the one with a trial is bought at the end of its run.</summary>
public sealed class HomePacksLeg : OfferTourLeg
{
    public override async Task Go(Tour tour)
    {
        OfferDeeds.FindAPair();
        var packs = ShopOfferUtils.GetHomeMenuOffer().FindAll(pack => pack.cond_type != ShopOfferUtils.Suggest);

        // The fuse offer rests when it has opened unasked and the strip is built anew, so it goes first.
        foreach (var pack in packs.OrderByDescending(pack => pack.data.mmp))
        {
            await Open(tour, pack);
            if (OfferTexts.TrialOf(pack) is null) await RefuseThenBuy(tour, pack);
            else await TryThenBuy(tour, pack);
        }
    }

    static async Task Open(Tour tour, DBShopItem pack)
    {
        await Enter<PopupHomeOffers>(tour, HomeOffersDoor.Row.Name);
        await tour.Open<PopupOffer>($"{nameof(OfferItem)}_{pack.name_code}");
    }

    // Whoever loses the trial is at home again, and has to win one to be offered its pack.
    static async Task<bool> WinTrial(Tour tour)
    {
        await tour.Press("m_TrialButton");
        await tour.Reach("trial run", () => Tour.IsFighting, withBot: true);
        await tour.LetBotPlay("the end of the trial", () => PopupOffer.IsOpen || SceneHome.instance is not null);
        return SceneHome.instance is null;
    }

    static async Task TryThenBuy(Tour tour, DBShopItem pack)
    {
        while (!await WinTrial(tour)) await Open(tour, pack);
        await tour.See<PopupOffer>();
        await RefuseThenBuy(tour, pack);
        await tour.Reach("the run after the trial", () => Tour.IsFighting && !InGameManager.IS_PAUSE, withBot: true);
        tour.Expect(GameDataManager.getInstance().m_GameMode == GameMode.StoryMode, "the trial to go on as a story run");
        PopupSettingInGame.getInstance().DoExit();
    }
}

/// <summary>Each limited offer after its own deed. Its name makes it the first leg, before another's deeds begin these windows.</summary>
public sealed class DeedOffersLeg : OfferTourLeg
{
    readonly HashSet<string> m_Bought = [];

    public override async Task Go(Tour tour)
    {
        foreach (var deed in OfferDeeds.ForLimitedOffers)
        {
            deed();
            while (NextOnTheList() is { } offer) await Buy(tour, offer);

            // The list has room for three, so the older ones must end.
            PassHours(3);
        }
        var missed = DBHelper.GetListShopItemsByCategory(ShopCategory.LimitedOffer).Select(row => row.name_code).Except(m_Bought);
        tour.Expect(!missed.Any(), $"the offers {string.Join(", ", missed)}");
    }

    DBShopItem? NextOnTheList()
    {
        var manager = LimitedOfferMgr.getInstance();
        manager.LoadLimitedOfferList();
        return manager.m_ListLimitedOffers.Find(offer => !m_Bought.Contains(offer.name_code));
    }

    async Task Buy(Tour tour, DBShopItem offer)
    {
        await Enter<PopupLimitedOffer>(tour, LimitedOfferDoor.Row.Name);
        for (int turns = LimitedOfferMgr.getInstance().m_ListLimitedOffers.IndexOf(offer); turns > 0; turns--) await tour.Press("m_BtnNext");
        await RefuseThenBuy(tour, offer);
        m_Bought.Add(offer.name_code);
    }
}

/// <summary>The race against the clock by its door on the world's card, and the gift after a week away.</summary>
public sealed class RaceAndReturnLeg : OfferTourLeg
{
    public override async Task Go(Tour tour)
    {
        await tour.Open<PopupTimeTrial>(TimeTrialDoor.Row.Name);
        await tour.Back();
        while (!TimeTrialUtils.IsComplete(TimeTrialUtils.GetCurrentTimeTrial()!)) OfferDeeds.Fight(wins: true);
        await tour.SettleAtHome();
        if (HomeDoors.Of(GameFeature.TimeTrial)!.IsOpen) await Claim<PopupTimeTrial>(tour, "time_trial", TimeTrialDoor.Row.Name);

        await tour.SettleAtHome();
        PassHours(8 * 24);
        SceneHome.Open(SceneConfig.SCENE_WORLD);
        await tour.LetBotPlay("the gift on coming back", () => PopupComebackGift.IsOpen);
        await Claim<PopupComebackGift>(tour, "comeback_gift");
    }

    static async Task Claim<T>(Tour tour, string row, string? door = null) where T : Popup
    {
        if (door is not null) await tour.Press(door);
        await tour.See<T>();
        var till = new Till();
        await tour.Open<PopupChestOpen2>("btnClaim");
        till.Report(tour, row, Price.Free);
    }
}
