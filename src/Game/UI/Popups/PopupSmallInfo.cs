namespace Gildrun.UI;

/// <summary>A small window with one text.</summary>
public sealed class PopupSmallInfo : SingletonPopup<PopupSmallInfo>
{
    [Child] Label txtDesc = null!;

    public void Show(string text)
    {
        Show();
        txtDesc.Text = text;
    }
}
