/*
 * Runs the plays of one layer and tells their listeners. Play and Queue prepare a pooled Playback,
 * Step moves time on and starts what waits, and LayOn writes the result into a pose. Listeners may
 * call back into the track at each notice, so fields are settled before telling and the play is
 * checked afterwards. A retired Playback gets a new number before it is used again.
 */
namespace Gildrun.Engine;

/// <summary>One layer of a figure's movement: the clip that plays on it, those that wait, and the one that fades out.</summary>
sealed class Track(Figure figure, int number)
{
    const string Telling = "Telling of a clip";

    readonly Stack<Playback> m_Spare = [];
    readonly Queue<ClipPlay> m_Waiting = [];
    Clip? m_Fading;
    float m_FadingTime;
    float m_FadedFor;

    public ClipPlay Current { get; private set; }

    /// <summary>How many plays have begun on it.</summary>
    public int Starts { get; private set; }

    public ClipPlay Play(Clip clip, bool loop, float blend)
    {
        DropWaiting();
        var play = Prepare(clip, loop, blend, delay: 0);
        Start(play);
        return play;
    }

    public ClipPlay Queue(Clip clip, bool loop, float blend, float delay)
    {
        if (m_Waiting.Count == 0 && !Current.IsRunning && delay <= 0) return Play(clip, loop, blend);
        // A loop keeps HasCompleted from its first round; resetting it makes the queued clip wait
        // for the end of the present one. With others already waiting this would hold them up
        // again.
        if (m_Waiting.Count == 0 && Current.State is { Loops: true } looping) looping.HasCompleted = false;

        var play = Prepare(clip, loop, blend, delay);
        m_Waiting.Enqueue(play);
        return play;
    }

    public void Clear()
    {
        DropWaiting();
        var leaving = Current;
        // Emptied before the notice, or a play begun by a listener would be wiped out.
        Current = default;
        m_Fading = null;
        End(leaving);
    }

    public void Step(float seconds)
    {
        m_FadedFor += seconds;
        Advance(Current, seconds);
        if (Current.State is { HasCompleted: false } || !m_Waiting.TryPeek(out var next) || next.State is not { } waiting) return;

        // Counts only once the current play has completed: a delay of 0.5 with steps of 0.2 ends
        // in the third.
        waiting.Delay -= seconds;
        if (waiting.Delay <= 0) Start(m_Waiting.Dequeue());
    }

    public void LayOn(Pose pose)
    {
        if (Current is not { State: { } state, Clip: { } clip }) return;

        // A blend of 0 never gets here, so the division holds; 0.05 of 0.2 seconds is a share of
        // 0.25.
        if (m_Fading is not null && m_FadedFor < state.Blend) pose.Lay(clip, state.Time, m_Fading, m_FadingTime, m_FadedFor / state.Blend);
        else pose.Lay(clip, state.Time);
    }

    ClipPlay Prepare(Clip clip, bool loop, float blend, float delay)
    {
        var state = m_Spare.TryPop(out var spare) ? spare : new Playback();
        state.Time = 0;
        state.Speed = 1;
        state.NextEvent = 0;
        state.HasCompleted = false;
        state.Loops = loop;
        state.Blend = blend;
        state.Delay = delay;
        return new ClipPlay(state, clip, number);
    }

    void Start(ClipPlay play)
    {
        var leaving = Current;
        Current = play;
        m_Fading = leaving.Clip;
        // Read before End frees the state for reuse. The leaving clip stands still at this time
        // while it fades.
        m_FadingTime = leaving.Time;
        m_FadedFor = 0;
        Starts++;
        figure.NoteMoved();
        End(leaving);
        // A listener to the end may already have replaced this play.
        if (play.Exists) figure.TellStarted(play);
    }

    // Any listener may clear the track or play something else on it: after each notice the play may be gone.
    void Advance(ClipPlay play, float seconds)
    {
        if (play is not { IsRunning: true, State: { } state, Clip: { } clip }) return;

        float goal = state.Time + MathF.Max(0, seconds * state.Speed);
        // From 0.9 in a loop of 1 second, a step of 0.3 tells events up to 1, completes, then
        // tells those from 0 to 0.2. A long step completes every round it passes.
        while (TellEventsUpTo(MathF.Min(goal, clip.Seconds), play, state, clip) && goal >= clip.Seconds)
        {
            state.HasCompleted = true;
            Log.Guard(Telling, state.Completed);
            figure.TellCompleted(play);
            if (!play.Exists || !state.Loops || clip.Seconds <= 0) return;

            goal = goal - clip.Seconds;
            state.NextEvent = 0;
        }
    }

    bool TellEventsUpTo(float time, ClipPlay play, Playback state, Clip clip)
    {
        // An event set past the clip's end is told at the end, before completion. Events must be
        // in order of time.
        while (state.NextEvent < clip.Events.Length && MathF.Min(clip.Events[state.NextEvent].Time, clip.Seconds) <= time)
        {
            // A listener that asks for a bone finds it where it is at the event.
            var (at, name) = clip.Events[state.NextEvent++];
            MoveTo(state, at);
            Log.Guard(Telling, state.Happened, name);
            figure.TellEvent(play, name);
            if (!play.Exists) return false;
        }
        MoveTo(state, time);
        return true;
    }

    void MoveTo(Playback state, float time)
    {
        state.Time = time;
        figure.NoteMoved();
    }

    void End(ClipPlay play)
    {
        if (play.State is not { } state) return;

        // Taken first, since Retire clears it; retiring before the notice lets a listener's new
        // play reuse the state.
        var ended = state.Ended;
        Retire(state);
        Log.Guard(Telling, ended);
        figure.TellEnded(play);
    }

    void DropWaiting()
    {
        while (m_Waiting.TryDequeue(out var play))
            if (play.State is { } state) Retire(state);
    }

    void Retire(Playback state)
    {
        state.Retire();
        m_Spare.Push(state);
    }
}
