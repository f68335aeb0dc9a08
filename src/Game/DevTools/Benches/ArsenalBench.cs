/*
 * Plays the same world once per seed for each weapon and then each hero named, and prints one JSON
 * object per pick. Holding the world fixed makes the picks comparable, and the seeds, runs and
 * figures come from SeedsBench.
 */
namespace Gildrun.DevTools;

/// <summary>The bot plays one world with each of some weapons and heroes, which shows whether one of them is a trap.</summary>
public sealed class ArsenalBench : SeedsBench
{
    const int World = 3;

    protected override string Usage => "bench arsenal [--weapons NAME[:RARITY],...] [--heroes NAME[:STARS],...] [--seeds N]";
    protected override string Purpose => "the bot's wins with each weapon or hero, and who dealt the damage";

    protected override void PlayAll(Arguments arguments)
    {
        if (!arguments.Has("weapons") && !arguments.Has("heroes")) throw new UsageException("Name --weapons or --heroes");

        // The pick is written back as the option that Outfit.Give reads, so the run starts with
        // that weapon in its slot.
        foreach (var weapon in arguments.Picks("weapons")) Print(weapon, PlaySeeds(World, $"--weapon {weapon}"));
        foreach (var hero in arguments.Picks("heroes")) Print(hero, PlaySeeds(World, $"--hero {hero}"));
    }

    /// <summary>
    /// Damage is pooled over all the runs before the percentages are taken, not averaged seed by
    /// seed.
    /// </summary>
    static void Print(Pick pick, List<Played> runs) => Console.WriteLine(Json.Write(new
    {
        with = $"{pick}",
        seeds = runs.Count,
        wins = runs.Count(run => run.IsWon),
        unsound_seeds = runs.Where(run => !run.IsSound).Select(run => run.Seed),
        damage_percent = Percentages(runs.SelectMany(run => run.damage)).ToDictionary(),
        boss_seconds = BossSeconds(runs),
        lost_to = LostTo(runs),
        hurt_percent = WorstHurts(runs),
    }));
}
