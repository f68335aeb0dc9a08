namespace Gildrun.Battle.Hud;

/// <summary>A marker on a bar.</summary>
/// <param name="segmentType">0 for a huge wave, anything else for a boss or a milestone.</param>
/// <param name="segmentScale">Its place along the bar, from 0 to 1.</param>
/// <param name="segmentValue">The number on a milestone.</param>
public record struct SegmentProgress(int segmentType, float segmentScale, float segmentValue = 0);
