using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>The window system under MonoGame, for the few things that MonoGame does not pass on.</summary>
static class Sdl
{
    static readonly nint s_Library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0",
        typeof(Microsoft.Xna.Framework.Game).Assembly, null);

    static readonly GetWindowFlags s_GetWindowFlags = Function<GetWindowFlags>("SDL_GetWindowFlags");

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate uint GetWindowFlags(nint window);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void SetWindowSize(nint window, int width, int height);

    public static T Function<T>(string name) where T : Delegate =>
        Marshal.GetDelegateForFunctionPointer<T>(NativeLibrary.GetExport(s_Library, name));

    public static bool IsMinimised(nint window)
    {
        const uint Minimised = 0x40;
        return (s_GetWindowFlags(window) & Minimised) != 0;
    }

    public static void SetSmallestSize(nint window, int width, int height) =>
        Function<SetWindowSize>("SDL_SetWindowMinimumSize")(window, width, height);
}
