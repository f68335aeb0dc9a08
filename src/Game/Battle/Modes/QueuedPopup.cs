using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>A popup of the run's queue: it holds the battle and the hero, gives perks, and then lets the next one open.</summary>
public abstract class QueuedPopup<T> : BattlePopup<T> where T : QueuedPopup<T>
{
    const string AdsWatchedKey = "ads_ingame_perk_watched";
    const int RunsBeforeOffers = 2, LevelOfFirstOffers = 5;
    const float SecondsToNotice = 0.6f;

    [Child] SceneObject m_BtnNoAds = null!;

    Action? m_OnHide;

    /// <summary>A new player is spared rerolls and ads until his first run is well under way.</summary>
    protected static bool MakesOffers => DBHelper.State.play_story_mode_count >= RunsBeforeOffers || RunData.m_Level >= LevelOfFirstOffers;

    protected static bool IsDefenseFallen => RunData.IsDefense && InGameManager.IS_DEFENSE_FALLEN;

    protected abstract AdInterPlace InterstitialPlace { get; }

    protected abstract bool WantsInterstitial { get; }

    /// <summary>How long time takes to its full speed after it.</summary>
    protected virtual float SecondsToRunUp => 0.8f;

    /// <summary>How long the fight still waits once the popup has gone.</summary>
    protected float SecondsToLookAgain { get; set; }

    /// <summary>Takes it off the screen and no more: the battle stays as it is, and the queue does not go on.</summary>
    public static void ForceHide()
    {
        instance?.Close();
        InGameManager.IS_SHOWING_POPUP_PERK = false;
    }

    public override void Hide()
    {
        if (!IsShowing()) return;
        Close();

        // Before any ad: a run that is saved meanwhile must not hold both the prize and the claim to it.
        InGameManager.IS_SHOWING_POPUP_PERK = false;
        if (InGameManager.IS_ON_GAME) m_OnHide?.Invoke();
        CheckShowInter(InterstitialPlace, WantsInterstitial, OnHideComplete);
    }

    public void ClickBuySkipAds()
    {
        if (IsWatchingAd) return;
        QLGameLog.LogEvent(QLGameLogCode.remove_ads_click_ingame);
        PopupPurchaseRemoveAd.getInstance().Show(typeof(T).Name, _ => OfferNoAds());
    }

    /// <summary>Stops the battle and comes up; false when there is no battle to give a perk to.</summary>
    protected bool Begin(Action? onHide)
    {
        if (!InGameManager.IS_ON_GAME || IsDefenseFallen) return false;
        if (InGameManager.Hero is not { } hero || InGameManager.Battle is not { IS_ENDED_GAME: false }) return false;

        m_OnHide = onHide;
        SecondsToLookAgain = 0;
        InGameManager.IS_SHOWING_POPUP_PERK = true;
        hero.StopControl();
        InGameManager.PauseGame();
        Show();
        OfferNoAds();
        return true;
    }

    protected static void CountWatchedAd() => UserData.SetDataInt(AdsWatchedKey, UserData.GetDataInt(AdsWatchedKey, 0) + 1);

    /// <summary>It is gone, and so is any ad behind it: the fight goes on.</summary>
    protected virtual void OnHideComplete()
    {
        if (!InGameManager.IS_ON_GAME) return;
        InGameManager.Hero?.StartControl(resetState: false);
        InGameManager.ResumeGame(SecondsToLookAgain);
        if (!InGameManager.IS_SHOWING_POPUP_PERK) InGameManager.RunUpSpeed(SecondsToRunUp);
    }

    // Whoever was steering has a moment to see what has come under his pointer.
    void OfferNoAds()
    {
        m_BtnNoAds.Hide();
        if (MakesOffers && OfferMgr.MayAskForMoney && HomeDoors.Of(GameFeature.RemoveAds) is { IsOpen: true })
            m_BtnNoAds.Grow(SecondsToNotice);
    }

    void Close()
    {
        if (IsShowing()) base.Hide();
    }
}
