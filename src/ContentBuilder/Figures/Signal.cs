namespace Gildrun.ContentBuilder.Figures;

/// <summary>Something that the game hears when a clip gets there; time from 0 to 1.</summary>
public sealed record Signal(string Name, float Time);
