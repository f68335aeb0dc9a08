namespace Gildrun.UI;

/// <summary>
/// A popup of which there is at most one, made on first use from the template named like its class. It ends with its scene, unless
/// its template says <c>persistent="true"</c>.
/// </summary>
public abstract class SingletonPopup<T> : Popup where T : SingletonPopup<T>
{
    // Needs no reset: ending the game destroys the object, and a destroyed one counts as none.
    static T? s_Instance;

    /// <summary>The popup if there is one, shown or not; asking makes none.</summary>
    public static T? instance => s_Instance != null ? s_Instance : null;

    public static bool IsOpen => instance?.IsShowing() == true;

    /// <summary>The popup; a new one has run its creation hook and is hidden.</summary>
    public static T getInstance() => getInstance(typeof(T).Name);

    /// <summary>Shows the popup and answers it.</summary>
    public static T Open()
    {
        var popup = getInstance();
        popup.Show();
        return popup;
    }

    /// <summary>Removes the popup, if there is one.</summary>
    public static void Dismiss() => instance?.RemovePopup();

    /// <summary>Closes it for good; the next one is built afresh. <see cref="Popup.Hide"/> keeps it for the next showing.</summary>
    public virtual void RemovePopup()
    {
        if (ReferenceEquals(s_Instance, this)) s_Instance = null;
        if (IsShowing()) Hide();
        if (Get<PopupMotion>() is not { IsLeaving: true, IsLive: true }) Object.Destroy();
    }

    /// <summary>Destroys it at once, without hiding it first.</summary>
    public void ReleaseInstance()
    {
        Object.Destroy();
        PopupManager.OnHidePopup(this);
    }

    /// <summary>For a class with several templates.</summary>
    protected static T getInstance(string template)
    {
        if (instance is { } live) return live;

        var root = Template.Load(template)?.InstantiateHidden();
        var popup = s_Instance = root?.Get<T>() ?? throw new InvalidOperationException($"{template} makes no {typeof(T).Name}");

        // Creation hooks run when an object is first active.
        popup.Enabled = false;
        popup.Object.Show();
        popup.Object.Hide();
        popup.Enabled = true;
        return popup;
    }

    internal override void Discard() => RemovePopup();

    private protected override void Vanish()
    {
        if (ReferenceEquals(s_Instance, this)) Object.Hide();
        else Object.Destroy();
    }
}
