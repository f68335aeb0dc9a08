/*
 * Shows the arena's help; ClickClose takes it away through RemovePopup.
 */
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>How the arena works.</summary>
public sealed class PopupArenaInfomation : SingletonPopup<PopupArenaInfomation>
{
    public void ClickClose() => RemovePopup();
}
