using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>Tells that an event is over, and what became of its tokens.</summary>
public sealed class PopupRefundEvent : SingletonPopup<PopupRefundEvent>
{
    public void ClickOk() => RemovePopup();
}
