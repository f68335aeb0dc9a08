using Microsoft.Xna.Framework.Graphics;

namespace Gildrun.Engine;

/// <summary>The graphics device, while a window is open.</summary>
static class Gpu
{
    /// <summary>Null when the game runs without a window.</summary>
    public static GraphicsDevice? Device { get; private set; }

    public static Painter? Painter { get; private set; }

    public static void Open(GraphicsDevice device) => (Device, Painter) = (device, new Painter(device));

    public static void Close()
    {
        Painter?.Atlas.DropAll();
        (Device, Painter) = (null, null);
    }
}
