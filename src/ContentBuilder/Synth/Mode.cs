namespace Gildrun.ContentBuilder.Synth;

/// <summary>One tone of a struck thing: its pitch and loudness beside the lowest one, and how long it rings beside it.</summary>
public readonly record struct Mode(float Ratio, float Gain, float Ring);
