namespace Gildrun.Engine;

/// <summary>
/// A change over time. It plays from the moment it is made, also while its target is hidden, until that is destroyed or pooled.
/// </summary>
public abstract partial class Tween
{
    /// <summary>The number of loops that never end.</summary>
    public const int ForEver = -1;

    readonly SceneObject? m_Target;
    readonly int m_TargetLife;
    SceneObject? m_Owner;
    int m_OwnerLife;
    object? m_Id;
    Action? m_OnComplete;
    float m_Delay;
    float m_Elapsed;
    int m_Loops = 1;
    int m_Pass;
    bool m_Swings;
    bool m_InRealTime;
    bool m_Ended;
    bool m_Nested;

    private protected Tween(SceneObject? target)
    {
        m_Target = target;
        m_TargetLife = target?.Life ?? 0;
        s_Playing.Add(this);
    }

    /// <summary>False once it has completed, was killed, or has lost its target or owner.</summary>
    public bool IsPlaying => !m_Ended && IsWanted;

    public bool Paused { get; set; }

    /// <summary>The seconds from its start to its end, with the delay and all loops.</summary>
    public float Length => m_Loops == ForEver ? float.PositiveInfinity : m_Delay + PassLength * m_Loops;

    private protected Ease Ease { get; private set; } = Ease.OutQuad;
    private protected float Overshoot { get; private set; } = Easing.UsualOvershoot;
    private protected abstract float PassLength { get; }

    bool IsWanted => (m_Target is null || m_Target.Lives(m_TargetLife)) && (m_Owner is null || m_Owner.Lives(m_OwnerLife));

    public Tween Eased(Ease ease, float overshoot = Easing.UsualOvershoot)
    {
        Ease = ease;
        Overshoot = overshoot;
        return this;
    }

    public Tween Delayed(float seconds)
    {
        m_Delay = seconds;
        return this;
    }

    /// <summary>Plays that many times, each from the start or, swinging, there and back in turns.</summary>
    public Tween Looped(int times = ForEver, bool swing = false)
    {
        m_Loops = times < 0 ? ForEver : Math.Max(times, 1);
        m_Swings = swing;
        return this;
    }

    /// <summary>Plays on while game time stands still.</summary>
    public Tween InRealTime(bool realTime = true)
    {
        m_InRealTime = realTime;
        return this;
    }

    /// <summary>Adds a call for when the tween completes.</summary>
    public Tween Then(Action? call)
    {
        m_OnComplete += call;
        return this;
    }

    /// <summary>Ends the tween when the owner is destroyed or pooled, and lets it be killed by the owner.</summary>
    public Tween OwnedBy(SceneObject owner)
    {
        m_Owner = owner;
        m_OwnerLife = owner.Life;
        return this;
    }

    /// <summary>Gives an id by which it can be killed or completed.</summary>
    public Tween Named(object id)
    {
        m_Id = id;
        return this;
    }

    /// <summary>Stops where it is; no callback runs.</summary>
    public void Kill() => m_Ended = true;

    /// <summary>Jumps to the end and runs each remaining callback once. An endless loop just stops.</summary>
    public void Complete()
    {
        if (m_Loops == ForEver) Kill();
        else PlayGuarded(Length);
    }

    /// <summary>Plays on to a time within a pass, with the callbacks on the way.</summary>
    private protected abstract void PlayPass(float time);

    /// <summary>Shows a time within a pass, without callbacks.</summary>
    private protected abstract void ShowPass(float time);

    /// <summary>Makes ready for another pass.</summary>
    private protected virtual void RewindPass() { }

    /// <summary>From now on a sequence plays this tween.</summary>
    internal void Nest() => m_Nested = true;

    /// <summary>Plays on to a time since the start.</summary>
    internal void PlayTo(float time)
    {
        if (!IsPlaying || time < m_Delay) return;

        var (pass, within) = PassAt(time);
        while (m_Pass < pass)
        {
            int ending = m_Pass;
            Play(ending, PassLength);
            if (!IsPlaying || m_Pass != ending) return;
            m_Pass++;
            RewindPass();
        }
        Play(pass, within);

        if (time < Length || m_Ended) return;
        m_Ended = true;
        if (IsWanted) Log.Guard("A call of a tween", m_OnComplete);
    }

    /// <summary>Shows a time since the start, without callbacks.</summary>
    internal void Show(float time)
    {
        if (!IsWanted) return;
        var (pass, within) = PassAt(MathF.Max(time, m_Delay));
        ShowPass(RunsBack(pass) ? PassLength - within : within);
    }

    internal void Rewind()
    {
        m_Ended = false;
        m_Pass = 0;
        RewindPass();
    }

    bool RunsBack(int pass) => m_Swings && pass % 2 == 1;

    void Play(int pass, float time)
    {
        if (RunsBack(pass)) ShowPass(PassLength - time);
        else PlayPass(time);
    }

    (int Pass, float Within) PassAt(float time)
    {
        if (time >= Length || PassLength <= 0) return (Math.Max(m_Loops - 1, 0), PassLength);
        if (m_Loops == 1) return (0, time - m_Delay);
        int pass = (int)((time - m_Delay) / PassLength);
        if (m_Loops != ForEver) pass = Math.Min(pass, m_Loops - 1);
        return (pass, time - m_Delay - pass * PassLength);
    }

    void PlayGuarded(float time)
    {
        try
        {
            PlayTo(time);
        }
        catch (Exception failure)
        {
            Kill();
            Log.Error($"A tween of {m_Target ?? m_Owner}", failure);
        }
    }
}
