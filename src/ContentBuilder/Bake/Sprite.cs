using SkiaSharp;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>A picture on a page; the pivot is in pixels from the corner of its rectangle.</summary>
public sealed record Sprite(int Page, SKRectI Rect, SKPoint Pivot);
