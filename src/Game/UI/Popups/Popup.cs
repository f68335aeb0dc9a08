namespace Gildrun.UI;

/// <summary>A dialog on a canvas of its own, which comes and goes with a motion and is destroyed when it has gone.</summary>
[Requires(typeof(Canvas))]
[Requires(typeof(PopupMotion))]
public abstract class Popup : Component
{
    const string BackdropName = "BG";

    CanvasRole m_Role;
    bool m_IsShowing;

    /// <summary>Its order by name; <c>order="510"</c> gives any number.</summary>
    public PopupOrder Layer { set => Canvas.Order = (int)value; }

    /// <summary>While it shows, the battle stands still, and no other popup's closing resumes it.</summary>
    public bool HoldsPause { get; set; }

    /// <summary>It is one of the large popups that the header makes way for.</summary>
    public bool IsFull { get; set; }

    /// <summary>
    /// Opens it again as it stands now, when the player comes back from where it has sent him; its lists are scrolled to their places then.
    /// Null for what is over by then.
    /// </summary>
    public virtual Action? Return => null;

    public Canvas Canvas => field ??= Object.GetOrAdd<Canvas>();

    PopupMotion Mover => field ??= Object.GetOrAdd<PopupMotion>();

    public bool IsShowing() => m_IsShowing && Object.Active;

    /// <summary>Brings it up, over the others of its order. Overrides call this first and then fill in their content.</summary>
    public virtual void Show()
    {
        if (IsShowing() || IsDestroyed) return;
        if (Mover.IsLeaving)
        {
            Canvas.Role = m_Role;
            Enabled = true;
        }

        // A canvas takes its place among its equals when it is switched on.
        Object.Hide();
        m_IsShowing = true;
        Canvas.OnBack ??= OnBackPress;
        Object.Find(BackdropName)?.GetOrAdd<PopupBG>();
        Mover.Arrive();
        Object.Show();
        if (!IsShowing()) return;

        if (Object.GetAllInChildren<TextField>() is [var onlyField]) onlyField.Edit();
        PopupManager.OnShowPopup(this);
    }

    /// <summary>Closes it: its hooks, routines and input end at once, and only its picture takes a moment to leave.</summary>
    public virtual void Hide()
    {
        if (Mover.IsLeaving || IsDestroyed) return;
        m_IsShowing = false;
        m_Role = Canvas.Role;
        Canvas.Role = CanvasRole.Overlay;
        foreach (var component in Object.GetAllInChildren<Component>()) component.StopRoutines();
        Mover.Leave(Vanish);
        Enabled = false;
        PopupManager.OnHidePopup(this);
    }

    /// <summary>
    /// Has it filled and drawn once behind the loading screen. The first time costs pictures, letters and compiling, and would
    /// otherwise take a frame or two from the fight.
    /// </summary>
    public void Rehearse()
    {
        if (!ScreenLoading.IS_SHOWING_LOADING_IMG) return;
        Object.Show();
        Dice.Aside(FillForRehearsal);
        Run(IEndRehearsal());
    }

    /// <summary>
    /// What the back key does when the popup is topmost and has no button with <c>back="true"</c>. Where any press leads on, it does, too.
    /// </summary>
    public virtual void OnBackPress() => Object.GetInChildren<PressAnywhere>()?.GoOn();

    /// <summary>Gives a field the keyboard again whose text was not taken, once the player has read why.</summary>
    protected async Task WriteOn(TextField field)
    {
        await Later.Until(() => !IsShowing() || PopupManager.Top == this);
        if (IsShowing()) field.Edit();
    }

    /// <summary>Closes it for good, so that whoever awaits its answer gets one.</summary>
    internal virtual void Discard() => Hide();

    /// <summary>Shows all that a real opening would, in silence and without a trace in the run.</summary>
    protected virtual void FillForRehearsal() { }

    /// <summary>The end of the closing motion.</summary>
    private protected virtual void Vanish() => Object.Destroy();

    // One frame only: if that is a slow one, the loading screen is gone in the next.
    IEnumerator<Wait> IEndRehearsal()
    {
        yield return Wait.FrameEnd;
        if (!IsShowing()) Object.Hide();
    }
}
