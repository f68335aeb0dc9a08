namespace Gildrun.DevTools;

/// <summary>How far a player has come when he plays a world, by the economy's simulation of one who watches ads.</summary>
/// <param name="Day">
/// The login day on which a daily player first fights there, out of his life: up to world 12 he came once a day, later three times.
/// The longest of these lives ended after 124 days, before world 37.
/// </param>
/// <param name="Gold">About a day's income, as are the rubies a week's.</param>
public sealed record Milestone(int World, int Day, int Level, int HeroLevel, int Talents, int Rarity, int Heroes, int Gold, int Ruby)
{
    static readonly Milestone[] s_Known =
    [
        new(World: 1, Day: 1, Level: 1, HeroLevel: 1, Talents: 0, Rarity: 0, Heroes: 1, Gold: 500, Ruby: 150),
        new(World: 2, Day: 1, Level: 2, HeroLevel: 1, Talents: 0, Rarity: 0, Heroes: 1, Gold: 3_000, Ruby: 300),
        new(World: 3, Day: 2, Level: 3, HeroLevel: 3, Talents: 3, Rarity: 0, Heroes: 1, Gold: 10_000, Ruby: 500),
        new(World: 5, Day: 4, Level: 6, HeroLevel: 6, Talents: 6, Rarity: 1, Heroes: 1, Gold: 40_000, Ruby: 1_000),
        new(World: 8, Day: 6, Level: 11, HeroLevel: 9, Talents: 18, Rarity: 2, Heroes: 2, Gold: 55_000, Ruby: 2_000),
        new(World: 12, Day: 12, Level: 16, HeroLevel: 14, Talents: 28, Rarity: 3, Heroes: 2, Gold: 70_000, Ruby: 2_600),
        new(World: 20, Day: 24, Level: 32, HeroLevel: 29, Talents: 48, Rarity: 5, Heroes: 3, Gold: 100_000, Ruby: 2_600),
        new(World: 25, Day: 31, Level: 41, HeroLevel: 35, Talents: 56, Rarity: 6, Heroes: 4, Gold: 120_000, Ruby: 2_600),
        new(World: 30, Day: 71, Level: 52, HeroLevel: 43, Talents: 67, Rarity: 6, Heroes: 4, Gold: 145_000, Ruby: 2_600),
        new(World: 37, Day: 124, Level: 71, HeroLevel: 59, Talents: 110, Rarity: 8, Heroes: 7, Gold: 190_000, Ruby: 2_600),
        new(World: 42, Day: 124, Level: 86, HeroLevel: 78, Talents: 155, Rarity: 9, Heroes: 9, Gold: 250_000, Ruby: 2_600),
    ];

    public static int LastWorld => s_Known[^1].World;

    /// <summary>A world between two known ones lies on the straight line between them.</summary>
    public static Milestone At(int world)
    {
        var before = s_Known.Last(known => known.World <= world);
        var after = s_Known.First(known => known.World >= world);
        if (before == after) return before;

        float way = (float)(world - before.World) / (after.World - before.World);
        return new Milestone(
            world, Between(at => at.Day), Between(at => at.Level), Between(at => at.HeroLevel), Between(at => at.Talents),
            Between(at => at.Rarity), Between(at => at.Heroes), Between(at => at.Gold), Between(at => at.Ruby));

        int Between(Func<Milestone, int> figure) => (int)MathF.Round(float.Lerp(figure(before), figure(after), way));
    }
}
