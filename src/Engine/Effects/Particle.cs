namespace Gildrun.Engine;

/// <summary>
/// One thrown thing. Its whole flight follows from its start, in art units with y going up, so no frame's length changes it.
/// </summary>
struct Particle(EffectData look, float birth, float life)
{
    public readonly EffectData Look = look;
    public readonly float Birth = birth;
    public float Death = birth + life;

    /// <summary>Gives it its size and colour over its life, if it is part of a burst.</summary>
    public Shower? Shower;

    public Vector2 Origin;
    public Vector2 Velocity;
    public float Drag;
    public float Fall;
    public float Turn;
    public float Spin;
    public float Scale = 1;

    /// <summary>Where in the world its thrower was at its birth, if it is left behind there.</summary>
    public Vector2? Anchor;

    public readonly Vector2 PlaceAt(float time)
    {
        float age = time - Birth;
        return Origin + Velocity * (Drag > 0 ? (1 - MathF.Exp(-Drag * age)) / Drag : age) - new Vector2(0, Fall * age * age / 2);
    }

    public readonly void Draw(Painter painter, float time, Matrix3x2 thrower, in Color color)
    {
        float age = time - Birth, share = age / (Death - Birth);
        var right = Maths.Direction(Turn + Spin * age) * Scale * (Shower?.SizeAt(share) ?? 1);
        var at = PlaceAt(time);
        thrower.Translation = Anchor ?? thrower.Translation;

        var frame = Shower is null && Look.Loops ? Look.FrameAfter(age) : Look.FrameAt(share);
        var own = new Matrix3x2(right.X, right.Y, -right.Y, right.X, at.X, at.Y);
        painter.Draw(frame, own * thrower, Shower?.ColorAt(share) * color ?? color);
    }
}
