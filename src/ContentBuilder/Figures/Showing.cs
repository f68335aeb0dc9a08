namespace Gildrun.ContentBuilder.Figures;

/// <summary>From this time on a slot shows that picture: a variant such as "blink", "on", "off",
/// or "-" for what it usually shows.</summary>
public sealed record Showing(string Slot, float Time, string Picture);
