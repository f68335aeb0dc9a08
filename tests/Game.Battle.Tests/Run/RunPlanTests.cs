/*
 * Checks that a GameDataManager used for one run carries nothing unexpected into the next. One
 * test begins a run from a plan full of unusual values, begins a plain one on the same object, and
 * compares a text dump of its fields with that of a new object. The other uses reflection to put a
 * sample into the fields, starts a run, and lists by name those that still hold it. Fill and
 * Sample choose the values, Holds looks for them afterwards, and StateOf makes the dump.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class RunPlanTests : GuestTest
{
    static RunPlan Plain => RunPlan.Plain(world: 1);

    [Fact]
    public void NothingOfTheLastRunReachesTheNext()
    {
        var used = new GameDataManager();
        used.Begin(Plain with
        {
            Mode = GameMode.Event,
            Play = PlayType.Defense,
            World = 9,
            WorldScale = 7,
            GoldScale = 8,
            PerkScale = 9,
            Difficulty = EventDifficult.Hard,
            Event = "Tidefest",
            ClanBoost = 0.5f,
            StartedBy = DailyEventRunType.Ad,
            HiredHero = "Ninja",
            Trial = new(),
            Challenge = new(),
            Day = new(2077, 7, 7),
            Advantage = DailyChallengeAdvantage.ATKUp,
            Disadvantage = DailyChallengeDisadvantage.Blackout,
            Rival = new(),
            BannedPerks = [PerkType.Axe],
            PerkLimit = 2,
            TriedLevel = new("Tried", "{}"),
            Expedition = new() { Clan = 1, Stage = 2, Fight = 3, Isle = "Isle1", Lives = 4, Seconds = 5, Buff = 6 },
        });
        // These values are set on the run itself and not through the plan, so the second Begin
        // must also clear what play has changed.
        used.m_EnemyMoveFaster = used.m_StrongerEnemies = used.m_DualBosses = true;
        (used.m_BossRaidList, used.m_ChosenRoundNumEndless, used.m_DefenseAddRadius) = ("act1_golem1", 3, 2);
        used.Begin(Plain);

        var fresh = new GameDataManager();
        fresh.Begin(Plain);
        Assert.Equal(StateOf(fresh), StateOf(used));
    }

    [Fact]
    public void ANewRunForgetsEveryFieldButThese()
    {
        var (fresh, used) = (new GameDataManager(), new GameDataManager());
        BeginRun(fresh);
        // DeclaredOnly leaves inherited fields out, and delegates are skipped, so subscribed
        // handlers are no part of this check.
        var fields = typeof(GameDataManager)
            .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Where(field => !field.FieldType.IsAssignableTo(typeof(Delegate)));
        // ToDictionary runs at once, so the fields are filled before the run begins below. The
        // fresh run's value goes along so that bool and enum samples can differ from it.
        var filled = fields.ToDictionary(field => field, field => Fill(field, used, field.GetValue(fresh)));
        BeginRun(used);

        var left = filled.Where(entry => Holds(entry.Key.GetValue(used), entry.Value)).Select(entry => entry.Key.Name);
        // A field that newly outlives Begin and InitRoom fails here until it is reset or named in
        // this text, at its place in ordinal order.
        Assert.Equal("isFromTut m_CurHero m_Hero_UID m_ReviveCount m_ReviveCountByRuby", string.Join(' ', left.Order(StringComparer.Ordinal)));

        static void BeginRun(GameDataManager run)
        {
            run.Begin(Plain);
            run.InitRoom();
        }
    }

    /// <summary>Puts something into a field that no new run has there, and answers it. A collection gets one thing more.</summary>
    static object Fill(FieldInfo field, GameDataManager run, object? usual)
    {
        var type = field.FieldType;
        // A string is enumerable too, so it is ruled out first, or it would be filled like a
        // collection.
        if (type == typeof(string) || !type.IsAssignableTo(typeof(IEnumerable)))
        {
            object sample = Sample(Nullable.GetUnderlyingType(type) ?? type, usual);
            field.SetValue(run, sample);
            return sample;
        }

        object held = field.GetValue(run) ?? Activator.CreateInstance(type)!;
        if (!field.IsInitOnly) field.SetValue(run, held);
        // A list needs one sample and a dictionary two, its key and its value. The first is
        // answered, because Holds looks a dictionary up by key.
        object[] thing = [.. type.GetGenericArguments().Select(part => Sample(part, usual: null))];
        type.GetMethod(held is Queue<PopupPerkOrderData> ? "Enqueue" : "Add")!.Invoke(held, thing);
        return thing[0];
    }

    /// <summary>
    /// No constructor runs for the types in the last case, so their samples need no arguments. An
    /// enum gives its last value that is not the usual one.
    /// </summary>
    static object Sample(Type type, object? usual) => true switch
    {
        _ when type == typeof(string) => "left over",
        _ when type == typeof(bool) => usual is false,
        _ when type == typeof(int) => 77,
        _ when type == typeof(float) => 77f,
        _ when type == typeof(DateTime) => new DateTime(2077, 7, 7),
        _ when type == typeof(Vector2) => new Vector2(77),
        _ when type.IsEnum => Enum.GetValues(type).Cast<object>().Last(value => !value.Equals(usual)),
        _ => RuntimeHelpers.GetUninitializedObject(type),
    };

    /// <summary>
    /// Dictionaries come first because they are enumerable as pairs, and a pair would not equal the
    /// key that Fill answered.
    /// </summary>
    static bool Holds(object? value, object sample) => value switch
    {
        IDictionary table => table.Contains(sample),
        IEnumerable things and not string => things.Cast<object?>().Contains(sample),
        _ => Equals(value, sample),
    };

    /// <summary>
    /// A field holding some other object is left out, but one that is null in one run and set in
    /// the other still shows, since the lists then differ in length.
    /// </summary>
    static List<string> StateOf(GameDataManager run) => typeof(GameDataManager)
        .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        .Where(field => field.FieldType.IsValueType || field.FieldType == typeof(string) || field.GetValue(run) is null or List<PerkType>)
        .Select(field => $"{field.Name}: {Json.Write(field.GetValue(run))}")
        .ToList();
}
