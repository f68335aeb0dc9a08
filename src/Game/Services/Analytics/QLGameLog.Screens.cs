/*
 * Gives the actions on the screens a method each, which fixes the event's entries and mostly its
 * name, so that callers cannot spell them differently. They end in LogEvent, which does nothing
 * until the services have started. An event that ENABLE_EVENTS lacks is not written, yet it can
 * still appear among the latest events, so a new one that should reach the journal needs its name
 * in that set. The tutorial methods also set a property, and a stamina pack bought for money also
 * goes to LogPurchaseEvent.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Services;

// The events that several screens share, each with its fixed entries.
public static partial class QLGameLog
{
    /// <summary>
    /// The name is given here as text, so the enabled set must hold exactly "screen_view" for it to
    /// be written. A null fromScreen is kept as null.
    /// </summary>
    public static void LogScreen(string screenName, string? fromScreen) =>
        LogEvent("screen_view", ("from_screen", fromScreen), ("screen_name", screenName));

    public static void LogClickHomeStart() => LogEvent(QLGameLogCode.button_play_click);

    public static void LogClickEventStory() => LogEvent(QLGameLogCode.button_play_event_story);

    public static void LogClickEndlessStart() => LogEvent(QLGameLogCode.button_play_endless_click);

    public static void LogShowShop() => LogEvent(QLGameLogCode.scene_shop);

    public static void ClickBtnShop() => LogEvent(QLGameLogCode.click_shop);

    public static void LogPauseGame() => LogEvent(QLGameLogCode.session_pause);

    public static void LogResumeGame() => LogEvent(QLGameLogCode.session_resume);

    public static void LogErrorCode(int error_code) => LogEvent(QLGameLogCode.show_error, ("error_code", error_code));

    public static void LogAcceptTerm() => LogEvent(QLGameLogCode.accept_term);

    public static void LogAcceptTermFail() => LogEvent(QLGameLogCode.accept_term_fail);

    public static void LogTermRetry() => LogEvent(QLGameLogCode.retry_term);

    /// <summary>
    /// The outcome is in the event's name, not in an entry, so each of the two names must be
    /// enabled on its own.
    /// </summary>
    public static void LogLoadConfig(bool success) =>
        LogEvent(success ? QLGameLogCode.load_config_success : QLGameLogCode.load_config_fail);

    public static void LogClickLoginFB(string location) => LogEvent(QLGameLogCode.click_login_facebook, ("location", location));

    public static void LogLinkFbSuccess(string location) => LogEvent(QLGameLogCode.link_fb_success, ("location", location));

    public static void ViewEmail(int id) => LogEvent(QLGameLogCode.view_email, ("email_id", id));

    public static void ClickEmail(int id) => LogEvent(QLGameLogCode.click_email, ("email_id", id));

    public static void ShowHomeNotice(int id) => LogEvent(QLGameLogCode.show_home_notice, ("notice_id", id));

    public static void ClickHomeNotice(int id) => LogEvent(QLGameLogCode.click_home_notice, ("notice_id", id));

    /// <summary>
    /// The tutorial's name becomes part of the event's name. The built-in set has start and
    /// complete events for 1 to 6, 9, 12, 15 and 17 to 21; for another tutorial the property can
    /// change while no event is written.
    /// </summary>
    public static void LogTutorialStart(string tutorialName)
    {
        SetFirebaseUserProperty(UserProperty.TUT_STATUS, $"start_{tutorialName}");
        LogEvent(QLGameLogCode.tutorial_start_ + tutorialName, ("tutorial_name", tutorialName));
    }

    public static void LogTutorialComplete(string tutorialName, float time)
    {
        SetFirebaseUserProperty(UserProperty.TUT_STATUS, $"complete_{tutorialName}");
        LogEvent(QLGameLogCode.tutorial_complete_ + tutorialName, ("tutorial_name", tutorialName), ("tutorial_time", time));
    }

    /// <summary>
    /// The status property holds one value for all tutorials, so "skip_3" replaces "start_3".
    /// </summary>
    public static void LogTutorialSkip(string tutorialName)
    {
        SetFirebaseUserProperty(UserProperty.TUT_STATUS, $"skip_{tutorialName}");
        LogEvent(QLGameLogCode.tutorial_skip_ + tutorialName, ("tutorial_name", tutorialName));
    }

    /// <summary>
    /// The button comes first, then the caller's own entries; a null dictionary adds none. The
    /// event's name is the caller's choice, so it too must be enabled to be written.
    /// </summary>
    public static void LogAdEvent(string eventName, string buttonName, Dictionary<string, object>? customData = null) =>
        LogEvent(eventName, [("button_name", buttonName), .. Pairs(customData)]);

    public static void LogAdRetry(int time) => LogEvent(QLGameLogCode.retry_ad, ("retry_time", time));

    /// <summary>
    /// BaseLog2 leaves this event out of the latest ones, so it pushes no other out of the
    /// "last_event" property.
    /// </summary>
    public static void ShowAdNetwork(string network) => LogEvent(QLGameLogCode.show_ad_network, ("network", network));

    public static void LogWatchAdReward(string location, OfferData offer) => LogAdOffer(QLGameLogCode.watch_ad_reward, location, offer);

    public static void LogAskWatchAdReward(string location, OfferData offer) => LogAdOffer(QLGameLogCode.ask_watch_reward, location, offer);

    public static void LogAskWatchAdOk(string location, OfferData offer) => LogAdOffer(QLGameLogCode.ask_watch_reward_ok, location, offer);

    public static void LogAskWatchAdCancel(string location, OfferData offer) =>
        LogAdOffer(QLGameLogCode.ask_watch_reward_cancel, location, offer);

    public static void LogClaimBPTask(DBBattlePassTask task) => LogEvent(QLGameLogCode.battle_pass_claim_task, ("action", task.action));

    public static void LogClaimBPReward(DBBattlePassReward reward) =>
        LogEvent(QLGameLogCode.battle_pass_claim_reward, ("rewardId", reward.rewardId));

    public static void LogPurchaseBP() => LogEvent(QLGameLogCode.battle_pass_purchase);

    public static void LogOpenPopupPurchaseBP() => LogEvent(QLGameLogCode.battle_pass_open_popup_purchase);

    public static void LogByPassBP(int index, int price, int nextToken) =>
        LogEvent(QLGameLogCode.bp_bypass, ("index", index), ("price", price), ("next_token", nextToken));

    /// <summary>
    /// The level is read from the hero at the call, so calling before or after the change decides
    /// whether the old or the new one is reported. LogEvolveHero depends on its moment in the same
    /// way.
    /// </summary>
    public static void LogLevelUpHero(HeroModel hero, int gold, int material) => LogEvent(
        QLGameLogCode.level_up_hero, ("hero_namecode", hero.m_NameCode), ("hero_level", hero.m_Level),
        ("gold", gold), ("hero_material", material));

    public static void LogEvolveHero(HeroModel hero, int shard) =>
        LogEvent(QLGameLogCode.evolve_hero, ("hero_namecode", hero.m_NameCode), ("hero_evolve", hero.m_Evolve), ("hero_shard", shard));

    public static void LogUnlockhero(HeroModel hero) => LogEvent(QLGameLogCode.unlock_hero, ("hero_namecode", hero.m_NameCode));

    public static void LogAutoEquip(HeroModel hero) => LogEvent(QLGameLogCode.auto_equip, ("hero_namecode", hero.m_NameCode));

    /// <summary>A new skin, with the minutes since the player began.</summary>
    public static void LogUnlockSkin(DBGameData gameData) => LogEvent(
        QLGameLogCode.unlock_skin, ("time_elapse", (MyTimeManager.Now - gameData.data.init_time).TotalMinutes), ("level", gameData.level),
        ("best_world", UserData.GetDataString(UserData.BEST_WORLD)), ("best_world_room", UserData.GetDataString(UserData.BEST_WORLD_TIME)));

    /// <summary>
    /// The action is itself the event's name; only the chest type goes into an entry.
    /// </summary>
    public static void LogChestOpen(string chestType, string action) => LogEvent(action, ("chest_type", chestType));

    public static void ShowBonusWeapon() => LogEvent(QLGameLogCode.weapon_reward_show);

    public static void BonusWeaponOk() => LogEvent(QLGameLogCode.weapon_reward_ok);

    public static void BonusWeaponCancel() => LogEvent(QLGameLogCode.weapon_reward_cancel);

    public static void ShowStaminaPopup(string location) => LogEvent(QLGameLogCode.stamina_show, ("location", location));

    /// <param name="type">The pack's price unit.</param>
    public static void BuyStamina(string type, PurchaseItemData? purchase)
    {
        LogEvent(QLGameLogCode.stamina_buy, ("type", type));
        // Only a pack priced in "usd" that comes with its purchase data is followed as a store
        // purchase; otherwise the event above is the whole report.
        if (type == "usd" && purchase is not null) LogPurchaseEvent(QLGameLogCode.stamina_buy, purchase);
    }

    public static void ClickOffer(string offerCode) => LogEvent(QLGameLogCode.click_offer, ("offer_id", offerCode));

    public static void LogOfferShow(string offerCode) => LogEvent(QLGameLogCode.show_offer, ("offer_id", offerCode));

    public static void LogOfferPurchase(string offerCode) => LogEvent(QLGameLogCode.purchase_offer, ("offer_id", offerCode));

    /// <summary>
    /// Without a location the entry is still there, with an empty text.
    /// </summary>
    public static void LogShopPurchase(string offerCode, string location = "") =>
        LogEvent(QLGameLogCode.shop_purchase_item, ("offer_id", offerCode), ("shop_location", location));

    public static void LogTrialPlay(string trialCode, string offerCode) =>
        LogEvent(QLGameLogCode.play_trial_offer, ("offer_id", offerCode), ("trial_offer_id", trialCode));

    /// <summary>
    /// An item without data gives a null price, which is kept as null, so a click can be reported
    /// before the price is known.
    /// </summary>
    public static void LogShopItemClick(DBShopItem item) =>
        LogEvent(QLGameLogCode.shop_item_click, ("item_id", item.name_code), ("item_price", item.data?.price));

    /// <summary>A purchase, at the price that held for it.</summary>
    public static void LogShopBuyItem(DBShopItem item, float price, string priceUnit) => LogEvent(
        QLGameLogCode.shop_buy_item, ("item_id", item.name_code), ("item_price", price), ("price_unit", priceUnit), ("box", item.box));

    /// <summary>
    /// The question, its two answers and the watched ad share these entries, so they can be
    /// compared by place and reward. Only gold and ruby are taken from the offer; anything else in
    /// it does not show.
    /// </summary>
    static void LogAdOffer(string eventName, string location, OfferData offer) =>
        LogEvent(eventName, ("ad_location", location), ("gold_receive", offer.gold), ("ruby_receive", offer.ruby));
}
