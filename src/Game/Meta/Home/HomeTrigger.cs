using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Quests;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Social;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>
/// The popups that open by themselves during a visit: one at a time, each when the hub is free. News, prizes and lessons come as they are
/// due; of all that wants an ad, money or a favour a return to the home brings one.
/// </summary>
public sealed class HomeTrigger : Component
{
    const int UsualMostOffers = 1, MostAnnounced = 2;

    // Who presses his way home from a battle, or is on his way to a door, would press the offer that slides under his hand.
    const float SecondsOfRest = 1.5f;

    static bool s_TriedOpeningAd;

    // Since the last battle or start, whatever other scenes the player has been to meanwhile.
    static int s_Announced, s_Offered;

    // He has come by an account's game, and not to rest from a battle.
    static bool s_HasChangedGames;

    // He has just lost, and has read that a stronger hero makes the next try easier.
    static bool s_WantsToTryAgain;

    readonly HashSet<string> m_Shown = [];
    readonly List<(string Key, Func<bool> Trigger)> m_News = [];
    readonly List<(string Key, Func<bool> Trigger, bool IsForMoney)> m_Offers = [];

    protected override void OnCreate()
    {
        if (!SceneHome.ComesFromBattle && SceneHome.FROM_SCENE != SceneConfig.SCENE_SPLASH) return;

        s_Announced = s_Offered = 0;
        s_HasChangedGames = AccountEntry.TakeChange() && !SceneHome.ComesFromBattle;
        s_WantsToTryAgain = SceneHome.FROM_SCENE == SceneConfig.SCENE_STORY_MODE && DBHelper.State.count_seri_lose == 1;
    }

    /// <summary>Queues news or a prize behind the hub's own. Its trigger answers whether it showed, which it does once a visit.</summary>
    public void AddNews(string key, Func<bool> trigger) => m_News.Add((key, trigger));

    /// <summary>Queues an offer behind the news. Under its key is stored when it was last seen: the one that has waited longest is next.</summary>
    public void AddOffer(string key, Func<bool> trigger, bool isForMoney) => m_Offers.Add((key, trigger, isForMoney));

    /// <summary>
    /// Opens an offer unasked, if this return to the home has brought none yet and, for money, the player is no beginner. Its trigger answers
    /// whether it showed, and so does this.
    /// </summary>
    public static bool Offer(Func<bool> trigger, bool isForMoney) => MayOffer(isForMoney) && CountOffer(trigger());

    /// <summary>The same for one that costs money and is due, which is then shown.</summary>
    public static void OfferForMoney(Action show) => Offer(
        () =>
        {
            show();
            return true;
        },
        isForMoney: true);

    /// <summary>Whether the player's hands rest, and no line is left that an offer would lie under, or over.</summary>
    public static bool IsAtRest =>
        Clock.RealTime >= Controls.StirredAt + SecondsOfRest && !Toast.IsOpen && !PopupAchievementComplete.IsOpen;

    /// <summary>Whether the player stands where an offer may open unasked.</summary>
    public static bool IsPlaceForOffers =>
        SceneHome.IsFree && SceneHome.instance is { m_CurHomeSubScreen: SceneHome.HomeSubScreen.Battle };

    /// <summary>Shows the next news, prize or lesson that is due, and answers whether there was one.</summary>
    public bool TriggerHomeScene()
    {
        if (!SceneHome.IsFree) return false;

        if (AccountExit.TellOfOtherDevice() || SaveNews.Tell() || PopupChangeName.TellOfRefusal() || PayOwedPrize()) return true;
        if (ClanManager.getInstance().TellOfRemoval() || SeasonEventDoor.TellOfLeftovers()) return true;
        if (CountOffer(ShowOpeningAd()) || ShowWelcome() || CountOffer(AskForRating()) || CheckShowUnlockNewWorld()) return true;
        if (SelfOpeningDoors.OpenGift() || CheckNewFeaturesUnlock()) return true;

        // On any other tab the player is in the middle of something.
        return IsPlaceForOffers && m_News.Exists(news => ShowOnce(news.Key, news.Trigger));
    }

    /// <summary>Shows the offer whose turn it is, if one is due.</summary>
    public void ShowNextOffer()
    {
        foreach (var (key, trigger, isForMoney) in m_Offers.OrderBy(offer => DBHelper.GetOfferPopupTime(offer.Key) ?? DateTime.MinValue))
        {
            if (!Offer(() => ShowOnce(key, trigger), isForMoney)) continue;

            DBHelper.StampOfferPopup(key);
            return;
        }
    }

    /// <summary>The player has gone on before an offer could come, and this return brings one less.</summary>
    public static void PassOver() => s_Offered++;

