using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>Listens to the mouse at the window system's own queue: asking once a frame would miss a shorter click.</summary>
static class MouseEvents
{
    // Kinds of SDL events, and where their members lie.
    const int Motion = 0x400, ButtonDown = 0x401, ButtonUp = 0x402, Wheel = 0x403;
    const int ButtonAt = 16, XAt = 20, YAt = 24, NotchesAt = 20, LeftButton = 1;

    // Kept here, because the collector cannot see that SDL holds it.
    static readonly Watcher s_Watcher = OnEvent;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate int Watcher(nint state, nint happened);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate void AddWatcher(Watcher watcher, nint state);

    public static void Watch() => Sdl.Function<AddWatcher>("SDL_AddEventWatch")(s_Watcher, 0);

    static int OnEvent(nint state, nint happened)
    {
        int kind = Marshal.ReadInt32(happened);
        if (kind == Wheel) Controls.TurnWheel(Marshal.ReadInt32(happened, NotchesAt));
        if (kind is < Motion or > ButtonUp) return 0;

        var point = Canvas.FromPixels(Screen.FromWindow(Marshal.ReadInt32(happened, XAt), Marshal.ReadInt32(happened, YAt)));
        if (kind == Motion) Controls.MovePointer(point);
        else if (Marshal.ReadByte(happened, ButtonAt) != LeftButton) return 0;
        else if (kind == ButtonDown) Controls.PressPointer(point);
        else Controls.ReleasePointer(point);
        return 0;
    }
}
