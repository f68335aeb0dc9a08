namespace Gildrun.UI.Popups;

/// <summary>How a popup comes and goes.</summary>
public enum MotionKind
{
    /// <summary>Grows from the middle with an overshoot: windows.</summary>
    Pop,

    /// <summary>Fades as a whole: pages, and whatever reaches the edges of the view.</summary>
    Fade,

    /// <summary>Is there, and gone, at once.</summary>
    None,
}
