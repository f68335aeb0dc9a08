using SkiaSharp;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>A way to write: the display face has ink around it and runs from Top to Bottom colour; the plain face has one colour.
/// On: the ground it is made for.</summary>
public sealed record Letters(string Name, bool Display, float Size, SKColor Top, SKColor Bottom, SKColor On);
