using System.Numerics;

namespace Gildrun.UI;

/// <summary>A few words in a bubble, gone at the next press of anything.</summary>
public sealed class PopupTooltip : SingletonPopup<PopupTooltip>
{
    [Child] TooltipBubble itemInfo = null!;
    [Child] Label txtInfo = null!;

    int m_ShownInFrame;

    /// <summary>The narrow, tall form; there is only ever one tooltip of either form.</summary>
    public static PopupTooltip getVertical() => getInstance("PopupTooltipVertical");

    public void ShowInfo(string textInfo, SceneObject forObject) => Say(textInfo).PointAt(forObject);

    public void ShowInfo(string textInfo, Vector2 point) => Say(textInfo).PointAt(point);

    protected override void OnFrame()
    {
        if (Clock.Frame > m_ShownInFrame && (Controls.PointerPressed || Controls.AnyKeyPressed)) RemovePopup();
    }

    TooltipBubble Say(string text)
    {
        Show();
        txtInfo.Text = text;
        m_ShownInFrame = Clock.Frame;
        return itemInfo;
    }
}
