/*
 * Passes the battle's figures and offers on to the labels, bars and buttons that it holds as
 * children, and keeps no figures of its own. Callers push each change through its methods, and can
 * read back from what is visible whether double speed or the magnet is on offer. Some bars and
 * buttons are public, so that callers can drive them directly.
 */
using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Hud;

/// <summary>What lies over the battlefield: the clock, the counters, the bars and the buttons.</summary>
public sealed class MainGameUI : Component
{
    const float PulseScale = 3;
    const float PulseSeconds = 0.3f;
    const float SwitchedOff = 0.5f;

    [Child] public EXPBar m_PrgEXP = null!;
    [Child] public LevelProgressBar m_LevelProgressBar = null!;
    [Child] public EmergencyBlessingButton m_BlessingMagnet = null!;
    [Child] public EmergencyBlessingButton m_BlessingBomb = null!;
    [Child] public EmergencyBlessingButton m_BlessingPotion = null!;

    /// <summary>White over the whole view, and clear until a bomb goes off.</summary>
    [Child] public Image m_FlashScreen = null!;

    [Child] public DefenseHealthBar m_DefenseHealthBar = null!;
    [Child] public BloodBar_BossSlayer m_BossBloodBar_BossSlayer = null!;

    [Child] SceneObject BtnPause = null!;
    [Child] Label m_LbLevel = null!;
    [Child] Label m_KillCount = null!;
    [Child] SceneObject m_GoldCountContainer = null!;
    [Child] Label m_LbCoinCollected = null!;
    [Child] SceneObject m_LayoutEventItemCollected = null!;
    [Child] Label m_LbEventItemCollected = null!;
    [Child] SceneObject m_IcHasBoughtX2Token = null!;
    [Child] SceneObject m_TimerContainer = null!;
    [Child] Label m_LbTimer = null!;
    [Child] Label m_LbTimerResume = null!;
    [Child] Group m_X2SpeedButton = null!;
    [Child] SceneObject m_ImgAdX2Speed = null!;
    [Child] BlessingButton[] m_BlessingBtn = [];
    [Child] BloodBar m_BossBloodBar = null!;
    [Child] Label m_LbBossName = null!;

    public bool OffersDoubleSpeed => m_X2SpeedButton.Object.ActiveSelf;

    /// <summary>
    /// Depends on the last ShowBlessings, since a button hides itself when its blessing has no
    /// levels; one that is visible is enough.
    /// </summary>
    public bool OffersMagnet => m_BlessingBtn.Any(button => button.Object.ActiveSelf);

    public void ShowTime(float seconds) => m_LbTimer.Text = seconds.NumberToStringScientific();

    public void ShowKills(int kills) => m_KillCount.SetNumber(kills);

    /// <summary>
    /// Rounded down, so that a coin counts only once it is whole: 12.9 goes on as 12.
    /// </summary>
    public void UpdateCoinCollected(float gold) => m_LbCoinCollected.Text = MathF.Floor(gold).ToStringScientific();

    public void UpdateEventTokenCollected(float tokens) => m_LbEventItemCollected.Text = tokens.ToStringScientific();

    public void ShowLevel(int level, bool isMax)
    {
        if (isMax) m_LbLevel.SetTerm("Common/max");
        else m_LbLevel.SetTerm("Ingame/hud_level", level);
    }

    public void OfferPause(bool offered) => BtnPause.SetActive(offered);

    public void OfferLevels(bool offered) => m_PrgEXP.SetActive(offered);

    public void OfferGold(bool offered) => m_GoldCountContainer.SetActive(offered);

    public void OfferTokens(bool offered, bool doubled)
    {
        m_LayoutEventItemCollected.SetActive(offered);
        m_IcHasBoughtX2Token.SetActive(doubled);
    }

    public void OfferDoubleSpeed(bool offered)
    {
        m_X2SpeedButton.SetActive(offered);
        // Each offer starts as switched off, so if double speed is running already,
        // ShowDoubleSpeed has to be called after this.
        ShowDoubleSpeed(false);
    }

    public void ShowDoubleSpeed(bool isOn)
    {
        m_X2SpeedButton.Opacity = isOn ? 1 : SwitchedOff;
        // Read anew at each switch, so the sign goes once the run can use the speed-up, and not
        // before the next call.
        m_ImgAdX2Speed.SetActive(!GameDataManager.getInstance().CanUseBlessing_SpeedUp());
    }

    public void ShowBlessings(bool areAvailable)
    {
        foreach (var button in m_BlessingBtn) button.UpdateUI(areAvailable);
    }

    /// <summary>The boss's bar takes the place of the level's, which stands still during his fight.</summary>
    public void ShowBossBar(bool shown)
    {
        m_BossBloodBar.SetActive(shown);
        // A level without markers keeps its bar hidden after the fight too, so its segments have
        // to be set before this call.
        m_LevelProgressBar.SetActive(!shown && m_LevelProgressBar.HasMarkers);
        // Otherwise the next boss's bar would open under the old name until NameBoss is called.
        if (!shown) m_LbBossName.Text = "";
    }

    /// <summary>
    /// A boss without a name code goes by the name of his enemy kind; for the others the run's
    /// rules supply the term.
    /// </summary>
    public void NameBoss(ZombieModel boss) =>
        m_LbBossName.SetTerm(boss.m_BossNameCode == BossNameCode.None
            ? $"Enemy/{boss.m_EnemyNameCode}"
            : GameDataManager.getInstance().Rules.BossTerm(boss.m_BossNameCode));

    public void ShowBossHealth(float share) => m_BossBloodBar.SetValue(share, true);

    public void PulseClock()
    {
        // A pulse may be asked for while the last still runs. Without this, two sequences would
        // pull at the same scale; so each starts from 1, and is up at 3 and back within 0.6
        // seconds.
        CalmClock();
        Tween.Sequence(m_TimerContainer)
            .Append(m_TimerContainer.ScaleTo(PulseScale, PulseSeconds))
            .Append(m_TimerContainer.ScaleTo(1, PulseSeconds));
    }

    public void CalmClock()
    {
        Tween.KillAll(m_TimerContainer);
        // A killed tween leaves the scale where it stood, at 2 perhaps, so it is set back here.
        m_TimerContainer.LocalScale = Vector2.One;
    }

    /// <summary>Who holds a key to run on must not wander through the buttons meanwhile.</summary>
    public void ShowCountdown(int seconds)
    {
        // Stays set until HideCountdown clears it, so each countdown has to end with that call.
        Focus.Game = m_LbTimerResume.Rect;
        m_LbTimerResume.Show();
        m_LbTimerResume.SetNumber(seconds);
        // Set back at each call, so that every number shrinks from double size. The tween runs in
        // real time, and so does not depend on the battle's clock.
        m_LbTimerResume.Object.LocalScale = new Vector2(2);
        m_LbTimerResume.Object.ScaleTo(1, 0.2f).InRealTime();
    }

    public void HideCountdown()
    {
        Focus.Game = null;
        m_LbTimerResume.Hide();
    }
}
