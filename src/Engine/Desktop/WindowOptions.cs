namespace Gildrun.Engine;

/// <summary>How the window is opened and plays its frames.</summary>
public sealed record WindowOptions(string Title)
{
    /// <summary>The size in pixels; unless given, the usual one, made smaller to fit the desktop.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>The key among the preferences under which the window keeps its place, to come back as it was left.</summary>
    public string? PlaceKey { get; init; }

    /// <summary>For a game that nobody watches: it is not told when another window comes to the front.</summary>
    public bool IgnoresFocus { get; init; }

    /// <summary>The path of the icon that the desktop shows for the window.</summary>
    public string? Icon { get; init; }

    /// <summary>The path of a picture that is faintly repeated at the sides of a window wider than the view.</summary>
    public string? BorderPattern { get; init; }

    /// <summary>If given, every frame counts as so many seconds, and they follow one another as fast as the machine can.</summary>
    public float? FixedFrame { get; init; }

    /// <summary>The scene that the first frame shows. It is read while the window opens.</summary>
    public string? Scene { get; init; }

    /// <summary>Called once when the window can draw, before the first frame.</summary>
    public Action? Opened { get; init; }

    /// <summary>
    /// Called after each frame; <see cref="Screen.Capture"/> keeps a picture of it, <see cref="Platform.Quit"/> ends the run.
    /// </summary>
    public Action? AfterFrame { get; init; }

    /// <summary>Called once the window is gone, for what may take a few seconds more. A system that shuts down waits for it.</summary>
    public Action? Closed { get; init; }
}
