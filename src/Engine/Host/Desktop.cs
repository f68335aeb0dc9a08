using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>The desktop's clipboard and language.</summary>
static class Desktop
{
    delegate nint Getter();
    delegate int TextSetter([MarshalAs(UnmanagedType.LPUTF8Str)] string text);
    delegate void Releaser(nint memory);

    /// <summary>Whether a window stands; without one the desktop is left alone.</summary>
    public static bool IsOpen { get; set; }

    public static string Clipboard
    {
        get => Fetch("SDL_GetClipboardText", Marshal.PtrToStringUTF8) ?? "";
        set => Sdl.Function<TextSetter>("SDL_SetClipboardText")(value);
    }

    // The answer is a list of pairs of language and country, the best liked first.
    public static string? Language => Fetch("SDL_GetPreferredLocales", list => Marshal.PtrToStringUTF8(Marshal.ReadIntPtr(list)));

    static string? Fetch(string name, Func<nint, string?> read)
    {
        nint answer = IsOpen ? Sdl.Function<Getter>(name)() : 0;
        if (answer == 0) return null;

        string? text = read(answer);
        Sdl.Function<Releaser>("SDL_free")(answer);
        return text;
    }
}
