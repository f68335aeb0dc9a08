using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The popups that open by themselves during a visit: one at a time, each when the hub is free, in a fixed order.</summary>
public sealed class HomeTrigger : Component
{
    const int UsualMostPopups = 3, MostAnnounced = 2;

    static bool s_TriedOpeningAd;

    // Since the last battle or start, whatever other scenes the player has been to meanwhile.
    static int s_Announced;

    // He has just lost, and has read that a stronger hero makes the next try easier.
    static bool s_WantsToTryAgain;

    readonly HashSet<string> m_Shown = [];
    readonly List<(string Key, Func<bool> Trigger)> m_Offers = [];
    int m_Count;

    /// <summary>What the player has not earned and need not learn waits for another visit when this one has had its share.</summary>
    bool HasRoom => m_Count < DBHelper.GetConfigInt("cf_max_home_popup_show", UsualMostPopups);

    protected override void OnCreate()
    {
        if (!SceneHome.ComesFromBattle && SceneHome.FROM_SCENE != SceneConfig.SCENE_SPLASH) return;

        s_Announced = 0;
        s_WantsToTryAgain = SceneHome.FROM_SCENE == SceneConfig.SCENE_STORY_MODE && DBHelper.State.count_seri_lose == 1;
    }

    /// <summary>Queues an offer behind the hub's own news. Its trigger answers whether it showed, which it does once a visit.</summary>
    public void AddOffer(string key, Func<bool> trigger) => m_Offers.Add((key, trigger));

    /// <summary>Shows the next popup that is due, and answers whether there was one.</summary>
    public bool TriggerHomeScene()
    {
        if (!SceneHome.IsFree) return false;

        if (AccountExit.TellOfOtherDevice() || SaveNews.Tell() || PopupChangeName.TellOfRefusal() || PayOwedPrize()) return true;
        if (Count(ShowOpeningAd() || ShowWelcome() || AskForRating() || CheckShowUnlockNewWorld())) return true;
        if (SelfOpeningDoors.OpenGift() || HasRoom && Count(SelfOpeningDoors.OpenNext()) || CheckNewFeaturesUnlock()) return true;

        // On any other tab the player is in the middle of something.
        return SceneHome.instance?.m_CurHomeSubScreen == SceneHome.HomeSubScreen.Battle && HasRoom && Count(m_Offers.Exists(ShowOffer));
    }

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

    bool Count(bool hasShown)
    {
        if (hasShown) m_Count++;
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
        if (s_TriedOpeningAd || !QLAdUtils.CheckShowAdInterstitial(AdInterPlace.open_game)) return false;

        s_TriedOpeningAd = true;
        QLAdUtils.ShowInterstitial(nameof(AdInterPlace.open_game));
        return !SceneHome.IsFree;
    }

    static bool ShowWelcome()
    {
        if (GamePlayerPrefs.GetFlag(GamePlayerPrefs.SHOW_WELCOME)) return false;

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

    bool ShowOffer((string Key, Func<bool> Trigger) offer) => !HasShowPopup(offer.Key) && offer.Trigger() && m_Shown.Add(offer.Key);

    [OnReset]
    static void Reset()
    {
        s_TriedOpeningAd = false;
        s_Announced = 0;
        s_WantsToTryAgain = false;
    }
}
