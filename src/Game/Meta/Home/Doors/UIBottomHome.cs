namespace Gildrun.Meta.Home;

/// <summary>A bottom bar. It only shows which tab is chosen; choosing is its owner's work.</summary>
public sealed class UIBottomHome : Component
{
    static readonly Key[] s_Before = [Key.Q, Key.PadL], s_After = [Key.E, Key.PadR];

    [Child] public ButtonBottomHome[] listBtn = [];

    public void OnClickTab(int id)
    {
        if (id < 0 || id >= listBtn.Length) return;

        // A long list in a tab would else be a long way for the arrows.
        int before = Array.FindLastIndex(listBtn, id, id + 1, tab => tab != listBtn[id] && tab.Door.Door is { IsOpen: true });
        int after = Array.FindIndex(listBtn, id, tab => tab != listBtn[id] && tab.Door.Door is { IsOpen: true });
        for (int index = 0; index < listBtn.Length; index++)
        {
            listBtn[index].OnSelected(index == id);
            listBtn[index].Get<Button>()?.Keys = index == before ? s_Before : index == after ? s_After : [];
        }
    }
}
