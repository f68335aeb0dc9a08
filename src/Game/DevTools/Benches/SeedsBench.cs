namespace Gildrun.DevTools;

/// <summary>
/// A table of the bot's runs, with the seeds from 1 on. All runs share the process, which halves their cost; each is the very run
/// that <c>play story:N --reach N --bot --fast --seed S</c> plays.
/// </summary>
public abstract class SeedsBench : Switch
{
    const int UsualSeeds = 20, HurtsShown = 3;

    readonly List<Played> m_All = [];
    int m_Seeds;

    /// <summary>Plays the table, and prints each of its lines as soon as it is known.</summary>
    protected abstract void PlayAll(Arguments arguments);

    protected sealed override Outcome Do(Arguments arguments)
    {
        m_Seeds = arguments.Number("seeds", UsualSeeds);
        if (m_Seeds < 1) throw new UsageException("--seeds takes a number from 1 on");

        PlayAll(arguments);
        var total = new { runs = m_All.Count, wins = m_All.Count(run => run.IsWon), kills = m_All.Sum(run => run.kills) };
        return new Outcome(m_All.TrueForAll(run => run.IsSound), total);
    }

    /// <param name="options">Further options of <c>play</c>.</param>
    protected List<Played> PlaySeeds(int world, string options)
    {
        List<Played> runs = [.. Enumerable.Range(1, m_Seeds).Select(seed => Play(world, seed, options))];
        m_All.AddRange(runs);
        return runs;
    }

    protected static Dictionary<string, double> BossSeconds(List<Played> runs) => runs
        .SelectMany(run => run.bosses).Where(boss => boss.beaten).GroupBy(boss => boss.code)
        .ToDictionary(fights => fights.Key, fights => Median(fights.Select(boss => boss.seconds)));

    protected static Dictionary<string, int> LostTo(List<Played> runs) =>
        runs.Where(run => !run.IsWon).CountBy(run => run.bosses.Find(boss => !boss.beaten)?.code ?? "crowd").ToDictionary();

    protected static Dictionary<string, int> WorstHurts(List<Played> runs) =>
        Percentages(runs.SelectMany(run => run.hurt_by)).Take(HurtsShown).ToDictionary();

    /// <summary>Each source's share of the whole, the greatest first.</summary>
    protected static IEnumerable<KeyValuePair<string, int>> Percentages(IEnumerable<KeyValuePair<string, long>> amounts)
    {
        var sources = amounts.AggregateBy(amount => amount.Key, 0L, (sum, amount) => sum + amount.Value).ToList();
        long total = Math.Max(1, sources.Sum(source => source.Value));
        return sources.OrderByDescending(source => source.Value)
            .Select(source => KeyValuePair.Create(source.Key, (int)(100 * source.Value / total)));
    }

    protected static double Median(IEnumerable<double> values)
    {
        List<double> ordered = [.. values.Order()];
        return ordered[ordered.Count / 2];
    }

    static Played Play(int world, int seed, string options)
    {
        int errors = 0;
        void Count(LogLevel level, string line) => errors += level == LogLevel.Error ? 1 : 0;
        Log.Written += Count;
        string command = $"play story:{world} --reach {world} {options} --bot --fast --load --seed {seed}";
        var outcome = Perform(new StoryPlay(), new Arguments(command.Split(' ')));
        Log.Written -= Count;

        var run = Json.Read<Played>(Json.Write(outcome.Report))!;
        run.Seed = seed;
        run.Errors = errors;
        return run;
    }

    /// <summary>What a table needs of a run's last line.</summary>
    public sealed class Played
    {
        public string result = "";
        public int level, kills, waves_passed_over, garbage_bytes_per_frame;
        public double update_ms_p99, difficulty;
        public List<Boss> bosses = [];
        public Dictionary<string, long> hurt_by = [], damage = [];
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
