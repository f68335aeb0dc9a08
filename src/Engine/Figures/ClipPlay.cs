namespace Gildrun.Engine;

/// <summary>
/// One play of a clip on a figure's track. It is safe to keep and to use at any time:
/// once the play has left its track, or when its clip was missing, nothing happens.
/// </summary>
public readonly struct ClipPlay
{
    readonly Playback? m_State;
    readonly int m_Number;

    internal ClipPlay(Playback state, Clip clip, int track)
    {
        m_State = state;
        m_Number = state.Number;
        Clip = clip;
        Track = track;
    }

    public Clip? Clip { get; }
    public int Track { get; }
    public string Name => Clip?.Name ?? "";
    public float Seconds => Clip?.Seconds ?? 0;

    /// <summary>Whether it is on its track or waits for it; that includes holding its last pose.</summary>
    public bool Exists => State is not null;

    /// <summary>Whether it has still some way to go.</summary>
    public bool IsRunning => State is { } state && (state.Loops || !state.HasCompleted);

    /// <summary>Seconds into the clip, in this pass.</summary>
    public float Time => State?.Time ?? 0;

    /// <summary>How much of this pass is played, from 0 to 1.</summary>
    public float Share => Seconds > 0 ? Time / Seconds : 1;

    internal Playback? State => m_State?.Number == m_Number ? m_State : null;

    public ClipPlay AtSpeed(float speed)
    {
        State?.Speed = speed;
        return this;
    }

    /// <summary>Jumps to a time of the clip; events before it are not told.</summary>
    public ClipPlay From(float seconds)
    {
        if (State is not { } state || Clip is null) return this;

        state.Time = Math.Clamp(seconds, 0, Seconds);
        state.NextEvent = 0;
        state.HasCompleted = false;
        while (state.NextEvent < Clip.Events.Length && Clip.Events[state.NextEvent].Time < state.Time) state.NextEvent++;
        return this;
    }

    /// <summary>Told when the clip has played through, at each pass of a loop; never when it was cleared or replaced before.</summary>
    public ClipPlay OnCompleted(Action listener)
    {
        State?.Completed += listener;
        return this;
    }

    /// <summary>Told when the play leaves its track, for whatever reason.</summary>
    public ClipPlay OnEnded(Action listener)
    {
        State?.Ended += listener;
        return this;
    }

    /// <summary>Told the name of each event that the play passes.</summary>
    public ClipPlay OnEvent(Action<string> listener)
    {
        State?.Happened += listener;
        return this;
    }
}
