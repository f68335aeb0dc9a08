/*
 * Supplies enemy, boss and gun records and works out how strong and fast a kind is at a given
 * minute and round. Records are loaded by name on first demand and kept; enemies and bosses are
 * handed out as clones that the battle may change. SetRoundEnemyScale takes a world's data and
 * SetRoundStatScale then picks the round within it, so they belong in that order, after
 * ClearEnemyData, which drops both. Timed battles go through CalcStats and endless ones through
 * CalcEndlessStats, and the results for ordinary requests are kept per kind in m_EnemyStatCache.
 */
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The enemies' records, read once a run, and how the world, the clock and the round make them stronger.
public sealed partial class GameDataManager
{
    const float EndlessSpeedScale = 1.3f;
    const float EndlessTopSpeed = 2;

    /// <summary>
    /// A time mode without an entry here has no growth by the clock: CalcStats then skips that step
    /// and RehearseGrowth does nothing.
    /// </summary>
    static readonly Dictionary<TimeMode, (Func<float, float, float> Strength, Func<float, float, float> Speed)> s_Growth = new()
    {
        [TimeMode.Minutes3] = (GameUtils.CalcStatByTime3, GameUtils.CalcSpeedByTime3),
        [TimeMode.Minutes6] = (GameUtils.CalcStatByTime6, GameUtils.CalcSpeedByTime6),
        [TimeMode.Minutes8] = (GameUtils.CalcStatByTime8, GameUtils.CalcSpeedByTime8),
        [TimeMode.Minutes9] = (GameUtils.CalcStatByTime9, GameUtils.CalcSpeedByTime9),
        [TimeMode.Minutes15] = (GameUtils.CalcStatByTime15, GameUtils.CalcSpeedByTime15),
    };

    /// <summary>The run's scale of all enemies; 0 until it is asked for.</summary>
    public float m_EnemyScaleStat;

    readonly Dictionary<(EnemyNameCode, BossNameCode), ZombieModel> m_CacheEnemyStats = [];
    readonly Dictionary<string, EnemyGunModel?> m_CacheEnemyGunModel = [];
    readonly Dictionary<string, Dictionary<string, List<string>>?> m_CacheEnemySkins = [];
    /// <summary>
    /// Holds one result per kind, the latest: asking for another minute or round misses and
    /// overwrites it. This keeps the cache small while the clock moves on.
    /// </summary>
    readonly Dictionary<(EnemyNameCode, BossNameCode), (int Minutes, int Round, EnemyStatCache Stats)> m_EnemyStatCache = [];
    WorldData? m_WorldData;
    /// <summary>
    /// Index into the world's per-round lists, counted from 0.
    /// </summary>
    int m_ScaledRound;

    /// <summary>The scale of the traps' damage: they grow with the world, but not with its rounds or the clock.</summary>
    public float m_EnemyDMGScaleStats => CalcEnemyScaleState();

    /// <summary>A copy of the kind's record; null when the table has none.</summary>
    public static ZombieModel? GetEnemyData(EnemyNameCode nameCode) =>
        nameCode is default(EnemyNameCode) or EnemyNameCode.None ? null : getInstance().CopyOfRecord(nameCode, BossNameCode.None);

    public static ZombieModel? GetBossData(BossNameCode nameCode) =>
        nameCode == BossNameCode.None ? null : getInstance().CopyOfRecord(EnemyNameCode.None, nameCode);

    /// <summary>The run's own model of a gun: not to be changed.</summary>
    public static EnemyGunModel? CheckEnemyGunData(string? nameCode) =>
        string.IsNullOrEmpty(nameCode) ? null : Remembered(getInstance().m_CacheEnemyGunModel, nameCode, GameUtils.LoadEnemyGunModel);

    public static EnemyGunModel? GetEnemyGunData(string? nameCode) => CheckEnemyGunData(nameCode)?.Clone();

    /// <summary>
    /// Hands out the remembered dictionary itself, not a copy, so a change to it would reach later
    /// callers.
    /// </summary>
    public static Dictionary<string, List<string>>? GetEnemySkinName(string nameCode) =>
        Remembered(getInstance().m_CacheEnemySkins, nameCode, DBHelper.GetEnemySkinList);

    public float CalcEnemyScaleState()
    {
        // Worked out once and then kept, so m_WorldScale must be set before the first call. A
        // total of 2 in a world of scale 1.5 gives 3.
        if (m_EnemyScaleStat <= 0) m_EnemyScaleStat = GameDifficultyManager.getInstance().CalcEnemyScaleTotal() * m_WorldScale;
        // A product of 0 or less would leave enemies without strength and be worked out again at
        // each call, so it becomes 1.
        if (m_EnemyScaleStat <= 0) m_EnemyScaleStat = 1;
        return m_EnemyScaleStat;
    }

