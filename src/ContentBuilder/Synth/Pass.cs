namespace Gildrun.ContentBuilder.Synth;

/// <summary>What a filter lets through.</summary>
enum Pass { Low, High, Band }
