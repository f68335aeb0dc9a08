using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>A prop at its place, in pixels of a tile.</summary>
public sealed record Placed(Prop Prop, SKPoint At, bool Mirrored);
