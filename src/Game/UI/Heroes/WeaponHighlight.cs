using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>Shows a weapon with a light that swells and fades on it, and keeps to its outline.</summary>
public sealed class WeaponHighlight : Component
{
    const float PulseSeconds = 1.6f, Brightest = 0.6f;

    [Child] Image m_WeaponSprite = null!;
    [Child] Image m_Light = null!;

    public WeaponModel? m_WeaponModel { get; private set; }

    public void SetWeapon(WeaponModel weapon)
    {
        m_WeaponModel = weapon;
        m_WeaponSprite.Picture = m_Light.Picture = weapon.GetDefaultSprite();
    }

    protected override void OnFrame() => m_Light.Opacity = Brightest * MathF.Abs(MathF.Sin(Clock.RealTime / PulseSeconds * MathF.PI));
}
