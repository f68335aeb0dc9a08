namespace Gildrun.Data.Store.Tables.Heroes;

/// <summary>What one evolution stage grants, to that hero or to all.</summary>
public sealed class HeroEvolveBonusStat
{
    public List<EvolveBonusStat> stats = [];
    public int allHero;

    /// <summary>Above 0: the stage grants no stat.</summary>
    public int empty_level;
}
