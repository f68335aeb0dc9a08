/*
 * Shows how a match ended and leads the player home. Show fills both plates, the banner, the score
 * and the rewards in one go, but the way out opens only when the banner's time is over. A click
 * then runs GoHome, which clears the run and leaves the battle. Nothing is paid here; the figures
 * are for display.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The result of a match. What it paid is on the account already.</summary>
public sealed class UIArenaMatchComplete : BattlePopup<UIArenaMatchComplete>
{
    const float BannerSeconds = 1, SecondsToRead = 0.6f;

    static readonly Color s_Up = Color.Parse("#2e8b2e"), s_Down = Color.Parse("#d23c3c");

    [Child] DuellistPlate m_Player = null!;
    [Child] DuellistPlate m_Enemy = null!;
    [Child] Figure m_Banner = null!;
    [Child] Label m_Title = null!;
    [Child] SceneObject m_ScoreLayout = null!;
    [Child] SceneObject listRewardHolder = null!;
    [Child] SceneObject m_NoReward = null!;
    [Child] Label m_ScoreOriginal = null!;
    [Child] Label m_ScoreAfter = null!;
    [Child] Label m_ScoreBonus = null!;
    [Child] SceneObject btnContinue = null!;

    /// <summary>The way home; empty until the banner has been seen.</summary>
    Action? OnClick;

    public void Show(bool isWin, OfferData? rewards)
    {
        Show();
        m_Player.ShowPlayer();
        m_Enemy.ShowRival();
        PopupPerkArena.ForceHide();
        TutorialMgr.ClearCallback();
        QLAdUtils.HideBanner();
        AdMediationMgr.CheckReloadInterstitial();
        ShowBanner(isWin);
        ShowScore(isWin, rewards);
        ShowReward(rewards ?? new OfferData());
        GameTracking.ClearCurrentMission();
    }

    /// <summary>
    /// Does nothing while OnClick is null, which covers both an early click and a second one after
    /// GoHome has begun.
    /// </summary>
    public void OnClickContinue() => OnClick?.Invoke();

    protected override void FillForRehearsal() => ShowReward(new OfferData { arena_token = 1, arena_point = 1 });

    void ShowBanner(bool isWin)
    {
        OnClick = null;
        btnContinue.Hide();
        m_Title.Term = isWin ? "Ingame/victory" : "Ingame/defeat";
        m_Banner.Skin = isWin ? "win" : "lose";
        m_Banner.Rest();
        m_Banner.Play("appear");
        m_Banner.Queue("idle", loop: true);
        // Counted in real time, so a slowed or stopped battle clock cannot keep the button away.
        Later.CallInRealTime(BannerSeconds, OnAppearComplete, Object);
    }

    // Whoever still clicks from the fight sees first how it ended.
    void OnAppearComplete()
    {
        OnClick = GoHome;
        btnContinue.Grow(SecondsToRead);
    }

    void ShowScore(bool isWin, OfferData? rewards)
    {
        m_ScoreLayout.SetActive(rewards is not null);
        if (rewards is null) return;

        int before = GameConfigManager.ARENA_CURRENT_POINT;
        // Points do not fall below zero: 10 points and a change of -25 give 0, while the bonus
        // label still reads (-25).
        int after = Math.Max(0, before + (int)rewards.arena_point);
        m_ScoreOriginal.SetNumber(before);
        m_ScoreAfter.SetNumber(after);
        m_ScoreAfter.Color = m_ScoreBonus.Color = isWin ? s_Up : s_Down;
        // A negative number brings its own minus sign, so only a win needs a plus written.
        m_ScoreBonus.Text = isWin ? $"(+{rewards.arena_point})" : $"({rewards.arena_point})";
        // Hidden when the total stays put, as after a defeat at 0 points.
        m_ScoreBonus.SetActive(after != before);
    }

    /// <summary>
    /// Filling the holder also tells how many entries there are; with none, as when Show was given
    /// null, the no-reward notice appears instead.
    /// </summary>
    void ShowReward(OfferData reward) => m_NoReward.SetActive(OfferMgr.ShowReturnList(reward, listRewardHolder).Count == 0);

    void GoHome()
    {
        // Cleared first, so that a double click leaves only once.
        OnClick = null;
        // Routines stop before the data they may work on is cleared.
        RunData.StopRoutines();
        RunData.ClearMissionData();
        PopupPerkArena.ForceHide();
        // The fight may have left the clock slowed or paused, and the next screen needs it at
        // normal speed.
        Clock.Scale = 1;
        RemovePopup();
        RunData.Rules.GoHome();
    }
}
