namespace Gildrun.Engine;

/// <summary>Something that is seen: in the world by layer, then order, then age; under a canvas in the order of the hierarchy.</summary>
public abstract class Drawable : Component, ITinted
{
    static readonly List<Drawable> s_InWorld = [];

    int m_WorldIndex = -1;
    Surroundings? m_Surroundings;

    /// <summary>Multiplies its colours.</summary>
    public Color Color { get; set; } = Color.White;

    [NotCopied]
    public float Opacity
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>How far <see cref="FlashColor"/> covers it, from 0 to 1. In the world it spares the dark lines.</summary>
    public float Flash { get; set; }

    public Color FlashColor { get; set; } = Color.White;

    /// <summary>How much of its colour is taken out, from 0 to 1.</summary>
    public float Grey { get; set; }

    /// <summary>Whether it adds its light instead of covering.</summary>
    public bool Additive { get; set; }

    /// <summary>Switched off, it is not drawn but goes on playing.</summary>
    public bool Visible { get; set; } = true;

    public SortingLayer SortingLayer { get; set; }
    public int Order { get; set; }

    /// <summary>Whether it stands on the ground: among those of its order, the one further down is drawn later.</summary>
    public bool Stands { get; set; }

    /// <summary>It is seen only where this other one is painted, which need not be visible itself.</summary>
    public Drawable? MaskedBy { get; set; }

    /// <summary>Turns the mask round: it is seen only where the other one is not painted.</summary>
    public bool MaskCutsOut { get; set; }

    /// <summary>All that are shown outside a canvas, in view or not.</summary>
    public static ReadOnlySpan<Drawable> InWorld => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(s_InWorld);

    /// <summary>Whether it lies under a canvas.</summary>
    protected bool IsOverlaid => Around.IsOverlaid;

    /// <summary>How many of its object's units one unit of the world is: 1, but under a canvas an art unit is a unit.</summary>
    protected float UnitLength => Around.UnitLength;

    /// <summary>From world units around the object to where they are drawn.</summary>
    protected Matrix3x2 DrawnPlace => PlaceScaledBy(Vector2.One);

    /// <summary>From art units around the object to where they are drawn.</summary>
    protected Matrix3x2 ArtPlace => PlaceScaledBy(new Vector2(1 / Picture.UnitsPerWorldUnit));

    /// <summary>How far from the object it can reach, in world units before scaling: out of view it is left out.</summary>
    protected virtual float DrawnRadius => float.PositiveInfinity;

    Surroundings Around => m_Surroundings ??= Surroundings.Of(Object);

    /// <summary>How far it covers what lies behind it, in world units from its middle; 0 for what only streaks or scatters.</summary>
    internal float Bulk => CoveredRadius * new Vector2(Object.ToWorld.M11, Object.ToWorld.M12).Length();

    /// <summary>The same before scaling.</summary>
    private protected virtual float CoveredRadius => 0;

    /// <summary>Draws it with its flash, greyness and mask, on top of what the painter is set to.</summary>
    public void Paint(Painter painter) => Paint(painter, part: 0);

    internal void Paint(Painter painter, int part)
    {
        if (!Visible) return;
        if (Flash == 0 && Grey == 0 && !Additive && MaskedBy is null)
        {
            DrawPart(painter, part);
            return;
        }

        var before = (painter.Flash, painter.Grey, painter.Additive, painter.Masking, painter.KeepsInk);
        if (MaskedBy != null)
        {
            painter.Masking = Masking.Shape;
            MaskedBy.Draw(painter);
            painter.Masking = MaskCutsOut ? Masking.Outside : Masking.Inside;
        }
        if (Flash > 0) painter.Flash = FlashColor.WithAlpha(Flash);
        painter.KeepsInk = !IsOverlaid;
        painter.Grey = MathF.Max(painter.Grey, Grey);
        painter.Additive = painter.Additive || Additive;
        DrawPart(painter, part);
        (painter.Flash, painter.Grey, painter.Additive, painter.Masking, painter.KeepsInk) = before;
    }

    /// <summary>
    /// Takes its places in the order of the world. One that is drawn at several places numbers its parts; 0 is the whole.
    /// </summary>
    internal virtual void Enlist(DrawList list)
    {
        if (IsSeenIn(list.View)) list.Add(this, Order, Stands ? Position.Y : null);
    }

    internal virtual void DrawPart(Painter painter, int part) => Draw(painter);

    internal override void OnParentChanged()
    {
        m_Surroundings = null;
        ListInWorld(IsLive && !IsOverlaid);
    }

    protected abstract void Draw(Painter painter);

    protected override void OnEnable() => OnParentChanged();

    protected override void OnDisable() => ListInWorld(false);

    /// <summary>From units of that many world units around the object to where they are drawn.</summary>
    protected Matrix3x2 PlaceScaledBy(Vector2 scale)
    {
        var place = Object.ToWorld;
        var around = Around;
        scale *= around.UnitLength;
        var at = place.Translation + around.DrawOffset;
        return new Matrix3x2(place.M11 * scale.X, place.M12 * scale.X, place.M21 * scale.Y, place.M22 * scale.Y, at.X, at.Y);
    }

    protected bool IsSeenIn(in Area view)
    {
        var place = Object.ToWorld;
        float scale = MathF.Max(MathF.Abs(place.M11) + MathF.Abs(place.M12), MathF.Abs(place.M21) + MathF.Abs(place.M22));
        return view.Grown(DrawnRadius * scale).Contains(place.Translation);
    }

    void ListInWorld(bool listed)
    {
        if (listed == m_WorldIndex >= 0) return;
        if (listed)
        {
            m_WorldIndex = s_InWorld.Count;
            s_InWorld.Add(this);
            return;
        }

        var last = s_InWorld[m_WorldIndex] = s_InWorld[^1];
        last.m_WorldIndex = m_WorldIndex;
        s_InWorld.RemoveAt(s_InWorld.Count - 1);
        m_WorldIndex = -1;
    }

    [OnReset]
    static void Reset() => s_InWorld.Clear();
}
