namespace Gildrun.ContentBuilder.Synth;

/// <summary>A note to be played. Force is 1 for a normal stroke;
/// take numbers the variants of one sound, shift moves fixed pitches too.</summary>
public readonly record struct Note(float Hz, float Held, float Force = 1, int Take = 0, float Shift = 1)
{
    public float Scale(Ramp curve) => curve.IsRelative ? Hz : Shift;
}
