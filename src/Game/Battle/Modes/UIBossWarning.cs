using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The banner that announces a boss or a huge wave: loud for two seconds, and pale over the hero, who runs on.</summary>
public sealed class UIBossWarning : Component
{
    const float SlideSeconds = 0.25f, LoudSeconds = 2, LeaveSeconds = 0.2f;
    const float BandSpeed = 60, TintSeconds = 0.5f;

    /// <summary>From the edge of the view to the strip's middle, which leaves room for the HUD.</summary>
    const float FromEdge = 286;

    /// <summary>The hero's head, his feet and a step more, in world units.</summary>
    const float AboveHero = 1.5f, BelowHero = 0.6f;

    const float PaleOpacity = 0.3f, PaleSpeed = 5;

    [Child] Group m_Banner = null!;
    [Child] Rect m_Strip = null!;
    [Child("m_Strip")] Group m_Paleness = null!;
    [Child] Image m_Tint = null!;
    [Child] Image[] m_Bands = [];
    [Child] SceneObject m_Words = null!;
    [Child] Label m_Title = null!;
    [Child] Label m_Detail = null!;

    public void ShowWarning()
    {
        Announce("Ingame/huge_wave_title", Texts.Of("Ingame/huge_wave"));
        SoundConfig.getInstance().PlaySoundHugeWave();
    }

    public void ShowWarningBoss(string bossName = "")
    {
        Announce("Ingame/boss_incoming", bossName != "" ? bossName : Texts.Of("Ingame/get_ready"));
        SoundConfig.getInstance().PlaySoundBossWave();
    }

    public void HideWarning() => Object.Hide();

    protected override void OnFrame()
    {
        for (int i = 0; i < m_Bands.Length; i++) m_Bands[i].Scroll = new Vector2(Side(i) * BandSpeed * Clock.RealTime, 0);
        m_Paleness.Opacity = Maths.MoveTowards(m_Paleness.Opacity, IsOverHero() ? PaleOpacity : 1, PaleSpeed * Clock.RealDelta);
    }

    // At a map's upper wall the camera stays behind, and he can walk up into the strip.
    bool IsOverHero()
    {
        if (InGameManager.Hero is not { } hero || Camera.Main is not { } camera) return false;

        float head = HeightOf(AboveHero), feet = HeightOf(-BelowHero), half = m_Strip.GivenSize.Y / 2;
        return head > m_Strip.Y - half && feet < m_Strip.Y + half;

        float HeightOf(float above) => Canvas.FromPixels(camera.WorldToScreen(hero.Position + new Vector2(0, above))).Y;
    }

    static int Side(int band) => band % 2 == 0 ? 1 : -1;

    void Announce(string titleTerm, string detail)
    {
        GameDataManager.getInstance().KeepClear(SlideSeconds + LoudSeconds + LeaveSeconds);
        m_Title.Term = titleTerm;
        m_Detail.Text = detail;
        m_Strip.Y = Canvas.ViewSize.Y / 2 - FromEdge;
        if (IsOverHero()) m_Strip.Y = -m_Strip.Y;
        m_Paleness.Opacity = 1;
        Object.Show();
        StopRoutines();
        Run(IAnnounce());
    }

    // It stays by the battle's clock, so that a pause does not make the player miss it.
    IEnumerator<Wait> IAnnounce()
    {
        Tween.KillAll(m_Banner.Object);
        Tween.KillAll(m_Tint.Object);
        m_Banner.Opacity = 0;
        m_Tint.Opacity = 0;
        m_Banner.FadeTo(1, SlideSeconds).InRealTime();
        m_Tint.FadeTo(1, TintSeconds).Looped(swing: true).InRealTime();
        foreach (var (index, band) in m_Bands.Index())
        {
            float outside = -Side(index) * Canvas.ViewSize.X;
            Tween.Value(outside, 0, SlideSeconds, x => band.Rect.X = x, band.Object).Eased(Ease.OutQuad).InRealTime();
        }
        m_Words.Hide();
        yield return Wait.RealSeconds(SlideSeconds);
        m_Words.Slam();
        yield return Wait.Seconds(LoudSeconds);
        yield return Wait.For(m_Banner.FadeTo(0, LeaveSeconds).InRealTime());
        HideWarning();
    }
}
