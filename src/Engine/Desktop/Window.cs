using System.Runtime.InteropServices;

namespace Gildrun.Engine;

/// <summary>The game's window on the desktop.</summary>
public static class Window
{
    const int SecondsToClose = 10;

    /// <summary>The milliseconds that the last frame took to gather, sort and submit what is drawn.</summary>
    public static double DrawMilliseconds { get; internal set; }

    /// <summary>The most frames in a second; 0 leaves the pace to the monitor.</summary>
    public static int FrameRate { get; set; }

    /// <summary>Opens the window and plays frames until it is closed or the game asks to quit.</summary>
    /// <exception cref="GraphicsMissingException">The machine has nothing to draw with.</exception>
    public static void Run(WindowOptions options)
    {
        var closed = new ManualResetEventSlim();
        using var logout = PosixSignalRegistration.Create(PosixSignal.SIGTERM, _ => QuitAndAwait(closed));
        using var interruption = PosixSignalRegistration.Create(PosixSignal.SIGINT, _ => QuitAndAwait(closed));
        Show(options);
        Log.Guard("Going on without the window", options.Closed);
        closed.Set();
    }

    /// <summary>
    /// Graphics without a window to be seen, until the answer is disposed: for those who call <see cref="Stage.Step"/> by themselves
    /// and keep pictures with <see cref="Screen.Capture"/>, at whatever size <see cref="Screen.Resize"/> gives.
    /// </summary>
    public static IDisposable OpenUnseen()
    {
        var window = new DesktopWindow(new WindowOptions(""));
        window.OpenGraphics(isUnseen: true);
        return window;
    }

    /// <summary>Does now what an open window does beside its first frames, so that a measurement without one counts no compiling.</summary>
    public static void CompileAhead() => WarmUp.Finish(ComponentTypes.Assemblies);

    /// <summary>A message in a box of the desktop's own, for a game that will not open its window. Waits until it is closed.</summary>
    public static void Alert(string title, string message)
    {
        Console.Error.WriteLine(message);
        Sdl.ShowBox(title, message);
    }

    static void Show(WindowOptions options)
    {
        var reading = options.Scene is { } scene ? Task.Run(() => Scenes.ReadAhead(scene)) : null;
        var speaker = Task.Run(Sound.OpenDevice);
        using var window = new DesktopWindow(options, reading, speaker);
        Platform.UseDesktop();
        window.OpenGraphics();
        window.Run();
    }

    // A process that is told to end gets a moment to close as its window would, so that nothing pending is lost.
    static void QuitAndAwait(ManualResetEventSlim closed)
    {
        Platform.Quit();
        closed.Wait(TimeSpan.FromSeconds(SecondsToClose));
    }
}
