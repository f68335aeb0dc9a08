/*
 * Counts down a revive shield's time and blinks the shield in its last second; the countdown hides
 * nothing for good, so the caller ends the effect with HideReviveFX.
 */
using System.Numerics;

namespace Gildrun.Battle.Characters;

/// <summary>The shield around a hero who has just come back; it blinks before it goes.</summary>
public sealed class HeroReviveFX : Component
{
    const float WarnsFor = 1;
    const float BlinksPerSecond = 4;

    [Child] SceneObject m_AnimImmortalShield = null!;
    [Child] SceneObject m_ImgAutoRevive = null!;

    float m_Left;

    public void ShowReviveFX(bool autoRevive, float seconds)
    {
        m_Left = seconds;
        m_ImgAutoRevive.SetActive(autoRevive);
        this.Show();
        m_AnimImmortalShield.LocalScale = Vector2.Zero;
        m_AnimImmortalShield.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
    }

    public void HideReviveFX() => this.Hide();

    protected override void OnFrame()
    {
        m_Left -= Clock.Delta;
        // At 4 blinks a second, each 0.25 s cycle shows the shield for 0.15 s, then hides it for
        // 0.1 s.
        m_AnimImmortalShield.SetActive(m_Left > WarnsFor || Maths.Repeat(m_Left * BlinksPerSecond, 1) > 0.4f);
    }
}
