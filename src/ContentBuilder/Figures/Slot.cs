namespace Gildrun.ContentBuilder.Figures;

/// <summary>Shows one picture on a bone. The order of a rig's slots is the drawing order, the last on top.</summary>
public sealed record Slot(string Name, string Bone, bool Shown);
