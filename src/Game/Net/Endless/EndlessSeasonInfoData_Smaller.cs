namespace Gildrun.Net.Endless;

/// <summary>The rules of an endless season.</summary>
public sealed class EndlessSeasonInfoData_Smaller
{
    public string perk_ban = "";
    public int perk_limit = 6;
}
