namespace Gildrun.Data.Store.Tables.Heroes;

/// <summary>A hero's own skill, and the evolution stages at which it improves.</summary>
public sealed class HeroUniquePerk
{
    public string skill_name = "";
    public int[] evolve_levels = [];
}
