/*
 * Holds the choice between another life and giving up while a countdown runs. Show and ShowEndless
 * share Begin, which stores the callbacks and the time, opens the popup and starts ICountDown;
 * Offer then sets the price and decides which buttons are seen. The countdown and the skip button
 * both end in OnReviveSkip, directly or by way of a question that Context calls for. Time stands
 * still while IsFrozen holds, and coming back from the shop refills it through OnShopClose.
 */
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>Offers a fallen hero another life, for a ticket, rubies or an ad, while a heart counts down.</summary>
public sealed partial class PopupRevive : BattlePopup<PopupRevive>
{
    const float Beat = 0.12f, BeatSeconds = 0.4f;
    const int AudibleSeconds = 3;
    const float SecondsOfPress = 1;

    [Child] SceneObject m_Heart = null!;
    [Child] Label m_LbCoolDown = null!;
    [Child] Label m_LbMsg = null!;
    [Child] Label m_LbChances = null!;
    [Child] ProgressBar m_Progress = null!;
    [Child] Button m_BtnReviveAds = null!;
    [Child] Button m_BtnRevive = null!;
    [Child] Button m_BtnRuby = null!;
    [Child] Label m_LbReviveTicket = null!;
    [Child] Label m_txtRuby = null!;
    [Child] Label m_TxtOwned = null!;

    Action? m_OnReviveSuccess, m_OnReviveFail, m_OnReviveSkip;
    string m_Location = "";
    int m_FullTime, m_ReviveCount, m_RubyPrice;
    float m_PressedAt;
    /// <summary>
    /// Set by Offer and read by Context: a player who gives up is asked to think again only if an
    /// ad can still be offered as the other answer.
    /// </summary>
    bool m_OffersAd;

    /// <summary>The seconds that are left.</summary>
    public int m_TimeCount
    {
        // The setter also writes the label, so the number on the heart follows each change of the
        // count.
        get;
        private set => m_LbCoolDown.SetNumber(field = value);
    }

    static string ButtonName => $"save_me{RunData.m_GameMode}";

    // Nobody is to lose a run while he watches an ad, reads a question or has looked away. Nor while he still presses as in the fight: the
    // buttons do not take that for an answer.
    bool IsFrozen => IsWatchingAd || PopupManager.Top != this || Platform.InBackground || Clock.RealTime < m_PressedAt + SecondsOfPress;

    /// <summary>The caller pauses the battle. Exactly one of success and skip is told; fail, of each ad that paid nothing.</summary>
    public void Show(string location, Action? onReviveSuccess, Action? onReviveFail, Action? onReviveSkip, int timeCount, int reviveCount)
    {
        Begin(location, onReviveSuccess, onReviveFail, onReviveSkip, timeCount, reviveCount);
        // The ticket is offered only for the first revive of a run and only to a player who owns
        // one. The ad button is there until RunData.m_CountSaveByAd reaches 1.
        Offer(
            RevivePrice.ForRun(RunData.m_GameMode, RunData.m_CurWorld, reviveCount),
            byTicket: reviveCount == 0 && DBHelper.CurrentGameData.revive > 0, byAd: RunData.m_CountSaveByAd < 1);
    }

    /// <summary>In the tower only rubies help.</summary>
    public void ShowEndless(
        string location, Action? onReviveSuccess, Action? onReviveFail, Action? onReviveSkip, int timeCount, int reviveCount)
    {
        Begin(location, onReviveSuccess, onReviveFail, onReviveSkip, timeCount, reviveCount);
        // Rounds count from zero and floors from one, so round 4 is priced as floor 5. Without a
        // battle the price is that of floor 1.
        int floor = (InGameManager.Battle?.m_MissionController.currentRound ?? 0) + 1;
        Offer(RevivePrice.ForEndless(floor, reviveCount), byTicket: false, byAd: false);
    }

