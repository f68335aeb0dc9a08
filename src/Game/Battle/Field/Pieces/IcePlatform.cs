/*
 * When the hero enters its trigger, the ice holds for 0.025 seconds, then stops colliding, fades
 * out and shows its break particles.
 */
namespace Gildrun.Battle.Field;

/// <summary>Thin ice, which breaks under the hero.</summary>
public sealed class IcePlatform : Component
{
    const float HoldsSeconds = 0.025f, FadeSeconds = 0.25f, GoneSeconds = 2;

    [Child] Collider m_Collider = null!;
    [Child] Drawable m_SprIce = null!;
    [Child] Particles m_FXBreak = null!;

    public void DoBreak()
    {
        m_Collider.Enabled = false;
        m_SprIce.FadeTo(0, FadeSeconds);
        m_FXBreak.Show();
        // Hiding waits until well after the 0.25 second fade, because the particles are a child
        // and would vanish with the object.
        Later.Call(GoneSeconds, Object.Hide, Object);
    }

    public void SetPositionToFloor() => Floor.Lower(Object);

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag == GameTag.HERO) After(nameof(DoBreak), HoldsSeconds, DoBreak);
    }
}
