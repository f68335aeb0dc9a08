/*
 * Turns camera views, overlays or a caller's drawing into a finished picture, in the window or in
 * a bitmap. DrawWindow and Photograph first refresh the textures of the live texture cameras, then
 * aim the device at their own target with Open and draw through the one Painter. The painter
 * collects quads, so it is flushed before the target or viewport changes, or they would land in
 * the wrong place. Painter.Begin starts each stretch of drawing with fresh settings.
 */
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Gildrun.Engine;

/// <summary>Draws a whole frame: the cameras' textures, the border, the world, and the overlays on top.</summary>
sealed class Renderer(GraphicsDevice device)
{
    // In canvas units, as on the pages.
    const float PatternSize = 170;

    static readonly Color s_BorderTop = Color.FromHex(0x221a3a);
    static readonly Color s_BorderBottom = Color.FromHex(0x110d1f);
    static readonly Color s_BorderPattern = Color.White.WithAlpha(0.05f);

    readonly DrawList m_List = new();

    public Painter Painter { get; } = new(device);

    /// <summary>Repeated over the border, as large as on the pages.</summary>
    public Picture? BorderPattern { get; set; }

    public static RenderTarget2D NewTarget(GraphicsDevice device, int width, int height) =>
        new(device, width, height, mipMap: false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8);

    public void DrawWindow()
    {
        DrawTextures();
        Open(null);
        if (Screen.Border > 0) DrawBorder(new Vector2(Screen.WindowWidth, Screen.Height));
        // DrawBorder has flushed by now, so the border still had the whole window. From here on,
        // positions count from the corner of the screen between the borders.
        device.Viewport = new Viewport(Screen.Border, 0, Screen.Width, Screen.Height);
        DrawScreen(Painter);
        Painter.Flush();
    }

    public Bitmap Photograph(int width, int height, Action<Painter> draw)
    {
        DrawTextures();
        using var target = NewTarget(device, width, height);
        Open(target);
        Painter.Begin(new Vector2(width, height));
        draw(Painter);
        Painter.Flush();
        // A texture can't be read while it is the device's target, so it is let go before GetData.
        device.SetRenderTarget(null);

        var pixels = new byte[width * height * Bitmap.BytesPerPixel];
        target.GetData(pixels);

        // What has been disposed is freed only as a picture is shown.
        if (Gpu.IsUnseen) device.Present();
        return new Bitmap(width, height, pixels);
    }

    public void DrawScreen(Painter painter)
    {
        DrawWorld(Camera.Main, Screen.Size);
        // A failing overlay ends the loop in Overlay.DrawAll, so those above it are missing from
        // this frame, while the world stays.
        try { Overlay.DrawAll(painter, Screen.Size); }
        catch (Exception failure) { Log.ErrorOnce($"Drawing the interface: {failure}"); }
    }

    void DrawBorder(Vector2 window)
    {
        var area = new Area(Vector2.Zero, window);
        Painter.Begin(window);
        Painter.Fill(area, Matrix3x2.Identity, s_BorderTop, s_BorderBottom);
        if (BorderPattern is { } pattern)
        {
            var size = new Vector2(PatternSize * Canvas.PixelsPerUnit);
            Painter.Tile(pattern, area, size, Vector2.Zero, Matrix3x2.Identity, s_BorderPattern);
        }
        Painter.Flush();
    }

    void Open(RenderTarget2D? target, float opacity = 1)
    {
        device.SetRenderTarget(target);
        device.Viewport = new Viewport(0, 0, target?.Width ?? Screen.WindowWidth, target?.Height ?? Screen.Height);
        device.Clear(new Xna.Color(0, 0, 0, opacity));
    }

    void DrawTextures()
    {
        foreach (var camera in Camera.Shown)
        {
            if (camera is not TextureCamera { IsLive: true } into) continue;

            var target = into.Target(device);
            Open(target, opacity: 0);
            DrawWorld(camera, new Vector2(target.Width, target.Height));
            Painter.Flush();
        }
    }

    void DrawWorld(Camera? camera, Vector2 pixels)
    {
        // Without a camera the view is 2 * UsualHalfHeight high around 0,0, and as wide as the
        // target's shape asks: for 1600 by 900 pixels, 16/9 of that height.
        var view = camera?.View ?? Area.Around(Vector2.Zero, pixels * (2 * Camera.UsualHalfHeight / pixels.Y));
        Painter.Begin(pixels);
        // Has to follow Begin, which sets View back to the identity.
        Painter.View = view.MapTo(new Area(Vector2.Zero, pixels));
        Painter.Fill(view, Matrix3x2.Identity, camera?.Background ?? Camera.UsualBackground);
        try
        {
            m_List.Gather(view);
            m_List.Draw(Painter, camera?.EffectOpacity ?? 1);
        }
        catch (Exception failure)
        {
            Log.ErrorOnce($"Drawing the world: {failure}");
        }
        // Outside the try, so a world that failed halfway is still veiled.
        if (camera is { Veil.A: > 0 }) Painter.Fill(view, Matrix3x2.Identity, camera.Veil);
    }
}
