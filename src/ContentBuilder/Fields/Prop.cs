using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>A thing that stands on the ground, feet at 0,0. Solid is half the width and half the depth of what blocks the way (0:
/// walk through);
/// step is how far apart the pieces of a wall stand, across and down.</summary>
public sealed record Prop(string Name, Part Part, SKPoint Solid, SKPoint Shadow, SKPoint Step);
