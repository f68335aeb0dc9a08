namespace Gildrun.Engine;

/// <summary>A cut-out skeleton that plays clips, in the world or under a canvas. Its object is the point between its feet.</summary>
public sealed partial class Figure : Animated
{
    const float ShadowPerWidth = 0.6f;
    const int HaloStep = 45;

    // Swings and jumps take a figure beyond what it covers at rest.
    const float ReachBeyondRest = 2;

    Pose? m_Pose;
    Cutout[,] m_Cutouts = new Cutout[0, 0];
    Cutout?[] m_Replaced = [];

    public Figure()
    {
        Order = Orders.Standing;
        Stands = true;
    }

    /// <summary>Who it is. Giving it another clears its tracks and begins anew with <see cref="StartClip"/>.</summary>
    public FigureData? Data
    {
        get;
        set
        {
            if (field == value) return;
            ClearTracks();
            field = value;
            Rebuild();
        }
    }

    /// <summary>A skin that the figure lacks shows its usual one.</summary>
    public string Skin
    {
        get;
        set
        {
            field = value;
            m_Cutouts = Data?.SkinOf(value) ?? m_Cutouts;
        }
    } = FigureData.UsualSkin;

    /// <summary>What it holds in place of its own weapon.</summary>
    public WeaponArt? Weapon { get; set; }

    /// <summary>Mirrors the figure and its bones, but not its object.</summary>
    public bool FacesLeft { get; set; }

    /// <summary>Whether a shadow lies at its feet. Mere things, such as chests, never have one.</summary>
    public bool Shadow { get; set; } = true;

    /// <summary>The width, in world units, of a white edge that lifts it out of a crowd. Under a canvas there is none.</summary>
    public float Halo { get; set; }

    protected override float DrawnRadius => Data is { } data ? data.Bounds.Size.Length() * ReachBeyondRest : 0;

    private protected override float CoveredRadius => Data is { } data ? data.Bounds.Size.Length() / 2 : 0;

    float ShadowWidth => Shadow && Data is { Kind: not "thing" } data ? data.Bounds.Width * ShadowPerWidth : 0;

    /// <summary>From art units of the figure to world units around its object.</summary>
    Vector2 ArtScale => new Vector2(FacesLeft ? -1 : 1, 1) * (Data?.WorldScale ?? 1);

    /// <summary>Shows a picture in a slot in place of its own; null gives it its own again. Answers whether there is such a slot.</summary>
    public bool Replace(string slot, Picture? picture) => Replace(slot, picture is null ? null : new Cutout(picture));

    /// <summary>The same with an outline. A cutout without pictures empties the slot.</summary>
    public bool Replace(string slot, Cutout? cutout)
    {
        if (Data is not { } data || !data.HasSlot(slot)) return false;
        m_Replaced[data.SlotOf(slot)] = cutout;
        return true;
    }

    internal override void Enlist(DrawList list)
    {
        if (!IsSeenIn(list.View)) return;
        list.Add(this, Order, Stands ? Position.Y : null);
        if (ShadowWidth > 0) Shadows.Enlist(list, this);
    }

    internal override void DrawPart(Painter painter, int part)
    {
        if (ShadowWidth > 0 && (part == Shadows.Part || IsOverlaid))
            Shadows.Draw(painter, Shadows.PaintedSize * (ShadowWidth / Shadows.PaintedSize.X), DrawnPlace, Opacity);
        if (part != Shadows.Part) Draw(painter);
    }

    protected internal override IEnumerable<string> Check()
    {
        if (Data is not { } data) yield break;
        if (StartClip != "" && !HasClip(StartClip)) yield return $"{data} has no clip \"{StartClip}\"";
        if (!data.HasSkin(Skin)) yield return $"{data} has no skin \"{Skin}\"";
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        PlayStartClip();
    }

    protected override void Draw(Painter painter)
    {
        if (Data is not { } data || Posed() is not { } pose) return;

        var slots = data.File.Slots;
        var toPixels = PlaceScaledBy(ArtScale) * painter.View;
        uint color = painter.Pack(Color);
        Span<Matrix3x2> places = stackalloc Matrix3x2[slots.Length];

        for (int slot = 0; slot < slots.Length; slot++)
            if (pose.Looks[slot] != FigureData.NoLook) places[slot] = pose.MatrixOf(slots[slot].Bone) * toPixels;

        // All outlines first, so that the parts melt into one shape.
        if (Halo > 0 && !IsOverlaid) DrawHalo(painter, pose, data, places);
        DrawOutlines(painter, pose, data, places, Vector2.Zero);
        for (int slot = 0; slot < slots.Length; slot++)
            if (CutoutOf(slot, pose, data).Colours is { } colours) painter.DrawInPixels(colours, places[slot], color);
    }

    void DrawOutlines(Painter painter, Pose pose, FigureData data, ReadOnlySpan<Matrix3x2> places, Vector2 shift)
    {
        uint color = painter.Pack(Color);
        for (int slot = 0; slot < places.Length; slot++)
        {
            if (CutoutOf(slot, pose, data).Outline is not { } outline) continue;
            painter.DrawInPixels(outline, places[slot] with { Translation = places[slot].Translation + shift }, color);
        }
    }

    // The outlines in white, shifted to every side.
    void DrawHalo(Painter painter, Pose pose, FigureData data, ReadOnlySpan<Matrix3x2> places)
    {
        var before = (painter.Flash, painter.KeepsInk);
        painter.Flash = Color.White;
        painter.KeepsInk = false;
        for (int angle = 0; angle < 360; angle += HaloStep)
            DrawOutlines(painter, pose, data, places, Vector2.TransformNormal(Maths.Direction(angle) * Halo, painter.View));
        (painter.Flash, painter.KeepsInk) = before;
    }

    Cutout CutoutOf(int slot, Pose pose, FigureData data) =>
        pose.Looks[slot] == FigureData.NoLook ? default
        : m_Replaced[slot] ?? (Weapon is not null && data.WeaponSlots[slot] ? Weapon.Cutout : m_Cutouts[slot, pose.Looks[slot]]);

    void Rebuild()
    {
        m_Pose = Data is null ? null : new Pose(Data);
        m_Replaced = new Cutout?[Data?.RestLooks.Length ?? 0];
        m_Cutouts = Data?.SkinOf(Skin) ?? m_Cutouts;
        NoteMoved();
        if (IsLive) PlayStartClip();
    }
}
