using System.Numerics;
using Gildrun.Core;

namespace Gildrun.Battle.Hud;

/// <summary>A marker that stands on a bar, and turns grey once it is passed or lost.</summary>
public sealed class SegmentObject : Component
{
    [Child] Image img = null!;
    [Child] Label? text = null;

    /// <summary>Its place along the bar, from 0 to 1.</summary>
    public float m_SegmentValue { get; private set; }

    public bool IsDisabled => img.Grey > 0;

    public void DisableToken(bool disable) => img.Grey = disable ? 1 : 0;

    public void Place(SegmentProgress segment)
    {
        m_SegmentValue = segment.segmentScale;
        text?.Text = NumberHelper.Plain(segment.segmentValue);
        if (Get<Rect>() is { } rect) rect.AnchorMin = rect.AnchorMax = new Vector2(segment.segmentScale, 0.5f);
    }
}
