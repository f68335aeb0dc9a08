using System.ComponentModel;
using System.Diagnostics;

namespace Gildrun.Engine;

/// <summary>What happens to the program as a whole, and what it may ask of the desktop around it.</summary>
public static class Platform
{
    /// <summary>A desktop tells of no battery; this level never counts as low.</summary>
    public const float BatteryLevel = -1;

    /// <summary>Megabytes of memory, free or in all: ample, and the same on every machine.</summary>
    public const int Memory = 16384;

    static string s_Clipboard = "";

    /// <summary><see cref="HasFocus"/> has changed.</summary>
    public static event Action<bool>? FocusChanged;

    /// <summary>The window was minimised or is closing (true), or has come back.</summary>
    public static event Action<bool>? BackgroundChanged;

    /// <summary>The last call before the process ends; it waits for the handlers.</summary>
    public static event Action? Quitting;

    /// <summary>A link was handed to the running game.</summary>
    public static event Action<string>? LinkReceived;

    /// <summary>An address is being opened outside the game.</summary>
    public static event Action<string>? Opening;

    /// <summary>Whether the player can act here: no other window is in front, and he has not lost the pad that he plays by.</summary>
    public static bool HasFocus { get; private set; } = true;
    public static bool InBackground { get; private set; }

    /// <summary>The process is about to end: no answer of a server will be heard any more.</summary>
    public static bool IsClosing { get; private set; }

    /// <summary>The game wants to end; whoever runs the frames calls <see cref="Close"/> and stops.</summary>
    public static bool QuitAsked { get; private set; }

    /// <summary>Whether the network counts as there. Switch it off to play offline.</summary>
    public static bool Reachable { get; set; } = true;

    /// <summary>The link that the game was started with, or the last one that it was handed.</summary>
    public static string Link { get; private set; } = "";

    /// <summary>The desktop's language in two lower-case letters; English without a window.</summary>
    public static string Language { get; set; } = "en";

    /// <summary>The desktop's clipboard; without a window, one of the game's own.</summary>
    public static string Clipboard
    {
        get => Desktop.IsOpen ? Desktop.Clipboard : s_Clipboard;
        set
        {
            s_Clipboard = value;
            if (Desktop.IsOpen) Desktop.Clipboard = value;
        }
    }

    public static void Quit() => QuitAsked = true;

    /// <summary>Opens a web or mail address outside the game; anything else is refused.</summary>
    public static bool OpenUrl(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var url) || url.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warning($"Not opened, since it is no web or mail address: \"{address}\"");
            return false;
        }

        Log.Guard("Opening an address", Opening, url.AbsoluteUri);
        try
        {
            if (Desktop.IsOpen) Process.Start(new ProcessStartInfo(url.AbsoluteUri) { UseShellExecute = true })?.Dispose();
            return true;
        }
        catch (Win32Exception failure)
        {
            Log.Warning($"No program opens {url.Scheme} addresses: {failure.Message}");
            return false;
        }
    }

    public static void SetFocus(bool focused)
    {
        if (HasFocus == focused) return;
        HasFocus = focused;
        Log.Guard("Telling of the focus", FocusChanged, focused);
    }

    public static void SetBackground(bool background)
    {
        if (InBackground == background) return;
        InBackground = background;
        Log.Guard("Telling of the background", BackgroundChanged, background);
    }

    public static void ReceiveLink(string link)
    {
        Link = link;
        Log.Guard("Following a link", LinkReceived, link);
    }

    /// <summary>Tells "background", then "quitting", then writes the preferences; only the first call does.</summary>
    public static void Close()
    {
        if (IsClosing) return;
        IsClosing = true;

        SetBackground(true);
        Log.Guard("Quitting", Quitting);
        Preferences.Flush();
    }

    /// <summary>Called once there is a window, which may not show yet: from now on clipboard, links and language are the desktop's.</summary>
    internal static void UseDesktop()
    {
        Desktop.IsOpen = true;
        Language = Desktop.Language ?? Language;
    }

    [OnReset]
    static void Reset()
    {
        FocusChanged = null;
        BackgroundChanged = null;
        Quitting = null;
        LinkReceived = null;
        Opening = null;
        HasFocus = true;
        InBackground = false;
        QuitAsked = false;
        Reachable = true;
        IsClosing = false;
        Link = "";
        Language = Desktop.Language ?? "en";
        s_Clipboard = "";
    }
}
