using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Shop;
using Gildrun.Meta.Social;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

// The part that lives in the home: it keeps all offers up to date, and gives them their places in the sequencer.
public sealed partial class OfferMgr
{
    public const string Mark = "offer";

    /// <summary>Under it is stored when any pack last opened unasked.</summary>
    public const string AnyOffer = "All";

    const int MostOffers = 4, LevelOfFirstOffers = 7;
    const int MinutesBetweenReminders = 24 * 60;

    [Child] HomeTrigger homeTrigger = null!;

    bool m_HasGreeted, m_HasOfferedMerge;

    /// <summary>Nothing for money opens unasked in a player's first hour: he is still finding out what the game wants of him.</summary>
    public static bool MayAskForMoney => DBHelper.GetGameData()?.level >= LevelOfFirstOffers;

    /// <summary>The packs of the strip, in the order of preference.</summary>
    public List<DBShopItem> homeMenuOfferItems { get; private set; } = [];

    /// <summary>The first by "mmp" that may open unasked: it has never done so, or longer ago than its "ao".</summary>
    public static DBShopItem? FirstDue(IEnumerable<DBShopItem> offers) => offers.OrderBy(row => row.data.mmp).FirstOrDefault(row =>
        row.cond_type != ShopOfferUtils.Suggest
        && (DBHelper.GetOfferPopupTime(row.name_code) is null
            || row.data.ao != "" && DBHelper.GetMinutesSincePopup(row.name_code) > MyUtils.ParseTime(row.data.ao)));

    /// <summary>Tells once of what is new in this version, if a text says anything. Answers whether it did.</summary>
    public static bool CheckNewVersionMessage()
    {
        if (LanguageUtils.FindTerm($"Default/msg_update_{Constants.CONFIG_VERSION}") is not { Length: > 0 } news) return false;
        if (GamePlayerPrefs.GetInt(GamePlayerPrefs.PREF_SHOW_UPDATE_MSG) >= Constants.CONFIG_VERSION) return false;

        GamePlayerPrefs.SetInt(GamePlayerPrefs.PREF_SHOW_UPDATE_MSG, Constants.CONFIG_VERSION);
        PopupMessage.Show(news);
        return true;
    }

    public static void ClickOffer(DBShopItem shopItem)
    {
        if (shopItem.cond_type == ShopOfferUtils.Suggest) return;

        QLGameLog.ClickOffer(shopItem.name_code);
        PopupOffer.getInstance().Show(shopItem);
    }

    /// <summary>Asks every offer whether it runs, which begins, ends and replaces them. Doors and countdowns only read the outcome.</summary>
    public void Refresh()
    {
        ListOffers();
        LimitedOfferMgr.getInstance().LoadLimitedOfferList();
        OfferAdUtils.CanShowAdOffer();
        OfferAdHeroUtils.CheckShouldShow();
        OfferGoldUtils.CanShowOfferGold();
        OfferMergeUtils.CheckShouldShow();
    }

    /// <summary>Builds the strip anew, after a look into the bag for a pair.</summary>
    public void UpdateOfferList()
    {
        OfferFuseMgr.CheckFuseItem();
        ListOffers();
    }

    /// <summary>Opens the first pack that is due, and answers whether there was one.</summary>
    public bool TriggerOffer()
    {
        if (DBHelper.GetMinutesSincePopup(AnyOffer) <= DBHelper.GetConfigInt("minute_between_2_home_offer", 5)) return false;
        if (FirstDue(homeMenuOfferItems) is not { } offer) return false;

        DBHelper.StampOfferPopup(offer.name_code, AnyOffer);
        ShowPopupOffer(offer);
        return true;
    }

    protected override void OnCreate()
    {
        // Already now, since he may leave again before the gift has had its turn.
        ComebackUtils.CheckComeback();
        UpdateOfferList();
        homeTrigger.AddNews("comeback_gift", Greet);
        homeTrigger.AddNews("update_message", CheckNewVersionMessage);
        homeTrigger.AddNews("home_notice", () => PopupHomeNotice.Trigger($"home_notice_{DBHelper.CurrentGameData.level}"));

        homeTrigger.AddOffer(OfferMergeUtils.Key, OfferMergeAfterBattle, isForMoney: !OfferMergeUtils.IsForAds);
        homeTrigger.AddOffer(OfferAdUtils.Key, PopupOfferAd.TriggerOffer, isForMoney: false);
        homeTrigger.AddOffer(OfferGoldUtils.Key, PopupOfferGold.TriggerOffer, isForMoney: true);
        homeTrigger.AddOffer(LimitedOfferMgr.Mark, LimitedOfferMgr.getInstance().TriggerOffer, isForMoney: true);
        homeTrigger.AddOffer(Mark, TriggerOffer, isForMoney: true);
        homeTrigger.AddOffer(PetUtils.AnyOffer, PetOfferMgr.TriggerOffer, isForMoney: true);
        homeTrigger.AddOffer(SelfOpeningDoors.SeasonOffer, SelfOpeningDoors.OpenSeasonOffer, isForMoney: true);
        homeTrigger.AddOffer("ad_rewards", SelfOpeningDoors.CheckShowAdReward, isForMoney: false);
        homeTrigger.AddOffer(TimeTrialUtils.Key, RemindOfTrial, isForMoney: false);
        homeTrigger.AddOffer(PopupReferFriend.OfferKey, SelfOpeningDoors.OpenInvitation, isForMoney: false);
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_SHOP_CLOSE, UpdateOfferList);
        Messages.Observe(this, GameEvent.EVENT_RELOAD_EQUIPMENT, UpdateOfferList);
        Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_ITEM, OnShopUpdateItem);
    }

    protected override void OnDisable() => Messages.Remove(this);

    static void ShowPopupOffer(DBShopItem shopItem)
    {
        if (OfferFuseMgr.IsFuseOffer(shopItem)) DBHelper.StampOfferPopup(OfferFuseMgr.FUSE_OFFER_COND);
        PopupOffer.getInstance().Show(shopItem);
    }

    void ListOffers() => homeMenuOfferItems = [.. ShopOfferUtils.GetHomeMenuOffer().OrderBy(row => row.data.mmp).Take(MostOffers)];

    void OnShopUpdateItem(Message update)
    {
        if (ShopHelper.RowOf(update)?.Category == ShopCategory.HomeOffers) UpdateOfferList();
    }

    // A race stays open until it is won, and he sees its clock on its door.
    static bool RemindOfTrial()
    {
        bool isTime = DBHelper.GetMinutesSincePopup(TimeTrialUtils.Key) >= MinutesBetweenReminders;
        return isTime && PopupTimeTrial.TriggerPopup(DBHelper.CurrentGameData);
    }

    bool Greet()
    {
        if (m_HasGreeted) return false;

        m_HasGreeted = true;
        return ComebackUtils.CheckShowComebackGift();
    }

    bool OfferMergeAfterBattle()
    {
        if (m_HasOfferedMerge || SceneHome.FROM_SCENE != SceneConfig.SCENE_STORY_MODE) return false;

        m_HasOfferedMerge = true;
        return PopupOfferMerge.CheckShow();
    }
}
