namespace Gildrun.Battle.Field;

/// <summary>A sight: a line from its object toward a point, which fades along its way.</summary>
[Requires(typeof(Line))]
public sealed class LineController : Component
{
    const float UsualOpacity = 0.5f;

    /// <summary>Whether it is stretched to half of <see cref="m_Length"/> times the way to its point.</summary>
    public bool m_CastByLength;
    public float m_Length = 20;
    public Color Tint = Color.FromHex(0x00FF00);

    [Child] public SceneObject m_PointEnd = null!;

    Line Ray => field ??= Object.GetOrAdd<Line>();

    public void SetColor(Color color)
    {
        Tint = color;
        SetOpacity(UsualOpacity);
    }

    public void SetOpacity(float rate)
    {
        Ray.Color = Tint.WithAlpha(Tint.A * rate);
        Ray.EndColor = Tint.WithAlpha(0);
    }

    public void ShowLine() => Ray.Visible = true;

    public void HideLine() => Ray.Visible = false;

    public void UpdateLine() => Ray.Connect(Position, Position + (m_PointEnd.Position - Position) * (m_CastByLength ? m_Length / 2 : 1));

    protected override void OnCreate() => SetColor(Tint);

    protected override void OnLateFrame() => UpdateLine();
}
