using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>A bottom bar. It only shows which tab is chosen; choosing is its owner's work.</summary>
public sealed class UIBottomHome : Component
{
    [Child] public ButtonBottomHome[] listBtn = [];

    public void OnClickTab(int id)
    {
        if (id < 0 || id >= listBtn.Length) return;

        for (int index = 0; index < listBtn.Length; index++) listBtn[index].OnSelected(index == id);
        TabKeys.Give(listBtn, id, static tab => tab.Object.GetOrAdd<Button>(), static tab => tab.Door.Door is { IsOpen: true });
    }
}
