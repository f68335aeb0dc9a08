namespace Gildrun.UI;

/// <summary>Explains the rules of something, at any length.</summary>
public sealed class PopupGuideText : SingletonPopup<PopupGuideText>
{
    [Child] Label m_Text = null!;

    public void Show(string text)
    {
        Show();
        m_Text.Text = text;
    }
}
