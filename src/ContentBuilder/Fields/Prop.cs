using Gildrun.ContentBuilder.Paint;
using SkiaSharp;

namespace Gildrun.ContentBuilder.Fields;

/// <summary>A thing that stands on the ground, feet at 0,0.</summary>
/// <param name="Solid">Half the width and half the depth of what blocks the way; 0 can be walked through.</param>
/// <param name="Step">How far apart the pieces of a wall stand, across and down.</param>
public sealed record Prop(string Name, Part Part, SKPoint Solid, SKPoint Shadow, SKPoint Step);
