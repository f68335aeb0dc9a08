namespace Gildrun.Net.Endless;

/// <summary>The weapon of an endless team.</summary>
public sealed class EndlessWeaponInfo
{
    public string name_code = "";
    public int level;
    public int rarity;
}
