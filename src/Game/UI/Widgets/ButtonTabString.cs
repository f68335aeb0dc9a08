namespace Gildrun.UI;

/// <summary>A tab that tells its number and its text when clicked, and shows by colour whether it is the chosen one.</summary>
public sealed class ButtonTabString : Component
{
    public int tabId;
    public string data = "";
    public Action<int, string>? ClickTab;

    public Image? bg;
    public Label? txtTitle;
    public Color bg_color_selected = Color.White;
    public Color bg_color_not_select = Color.White;
    public Color color_selected = Color.White;
    public Color color_not_select = Color.White;

    public void OnClick() => ClickTab?.Invoke(tabId, data);

    public void SetText(string text) => txtTitle?.Text = text;

    public void SetSelected(bool selected)
    {
        bg?.Color = selected ? bg_color_selected : bg_color_not_select;
        txtTitle?.Color = selected ? color_selected : color_not_select;
    }
}
