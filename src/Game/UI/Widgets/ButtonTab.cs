using Gildrun.Config;

namespace Gildrun.UI;

/// <summary>Gives a tab its number within a <see cref="ButtonTabHolder"/>; the toggle shows its two looks.</summary>
[Requires(typeof(Toggle))]
public sealed class ButtonTab : Component
{
    public int tabId;

    public void SetValue(string text, int id)
    {
        tabId = id;
        Captions.ForEach(caption => caption.Text = text);
    }

    public void SetIcon(string name, string path) => Captions.ForEach(caption => caption.Icon = GameUtils.LoadImage(name, path));

    List<Label> Captions => Object.GetAllInChildren<Label>(includeHidden: true);

    internal Toggle Toggle => Object.GetOrAdd<Toggle>();
}
