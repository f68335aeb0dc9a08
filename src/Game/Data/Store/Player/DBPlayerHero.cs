namespace Gildrun.Data.Store.Player;

/// <summary>A hero that the player owns.</summary>
public sealed class DBPlayerHero : PlayerRow
{
    public int level;
    public int evolve;
    public int current_skin;
    public string hero_name_code = "";
    public int busy_status;
    public int power;

    public void Normalize()
    {
        level = Math.Max(level, 1);
        evolve = Math.Max(evolve, 1);
    }
}
