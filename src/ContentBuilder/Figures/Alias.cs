namespace Gildrun.ContentBuilder.Figures;

/// <summary>Another name for a motion: at another speed, with its event renamed.</summary>
public sealed record Alias(string Motion, string? Signal, float Speed);
