using System.Numerics;

namespace Gildrun.UI;

/// <summary>A few words in a bubble, gone at the next press of anything, or when another page comes up.</summary>
public sealed class PopupTooltip : SingletonPopup<PopupTooltip>
{
    [Child] TooltipBubble itemInfo = null!;
    [Child] Label txtInfo = null!;

    int m_ShownInFrame;
    Canvas? m_Page;

    /// <summary>The narrow, tall form; there is only ever one tooltip of either form.</summary>
    public static PopupTooltip getVertical() => getInstance("PopupTooltipVertical");

    public void ShowInfo(string textInfo, SceneObject forObject) => Say(textInfo).PointAt(forObject);

    public void ShowInfo(string textInfo, Vector2 point) => Say(textInfo).PointAt(point);

    /// <summary>The way back closes the words alone, and not the page below.</summary>
    public override void OnBackPress() => RemovePopup();

    protected override void OnFrame()
    {
        bool goesBack = Controls.Pressed(Key.Escape) || Controls.Pressed(Key.PadB);
        bool isDismissed = Controls.PointerPressed || (Controls.AnyKeyPressed && !goesBack) || !ReferenceEquals(m_Page, Canvas.TopDialog);
        if (isDismissed && Clock.Frame > m_ShownInFrame) RemovePopup();
    }

    TooltipBubble Say(string text)
    {
        Show();
        txtInfo.Text = text;
        m_ShownInFrame = Clock.Frame;
        m_Page = Canvas.TopDialog;
        return itemInfo;
    }
}
