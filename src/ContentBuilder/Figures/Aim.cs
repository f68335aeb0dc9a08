namespace Gildrun.ContentBuilder.Figures;

/// <summary>A bone that can turn towards a place, which the game moves.</summary>
public sealed record Aim(string Bone, string Place);
