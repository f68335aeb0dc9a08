namespace Gildrun.ContentBuilder.Synth;

/// <summary>The chords of a tune, each with the beat at which it starts.</summary>
public sealed class Harmony
{
    const float Rounding = 0.01f;

    readonly List<(float At, Chord Chord)> m_Chords = [];

    public void Add(float at, Chord chord) => m_Chords.Add((at, chord));

    public Chord At(float beat) => m_Chords.Last(change => change.At <= beat + Rounding).Chord;

    /// <summary>The chord after this beat; after the last one the tune begins again.</summary>
    public Chord After(float beat)
    {
        int next = m_Chords.FindIndex(change => change.At > beat + Rounding);
        return m_Chords[Math.Max(0, next)].Chord;
    }

    /// <summary>A stretch of time, parted where the chord changes.</summary>
    public IEnumerable<(float At, float Length)> Stretches(float at, float length)
    {
        float end = at + length;
        while (at < end - Rounding)
        {
            float next = m_Chords.Select(change => change.At).FirstOrDefault(beat => beat > at + Rounding && beat < end - Rounding, end);
            yield return (at, next - at);
            at = next;
        }
    }
}