    /// <summary>An offer that clears its mark is asked again in this visit.</summary>
    public void SetPopupShow(string key, bool isShow)
    {
        if (isShow) m_Shown.Add(key);
        else m_Shown.Remove(key);
    }

    public bool HasShowPopup(string key) => m_Shown.Contains(key);

    /// <summary>Unveils a feature, where its lesson can point at its door.</summary>
    public static void Announce(GameFeature feature)
    {
        PopupManager.CloseDialogs();
        if (StandsInBattleTab(feature)) SceneHome.instance?.OnClickToMainStory();
        PopupUnlockNewFeature.getInstance().Show(feature);
    }

    static bool MayOffer(bool isForMoney) =>
        !s_HasChangedGames && s_Offered < DBHelper.GetConfigInt("cf_max_home_popup_show", UsualMostOffers) && (!isForMoney || OfferMgr.MayAskForMoney);

    static bool CountOffer(bool hasShown)
    {
        if (hasShown) s_Offered++;
        return hasShown;
    }

    // The game ended while a slot machine turned.
    static bool PayOwedPrize()
    {
        if (DBHelper.State.season_event_data.slot_machine_play is null || OfflineLogic.GrantSlotMachinePrize() is not { success: > 0 } prize)
            return false;

        Claiming.Show(prize).Forget("Paying what the slot machine owes");
        return true;
    }

    static bool ShowOpeningAd()
    {
        if (s_TriedOpeningAd || s_HasChangedGames || !QLAdUtils.CheckShowAdInterstitial(AdInterPlace.open_game)) return false;

        s_TriedOpeningAd = true;
        QLAdUtils.ShowInterstitial(nameof(AdInterPlace.open_game));
        return !SceneHome.IsFree;
    }

    static bool ShowWelcome()
    {
        // Whoever has begun a second battle has been at home, on whichever device.
        if (GamePlayerPrefs.GetFlag(GamePlayerPrefs.SHOW_WELCOME) || DBHelper.State.play_story_mode_count > 1) return false;

        GamePlayerPrefs.SetFlag(GamePlayerPrefs.SHOW_WELCOME, true);
        PopupWelcome.Open();
        return true;
    }

    bool AskForRating()
    {
        bool isDue = GamePlayerPrefs.GetFlag(GamePlayerPrefs.UNLOCK_NEW_WORLD) && PopupRate.CheckShouldShow();
        if (!isDue || !m_Shown.Add("unlock_new_world")) return false;

        PopupRate.ShowRate();
        return true;
    }

    static bool CheckShowUnlockNewWorld()
    {
        if (!GamePlayerPrefs.GetFlag(GamePlayerPrefs.UNLOCK_NEW_WORLD)) return false;

        GamePlayerPrefs.SetFlag(GamePlayerPrefs.UNLOCK_NEW_WORLD, false);
        if (DBHelper.GetWorldByIndex(UserData.GetCurWorldID()) is not { type: "story" } world) return false;

        PopupUnlockWorld.getInstance().Show(world);
        return true;
    }

    // What is new beyond that waits for the next battle's end, but for the comfort after the first defeat, which would come too late.
    bool CheckNewFeaturesUnlock()
    {
        var features = GameFeaturesUtils.GetListNewFeatureUnlock();
        if (s_Announced >= MostAnnounced) features.RemoveAll(feature => feature != GameFeature.PlayStory);
        if (s_WantsToTryAgain) features.RemoveAll(feature => !MakesHeroStronger(feature) && feature != GameFeature.PlayStory);
        if (features.Count == 0) return false;

        var feature = features[0];
        if (StandsInBattleTab(feature) && SceneHome.instance is not { ShowsWorld: true }) return false;

        if (feature != GameFeature.PlayStory) s_Announced++;
        Announce(feature);
        return true;
    }

    static bool MakesHeroStronger(GameFeature feature) =>
        feature is GameFeature.Loadout or GameFeature.Alchemy or GameFeature.Talent or GameFeature.Shop or GameFeature.Pet;

    // From any other tab, and from the back of the world's card, its lesson could not point at the door, and would be lost.
    static bool StandsInBattleTab(GameFeature feature) =>
        GameFeaturesUtils.IsFeatureOnMainScreen(feature)
        || HomeDoors.Of(feature) is { } door && HomeDoors.Named(door.Name)?.Place is not (DoorPlace.Tab or DoorPlace.Behind);

    bool ShowOnce(string key, Func<bool> trigger) => !HasShowPopup(key) && trigger() && m_Shown.Add(key);

    [OnReset]
    static void Reset()
    {
        s_TriedOpeningAd = false;
        s_Announced = s_Offered = 0;
        s_HasChangedGames = s_WantsToTryAgain = false;
    }
}
