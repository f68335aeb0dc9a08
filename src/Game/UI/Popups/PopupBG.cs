namespace Gildrun.UI;

/// <summary>Marks a popup's backdrop, which fades while the rest of the popup grows. A child called BG gets it by itself.</summary>
public sealed class PopupBG : Component, IPaintEffect
{
    PopupMotion? m_Motion;

    public void BeforePaint(Painter painter)
    {
        if ((m_Motion ??= Object.GetInParent<PopupMotion>()) is not { } motion) return;
        painter.View = motion.StillView;
        painter.Tint = painter.Tint.WithAlpha(painter.Tint.A * motion.Darkness);
    }
}
