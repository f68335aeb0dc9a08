using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Greets the player on his first visit to the home, and leaves by itself.</summary>
public sealed class PopupWelcome : SingletonPopup<PopupWelcome>
{
    const float Seconds = 5;

    [Child] Label m_LbTitle = null!;

    public override void Show()
    {
        base.Show();
        m_LbTitle.Text = App.Title;
        Run(IStay());
    }

    IEnumerator<Wait> IStay()
    {
        yield return Wait.RealSeconds(Seconds);
        RemovePopup();
    }
}