    /// <summary>Takes a world's scales and EXP tables for its rounds.</summary>
    public void SetRoundEnemyScale(DBWorldConfig? worldConfig) => m_WorldData = worldConfig?.data ?? m_WorldData;

    /// <summary>Puts a round's scales and EXP table in force.</summary>
    public void SetRoundStatScale(int round)
    {
        // A negative round changes nothing: the former round's scales and EXP table stay in force.
        if (round < 0) return;

        m_ScaledRound = round;
        // The kept numbers already contain the old round's scale, and timed battles file them
        // under round 0, so a change of round would go unnoticed without this.
        m_EnemyStatCache.Clear();
        // A story world's own EXP rates come first, then those of the mission's zone with the same
        // index. When neither exists, the table in force stays.
        if (PlaysStoryWorld && m_WorldData?.exp_config.ElementAtOrDefault(round) is { } rates) SetExpDropRate(TableOf(rates));
        else if (m_CurMission.m_ListZoneData.ElementAtOrDefault(round) is { } zone) SetExpDropRate(zone.m_EXPDropChance);
    }

    public RoundScale GetRoundScale(EnemyRank rank)
    {
        // The per-round lists belong to story worlds only; elsewhere the clock and the rules do
        // the work.
        if (!PlaysStoryWorld || m_WorldData is not { } world) return RoundScale.None;

        return rank switch
        {
            EnemyRank.Boss => ScaleOf(
                world.hp_round_boss, world.dmg_round_boss, world.move_speed_round_boss, world.bullet_speed_round_boss),
            EnemyRank.Elite => ScaleOf(
                world.hp_round_miniboss, world.dmg_round_miniboss, world.move_speed_round_miniboss, world.bullet_speed_round_miniboss),
            _ => ScaleOf(world.hp_round_mob, world.dmg_round_mob, world.move_speed_round_mob, world.bullet_speed_round_mob),
        };
    }

    /// <summary>The numbers of a kind in a minute of the battle, counted from 1.</summary>
    public EnemyStatCache GetEnemyStatCache(ZombieModel? zomModel, int minutes)
    {
        if (zomModel is null) return default;
        if (KnownStats(zomModel, minutes, 0) is { } known) return known;

        // Only mobs gain speed by the clock. Round 0 in the cache key stands for no round, as
        // SetRoundStatScale empties the cache itself. The defense scale is multiplied in before
        // keeping, so a cache hit must not apply it again.
        var stats = CalcStats(zomModel, minutes, quickens: zomModel.m_EnemyRank == EnemyRank.Mob);
        return Keep(zomModel, minutes, 0, stats with { cache_speed = stats.cache_speed * DefenseSpeedScale() });
    }

    public EnemyStatCache GetEnemyStatCacheEndless(ZombieModel? zomModel, int minutes, int round)
    {
        if (zomModel is null) return default;

        return KnownStats(zomModel, minutes, round)
            ?? Keep(zomModel, minutes, round, CalcEndlessStats(zomModel, minutes, round, quickens: zomModel.m_EnemyRank == EnemyRank.Mob));
    }

    /// <summary>The numbers of whoever ends a round: stronger with the clock like all others, but never faster by it.</summary>
    public EnemyStatCache GetBossStats(ZombieModel boss, int minutes) =>
        IsEndless ? CalcEndlessStats(boss, minutes, m_CurRound + 1, quickens: false) : CalcStats(boss, minutes, quickens: false);

    /// <summary>Compiles the formulas by which enemies grow, which takes longer than the first one's frame has.</summary>
    public void RehearseGrowth()
    {
        if (!s_Growth.TryGetValue(m_CurMission.m_TimeMode, out var growth)) return;
        growth.Strength(1, 1);
        growth.Speed(1, 1);
    }

    EnemyStatCache CalcStats(ZombieModel kind, int minutes, bool quickens)
    {
        // Each step works on the result of the one before: run scale, clock, challenge rules,
        // round scale. The clock formula receives the already scaled value, so swapping steps can
        // change the outcome.
        var stats = EnemyStatCache.Of(kind).WithStrength(value => value * CalcEnemyScaleState());
        if (s_Growth.TryGetValue(m_CurMission.m_TimeMode, out var growth))
        {
            stats = stats.WithStrength(value => growth.Strength(value, minutes));
            if (quickens) stats = stats.WithSpeed(speed => growth.Speed(speed, minutes));
        }

        bool faster = Rules.HasFasterEnemies;
        bool stronger = Rules.HasStrongerEnemies;
        if (faster) stats = stats.WithSpeed(GameUtils.CalcEnemyPowerChallenge);
        if (stronger) stats = stats.WithStrength(GameUtils.CalcEnemyPowerChallenge);
        // Applies to every rank, so a boss that the clock does not quicken can still move faster
        // through its round's scale.
        return stats * GetRoundScale(kind.m_EnemyRank);
    }

