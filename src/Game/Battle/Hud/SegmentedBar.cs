/*
 * Rebuilds a gauge's markers from a list of segments: the caller of Mark supplies a template for
 * each segment, and each new marker places itself by its segment.
 */
namespace Gildrun.Battle.Hud;

/// <summary>A bar with markers along it.</summary>
public abstract class SegmentedBar : Gauge
{
    [Child] protected Rect m_SegmentContainer = null!;

    public List<SegmentObject> m_SegmentsImage { get; } = [];

    public void SetValue(float value) => Fill(value);

    /// <summary>Replaces the markers; without any segment the old ones stay.</summary>
    protected void Mark(IReadOnlyList<SegmentProgress>? segments, Func<SegmentProgress, Template?> templateOf)
    {
        if (segments is not { Count: > 0 }) return;
        m_SegmentsImage.Clear();
        m_SegmentContainer.Object.DestroyChildren();
        foreach (var segment in segments)
        {
            // A segment that yields no template or no marker is skipped, so the list can be
            // shorter than the input and its indexes need not match.
            if (templateOf(segment)?.Instantiate<SegmentObject>(m_SegmentContainer.Object) is not { } marker) continue;
            marker.Place(segment);
            m_SegmentsImage.Add(marker);
        }
    }
}