    /// <summary>
    /// Gives up at once when there is no reason to hesitate. Otherwise a question comes first,
    /// whose term is built from the lower-case enum name, such as Ingame/revive_context_fight_boss,
    /// so renaming a member of ReviveContext breaks the text. One answer goes on to OnReviveSkip,
    /// the other to the ad.
    /// </summary>
    public void OnClickReviveSkip()
    {
        var context = Context();
        if (context == ReviveContext.NONE) OnReviveSkip();
        else PopupConfirmRevive.ShowPopups(
            Texts.Of($"Ingame/revive_context_{context.ToString().ToLowerInvariant()}"), OnReviveSkip, ClickWatchAds);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // Each press moves the end of the freeze one second on from now, so steady tapping holds
        // the countdown. Escape alone does not count as such a press.
        if (Controls.PointerPressed || Controls.AnyKeyPressed && !Controls.Pressed(Key.Escape)) m_PressedAt = Clock.RealTime;
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_SHOP_CLOSE, OnShopClose);
        Messages.Observe(this, GameEvent.EVENT_CLOSE_RUBY_POPUP, OnShopClose);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Undoes both observations of OnEnable, so that a disabled popup hears no more of the
        // shop.
        Messages.Remove(this);
    }

    static void Track(string eventName, int? rubies = null)
    {
        // Without a battle there is nothing to report, and the event is dropped. The ruby amount
        // is added only when the caller gives one.
        if (InGameManager.Battle?.GetTrackReviveData() is not { } data) return;
        if (rubies is { } spent) data["ruby_spend"] = $"{spent}";
        QLGameLog.LogEvent(eventName, data);
    }

    /// <summary>
    /// The callbacks and counts are stored before the popup is shown and the countdown starts,
    /// since the countdown may end in m_OnReviveSkip. The full time is kept apart from the running
    /// count so that OnShopClose can restore it.
    /// </summary>
    void Begin(string location, Action? onReviveSuccess, Action? onReviveFail, Action? onReviveSkip, int timeCount, int reviveCount)
    {
        m_OnReviveSuccess = onReviveSuccess;
        m_OnReviveFail = onReviveFail;
        m_OnReviveSkip = onReviveSkip;
        m_Location = location;
        m_FullTime = timeCount;
        m_ReviveCount = reviveCount;
        m_TimeCount = timeCount;
        Show();
        Track(QLGameLogCode.revive_show);
        ShowChances();
        ShowProgress();
        Run(ICountDown());
    }

    void Offer(int price, bool byTicket, bool byAd)
    {
        m_RubyPrice = price;
        m_OffersAd = byAd;
        // Ticket and rubies exclude each other: just one of these two buttons is active, whatever
        // the ad button does.
        m_BtnRevive.Object.SetActive(byTicket);
        m_BtnRuby.Object.SetActive(!byTicket);
        m_BtnReviveAds.Object.SetActive(byAd);
        m_LbMsg.Term = byTicket ? "Default/revive_ticket" : "Default/save_me_desc_ruby";
        m_LbReviveTicket.ShowOwned(DBHelper.CurrentGameData.revive, price: 1);
        ShowPrice();
    }

    /// <summary>
    /// Called again after the shop closes, because the rubies owned may have changed while the
    /// price has not.
    /// </summary>
    void ShowPrice()
    {
        m_txtRuby.SetNumber(m_RubyPrice);
        m_TxtOwned.ShowOwned(DBHelper.CurrentGameData.ruby, m_RubyPrice);
    }

    // Who is not told would look for it in vain at his next death.
    void ShowChances()
    {
        // Without a battle it counts one chance, which shows the text for the last one.
        int left = InGameManager.Battle?.RevivesLeft ?? 1;
        m_LbChances.SetTerm(left > 1 ? "Ingame/revive_chances" : "Ingame/revive_last_chance", left);
    }

    // How near victory was. The tower has no end to be near to.
    void ShowProgress()
    {
        if (InGameManager.Battle is not { } battle) return;
        m_Progress.Object.SetActive(battle.m_IsFightingBoss || !RunData.IsEndless);

        m_Progress.Value = battle.m_IsFightingBoss ? battle.BossFightLeft : battle.GetProgress();
        m_Progress.Filling = Assets.Load<Picture>(battle.m_IsFightingBoss ? "Controls/bar/foe" : "Controls/bar/goal");
        // Rounding up keeps a boss with a sliver of life from being shown at zero: 0.004 gives 1
        // percent, and 0.423 gives 43.
        int percent = (int)MathF.Ceiling(m_Progress.Value * 100);
        m_Progress.Caption?.SetTerm(battle.m_IsFightingBoss ? "Ingame/revive_boss_left" : "Ingame/revive_way_done", percent);
    }

    IEnumerator<Wait> ICountDown()
    {
        // Zero alone does not end the wait. If an ad or a question is open at that moment, the
        // loop idles on, and a refill by OnShopClose makes it count again. As the tick comes
        // before the pause, zero stays on the heart for a second before the revive is skipped.
        while (m_TimeCount > 0 || IsFrozen)
        {
            if (!IsFrozen) Tick();
            yield return Wait.RealSeconds(1);
        }
        QLGameLog.LogAdEvent(QLGameLogCode.save_me_skip, ButtonName);
        OnReviveSkip();
    }

    void Tick()
    {
        m_Heart.PunchScale(Beat, BeatSeconds).InRealTime();
        // The count is lowered first and then compared, so from 5 the first tick gives a silent 4,
        // and the sound plays at 3, 2, 1 and 0.
        if (--m_TimeCount <= AudibleSeconds) Sounds.PlaySoundCountdown();
    }

    // A player who went for rubies gets his whole time again.
    void OnShopClose()
    {
        if (!IsShowing()) return;
        ShowPrice();
        m_TimeCount = m_FullTime;
    }

    ReviveContext Context()
    {
        // The question needs an ad to offer, a mode that tempts at its boss and a running battle.
        // Modes that set only TemptsNearEnd stop here with NONE.
        if (!m_OffersAd || !RunData.Rules.TemptsAtBoss || InGameManager.Battle is not { } battle) return ReviveContext.NONE;

        var tuning = GameConfigManager.getInstance();
        // During a boss fight only the boss's health decides, and the time left in the level is
        // not looked at.
        if (battle.m_IsFightingBoss)
            return battle.GetBossHPRatio() <= tuning.CF_REVIVE_CONTEXT_BOSS_HP ? ReviveContext.FIGHT_BOSS : ReviveContext.NONE;

        bool isNear = RunData.Rules.TemptsNearEnd && battle.GetLevelTimeRemaining() <= tuning.CF_REVIVE_CONTEXT_END_LEVEL;
        return isNear ? ReviveContext.NEAR_VICTORY : ReviveContext.NONE;
    }

    void OnReviveSkip()
    {
        // The countdown and the buttons can both arrive here. Only the first finds the popup
        // showing, and it removes the popup before the callback, so the caller is told once.
        if (!IsShowing()) return;
        Track(QLGameLogCode.revive_cancel);
        RemovePopup();
        m_OnReviveSkip?.Invoke();
    }
}
