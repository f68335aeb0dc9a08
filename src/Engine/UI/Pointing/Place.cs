namespace Gildrun.Engine;

/// <summary>Where the keys stand on a page. Whoever comes back to it goes on from there.</summary>
sealed class Place
{
    Pressable? m_Control, m_Last;

    // What the marked control was when it was marked.
    string? m_Price;
    bool m_Waited;

    /// <summary>That on all that lies below the dialogs. It ends with its scene.</summary>
    public static Place OnScene { get => field.m_Last is { IsDestroyed: true } ? field = new() : field; private set; } = new();

    public static Place Here => Canvas.TopPage?.Place ?? OnScene;

    public Pressable? Control => m_Control is { IsLive: true } ? m_Control : null;

    /// <summary>Whether the player has set the mark himself.</summary>
    public bool IsChosen { get; private set; }

    /// <summary>
    /// Whether the marked control is still what he has seen marked. It is not when it comes to take something, or something else, and when it
    /// has given what waited there.
    /// </summary>
    public bool Holds => Control is not Button button
        || ((button.Price is null || button.Price == m_Price) && (button.ComesFirst || !m_Waited));

    /// <summary>Where his keys have last chosen or used something, though it may have gone, while there is something around it.</summary>
    public Rect? Last => m_Last is { IsDestroyed: false, Object.Parent.Active: true } ? m_Last.Rect : null;

    /// <summary>That on the page of a control.</summary>
    public static Place Of(Pressable? control)
    {
        if (control is null) return Here;

        var canvas = control.Object.GetInParent<Canvas>();
        while (canvas is { IsDialog: false }) canvas = canvas.Object.Parent?.GetInParent<Canvas>();
        return canvas?.Place ?? OnScene;
    }

    public void Mark(Pressable? control)
    {
        m_Control = control;
        IsChosen = false;
        m_Price = (control as Button)?.Price;
        m_Waited = control is Button { ComesFirst: true };
    }

    public void Choose(Pressable? control)
    {
        Mark(control);
        IsChosen = control is not null;
        m_Last = control;
    }

    public void Use(Pressable control)
    {
        if (Control != control) Mark(control);
        m_Last = control;
    }

    [OnReset]
    static void Reset() => OnScene = new();
}
