namespace Gildrun.Engine;

/// <summary>What a routine waits for before it goes on. No wait for time ends in the frame that began it.</summary>
public readonly struct Wait
{
    readonly Deadline m_Deadline;
    readonly object? m_Subject;

    Wait(Phase phase, Deadline deadline = default, object? subject = null)
    {
        Phase = phase;
        m_Deadline = deadline;
        m_Subject = subject;
    }

    public static Wait NextFrame => default;

    /// <summary>Until this frame is drawn.</summary>
    public static Wait FrameEnd => new(Phase.FrameEnd);

    public static Wait PhysicsStep => new(Phase.PhysicsStep);

    internal Phase Phase { get; }

    internal IEnumerator<Wait>? Steps => m_Subject as IEnumerator<Wait>;

    internal bool IsOver => m_Subject switch
    {
        null => m_Deadline.HasCome,
        Func<bool> condition => condition(),
        Routine routine => !routine.IsRunning,
        Tween tween => !tween.IsPlaying,
        Task task => task.IsCompleted,
        _ => true,
    };

    /// <summary>Game time from now: make the wait where it is yielded, and do not keep it.</summary>
    public static Wait Seconds(float seconds) => new(Phase.Frame, Deadline.In(seconds, realTime: false));

    public static Wait RealSeconds(float seconds) => new(Phase.Frame, Deadline.In(seconds, realTime: true));

    /// <summary>Until a condition, asked once a frame, holds.</summary>
    public static Wait Until(Func<bool> condition) => new(Phase.Frame, subject: condition);

    /// <summary>Until another routine has ended or was stopped.</summary>
    public static Wait For(Routine? routine) => new(Phase.Frame, subject: routine);

    /// <summary>Runs further steps as a part of the waiting routine, which goes on in the moment they end.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Phase.Frame, subject: steps);

    public static Wait For(Tween? tween) => new(Phase.Frame, subject: tween);

    public static Wait For(Task task) => new(Phase.Frame, subject: task);
}
