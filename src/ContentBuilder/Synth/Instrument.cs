namespace Gildrun.ContentBuilder.Synth;

/// <summary>An instrument: layers that play the same note together. Range holds its lowest and highest note.</summary>
public sealed record Instrument(string Name, (int Low, int High) Range, List<Layer> Layers)
{
    public void Play(Tape to, float at, Note note)
    {
        foreach (var layer in Layers) layer.Play(to, at, note);
    }

    /// <summary>One note on a tape of its own.</summary>
    public Tape Record(Note note)
    {
        var tape = Tape.OfSeconds(Length(note.Held));
        Play(tape, 0, note);
        return tape;
    }

    public float Length(float held) => Layers.Max(layer => layer.Length(held));
}
