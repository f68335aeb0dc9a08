using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>
/// The bot plays story worlds, each with the hero and the pet that it is made for, against enemies as strong as such a player meets them.
/// </summary>
public sealed class WorldsBench : SeedsBench
{
    protected override string Usage => "bench worlds [--only WORLD,...] [--seeds N] [--strength SHARE]";
    protected override string Purpose => "the bot's wins in the story's worlds, with the hero and pet that each is made for";

    protected override void PlayAll(Arguments arguments)
    {
        string strength = arguments.Text("strength") ?? "1";
        foreach (int world in Worlds(arguments)) Console.WriteLine(Json.Write(LineOf(world, strength)));
    }

    // A world for which no hero of that strength can be made fails the switch, but does not keep the others from their turn.
    object LineOf(int world, string strength)
    {
        try
        {
            return Summary(world, PlaySeeds(world, $"--strength {strength}"));
        }
        catch (UsageException refusal)
        {
            Log.Error($"World {world}: {refusal.Message}");
            return new { world, error = refusal.Message };
        }
    }

    static List<int> Worlds(Arguments arguments) => arguments.Text("only") is { } only
        ? [.. only.Split(',').Select(word => int.TryParse(word, out int world) ? world : throw new UsageException($"\"{word}\" is no world"))]
        : [.. Enumerable.Range(1, Constants.MAX_WORLD)];

    static object Summary(int world, List<Played> runs) => new
    {
        world,
        seeds = runs.Count,
        wins = runs.Count(run => run.IsWon),
        stuck = runs.Count(run => run.result == "stuck"),
        errors = runs.Sum(run => run.Errors),
        waves_passed_over = runs.Sum(run => run.waves_passed_over),
        unsound_seeds = runs.Where(run => !run.IsSound).Select(run => run.Seed),
        difficulty = Median(runs.Select(run => run.difficulty)),
        boss_seconds = BossSeconds(runs),
        lost_to = LostTo(runs),
        hurt_percent = WorstHurts(runs),
        level = Median(runs.Select(run => (double)run.level)),
        update_ms_p99 = Median(runs.Select(run => run.update_ms_p99)),
        garbage_bytes_per_frame = runs.Max(run => run.garbage_bytes_per_frame),
    };
}
