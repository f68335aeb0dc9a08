using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.Meta.Offers;

/// <summary>The popup of an offer. It may open unasked, so for a moment a click that was meant for something else does not close it.</summary>
public abstract class OfferPopup<T> : SingletonPopup<T> where T : OfferPopup<T>
{
    const float LockedSeconds = 1;

    float m_CanCloseAt;

    /// <summary>
    /// Its name in the home's sequencer, and for the time when it was last seen. Closing frees the sequencer, and the offer's own pace
    /// then decides when it comes again.
    /// </summary>
    protected abstract string Mark { get; }

    public override void Show()
    {
        base.Show();
        DBHelper.StampOfferPopup(Mark);
        m_CanCloseAt = Clock.RealTime + LockedSeconds;
    }

    public override void Hide()
    {
        base.Hide();
        SceneHome.instance?.homeTrigger.SetPopupShow(Mark, false);
    }

    /// <summary>The player's way out. The program's is <see cref="Hide"/>, which never waits.</summary>
    public void ClickClose()
    {
        if (Clock.RealTime >= m_CanCloseAt) Hide();
    }

    /// <summary>Opens it unasked, unless he has seen it within so many minutes. Answers whether it did.</summary>
    protected static bool OpenAtPace(string key, int minutes)
    {
        if (DBHelper.GetMinutesSincePopup(key) < minutes) return false;

        Open();
        return true;
    }

    protected override void OnDisable() => Messages.Remove(this);
}
