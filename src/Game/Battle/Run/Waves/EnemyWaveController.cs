using Gildrun.Battle.Modes;

namespace Gildrun.Battle.Run;

/// <summary>Plays one wave: waits for its time, warns of a big one, sets the camera, and lets its subwaves place their enemies.</summary>
public class EnemyWaveController : Component
{
    public const float WarningSeconds = 5;

    public readonly List<EnemySubwaveController> m_ListSubwave = [];

    public EnemyWaveModel m_EnemyWaveData { get; private set; } = null!;
    public EnemyRoundController m_CurZone { get; private set; } = null!;
    public bool m_Activated { get; private set; }
    public bool m_Completed { get; private set; }

    public WaveType Type => m_EnemyWaveData.m_WaveType;

    /// <summary>A wave that is announced leaves time for its warning.</summary>
    public float StartTime => m_EnemyWaveData.m_StartTime <= 0 && IsAnnounced ? WarningSeconds : m_EnemyWaveData.m_StartTime;

    /// <summary>Elites and bosses are placed once, and their wave ends with them.</summary>
    public bool PlacesOnce => Type is WaveType.Elite or WaveType.Boss;

    protected static InGameBase? Battle => InGameManager.Battle;

    bool IsAnnounced => Type is WaveType.Big or WaveType.Boss;

    public void GenarateSubwaves(EnemyWaveModel record, EnemyRoundController round)
    {
        m_EnemyWaveData = record;
        m_CurZone = round;
        foreach (var subwaveRecord in record.m_ListSubwaveData)
        {
            var subwave = new SceneObject($"Subwave_{m_ListSubwave.Count + 1}", Object).Add<EnemySubwaveController>();
            subwave.GenarateListEnemies(subwaveRecord, this);
            m_ListSubwave.Add(subwave);
        }
    }

    /// <summary>Sets the wave's timers as if so many seconds of the round had passed; one that is due starts at once.</summary>
    public void ScheduleWave(float time = 0)
    {
        float wait = StartTime - time;
        if (IsAnnounced && wait > 0) Run(IAfter(wait - WarningSeconds, ShowWarning));
        Run(IAfter(wait, StartWave));
    }

    public void CancelSchedule() => StopRoutines();

    public virtual void StartWave()
    {
        Begin();
        if (Type == WaveType.Big) Run(IOfferBomb());
        BeginSpawn();
    }

    /// <summary>Halts the wave, started or not, without finishing it.</summary>
    public void StopWave()
    {
        CancelSchedule();
        foreach (var subwave in m_ListSubwave) subwave.Stop();
        m_Activated = false;
    }

    /// <summary>Only the first call counts.</summary>
    public void FinishWave()
    {
        if (m_Completed) return;

        m_Completed = true;
        foreach (var subwave in m_ListSubwave) subwave.Stop();
        OnFinished();
    }

    internal void CompleteSubWave()
    {
        if (m_ListSubwave.TrueForAll(subwave => subwave.m_IsCompleted)) FinishWave();
    }

    protected virtual void ShowWarning() => Battle?.m_UIBossWarning.ShowWarning();

    protected virtual void OnFinished() { }

    /// <summary>Takes over the field.</summary>
    protected void Begin()
    {
        m_CurZone.OnStartWave(this);
        m_Activated = true;
        if (Type != WaveType.Elite) WaveCamera.DoSetupCamera(Type, m_EnemyWaveData.m_CamProps);
        if (IsAnnounced) Battle?.m_UIBossWarning.HideWarning();
    }

    protected void BeginSpawn()
    {
        foreach (var subwave in m_ListSubwave) subwave.StartSpawn();
        if (!PlacesOnce || m_ListSubwave.Count > 0) return;

        Battle?.PassOver(Object.Name);
        FinishWave();
    }

    // The wave begins out of sight, where a bomb would strike nobody.
    static IEnumerator<Wait> IOfferBomb()
    {
        while (Battle is { } battle && !battle.HasBombTarget()) yield return Wait.NextFrame;
        EmergencyBlessingManager.CheckCanShowBlessing(BlessingType.Bomb);
    }

    static IEnumerator<Wait> IAfter(float seconds, Action action)
    {
        if (seconds > 0) yield return Wait.Seconds(seconds);
        action();
    }
}
