using Gildrun.UI.Popups;

namespace Gildrun.Meta.Home.Stamina;

/// <summary>The ways to more stamina.</summary>
public sealed class PopupStamina : SingletonPopup<PopupStamina>
{
    Action? m_OnClose;

    public void Show(string location, Action? closeCallback = null)
    {
        Show();
        m_OnClose = closeCallback;
    }

    protected override void OnDisable() => Interlocked.Exchange(ref m_OnClose, null)?.Invoke();
}
