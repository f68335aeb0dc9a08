namespace Gildrun.Engine;

/// <summary>A rectangle of the desktop, in pixels from its upper left corner.</summary>
public readonly record struct DesktopArea(int X, int Y, int Width, int Height)
{
    public bool Contains(int x, int y) => x >= X && x < X + Width && y >= Y && y < Y + Height;
}

/// <summary>Where a window lies, and whether it fills the screen; the area is the one that it then returns to.</summary>
public readonly record struct WindowPlace(DesktopArea Area, bool IsMaximised = false, bool IsFullScreen = false)
{
    public const int LeastWidth = Screen.UsualWidth / 3, LeastHeight = Screen.UsualHeight / 3;

    const float ShareOfDisplay = 0.9f;

    /// <summary>In the middle of a display: 3:4 where that fits, else the narrow shape.</summary>
    public static WindowPlace Usual(DesktopArea display)
    {
        int height = Math.Min(Screen.UsualHeight, (int)(display.Height * ShareOfDisplay));
        int width = (int)MathF.Ceiling(height * Screen.WidestShape);
        if (width > display.Width) width = height * Screen.UsualWidth / Screen.UsualHeight;
        return new WindowPlace(Centred(width, height, display));
    }

    /// <summary>This place on the displays that there are today. One whose upper edge is on none goes to the middle of the first.</summary>
    public WindowPlace On(IReadOnlyList<DesktopArea> displays)
    {
        if (Area.Width < LeastWidth || Area.Height < LeastHeight) return Usual(displays[0]);

        foreach (var display in displays)
        {
            if (!display.Contains(Area.X + Area.Width / 2, Area.Y)) continue;

            var fitted = Centred(Area.Width, Area.Height, display);
            return fitted.Width == Area.Width && fitted.Height == Area.Height ? this : this with { Area = fitted };
        }
        return this with { Area = Centred(Area.Width, Area.Height, displays[0]) };
    }

    static DesktopArea Centred(int width, int height, DesktopArea display)
    {
        width = Math.Min(width, display.Width);
        height = Math.Min(height, display.Height);
        return new DesktopArea(display.X + (display.Width - width) / 2, display.Y + (display.Height - height) / 2, width, height);
    }
}
