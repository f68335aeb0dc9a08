namespace Gildrun.Core.Diagnostics;

/// <summary>How near a frame came to the rate that is aimed at.</summary>
public enum FPSStatus { Good, Medium, Warning, Bad }
