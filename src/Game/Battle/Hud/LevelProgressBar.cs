namespace Gildrun.Battle.Hud;

/// <summary>How far the level has come, with a marker for each huge wave and boss.</summary>
public sealed class LevelProgressBar : SegmentedBar
{
    public Template? m_HugeWaveSegmentPrefab, m_BossSegmentPrefab;

    public bool HasMarkers => m_SegmentsImage.Count > 0;

    public void SetSegments(IReadOnlyList<SegmentProgress>? segments) =>
        Mark(segments, segment => segment.segmentType == 0 ? m_HugeWaveSegmentPrefab : m_BossSegmentPrefab);

    public void SetSegment(SegmentProgress segment) => SetSegments([segment]);

    /// <summary>Marks the first so many markers as passed.</summary>
    public void SetProgressSegment(int num)
    {
        for (int i = 0; i < m_SegmentsImage.Count; i++) m_SegmentsImage[i].DisableToken(i < num);
    }
}
