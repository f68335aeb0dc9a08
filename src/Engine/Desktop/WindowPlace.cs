namespace Gildrun.Engine;

/// <summary>A rectangle of the desktop, in pixels from its upper left corner.</summary>
public readonly record struct DesktopArea(int X, int Y, int Width, int Height)
{
    public bool Contains(DesktopArea other) =>
        other.X >= X && other.X + other.Width <= X + Width && other.Y >= Y && other.Y + other.Height <= Y + Height;
}

/// <summary>Where a window lies, and whether it fills the screen; the area is the one that it then returns to.</summary>
public readonly record struct WindowPlace(DesktopArea Area, bool IsMaximised = false, bool IsFullScreen = false)
{
    public const int LeastWidth = Screen.UsualWidth / 3, LeastHeight = Screen.UsualHeight / 3;

    const float ShareOfDisplay = 0.9f;

    // The area is that of the window's content, and a frame is known only once the window stands. Few title bars are higher.
    const int TitleHeight = 40;

    /// <summary>In the middle of a display: 3:4 where that fits, else the narrow shape.</summary>
    public static WindowPlace Usual(DesktopArea display)
    {
        int height = Math.Min(Screen.UsualHeight, (int)(display.Height * ShareOfDisplay));
        int width = (int)MathF.Ceiling(height * Screen.WidestShape);
        if (width > display.Width) width = height * Screen.UsualWidth / Screen.UsualHeight;
        int x = display.X + (display.Width - width) / 2;
        int y = display.Y + (display.Height - TitleHeight - height) / 2 + TitleHeight;
        return new WindowPlace(new DesktopArea(x, y, width, height));
    }

    /// <summary>This place on the displays that there are today: where the window no longer fits, its area is the usual one.</summary>
    public WindowPlace On(IReadOnlyList<DesktopArea> displays)
    {
        bool isUsable = Area.Width >= LeastWidth && Area.Height >= LeastHeight && displays.Any(HasRoom);
        return isUsable ? this : this with { Area = Usual(displays[0]).Area };
    }

    // At a display's very top there would be no title bar to hold the window by.
    bool HasRoom(DesktopArea display) => display.Contains(Area) && Area.Y > display.Y;
}
