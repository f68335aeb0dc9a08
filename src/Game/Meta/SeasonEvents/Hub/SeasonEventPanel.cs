namespace Gildrun.Meta.SeasonEvents;

/// <summary>What lies behind a tab of the festival.</summary>
public abstract class SeasonEventPanel : Component
{
    protected static PopupSeasonEventSpin Hub => PopupSeasonEventSpin.getInstance();

    /// <summary>Also runs when the tab is shown once more, as on a new day.</summary>
    public virtual void Show()
    {
        Object.Show();
        UpdateUI();
    }

    public virtual void Hide() => Object.Hide();

    /// <summary>Draws all anew from what is stored.</summary>
    public abstract void UpdateUI();
}
