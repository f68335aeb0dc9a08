using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Battle.Hud;

/// <summary>A help that stands on the HUD for some seconds of the battle.</summary>
public sealed class EmergencyBlessingButton : Component
{
    const float RestSeconds = 15;

    // In place of the seconds that are left, while its key has been pressed once.
    const int PressAgain = -2;

    /// <summary>After so long on an empty field a bomb is taken back.</summary>
    const float SecondsWithoutTarget = 3;

    [Child] Label m_Does = null!;
    [Child] Label m_TxtTimer = null!;

    float m_CurrentTime, m_RestsUntil, m_EmptySeconds;
    int m_SecondsShown;

    public bool IS_ACTIVE => Object.ActiveSelf;

    /// <summary>Its time has run out a moment ago: were it back at once, its countdown would be a lie.</summary>
    public bool Rests => Clock.Time < m_RestsUntil;

    public BlessingType m_BlessingType { get; private set; }

    Button Button => field ??= Object.GetOrAdd<Button>();

    bool IsBomb => m_BlessingType is BlessingType.Bomb or BlessingType.Bomb_Boss;

    bool IsPotion => m_BlessingType is BlessingType.Potion or BlessingType.Potion_Boss;

    public void Activate(BlessingType blessing, float lifeTime)
    {
        m_BlessingType = blessing;
        m_CurrentTime = lifeTime;
        m_EmptySeconds = 0;
        if (IsPotion) ShowHealing();
        m_SecondsShown = -1;
        ShowTime();
        Button.Costs = QLAdUtils.CheckRemoveAds() ? Toll.None : Toll.Ad;
        Object.Grow();
    }

    public void Deactivate() => Object.Hide();

    public void OnClickBlessingBtn() => EmergencyBlessingManager.OnClickBlessingItem(this);

    protected override void OnFrame()
    {
        if (InGameManager.IS_PAUSE) return;
        if (IsPotion && InGameManager.Hero?.GetHeroHPRatio() >= 1)
        {
            EmergencyBlessingManager.TakeBack(this);
            return;
        }

        m_CurrentTime -= Clock.Delta;
        m_EmptySeconds = IsBomb && InGameManager.Battle is { m_IsFightingBoss: false } battle && !battle.HasBombTarget()
            ? m_EmptySeconds + Clock.Delta
            : 0;
        if (m_CurrentTime > 0 && m_EmptySeconds < SecondsWithoutTarget)
        {
            ShowTime();
            return;
        }
        m_RestsUntil = Clock.Time + RestSeconds;
        Deactivate();
    }

    void ShowHealing()
    {
        if (InGameManager.Hero is { } hero) m_Does.SetTerm("Blessing/heals", (int)MathF.Round(100 * hero.PotionHeals));
    }

    void ShowTime()
    {
        int seconds = Focus.Asks(Button) ? PressAgain : (int)MathF.Round(m_CurrentTime);
        if (seconds == m_SecondsShown) return;

        m_SecondsShown = seconds;
        if (seconds == PressAgain) m_TxtTimer.Term = "Blessing/press_again";
        else m_TxtTimer.SetTerm("Blessing/gone_in", seconds);
    }
}
