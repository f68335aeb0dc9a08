using Microsoft.Xna.Framework.Graphics;

namespace Gildrun.Engine;

/// <summary>
/// A camera that draws into a picture, for a little world inside a popup. It sees all of the world that is in its view, so that
/// world stands far from the other, and not under a canvas. Its "screen" points count from the picture's lower left corner.
/// </summary>
public sealed class TextureCamera : Camera
{
    Picture? m_Picture;
    Page? m_Page;

    /// <summary>The picture's size in units of the interface. It has as many pixels as the screen gives those.</summary>
    public Vector2 Size
    {
        get;
        set
        {
            field = Vector2.Max(value, Vector2.One);
            m_Picture = null;
        }
    } = new(Screen.UsualWidth);

    /// <summary>What the camera sees; ask again after changing <see cref="Size"/>.</summary>
    public Picture Picture => m_Picture ??= Blank((int)Size.X, (int)Size.Y);

    protected override Vector2 ViewSize => Size;

    /// <summary>The texture to draw into, made anew when the screen's size has changed.</summary>
    internal RenderTarget2D Target(GraphicsDevice device)
    {
        var pixels = Vector2.Max(Vector2.Round(Size * Screen.Height / Screen.UsualHeight), Vector2.One);
        if (m_Page?.Size != pixels)
        {
            DropTexture();
            m_Page = new Page(Renderer.NewTarget(device, (int)pixels.X, (int)pixels.Y));
        }
        Picture.Sheet.PlaceOn(m_Page, 0, 0);
        return (RenderTarget2D)m_Page.Texture;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        DropTexture();
    }

    static Picture Blank(int width, int height) =>
        new Sheet("camera", width, height, () => new byte[width * height * Bitmap.BytesPerPixel]) { StandsAlone = true }.Pictures[0];

    void DropTexture()
    {
        m_Picture?.Sheet.LeavePage();
        m_Page?.Dispose();
        m_Page = null;
    }
}
