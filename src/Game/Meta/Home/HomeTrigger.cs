using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>
/// The popups that open by themselves during a visit: one at a time, each when the hub is free. News, prizes and lessons come as they are
/// due; of all that wants an ad, money or a favour a return to the home brings one.
/// </summary>
public sealed partial class HomeTrigger : Component
{
    readonly HashSet<string> m_Shown = [];
    readonly List<(string Key, Func<bool> Trigger)> m_News = [];

    protected override void OnCreate()
    {
        if (!SceneHome.ComesFromBattle && SceneHome.FROM_SCENE != SceneConfig.SCENE_SPLASH) return;

        s_Announced = s_Offered = 0;
        s_WantsToTryAgain = SceneHome.FROM_SCENE == SceneConfig.SCENE_STORY_MODE && DBHelper.State.count_seri_lose == 1;
    }

    /// <summary>Queues news or a prize behind the hub's own. Its trigger answers whether it showed, which it does once a visit.</summary>
    public void AddNews(string key, Func<bool> trigger) => m_News.Add((key, trigger));

    /// <summary>Shows the next news, prize or lesson that is due, and answers whether there was one.</summary>
    public bool TriggerHomeScene()
    {
        if (SaveNews.TellAtOnce()) return true;
        if (!SceneHome.IsFree) return false;

        if (PopupChangeName.TellOfRefusal() || PayOwedPrize()) return true;
        if (SeasonEventDoor.TellOfLeftovers() || Leftover.Tell()) return true;
        if (CountOffer(ShowOpeningAd()) || ShowWelcome() || CountOffer(AskForRating()) || CheckShowUnlockNewWorld()) return true;
        if (SelfOpeningDoors.OpenGift() || CheckNewFeaturesUnlock()) return true;

        // On any other tab the player is in the middle of something.
        return IsPlaceForOffers && m_News.Exists(news => ShowOnce(news.Key, news.Trigger));
    }

    /// <summary>An offer that clears its mark is asked again in this visit.</summary>
    public void SetPopupShow(string key, bool isShow)
    {
        if (isShow) m_Shown.Add(key);
        else m_Shown.Remove(key);
    }

    public bool HasShowPopup(string key) => m_Shown.Contains(key);

    // The game ended while a slot machine turned.
    static bool PayOwedPrize()
    {
        if (DBHelper.State.season_event_data.slot_machine_play is null || OfflineLogic.GrantSlotMachinePrize() is not { success: > 0 } prize)
            return false;

        Claiming.Show(prize).Forget("Paying what the slot machine owes");
        return true;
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

    bool ShowOnce(string key, Func<bool> trigger) => !HasShowPopup(key) && trigger() && m_Shown.Add(key);

    [OnReset]
    static void Reset()
    {
        s_TriedOpeningAd = false;
        s_Announced = s_Offered = 0;
        s_WantsToTryAgain = false;
    }
}
