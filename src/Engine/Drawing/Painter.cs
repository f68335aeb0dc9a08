using Microsoft.Xna.Framework.Graphics;

namespace Gildrun.Engine;

/// <summary>
/// Draws pictures, each over those before it. A matrix called "place" leads from what is drawn into the space of the objects,
/// and <see cref="View"/> from there to pixels.
/// </summary>
public sealed partial class Painter
{
    const float MaskEdge = 0.5f;

    readonly Batch m_Batch;
    readonly Stack<Area> m_Clips = [];
    uint m_Flash;
    uint m_Style;

    internal Painter(GraphicsDevice device)
    {
        m_Batch = new Batch(device);
        Atlas = new Atlas(device);
    }

    /// <summary>From the space of the objects to pixels, counted from the lower left corner.</summary>
    public Matrix3x2 View { get; set; }

    /// <summary>Multiplies every colour; its alpha fades all that is drawn.</summary>
    public Color Tint { get; set; }

    /// <summary>The colour that covers what is drawn; its alpha says how far.</summary>
    public Color Flash
    {
        get;
        set
        {
            field = value;
            m_Flash = value.A > 0 ? Vertex.Pack(value) : 0;
        }
    }

    /// <summary>How much of the colour is taken out, from 0 to 1.</summary>
    public float Grey
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Restyle();
        }
    }

    /// <summary>Whether what is drawn adds its light instead of covering.</summary>
    public bool Additive
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Restyle();
        }
    }

    /// <summary>Whether a flash spares the dark lines, so that what flashes keeps its form.</summary>
    public bool KeepsInk
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Restyle();
        }
    }

    /// <summary>The pixels that can be drawn on at present.</summary>
    public Area Clip => m_Batch.Clip;

    internal Atlas Atlas { get; }

    internal Masking Masking
    {
        get => m_Batch.Masking;
        set
        {
            if (value == Masking) return;
            if (value == Masking.Shape) m_Batch.ClearMask();
            m_Batch.Masking = value;
            Restyle();
        }
    }

    /// <summary>Until <see cref="PopClip"/>, draws only inside the upright box around the area.</summary>
    public void PushClip(in Area area, in Matrix3x2 place)
    {
        var pixels = area.Transformed(place * View);
        m_Clips.Push(Clip);
        m_Batch.Clip = new Area(Clip.Clamp(pixels.Min), Clip.Clamp(pixels.Max));
    }

    public void PopClip() => m_Batch.Clip = m_Clips.Pop();

    /// <summary>Draws a picture as it was painted, around its own 0,0.</summary>
    public void Draw(Picture picture, in Matrix3x2 place, in Color color) => DrawInPixels(picture, place * View, Pack(color));

    /// <summary>Draws a picture in colours that run from its top to its bottom.</summary>
    public void Gradient(Picture picture, in Matrix3x2 place, in Color top, in Color bottom) =>
        Box(TextureOf(picture), picture.Bounds, picture.Uv, place * View, Pack(top), Pack(bottom));

    /// <summary>Draws any part of a picture between four corners, given in order round it.</summary>
    public void Quad(Picture picture, in Matrix3x2 place, in Corner a, in Corner b, in Corner c, in Corner d)
    {
        var quad = m_Batch.Add(TextureOf(picture));
        Set(quad, picture.Uv, place * View, a, b, c, d);
    }

    /// <summary>For those who draw many pictures in one colour, and work out <see cref="Pack"/> and the view only once.</summary>
    internal void DrawInPixels(Picture picture, in Matrix3x2 toPixels, uint color) =>
        Box(TextureOf(picture), picture.Bounds, picture.Uv, toPixels, color, color);

    internal uint Pack(in Color color) => Vertex.Pack(color * Tint);

    /// <summary>Begins to draw on so many pixels, with nothing left of earlier settings.</summary>
    internal void Begin(Vector2 pixels)
    {
        m_Clips.Clear();
        m_Batch.Clip = new Area(Vector2.Zero, pixels);
        View = Matrix3x2.Identity;
        Tint = Color.White;
        Flash = Color.Clear;
        Grey = 0;
        Additive = false;
        KeepsInk = false;
        Masking = Masking.None;
    }

    internal void Flush() => m_Batch.Flush();

    // Asking for the texture puts the picture on a page: only then is its Uv known.
    Texture2D TextureOf(Picture picture) => Atlas.PageOf(picture.Sheet).Texture;

    void Restyle() =>
        m_Style = Vertex.Pack(new Vector4(Grey, Additive ? 1 : 0, Masking == Masking.Shape ? MaskEdge : 0, KeepsInk ? 1 : 0));

    void Set(Span<Vertex> quad, in Area uv, in Matrix3x2 toPixels, params ReadOnlySpan<Corner> corners)
    {
        for (int i = 0; i < quad.Length; i++)
        {
            var (position, share, color) = corners[i];
            quad[i] = new Vertex(Vector2.Transform(position, toPixels), uv.At(share), Pack(color), m_Flash, m_Style);
        }
    }

    void Box(Texture2D texture, in Area area, in Area uv, in Matrix3x2 toPixels, uint top, uint bottom)
    {
        var origin = Vector2.Transform(area.Min, toPixels);
        var across = new Vector2(toPixels.M11, toPixels.M12) * area.Width;
        var up = new Vector2(toPixels.M21, toPixels.M22) * area.Height;
        var quad = m_Batch.Add(texture);
        quad[0] = new Vertex(origin, uv.Min, bottom, m_Flash, m_Style);
        quad[1] = new Vertex(origin + across, new Vector2(uv.Max.X, uv.Min.Y), bottom, m_Flash, m_Style);
        quad[2] = new Vertex(origin + across + up, uv.Max, top, m_Flash, m_Style);
        quad[3] = new Vertex(origin + up, new Vector2(uv.Min.X, uv.Max.Y), top, m_Flash, m_Style);
    }
}
