namespace Gildrun.Data;

/// <summary>A hero that the player owns.</summary>
public sealed class DBPlayerHero : PlayerRow
{
    public int level;
    public int evolve;
    public int current_skin;
    public string hero_name_code = "";
    public int busy_status;
    public int power;

    /// <summary>A hero as it is unlocked; the caller stores it.</summary>
    public static DBPlayerHero New(string playerUid, string heroNameCode) =>
        new() { uid = NewUid(), playerUid = playerUid, hero_name_code = heroNameCode, level = 1, evolve = 1 };

    public void Normalize()
    {
        level = Math.Max(level, 1);
        evolve = Math.Max(evolve, 1);
    }
}
