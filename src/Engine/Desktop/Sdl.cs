/*
 * Calls SDL's C functions directly, on window handles that the caller supplies. The library is
 * loaded when the class's static fields are set up; after that, Function finds an export by name
 * and wraps it in one of the delegate types declared here, which carry the C signatures. Most
 * calls look their function up anew, while the window flags, asked for in every frame, keep their
 * delegate.
 */
using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>The window system under MonoGame, for the few things that MonoGame does not pass on.</summary>
static class Sdl
{
    /// <summary>
    /// Giving MonoGame's assembly makes the search start from there, as for its own native imports.
    /// A library that can't be found throws.
    /// </summary>
    static readonly nint s_Library = NativeLibrary.Load(
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0",
        typeof(Microsoft.Xna.Framework.Game).Assembly, null);

    /// <summary>
    /// Must stay below s_Library, because static fields are initialised in the order they are
    /// written.
    /// </summary>
    static readonly GetWindowFlags s_GetWindowFlags = Function<GetWindowFlags>("SDL_GetWindowFlags");

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate uint GetWindowFlags(nint window);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void SetWindowSize(nint window, int width, int height);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate nint SurfaceFromPixels(nint pixels, int width, int height, int bitsPerPixel, int bytesPerRow, uint format);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void SetWindowIcon(nint window, nint surface);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void FreeSurface(nint surface);

    /// <summary>
    /// SDL takes its texts as UTF-8, so both strings say so instead of using the platform's default
    /// conversion.
    /// </summary>
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate int ShowSimpleMessageBox(
        uint kind, [MarshalAs(UnmanagedType.LPUTF8Str)] string title, [MarshalAs(UnmanagedType.LPUTF8Str)] string message, nint window);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate int GetDisplayCount();

    /// <summary>
    /// SDL writes four 32-bit integers straight into the struct, so DesktopArea's fields must lie
    /// in the order x, y, width, height.
    /// </summary>
    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate int GetDisplayBounds(int display, out DesktopArea bounds);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void ChangeWindow(nint window);

    /// <summary>
    /// Nothing checks that T fits the C function: a wrong parameter list compiles and fails only
    /// when called. A name that the library lacks throws here.
    /// </summary>
    public static T Function<T>(string name) where T : Delegate =>
        Marshal.GetDelegateForFunctionPointer<T>(NativeLibrary.GetExport(s_Library, name));

    public static bool IsMinimised(nint window)
    {
        const uint Minimised = 0x40;
        return (s_GetWindowFlags(window) & Minimised) != 0;
    }

    public static bool IsMaximised(nint window)
    {
        const uint Maximised = 0x80;
        return (s_GetWindowFlags(window) & Maximised) != 0;
    }

    public static void Maximise(nint window) => Function<ChangeWindow>("SDL_MaximizeWindow")(window);

    /// <summary>What the desktop's own bars leave free of each display, the main one first.</summary>
    public static DesktopArea[] Displays()
    {
        var displays = new DesktopArea[Function<GetDisplayCount>("SDL_GetNumVideoDisplays")()];
        var getBounds = Function<GetDisplayBounds>("SDL_GetDisplayUsableBounds");
        for (int index = 0; index < displays.Length; index++) getBounds(index, out displays[index]);
        return displays;
    }

    public static void SetIcon(nint window, Sheet icon)
    {
        const uint RgbaBytes = 0x16762004;
        // The surface only borrows these pixels, so the array stays pinned until the surface is
        // freed. SDL copies the icon for the window, which is why both can go straight afterwards.
        var pixels = GCHandle.Alloc(icon.FetchPixels(), GCHandleType.Pinned);
        nint surface = Function<SurfaceFromPixels>("SDL_CreateRGBSurfaceWithFormatFrom")(
            pixels.AddrOfPinnedObject(), icon.Width, icon.Height, 8 * Bitmap.BytesPerPixel, icon.Width * Bitmap.BytesPerPixel, RgbaBytes);
        Function<SetWindowIcon>("SDL_SetWindowIcon")(window, surface);
        Function<FreeSurface>("SDL_FreeSurface")(surface);
        pixels.Free();
    }

    public static void ShowBox(string title, string message)
    {
        const uint Information = 0x40;
        // With no parent window the box can appear before the game has one. The call returns once
        // the player has closed it.
        Function<ShowSimpleMessageBox>("SDL_ShowSimpleMessageBox")(Information, title, message, window: 0);
    }

    public static void SetSmallestSize(nint window, int width, int height) =>
        Function<SetWindowSize>("SDL_SetWindowMinimumSize")(window, width, height);
}
