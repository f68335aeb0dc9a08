namespace Gildrun.Battle.Bosses;

/// <summary>One attack or way of moving of a boss. It ends when its routine does, or at its time limit, whichever comes first.</summary>
public abstract class BossBehavior
{
    const float SlowestClip = 0.1f;

    protected readonly BossController m_Boss;

    /// <summary>The end is told however it came, by the boss's death too.</summary>
    public Action? OnStartSkill, OnEndSkill;

    Routine? m_Performance, m_Timer;

    protected BossBehavior(BossController boss)
    {
        m_Boss = boss;
        boss.Adopt(this);
    }

    public bool IS_ACTIVE { get; private set; }

    /// <summary>The pace of its clips.</summary>
    public float animationTimeScale
    {
        get;
        set => field = MathF.Max(SlowestClip, value);
    } = 1;

    /// <summary>The time limit of this run; 0 without one.</summary>
    protected float m_Duration { get; private set; }

    protected Figure Figure => m_Boss.m_SkeletonAnim;

    public BossStep For(float seconds) => new(this, seconds, seconds);

    public BossStep For(float least, float most) => new(this, least, most);

    public void StartSkill(bool isLimitedTime, float timeLimit)
    {
        IS_ACTIVE = true;
        m_Duration = isLimitedTime ? timeLimit : 0;
        m_Boss.Stand();
        OnStartSkill?.Invoke();
        if (isLimitedTime) m_Timer = m_Boss.Run(WaitTillEndSkill(timeLimit));
        Begin();
        if (IS_ACTIVE && IPerform() is { } steps) m_Performance = m_Boss.Run(IEndAfter(steps));
    }

    /// <summary>Ends it, and the boss goes on to the next.</summary>
    public void EndSkill()
    {
        if (IS_ACTIVE) m_Boss.EndSkill(this);
    }

    /// <summary>Loads and pools what it spawns.</summary>
    public virtual void Initialize() { }

    /// <summary>Each frame in which the boss is awake.</summary>
    public virtual void Tick() { }

    /// <summary>Each physics step in which the boss is awake. Nothing else would stop a boss that was shoved.</summary>
    public virtual void FixedTick() => m_Boss.Stand();

    public virtual void OnHitWall() { }

    /// <summary>The boss has died: told to all its behaviours.</summary>
    public virtual void OnBossGone() { }

    /// <summary>A sentence for each clip or event that it needs and the boss's figure lacks.</summary>
    public virtual IEnumerable<string> Check() => [];

    internal void Cancel()
    {
        if (!IS_ACTIVE) return;
        IS_ACTIVE = false;
        m_Performance?.Stop();
        m_Timer?.Stop();
        TidyUp();
        OnEndSkill?.Invoke();
    }

    protected virtual void Begin() { }

    /// <summary>What it does over time; without a routine it lasts until its time limit.</summary>
    protected virtual IEnumerator<Wait>? IPerform() => null;

    /// <summary>Takes back whatever it has set on the boss.</summary>
    protected virtual void TidyUp() { }

    /// <summary>Plays a clip once and acts at its event. It goes by the clip's length, so that a replaced one hangs nothing.</summary>
    protected Wait Play(string clip, string? eventName = null, Action? onEvent = null, float pace = 1) =>
        Wait.For(IPlay(clip, eventName, onEvent, pace * animationTimeScale));

    /// <summary>Seconds from the start of a clip to its event, at the usual pace.</summary>
    protected float? TimeOf(string clip, string eventName) => Figure.Data?.FindClip(clip)?.TimeOf(eventName) / animationTimeScale;

    protected IEnumerator<Wait> IAwaitGun()
    {
        while (m_Boss.m_Attacking) yield return Wait.NextFrame;
    }

    /// <summary>Checks the three clips of something that starts, goes on and ends.</summary>
    protected IEnumerable<string> NeedsPhases(string prefix) => Figure.Lacks($"{prefix}_start", $"{prefix}_loop", $"{prefix}_end");

    IEnumerator<Wait> IPlay(string clip, string? eventName, Action? onEvent, float speed)
    {
        var play = Figure.Play(clip).AtSpeed(speed);
        float left = play.Seconds;
        if (eventName is not null && play.Clip?.TimeOf(eventName) is { } moment)
        {
            yield return Wait.Seconds(moment / speed);
            onEvent?.Invoke();
            left -= moment;
        }
        yield return Wait.Seconds(left / speed);
    }

    IEnumerator<Wait> WaitTillEndSkill(float seconds)
    {
        yield return Wait.Seconds(seconds);
        EndSkill();
    }

    IEnumerator<Wait> IEndAfter(IEnumerator<Wait> steps)
    {
        yield return Wait.For(steps);
        EndSkill();
    }
}
