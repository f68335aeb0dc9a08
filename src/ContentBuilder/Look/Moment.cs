using Gildrun.ContentBuilder.Figures;

namespace Gildrun.ContentBuilder.Look;

/// <summary>A figure at a moment of a clip, as the game would show it.</summary>
public sealed record Moment(Figure Figure, Pose Pose, string Skin = "default", string? Weapon = null);
