/*
 * Holds one skin's data; its fields are just strings and plain values, so a clone can be changed
 * without touching its source.
 */
namespace Gildrun.Config;

/// <summary>A look that a hero can wear.</summary>
public sealed class HeroSkin
{
    public string m_Name = "";
    public string m_NameCode = "";
    public int m_Price;
    public bool m_IsUnlock;
    public string m_HeroNameCode = "";
    public string m_HeroName = "";
    public int m_ChargeNumber = 1;

    public HeroSkin Clone() => (HeroSkin)MemberwiseClone();
}
