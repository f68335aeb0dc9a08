/*
 * Runs iterators that yield waits, on behalf of a component. Start runs the steps at once up to
 * their first wait; after that Resume, called with a phase, goes on with the routines whose wait
 * belongs to that phase and is over. Ended routines stay in the shared list, skipped, until the
 * FrameEnd pass removes them.
 */
namespace Gildrun.Engine;

/// <summary>A timed routine of a component. It ends when it is stopped, or when its object is hidden or destroyed.</summary>
public sealed class Routine
{
    static readonly List<Routine> s_Running = [];
    static readonly Predicate<Routine> s_HasEnded = routine => !routine.IsRunning;

    readonly Component m_Owner;
    /// <summary>
    /// The owner's RoutineEra at the start. Once the owner's value differs, the routine counts as
    /// ended without being touched itself.
    /// </summary>
    readonly int m_Era;
    IEnumerator<Wait> m_Steps;
    Stack<IEnumerator<Wait>>? m_Callers;
    Wait m_Wait;
    int m_WaitsSince;
    bool m_Ended;

    Routine(Component owner, IEnumerator<Wait> steps)
    {
        m_Owner = owner;
        m_Era = owner.RoutineEra;
        m_Steps = steps;
        m_Ended = !owner.Object.Active;
    }

    public bool IsRunning => !m_Ended && m_Era == m_Owner.RoutineEra && !m_Owner.IsDestroyed;

    internal static int Running => s_Running.Count(routine => routine.IsRunning);

    /// <summary>Ends the routine. One that stops itself runs on to its next wait.</summary>
    public void Stop() => m_Ended = true;

    internal static Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        if (!routine.IsRunning) return routine;

        s_Running.Add(routine);
        routine.GoOn(onlyIfDue: false);
        return routine;
    }

    internal static void Resume(Phase phase)
    {
        int count = s_Running.Count;
        for (int index = 0; index < count; index++)
        {
            var routine = s_Running[index];
            // A wait of the Frame phase is not looked at in the frame that began it, even one of 0
            // seconds; the other phases have no such check.
            if (routine.m_Wait.Phase != phase || phase == Phase.Frame && routine.m_WaitsSince == Clock.Frame) continue;
            if (routine.IsRunning) routine.GoOn(onlyIfDue: true);
        }
        if (phase == Phase.FrameEnd) s_Running.RemoveAll(s_HasEnded);
    }

    void GoOn(bool onlyIfDue)
    {
        try
        {
            // IsOver is asked inside the try because it may run a condition that throws, which
            // then ends this routine alone.
            if (!onlyIfDue || m_Wait.IsOver) RunToNextWait();
        }
        catch (Exception failure)
        {
            m_Ended = true;
            Log.Error($"A routine of {m_Owner}", failure);
        }
    }

    void RunToNextWait()
    {
        do
        {
            if (!m_Steps.MoveNext())
            {
                // Inner steps that end hand over to the steps that yielded them, within the same
                // call.
                if (m_Callers is { Count: > 0 }) m_Steps = m_Callers.Pop();
                else m_Ended = true;
            }
            else if (m_Steps.Current.Steps is { } inner)
            {
                (m_Callers ??= []).Push(m_Steps);
                m_Steps = inner;
            }
            else
            {
                m_Wait = m_Steps.Current;
                m_WaitsSince = Clock.Frame;
                return;
            }
        }
        while (IsRunning);
    }

    [OnReset]
    static void Reset() => s_Running.Clear();
}
