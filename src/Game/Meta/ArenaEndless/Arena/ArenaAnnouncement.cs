using Gildrun.Config;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A word about the player's league, under its cup. Whoever opens it waits until it has closed.</summary>
public abstract class ArenaAnnouncement<T> : SingletonPopup<T> where T : ArenaAnnouncement<T>
{
    [Child] Image imgCup = null!;

    Answer<bool>? m_Closed;

    public void OnClickConfirm() => Hide();

    protected static Task OpenAsync(string league, Action<T> fill)
    {
        var popup = getInstance();
        popup.m_Closed?.Give(true);
        var closed = popup.m_Closed = new Answer<bool>();
        popup.Show();
        popup.imgCup.Picture = GameUtils.LoadImage(ArenaUtils.CupPath(league)) ?? popup.imgCup.Picture;
        fill(popup);
        return closed.Task;
    }

    protected override void OnDisable() => m_Closed?.Give(true);
}
