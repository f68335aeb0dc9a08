namespace Gildrun.ContentBuilder.Synth;

/// <summary>The chords of a tune, each with the beat at which it starts.</summary>
public sealed class Harmony
{
    readonly List<(float At, Chord Chord)> m_Chords = [];

    public void Add(float at, Chord chord) => m_Chords.Add((at, chord));

    public Chord At(float beat) => m_Chords.Last(c => c.At <= beat + .01f).Chord;

    /// <summary>The chord after this beat; after the last one the tune begins again.</summary>
    public Chord After(float beat)
    {
        int next = m_Chords.FindIndex(c => c.At > beat + .01f);
        return m_Chords[Math.Max(0, next)].Chord;
    }

    /// <summary>A stretch of time, parted where the chord changes.</summary>
    public IEnumerable<(float At, float Length)> Stretches(float at, float length)
    {
        float end = at + length;
        while (at < end - .01f)
        {
            float next = m_Chords.Select(c => c.At).Where(c => c > at + .01f && c < end - .01f).DefaultIfEmpty(end).Min();
            yield return (at, next - at);
            at = next;
        }
    }
}
