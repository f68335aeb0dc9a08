using SkiaSharp;

namespace Gildrun.ContentBuilder.Interface;

/// <summary>Paints a control into its rectangle.</summary>
public delegate void PaintAction(SKCanvas canvas, SKRect rect);
