using Microsoft.Xna.Framework.Graphics;

namespace Gildrun.Engine;

/// <summary>The graphics device and what draws on it, while a window is open; all null without one.</summary>
static class Gpu
{
    public static GraphicsDevice? Device { get; private set; }
    public static Renderer? Renderer { get; private set; }
    public static Atlas? Atlas => Renderer?.Painter.Atlas;

    /// <summary>Nobody looks at the window, so that no frame ends with its picture.</summary>
    public static bool IsUnseen { get; private set; }

    public static void Open(GraphicsDevice device, bool isUnseen = false)
    {
        Device = device;
        IsUnseen = isUnseen;
        Renderer = new Renderer(device);
    }

    public static void Close()
    {
        Atlas?.DropAll();
        Device = null;
        Renderer = null;
    }
}
