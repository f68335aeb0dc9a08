namespace Gildrun.ContentBuilder.Synth;

/// <summary>An instrument: layers that play the same note together. Range holds its lowest and highest note.</summary>
public sealed record Instrument(string Name, (int Low, int High) Range, List<Layer> Layers)
{
    public void Play(Tape to, float at, Note note)
    {
        foreach (var layer in Layers) layer.Play(to, at, note);
    }

    public float Length(float held) => Layers.Max(l => l.Length(held));
}
