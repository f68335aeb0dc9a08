namespace Gildrun.UI;

/// <summary>One of several buttons of which a row shows those that it names.</summary>
public readonly record struct NamedButton(string name, Button button)
{
    public static void Show(IReadOnlyCollection<string> buttonNames, IEnumerable<NamedButton> listButtons)
    {
        foreach (var (name, button) in listButtons) button.Object.SetActive(buttonNames.Contains(name));
    }
}
