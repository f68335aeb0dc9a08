namespace Gildrun.ContentBuilder.Figures;

/// <summary>A moment of a curve: time, value, and the slopes before and after it.</summary>
public readonly record struct Key(float Time, float Value, float In, float Out);