    static EnemyStatCache CalcEndlessStats(ZombieModel kind, int minutes, int round, bool quickens)
    {
        // The round's growth goes in first and its result grows with the minutes. The run scale,
        // the challenge rules and the per-round lists play no part in endless battles.
        var stats = EnemyStatCache.Of(kind)
            .WithStrength(value => GameUtils.CalcStatEndlessTime(GameUtils.CalcStatEndlessRound(value, round), minutes));
        if (!quickens) return stats;

        // The cap is taken before the last factor, so a mob reaches at most 2.6 times its record's
        // speed. At a base of 3, a formula result of 7 is cut to 6 and gives 7.8, while 4 gives
        // 5.2.
        return stats.WithSpeed(speed => MathF.Min(GameUtils.CalcSpeedEndless(speed, round), speed * EndlessTopSpeed) * EndlessSpeedScale);
    }

    float DefenseSpeedScale() => !IsDefense ? 1 : m_EventDifficult switch
    {
        EventDifficult.Easy => GameConfigManager.getInstance().CF_DEFENSE_SCALE_SPEED_EASY,
        EventDifficult.Normal => GameConfigManager.getInstance().CF_DEFENSE_SCALE_SPEED_NORMAL,
        EventDifficult.Hard => GameConfigManager.getInstance().CF_DEFENSE_SCALE_SPEED_HARD,
        _ => 1,
    };

    EnemyStatCache? KnownStats(ZombieModel kind, int minutes, int round) =>
        m_EnemyStatCache.TryGetValue((kind.m_EnemyNameCode, kind.m_BossNameCode), out var known)
        && (known.Minutes, known.Round) == (minutes, round) ? known.Stats : null;

    EnemyStatCache Keep(ZombieModel kind, int minutes, int round, EnemyStatCache stats)
    {
        // Minutes count from 1; numbers asked for with a lower one are returned but not kept.
        if (minutes >= 1) m_EnemyStatCache[(kind.m_EnemyNameCode, kind.m_BossNameCode)] = (minutes, round, stats);
        return stats;
    }

    RoundScale ScaleOf(List<float> hp, List<float> damage, List<float> moveSpeed, List<float> bulletSpeed) =>
        new(OfRound(hp), OfRound(damage), OfRound(moveSpeed), OfRound(bulletSpeed));

    /// <summary>
    /// Rounds past the end of a list are unscaled: with three entries, index 3 gives 1.
    /// </summary>
    float OfRound(List<float> scales) => m_ScaledRound < scales.Count ? scales[m_ScaledRound] : 1;

    static List<GachaRate<EXPItem>> TableOf(ExpDropConfig config)
    {
        var table = new List<GachaRate<EXPItem>>();
        // The order must match the numeric values of EXPItem from Green to Yellow, because the
        // loop uses each gem as the index.
        float[] rates = [config.green_rate, config.big_green_rate, config.blue_rate, config.yellow_rate];
        // A gem with a rate of 0 or less is left out. Rates of 50, 50, 10 and 0 give Green and
        // BigGreen one shared line at 50 and Blue its own at 10; SetExpDropRate sorts them
        // afterwards.
        for (var gem = EXPItem.Green; gem <= EXPItem.Yellow; gem++)
            if (rates[(int)gem] > 0) AddAtRate(table, rates[(int)gem], gem);
        return table;
    }

    ZombieModel? CopyOfRecord(EnemyNameCode enemy, BossNameCode boss)
    {
        if (m_CacheEnemyStats.TryGetValue((enemy, boss), out var known)) return known.Clone();
        // The record is looked up by the enum member's name, the boss's if there is one. A missing
        // record is not remembered, so each further request asks the table again.
        if (DBHelper.GetZombieModelByNameCode(boss == BossNameCode.None ? enemy.ToString() : boss.ToString()) is not { } found) return null;

        // KnownStats and Keep use these two codes as their key, so they must be those the record
        // was asked for by.
        found.m_EnemyNameCode = enemy;
        found.m_BossNameCode = boss;
        m_CacheEnemyStats[(enemy, boss)] = found;
        // Called only to load the gun into its cache now, so that a later request finds it there.
        CheckEnemyGunData(found.m_Gun);
        return found.Clone();
    }

    /// <summary>
    /// Remembers a null result as well, so a name that loads nothing is tried only once. The name
    /// itself must not be null, as a dictionary refuses such a key.
    /// </summary>
    static T Remembered<T>(Dictionary<string, T> cache, string name, Func<string, T> load) =>
        cache.TryGetValue(name, out var known) ? known : cache[name] = load(name);

    void ClearEnemyData()
    {
        m_CacheEnemyStats.Clear();
        m_CacheEnemyGunModel.Clear();
        m_CacheEnemySkins.Clear();
        m_EnemyStatCache.Clear();
        // Until SetRoundEnemyScale brings a world's data again, GetRoundScale answers with no
        // scaling.
        m_WorldData = null;
        m_ScaledRound = 0;
    }
}
