using Gildrun.Battle.Field;

namespace Gildrun.Battle.Run;

/// <summary>Plays one round: starts its waves at their times, each ending the one before, until the boss wave ends the round.</summary>
public sealed class EnemyRoundController : Component
{
    public Action? m_OnFinish;

    /// <summary>The normal, big and elite waves, by their start.</summary>
    List<EnemyWaveController> m_Waves = [];

    public EnemyZoneModel m_ZoneData { get; private set; } = null!;
    public MapControllerGenerate m_MapController { get; private set; } = null!;
    public BossWaveController m_BossWave { get; private set; } = null!;

    /// <summary>The normal, big or boss wave that has the field; elites come on top of it.</summary>
    public EnemyWaveController? m_CurrentWave { get; private set; }

    public bool IS_ACTIVE { get; private set; }

    public IReadOnlyList<EnemyWaveController> Waves => m_Waves;

    /// <summary>Makes the waves, and has all their enemies read and pooled.</summary>
    public void GenEnemiesByWaves(EnemyZoneModel zone, MapControllerGenerate map)
    {
        m_ZoneData = zone;
        m_MapController = map;
        var records = zone.m_ListWaveData.Concat(zone.m_ListBigWaveData).Concat(zone.m_ListEliteData);
        m_Waves = [.. records.Select(Make<EnemyWaveController>).OrderBy(wave => wave.StartTime)];
        m_BossWave = Make<BossWaveController>(zone.m_BossWaveData);
    }

    /// <summary>Starts the round as if so many of its seconds had passed. Only the first call counts.</summary>
    public void ActiveRound(float time = 0, bool onlySpawnBoss = false)
    {
        if (IS_ACTIVE) return;

        IS_ACTIVE = true;
        GameDataManager.getInstance().Rules.PlayMusic();

        if (!onlySpawnBoss && time <= m_BossWave.StartTime) ScheduleWaves(time);
        m_BossWave.ScheduleWave(onlySpawnBoss ? m_BossWave.StartTime - EnemyWaveController.WarningSeconds : time);
    }

    public void StopRound()
    {
        foreach (var wave in m_Waves) wave.StopWave();
        m_BossWave.StopWave();
    }

    internal void OnStartWave(EnemyWaveController wave)
    {
        if (wave.Type == WaveType.Elite) return;

        m_CurrentWave?.FinishWave();
        m_CurrentWave = wave;
        if (wave == m_BossWave) OnStartBossWave();
    }

    void OnStartBossWave()
    {
        foreach (var wave in m_Waves) wave.CancelSchedule();
        if (!m_ZoneData.IS_SKIP_BOSS_WAVE) InGameManager.Battle?.ForceKillAllMob();
    }

    internal void OnFinishBossWave()
    {
        if (InGameManager.Battle is { } battle) battle.m_IsFightingBoss = false;
        m_OnFinish?.Invoke();
    }

    // Of the waves that began earlier, the one that had the field starts again, and so do the elites that were the last to come.
    void ScheduleWaves(float time)
    {
        var past = m_Waves.FindAll(wave => wave.StartTime < time);
        past.FindLast(wave => wave.Type != WaveType.Elite)?.StartWave();
        foreach (var elite in Enumerable.Reverse(past).Take(2).TakeWhile(wave => wave.Type == WaveType.Elite)) elite.StartWave();
        foreach (var wave in m_Waves.Except(past)) wave.ScheduleWave(time);
    }

    T Make<T>(EnemyWaveModel record) where T : EnemyWaveController, new()
    {
        var wave = new SceneObject($"{record.m_WaveType} wave at {record.m_StartTime} s", Object).Add<T>();
        wave.GenarateSubwaves(record, this);
        return wave;
    }
}
