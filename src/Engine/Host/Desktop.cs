using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>Clipboard and language, which MonoGame does not pass on, straight from the SDL library that it brings along.</summary>
static class Desktop
{
    static nint s_Library;

    delegate nint Getter();
    delegate int TextSetter([MarshalAs(UnmanagedType.LPUTF8Str)] string text);
    delegate void Releaser(nint memory);

    public static bool IsOpen => s_Library != 0;

    public static string Clipboard
    {
        get => Fetch("SDL_GetClipboardText", Marshal.PtrToStringUTF8) ?? "";
        set => Function<TextSetter>("SDL_SetClipboardText")?.Invoke(value);
    }

    // The answer is a list of pairs of language and country, the best liked first.
    public static string? Language => Fetch("SDL_GetPreferredLocales", list => Marshal.PtrToStringUTF8(Marshal.ReadIntPtr(list)));

    public static void Open()
    {
        string name = OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";
        if (!NativeLibrary.TryLoad(name, typeof(Desktop).Assembly, null, out s_Library)) Log.Warning($"No clipboard: {name} was not found");
    }

    static string? Fetch(string name, Func<nint, string?> read)
    {
        nint answer = Function<Getter>(name)?.Invoke() ?? 0;
        if (answer == 0) return null;

        string? text = read(answer);
        Function<Releaser>("SDL_free")?.Invoke(answer);
        return text;
    }

    static T? Function<T>(string name) where T : Delegate =>
        IsOpen && NativeLibrary.TryGetExport(s_Library, name, out nint address) ? Marshal.GetDelegateForFunctionPointer<T>(address) : null;
}
