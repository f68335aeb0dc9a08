using SkiaSharp;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>A joint, placed on its parent.</summary>
public sealed record Bone(string Name, string Parent, SKPoint At);
