namespace Gildrun.Engine;

/// <summary>
/// The game's view inside the window, in pixels from its lower left corner. A window wider than 3:4 has a border at its sides.
/// </summary>
public static class Screen
{
    public const int UsualWidth = 640;
    public const int UsualHeight = 1136;

    internal const float WidestShape = 3f / 4;

    /// <summary>Told after the view has got another size.</summary>
    public static event Action? Resized;

    public static int Width { get; private set; } = UsualWidth;
    public static int Height { get; private set; } = UsualHeight;
    public static Vector2 Size => new(Width, Height);
    public static Area Area => new(Vector2.Zero, Size);

    /// <summary>False when the game runs without a window.</summary>
    public static bool HasGraphics => Gpu.Device is not null;

    /// <summary>The pixels between the window's left edge and the view.</summary>
    internal static int Border { get; private set; }

    internal static int WindowWidth { get; private set; } = UsualWidth;

    /// <summary>Takes the view that a window of this size has.</summary>
    public static void Resize(int windowWidth, int windowHeight)
    {
        if (windowWidth <= 0 || windowHeight <= 0) return;

        var before = Size;
        int width = Math.Clamp((int)(windowHeight * WidestShape), 1, windowWidth);
        // Both borders are equally wide, or a line of one pixel would stay beside the view.
        (Width, Height) = (width + (windowWidth - width) % 2, windowHeight);
        WindowWidth = windowWidth;
        Border = (windowWidth - Width) / 2;
        if (Size != before) Log.Guard("Telling of the screen's new size", Resized);
    }

    /// <summary>The point of the view under a pixel of the window, which is counted from the upper left corner.</summary>
    public static Vector2 FromWindow(float x, float y) => new(x - Border, Height - y);

    /// <summary>The view as it looks now; null without graphics.</summary>
    public static Bitmap? Capture() => Gpu.Renderer is { } renderer ? renderer.Photograph(Width, Height, renderer.DrawScreen) : null;

    /// <summary>Draws a picture of any size on black, off the screen and in pixels; null without graphics.</summary>
    public static Bitmap? Paint(int width, int height, Action<Painter> draw) => Gpu.Renderer?.Photograph(width, height, draw);

    [OnReset]
    static void Reset()
    {
        Resized = null;
        if (!HasGraphics) Resize(UsualWidth, UsualHeight);
    }
}
