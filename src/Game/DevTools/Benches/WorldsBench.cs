using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>
/// The bot plays story worlds, each with the hero that it is made for and with the seeds from 1 on. All runs share the process,
/// which halves their cost; each is the very run that <c>play story:N --reach N --bot --fast --seed S</c> plays.
/// </summary>
public sealed class WorldsBench : Switch
{
    const int UsualSeeds = 20, WorstHurts = 3;

    protected override string Usage => "bench worlds [--only WORLD,...] [--seeds N] [--strength SHARE]";

    protected override Outcome Do(Arguments arguments)
    {
        int seeds = arguments.Number("seeds", UsualSeeds);
        if (seeds < 1) throw new UsageException("--seeds takes a number from 1 on");

        List<Played> all = [];
        foreach (int world in Worlds(arguments))
        {
            List<Played> runs = [.. Enumerable.Range(1, seeds).Select(seed => Play(world, seed, arguments.Text("strength") ?? "1"))];
            Console.WriteLine(Json.Write(Summary(world, runs)));
            all.AddRange(runs);
        }
        var total = new { runs = all.Count, wins = all.Count(run => run.IsWon), kills = all.Sum(run => run.kills) };
        return new Outcome(all.TrueForAll(run => run.IsSound), total);
    }

    static List<int> Worlds(Arguments arguments) => arguments.Text("only") is { } only
        ? [.. only.Split(',').Select(word => int.TryParse(word, out int world) ? world : throw new UsageException($"\"{word}\" is no world"))]
        : [.. Enumerable.Range(1, Constants.MAX_WORLD)];

    static Played Play(int world, int seed, string strength)
    {
        int errors = 0;
        void Count(LogLevel level, string line) => errors += level == LogLevel.Error ? 1 : 0;
        Log.Written += Count;
        string command = $"play story:{world} --reach {world} --strength {strength} --bot --fast --load --seed {seed}";
        var outcome = Perform(new StoryPlay(), new Arguments(command.Split(' ')));
        Log.Written -= Count;

        var run = Json.Read<Played>(Json.Write(outcome.Report))!;
        run.Seed = seed;
        run.Errors = errors;
        return run;
    }

    static object Summary(int world, List<Played> runs) => new
    {
        world,
        seeds = runs.Count,
        wins = runs.Count(run => run.IsWon),
        stuck = runs.Count(run => run.result == "stuck"),
        errors = runs.Sum(run => run.Errors),
        waves_passed_over = runs.Sum(run => run.waves_passed_over),
        unsound_seeds = runs.Where(run => !run.IsSound).Select(run => run.Seed),
        boss_seconds = runs.SelectMany(run => run.bosses).Where(boss => boss.beaten).GroupBy(boss => boss.code)
            .ToDictionary(fights => fights.Key, fights => Median(fights.Select(boss => boss.seconds))),
        lost_to = runs.Where(run => !run.IsWon).CountBy(run => run.bosses.Find(boss => !boss.beaten)?.code ?? "crowd").ToDictionary(),
        hurt_percent = HurtShares(runs),
        level = Median(runs.Select(run => (double)run.level)),
        update_ms_p99 = Median(runs.Select(run => run.update_ms_p99)),
        garbage_bytes_per_frame = runs.Max(run => run.garbage_bytes_per_frame),
    };

    static Dictionary<string, int> HurtShares(List<Played> runs)
    {
        var sources = runs.SelectMany(run => run.hurt_by).AggregateBy(hurt => hurt.Key, 0L, (sum, hurt) => sum + hurt.Value).ToList();
        long total = Math.Max(1, sources.Sum(source => source.Value));
        return sources.OrderByDescending(source => source.Value).Take(WorstHurts)
            .ToDictionary(source => source.Key, source => (int)(100 * source.Value / total));
    }

    static double Median(IEnumerable<double> values)
    {
        List<double> ordered = [.. values.Order()];
        return ordered[ordered.Count / 2];
    }

    /// <summary>What the table needs of a run's last line.</summary>
    public sealed class Played
    {
        public string result = "";
        public int level, kills, waves_passed_over, garbage_bytes_per_frame;
        public double update_ms_p99;
        public List<Boss> bosses = [];
        public Dictionary<string, long> hurt_by = [];
        public int Seed, Errors;

        public bool IsWon => result == "win";
        public bool IsSound => result != "stuck" && Errors + waves_passed_over == 0;
    }

    /// <summary>One life of a boss in such a line.</summary>
    public sealed class Boss
    {
        public string code = "";
        public double seconds;
        public bool beaten;
    }
}
