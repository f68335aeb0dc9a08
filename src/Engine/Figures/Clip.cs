/*
 * Holds a clip's curves and picture changes, resolved once to channel, slot and look numbers. It
 * keeps no playing time: callers pass one to Move and Show, which write into the spans they are
 * given.
 */
namespace Gildrun.Engine;

/// <summary>One movement of a figure, shared by all who play it.</summary>
public sealed class Clip
{
    /// <summary>
    /// A piece is its start time, then four factors of a cubic, lowest power first.
    /// </summary>
    const int NumbersPerPiece = 5;

    readonly (int Channel, float[] Pieces)[] m_Curves;
    readonly (float Time, int Slot, int Look)[] m_Shows;

    internal Clip(string name, FigureFile.Clip file, FigureData figure)
    {
        Name = name;
        Seconds = file.Seconds;
        Loops = file.Loop;
        // ClipPlay.From skips events from the front until one is not earlier, which needs them in
        // order of time.
        Events = [.. file.Events.OrderBy(one => one.Time)];
        m_Curves = [.. file.Tracks.Select(track => (Pose.ChannelOf(track.Bone, track.Channel, track.Adds), track.Curve))];
        m_Shows = [.. file.Shows.Where(show => figure.HasSlot(show.Slot))
            .Select(show => (show.Time, figure.SlotOf(show.Slot), figure.LookOf(show.Slot, show.Picture)))];
    }

    public string Name { get; }
    public float Seconds { get; }

    /// <summary>Whether it was made to be played round and round.</summary>
    public bool Loops { get; }

    internal FigureFile.Event[] Events { get; }

    /// <summary>When the clip first tells an event, in seconds; null if it never does.</summary>
    public float? TimeOf(string eventName) => Array.Find(Events, one => one.Name == eventName)?.Time;

    internal void Move(Span<float> channels, float time)
    {
        // An adding channel builds on the value already there, so the pose must be put to rest
        // before clips are laid on it.
        foreach (var (channel, pieces) in m_Curves)
            channels[channel] = ValueAt(pieces, time) + (Pose.Adds(channel) ? channels[channel] : 0);
    }

    internal void Show(Span<int> looks, float time)
    {
        // Where several entries for a slot are due, the last in the file's order wins.
        foreach (var (from, slot, look) in m_Shows)
            if (from <= time) looks[slot] = look;
    }

    static float ValueAt(float[] pieces, float time)
    {
        // With pieces starting at 0 and 0.5, time 0.6 picks the second, 0.1 into it.
        int at = 0;
        while (at + NumbersPerPiece < pieces.Length && pieces[at + NumbersPerPiece] <= time) at += NumbersPerPiece;
        float since = time - pieces[at];
        return pieces[at + 1] + since * (pieces[at + 2] + since * (pieces[at + 3] + since * pieces[at + 4]));
    }
}
