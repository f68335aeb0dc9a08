namespace Gildrun.ContentBuilder.Figures;

/// <summary>One moving value. A track that adds works on top of all that other clips say: a flinch while running.</summary>
public sealed record Track(string Bone, Channel Channel, bool Adds, Curve Curve);
