using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>The JSON record of an interrupted run: one table of keys serves both writing and reading.</summary>
public static partial class SavedRun
{
    const string IdKey = "run_ID";
    const string ResumeKey = "count_resume";
    const string StartKey = "is_start";

    delegate ref T Field<T>(GameDataManager run);

    public static string Write(GameDataManager run) => Json.WriteSparse(Collect(s_Whole, run));

    /// <summary>The record of a run whose rounds have not begun: only what it was launched with.</summary>
    public static string WriteStart(GameDataManager run)
    {
        var record = Collect(s_Start, run);
        record[StartKey] = 1;
        return Json.WriteSparse(record);
    }

    public static bool IsStart(string text) => Json.Read<Dictionary<string, object?>>(text)?.ContainsKey(StartKey) == true;

    /// <summary>Writes a record for nobody: the first one takes the writer a few frames' time, which a loading screen has.</summary>
    public static void Rehearse(GameDataManager run) => Write(run);

    /// <summary>Reads the whole record before it changes anything. False when it is empty, damaged, or of no world.</summary>
    public static bool Read(string text, GameDataManager run)
    {
        if (Json.Read<Dictionary<string, object?>>(text) is not { } record) return false;
        if (ValuesOf(record.ContainsKey(StartKey) ? s_Start : s_Whole, record) is not { } values) return false;

        var plan = PlanOf(values);
        if (plan.World == 0) return false;

        run.Take(plan);
        foreach (var (key, value) in values)
            if (key is StateKey state && state.When?.Invoke(run) != false) state.Set(run, value);
        return true;
    }

    public static bool HasId(string text, string id) =>
        id != "" && Json.Read<Dictionary<string, object?>>(text)?.GetValueOrDefault(IdKey) as string == id;

    /// <summary>The record with another count of resumes; null when the text is no record.</summary>
    public static string? WithResumeCount(string text, int count) => With(text, ResumeKey, count);

    /// <summary>The same as a run of its own, which can be paid although this one was; null when the text is no record.</summary>
    public static string? AsNewRun(string text) => With(text, IdKey, "");

    static string? With(string text, string key, object value)
    {
        if (Json.Read<Dictionary<string, object?>>(text) is not { } record) return null;

        record[key] = value;
        return Json.Write(record);
    }

    static Dictionary<string, object?> Collect(Key[] keys, GameDataManager run) =>
        keys.Where(key => key.Applies(run)).ToDictionary(key => key.Name, key => (object?)key.Get(run));

    static List<(Key Key, object? Value)>? ValuesOf(Key[] keys, Dictionary<string, object?> record)
    {
        string? fault = null;
        var values = keys.Select(key => (key, Parse(key))).ToList();
        if (fault is null) return values;

        Log.Warning($"The saved run is damaged: {fault}");
        return null;

        object? Parse(Key key) => record.GetValueOrDefault(key.Name) is { } value
            ? Json.Read(key.Type, Json.Write(value), why => fault ??= $"{key.Name}: {why}")
            : null;
    }

    // A member that the record leaves out is as in a plain run. The day's rules are not in it: such a run ends with its day.
    static RunPlan PlanOf(List<(Key Key, object? Value)> values)
    {
        var plan = RunPlan.Plain(world: 0);
        foreach (var (key, value) in values)
            if (key is PlanKey planned && value is not null) plan = planned.Set(plan, value);
        return plan.Mode == GameMode.DailyChallenge ? plan.UnderRulesOf(DBHelper.State.GetDailyChallengeData()) : plan;
    }

    /// <summary>What the run was launched with.</summary>
    static PlanKey Planned<T>(
        string name, Func<GameDataManager, T> get, Func<RunPlan, T, RunPlan> set, Predicate<GameDataManager>? when = null) =>
        new(name, typeof(T), run => get(run), (plan, value) => set(plan, (T)value), when);

    /// <summary>A value that is stored in another form than the run's. An absent key reads as the type's default.</summary>
    static StateKey Converted<T>(
        string name, Func<GameDataManager, T> get, Action<GameDataManager, T?> set, Predicate<GameDataManager>? when = null) =>
        new(name, typeof(T), run => get(run), (run, value) => set(run, value is T known ? known : default), when);

    static StateKey Plain<T>(string name, Field<T> field, Predicate<GameDataManager>? when = null) where T : struct =>
        Converted(name, run => field(run), (run, value) => field(run) = value, when);

    static StateKey Text(string name, Field<string> field, Predicate<GameDataManager>? when = null) =>
        Converted(name, run => field(run), (run, value) => field(run) = value ?? "", when);

    static StateKey Flag(string name, Field<bool> field, Predicate<GameDataManager>? when = null) =>
        Converted(name, run => field(run) ? 1 : 0, (run, value) => field(run) = value > 0, when);

    static StateKey Many<T>(string name, Field<List<T>> field, Predicate<GameDataManager>? when = null) =>
        Converted(name, run => field(run), (run, value) => field(run) = value ?? [], when);

    abstract record Key(string Name, Type Type, Func<GameDataManager, object?> Get, Predicate<GameDataManager>? When)
    {
        /// <summary>Narrows when the key is written, but not when it is read.</summary>
        public Predicate<GameDataManager>? OnlyIf { get; init; }

        public bool Applies(GameDataManager run) => When?.Invoke(run) != false && OnlyIf?.Invoke(run) != false;
    }

    sealed record PlanKey(
        string Name, Type Type, Func<GameDataManager, object?> Get, Func<RunPlan, object, RunPlan> Set, Predicate<GameDataManager>? When)
        : Key(Name, Type, Get, When);

    sealed record StateKey(
        string Name, Type Type, Func<GameDataManager, object?> Get, Action<GameDataManager, object?> Set, Predicate<GameDataManager>? When)
        : Key(Name, Type, Get, When);
}
