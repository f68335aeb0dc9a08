namespace Gildrun.Net.Endless;

/// <summary>One hero of an endless team.</summary>
public sealed class EndlessHeroInfo
{
    public string name_code = "";
    public int level;
    public int evolve;
}
