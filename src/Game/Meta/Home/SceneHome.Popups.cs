using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Pets;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Social;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

// When the hub is free for a popup that opens by itself.
public sealed partial class SceneHome
{
    /// <summary>Long enough for a popup to hand over to the next of its own flow.</summary>
    const float SettleSeconds = 0.1f;

    const float IdleRefreshSeconds = 60;

    /// <summary>The messages after which a badge, a door or a due popup may have changed.</summary>
    static readonly string[] s_Changes =
    [
        GameEvent.EVENT_CLOSE_OFFER, GameEvent.EVENT_SHOP_CLOSE, GameEvent.EVENT_GET_NEW_EQUIPMENTS, GameEvent.EVENT_GET_NEW_HEROES,
        GameEvent.EVENT_UPDATE_OFFER_AD_HOME, GameEvent.UPDATE_STAMINA, GameEvent.EVENT_NEW_DAY, GameEvent.EVENT_SENT_AWAY,
    ];

    static int s_Holds;

    Routine? m_Check;
    bool m_HasClosedChest;

    /// <summary>The dialogs that are open. None has to report itself, so none can forget to.</summary>
    public static int m_PopupShowCount => PopupManager.Showing.Count(popup => popup.Canvas.IsDialog);

    /// <summary>Whether a popup may open unasked.</summary>
    public static bool IsFree => m_PopupShowCount == 0 && IsCalm;

    /// <summary>
    /// Whether a notice may also come over open pages, for what cannot wait until they are closed. It cuts off no question, ad, prize or play.
    /// </summary>
    public static bool MayInterrupt => IsCalm && PopupManager.Dialogs.TrueForAll(static popup =>
        popup is not (PopupMessage or PopupGiveUp or PopupClearData or PopupLinkFB or PopupAd)
        && popup.Object.GetInChildren<PlayHold>()?.IsPlaying() != true);

    /// <summary>Whether a flow is under way that shows popups of its own.</summary>
    public static bool IsHeld => s_Holds > 0;

    static bool IsCalm => !IsHeld && !InGameManager.IS_TO_GAME
        && !PopupUnlockNewFeature.IS_WAITING_UNLOCK && !PopupTutorialMask.m_IsTutShowing;

    /// <summary>Keeps the hub's own popups away until it is disposed of: for a flow with gaps between its popups.</summary>
    public static IDisposable HoldPopups() => new PopupHold();

    /// <summary>The full refresh, and then whatever is due next.</summary>
    public void CheckGameFeaturesStatus()
    {
        CheckGameFeaturesUnlockStatus();
        ScheduleCheck();
    }

    // Whoever has seen any dialog in this visit is not invited in it any more.
    void OnShowPopup(Popup popup)
    {
        if (popup.Canvas.IsDialog) homeTrigger.SetPopupShow(PopupReferFriend.OfferKey, true);
    }

    // Nothing of their own follows these, so the next popup comes while they leave, and the start button does not shine in between.
    void OnHidePopup(Popup popup)
    {
        ScheduleCheck(popup is ScreenLoading or PopupWelcome or PopupUnlockWorld || m_Detour is { IsPopup: true } ? 0 : SettleSeconds);
    }

    void ScheduleCheck() => ScheduleCheck(SettleSeconds);

    // Changes that come together make one check.
    void ScheduleCheck(float settleSeconds)
    {
        m_Check?.Stop();
        if (IsLive) m_Check = Run(ICheck(settleSeconds));
    }

    IEnumerator<Wait> ICheck(float settleSeconds)
    {
        if (settleSeconds > 0) yield return Wait.RealSeconds(settleSeconds);
        yield return Wait.Until(() => !ScreenLoading.IS_SHOWING_LOADING_IMG && !PopupLoading.IsBlocking);
        if (InGameManager.IS_TO_GAME) yield break;

        if (IsFree && m_Detour is { IsPopup: true } && !IsTabMenuBlocked) ComeBack();

        CheckGameFeaturesUnlockStatus();
        if (TeachAfterChest()) yield break;

        if (!homeTrigger.TriggerHomeScene() && IsFree) PopupAchievementComplete.TellNews();
        if (PopupPet.IsOpen && m_PopupShowCount == 1 && !IsHeld) PopupPet.instance?.CheckGuide();
        if (HomeTrigger.IsPlaceForOffers) homeTrigger.ShowNextOffer();
    }

    void OnChestClose()
    {
        m_HasClosedChest = true;
        ScheduleCheck();
    }

    // A new level may follow the chest, and a lesson must not point at what lies behind a popup.
    bool TeachAfterChest()
    {
        if (!m_HasClosedChest || !IsFree) return false;

        m_HasClosedChest = false;
        return TutorialTrigger.TriggerSceneToHome("chest", DBHelper.CurrentGameData.level);
    }

    // Time alone changes badges too: the patrol's hour is full, a letter runs out.
    IEnumerator<Wait> IRefreshIdleDoors()
    {
        while (true)
        {
            yield return Wait.RealSeconds(IdleRefreshSeconds);
            if (IsFree) panelBattle.Refresh();
        }
    }

    sealed class PopupHold : IDisposable
    {
        bool m_IsOver;

        public PopupHold() => s_Holds++;

        public void Dispose()
        {
            if (m_IsOver) return;

            m_IsOver = true;
            s_Holds = Math.Max(0, s_Holds - 1);
            instance?.ScheduleCheck();
        }
    }
}
