/*
 * Spawns the enemies of one subwave for its wave, which calls GenarateListEnemies first, then
 * StartSpawn, and Stop to end it. StartSpawn fixes the pace and runs one of two routines: elites
 * and bosses are placed once and are complete when the tally finds them beaten, while other waves
 * spawn tick after tick until they are stopped. Spawn works out stats and radius, Choose picks the
 * point by the map's shape, and all groups share one tally, whose count is held against the limit.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Startup;

namespace Gildrun.Battle.Run;

/// <summary>Places the groups of one subwave: tick after tick up to its limit, or once for elites and bosses.</summary>
public sealed partial class EnemySubwaveController : Component
{
    const float EndlessCrowd = 1.3f;
    const float ShortestTick = 0.1f;

    readonly List<EnemyGroupController> m_Groups = [];
    EnemySubwaveModel m_EnemySubwaveData = null!;
    EnemyWaveController m_Wave = null!;
    EnemyTally m_Tally = null!;
    int m_LimitEnemies, m_GroupsPerSpawn;
    float m_TickSeconds;

    public bool m_IsCompleted { get; private set; }

    public int m_CountZombieLive => m_Tally.Alive;

    static GameDataManager RunData => GameDataManager.getInstance();

    static bool CanSpawn => InGameManager.getInstance().CAN_SPAWN_ENEMY;

    /// <summary>The minute of the battle, counted from 1.</summary>
    static int Minute => (int)((InGameManager.Battle?.GetTimer() ?? 0) / 60) + 1;

    static Vector2 HeroPosition => InGameManager.Hero?.Position ?? default;

    MapControllerGenerate Map => m_Wave.m_CurZone.m_MapController;

    public void GenarateListEnemies(EnemySubwaveModel record, EnemyWaveController wave)
    {
        m_EnemySubwaveData = record;
        m_Wave = wave;
        m_Tally = Object.Add<EnemyTally>();
        foreach (var group in record.m_ListGroupData) m_Groups.Add(new(group, m_Tally));
    }

    public void StartSpawn()
    {
        SetPace();
        // Clears the counts, so it must run before any enemy is placed.
        m_Tally.Begin();
        Run(m_Wave.PlacesOnce ? StartSpawnNonMob() : ISpawnSubWaves());
    }

    public void Stop()
    {
        StopRoutines();
        m_Tally.End();
    }

    void SetPace()
    {
        var tuning = GameConfigManager.getInstance();
        bool isLow = ApplicationManager.CheckIsLowDevice();
        var record = m_EnemySubwaveData;
        m_LimitEnemies = Tuned(record.m_LimitEnemies, tuning.CF_LOW_DEVICE_LIMIT_ENEMY_RATE, tuning.CF_MINIMUM_LIMIT_ENEMIES);
        m_GroupsPerSpawn = Tuned(record.m_GroupsPerSpawn, tuning.CF_LOW_DEVICE_GROUPS_SPAWN_RATE, tuning.CF_MINIMUM_GROUPS_SPAWN);
        m_TickSeconds = record.m_DeltaTime * (isLow ? tuning.CF_LOW_DEVICE_DELTA_TIME_RATE : 1);
        // A tick of 0 would leave no pause between spawns. The minimum stands in only for a tick
        // of zero or less, so 0.02 stays 0.02 even if the minimum is larger.
        if (m_TickSeconds <= 0) m_TickSeconds = tuning.CF_MINIMUM_DELTA_TIME > 0 ? tuning.CF_MINIMUM_DELTA_TIME : ShortestTick;

        // On a low device with a rate of 0.5, a count of 30 becomes 15, and endless mode makes
        // that 19, since the fraction of 19.5 is cut off. The result is at least 1, which Spawn
        // needs to divide by m_GroupsPerSpawn.
        int Tuned(int count, float lowDeviceRate, int least)
        {
            if (isLow) count = (int)MathF.Round(count * lowDeviceRate);
            count = Math.Max(count, Math.Max(least, 1));
            return RunData.IsEndless ? (int)(count * EndlessCrowd) : count;
        }
    }

    IEnumerator<Wait> ISpawnSubWaves()
    {
        yield return Wait.Seconds(m_EnemySubwaveData.m_DelayTime);
        while (true)
        {
            // The tally's own watch does not run for these waves, so enemies that left without
            // dying are dropped here, or they would go on filling the limit.
            m_Tally.ForgetVanished();
            Spawn();
            yield return Wait.Seconds(m_TickSeconds);
        }
    }

    IEnumerator<Wait> StartSpawnNonMob()
    {
        // Spawn places nobody while spawning is off, and a tally without batches counts as beaten,
        // so the routine waits for both the delay and the permission.
        yield return Wait.Seconds(m_EnemySubwaveData.m_DelayTime);
        while (!CanSpawn) yield return Wait.NextFrame;

        // Whatever goes wrong here, the wave must still end.
        Log.Guard($"Placing {m_Wave.Object.Name}", SpawnNonMobSubwaves);
        m_Tally.WhenBeaten(m_Wave.Object.Name, () =>
        {
            // Must be set before CompleteSubWave, which finishes the wave only if all its subwaves
            // have this flag.
            m_IsCompleted = true;
            m_Wave.CompleteSubWave();
        });
    }

    void SpawnNonMobSubwaves()
    {
        if (m_Wave.Type == WaveType.Boss)
        {
            // Bosses do not pass through Spawn, so the limit is not asked for them.
            SpawnBoss();
            return;
        }
        Spawn();
        // The second set faces the limit again: if the first has reached it, nothing more is
        // placed.
        if (RunData is { m_GameMode: GameMode.Challenge, IsDefense: true, m_DualBosses: true }) Spawn();
    }

    // The limit is asked once: a tick that passes it places every group in full.
    void Spawn()
    {
        if (!CanSpawn || m_Tally.Alive >= m_LimitEnemies) return;

        var run = RunData;
        var centre = run.IsDefense ? Vector2.Zero : HeroPosition;
        // With three groups the step is 120, so a start angle of 30 gives 30, 150 and 270 degrees.
        // Only the last case of Choose uses it.
        int step = 360 / m_GroupsPerSpawn;
        foreach (var group in m_Groups)
        {
            if (group.m_EnemyData is not { } kind) continue;

            var stats = run.IsEndless
                ? run.GetEnemyStatCacheEndless(kind, Minute, run.m_CurRound + 1)
                : run.GetEnemyStatCache(kind, Minute);
            float radius = (kind.m_SpawnRadius + (run.IsDefense ? run.m_DefenseAddRadius : 0)) * run.m_CameraRatioScale;
            for (int turn = 0; turn < m_GroupsPerSpawn; turn++)
                group.Place(Choose(centre, radius > 0 ? radius : 1, turn * step, kind.m_SpawnOutsideBound), stats);
        }
    }

    /// <summary>
    /// In defence the square draw gets no hero, so a point close to him is not drawn again.
    /// </summary>
    Placement Choose(Vector2 centre, float radius, int degreesOn, bool outsideWalls) => Map.m_MapExpandType switch
    {
        MapExpandType.OnlyVertical => Placement.RandomPositionVertical(Map.Inside, centre, radius, outsideWalls),
        MapExpandType.Square when outsideWalls => Placement.RandomPosition(CourtRoot(centre), radius, Dice.Range(0f, 360f)),
        MapExpandType.Square => Placement.RandomPositionSquare(Map.Inside, CourtRoot(centre), radius, RunData.IsDefense ? null : centre),
        _ => Placement.RandomPosition(
            centre, radius, m_EnemySubwaveData.m_IsRandomSpawnPos ? Dice.Range(0f, 360f) : m_EnemySubwaveData.m_StartAngle + degreesOn),
    };

    Vector2 CourtRoot(Vector2 centre) => m_EnemySubwaveData.m_IsRootHeroPos ? centre : Map.Inside.Center;
}
