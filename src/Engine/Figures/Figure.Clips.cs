namespace Gildrun.Engine;

// Playing clips. Notices are told whether the figure is in view or not, and their listeners may clear tracks and play clips.
public sealed partial class Figure
{
    public const int TrackCount = 16;

    const string Telling = "Telling of a figure's clip";

    // Only as long as the highest track that was used: most figures have one or two.
    Track?[] m_Tracks = [];

    public event Action<ClipPlay>? Started;

    /// <summary>A clip has played through: at each pass of a loop, never for one that was cleared or replaced.</summary>
    public event Action<ClipPlay>? Completed;

    /// <summary>A play has left its track, for whatever reason.</summary>
    public event Action<ClipPlay>? Ended;

    /// <summary>A clip has passed the event of that name.</summary>
    public event Action<ClipPlay, string>? Happened;

    /// <summary>Played on track 0, round and round if it was made so, whenever the figure is shown with nothing running.</summary>
    public string StartClip { get; set; } = "";

    /// <summary>Seconds in which a clip takes over from the one before it on its track.</summary>
    public float Blend { get; set; } = 0.08f;

    /// <summary>Whether any clip has still some way to go.</summary>
    public bool IsRunning => Array.Exists(m_Tracks, static track => track is { Current.IsRunning: true });

    public bool HasClip(string? clip) => Data?.FindClip(clip) is not null;

    /// <summary>A sentence for each of these clips that it does not have, for a component's check.</summary>
    public IEnumerable<string> Lacks(params string[] clips) =>
        clips.Where(clip => Data is not null && !HasClip(clip)).Select(clip => $"the figure has no clip \"{clip}\"");

    /// <summary>How long a clip is at speed 1; 0 for a missing one.</summary>
    public float SecondsOf(string clip) => Data?.FindClip(clip)?.Seconds ?? 0;

    /// <summary>What is on a track now, running or holding its last pose.</summary>
    public ClipPlay Current(int track = 0) => TrackAt(track)?.Current ?? default;

    /// <summary>
    /// Plays a clip in place of all that is on a track; higher tracks lie over lower ones. A missing clip changes nothing.
    /// </summary>
    public ClipPlay Play(string? clip, bool loop = false, int track = 0, float? blend = null) =>
        Data?.FindClip(clip) is { } found ? MakeTrack(track).Play(found, loop, blend ?? Blend) : default;

    /// <summary>Plays a clip some seconds after those before it on the track have completed; on an empty track, from now.</summary>
    public ClipPlay Queue(string? clip, bool loop = false, int track = 0, float delay = 0, float? blend = null) =>
        Data?.FindClip(clip) is { } found ? MakeTrack(track).Queue(found, loop, blend ?? Blend, delay) : default;

    /// <summary>Empties a track. When no other plays, the figure stays as it stands.</summary>
    public void ClearTrack(int track)
    {
        LayClips();
        TrackAt(track)?.Clear();
        NoteMoved();
    }

    /// <summary>Empties all tracks; the figure stays as it stands.</summary>
    public void ClearTracks()
    {
        LayClips();
        foreach (var track in m_Tracks) track?.Clear();
    }

    public override void Advance(float seconds)
    {
        // A play that a listener starts on a higher track must not be moved by time that passed before it.
        var tracks = m_Tracks;
        Span<int> starts = stackalloc int[tracks.Length];
        for (int i = 0; i < tracks.Length; i++) starts[i] = tracks[i]?.Starts ?? 0;
        for (int i = 0; i < tracks.Length && !IsDestroyed; i++)
            if (tracks[i] is { } track && track.Starts == starts[i]) track.Step(seconds);
    }

    internal void TellStarted(ClipPlay play) => Log.Guard(Telling, Started, play);

    internal void TellCompleted(ClipPlay play) => Log.Guard(Telling, Completed, play);

    internal void TellEnded(ClipPlay play) => Log.Guard(Telling, Ended, play);

    internal void TellEvent(ClipPlay play, string name)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Happened))
            Log.Guard(Telling, static told => told.listener(told.play, told.name), (listener, play, name));
    }

    Track? TrackAt(int track) => track >= 0 && track < m_Tracks.Length ? m_Tracks[track] : null;

    Track MakeTrack(int track)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(track);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(track, TrackCount);
        if (track >= m_Tracks.Length) Array.Resize(ref m_Tracks, track + 1);
        return m_Tracks[track] ??= new Track(this, track);
    }

    void PlayStartClip()
    {
        if (!IsRunning && Data?.FindClip(StartClip) is { } clip) Play(clip.Name, clip.Loops, blend: 0);
    }
}
