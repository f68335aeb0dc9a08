namespace Gildrun.ContentBuilder.Synth;

/// <summary>The shape that an oscillator swings in.</summary>
enum Wave { Sine, Tri, Saw, Square, Fm }
