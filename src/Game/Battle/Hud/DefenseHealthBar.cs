namespace Gildrun.Battle.Hud;

/// <summary>The health of what the hero defends, with the rewards for keeping it above each mark.</summary>
public sealed class DefenseHealthBar : SegmentedBar
{
    public Template? m_EventMilestoneSegmentPrefab, m_MilestoneSegmentPrefab;

    [Child] Image m_HeaderImage = null!;

    public void LoadHeaderImage(string name) =>
        m_HeaderImage.Picture = Assets.Find<Picture>("Images/DefenseIcon/" + name) ?? m_HeaderImage.Picture;

    public void SetSegments(IReadOnlyList<SegmentProgress>? segments, bool isEvent) =>
        Mark(segments, _ => isEvent ? m_EventMilestoneSegmentPrefab : m_MilestoneSegmentPrefab);

    /// <summary>A reward turns grey when too little is left for it.</summary>
    public void OnDefenseChangeHP(float ratio)
    {
        SetValue(ratio);
        foreach (var milestone in m_SegmentsImage) milestone.DisableToken(ratio <= 0 || milestone.m_SegmentValue > ratio);
    }

    public void SetSegment(SegmentProgress segment, bool isEvent) => SetSegments([segment], isEvent);
}
