namespace Gildrun.Engine;

/// <summary>
/// A small gauge in the world, such as the health over a character. It fills from the left, however its owner is mirrored.
/// </summary>
public sealed class Bar : Drawable
{
    static readonly Color s_Shade = new(0.8f, 0.8f, 0.8f);

    public Bar() => Order = Orders.Bars;

    /// <summary>How full it is, from 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    /// <summary>In world units, without its rim.</summary>
    public Vector2 Size { get; set; } = new(0.8f, 0.09f);

    public float Rim { get; set; } = 0.025f;

    /// <summary>The colour of the rim and of the empty part.</summary>
    public Color Back { get; set; } = Color.FromHex(0x2a1f3d);

    protected override float DrawnRadius => Size.Length();

    protected override void Draw(Painter painter)
    {
        var place = PlaceScaledBy(new Vector2(Object.ToWorld.M11 < 0 ? -1 : 1, 1));
        var area = Area.Around(Vector2.Zero, Size);
        painter.Fill(area.Grown(Rim), place, Back.WithAlpha(Back.A * Opacity));
        painter.Fill(area.Part(new Area(Vector2.Zero, new Vector2(Maths.Clamp01(Fill), 1))), place, Color, Color * s_Shade);
    }
}
