namespace Gildrun.ContentBuilder.Synth;

/// <summary>A note of a score: when and how long in beats, and how strong.
/// Late are the seconds that a hand needs to reach its string.</summary>
public readonly record struct ScoreNote(float At, float Length, int Key, float Force, float Late = 0);
