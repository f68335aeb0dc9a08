/*
 * Fits a scrolling view to the text it is given, up to a height limit.
 */
namespace Gildrun.UI;

/// <summary>Explains the rules of something, at any length.</summary>
public sealed class PopupGuideText : SingletonPopup<PopupGuideText>
{
    const float MostHeight = 640;

    [Child] ScrollView m_View = null!;
    [Child] Label m_Text = null!;

    public void Show(string text)
    {
        Show();
        m_Text.Text = text;
        // The height read next has to be that of the new text, not of the last one.
        Layouts.Rebuild();
        m_View.Rect.Height = MathF.Min(m_View.Content?.Height ?? 0, MostHeight);
    }
}
