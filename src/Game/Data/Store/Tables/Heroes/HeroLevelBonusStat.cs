namespace Gildrun.Data.Store.Tables.Heroes;

/// <summary>A bonus that a hero level grants, to that hero or to all.</summary>
public sealed class HeroLevelBonusStat
{
    public int level;
    public string stat_Type = "";
    public float stat_Value;
    public int allHero;
}
