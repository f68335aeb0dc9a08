using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;

namespace Gildrun.DevTools;

/// <summary>
/// One look at the screen. It goes by what is drawn and asks no enemy for its plans, so a new attack that warns
/// in the usual red is seen without a word here, and one that does not warn is not.
/// </summary>
public sealed class Eyes
{
    const string Circle = "Effects/WarningCircle", Lane = "Effects/WarningLine", Beam = "Effects/LaserBeam";
    const float UsualLaneWidth = 0.4f;

    /// <summary>Through a thinner night everything can still be made out.</summary>
    const float BlindingOpacity = 0.75f;

    static readonly Color s_Danger = Color.FromHex(0xff2f62);
    static readonly Vector2 s_CircleSize = new Vector2(200, 124) / Picture.UnitsPerWorldUnit;

    readonly Area m_View;
    readonly Darkness? m_Darkness;
    readonly float m_Time = Clock.Time;

    /// <summary>The angle of each burning beam, by the object that bears it.</summary>
    readonly Dictionary<SceneObject, float> m_Beams = [];

    /// <param name="before">The last look, which shows how beams are turning.</param>
    public Eyes(InGameBase battle, Eyes? before = null)
    {
        m_View = battle.m_CameraController.View;
        foreach (var drawn in Drawable.InWorld)
        {
            if (drawn is Darkness { Opacity: > BlindingOpacity } darkness) m_Darkness = darkness;
        }
        foreach (var drawn in Drawable.InWorld)
        {
            if (!drawn.Visible || HazardOf(drawn) is not { } hazard || !Sees(hazard)) continue;
            Hazards.Add(drawn is Line { Effect.Name: Beam, Object.Parent: { } bearer } ? Follow(hazard, bearer, before) : hazard);
        }
    }

    /// <summary>Clouds, pools, traps, holes, circles, lanes and beams.</summary>
    public List<Hazard> Hazards { get; } = [];

    public bool Sees(Vector2 point) =>
        m_View.Contains(point) && (m_Darkness is null || Vector2.Distance(point, m_Darkness.Position) < m_Darkness.Dark);

    public bool Sees(Collider thing) => Sees(thing.ClosestPoint(Middle));

    /// <summary>Whether it is among the hazards already.</summary>
    public bool IsBeam(Collider thing) => m_Beams.ContainsKey(thing.Object);

    Vector2 Middle => m_Darkness?.Position ?? m_View.Center;

    bool Sees(Hazard hazard) => Sees(hazard.NearestTo(Middle));

    Hazard Follow(Hazard beam, SceneObject bearer, Eyes? before)
    {
        float angle = (beam.To - beam.From).Angle();
        m_Beams[bearer] = angle;
        return before is not null && before.m_Time < m_Time && before.m_Beams.TryGetValue(bearer, out float last)
            ? beam with { Spin = Maths.DeltaAngle(last, angle) / (m_Time - before.m_Time) }
            : beam;
    }

    static Hazard? HazardOf(Drawable drawn) => drawn switch
    {
        Line { Points: [var from, .., var to] } line when Warns(line) => Along(line, from, to),
        Particles { Effect.Name: Circle, IsPlaying: true } => CircleAt(drawn.Object),
        Emitter { IsEmitting: true } when drawn.Object.GetInParent<E_OctopusArrowRain>() is { } rain => CircleAt(rain.Object),
        _ => drawn.Object.GetInParent<TrapController>() is { } trap ? GroundOf(trap) : null,
    };

    static Hazard CircleAt(SceneObject mark) => Hazard.Filling(Area.Around(mark.Position, s_CircleSize * Vector2.Abs(mark.Scale)));

    static bool Warns(Line line) => line.Effect?.Name is Lane or Beam || line.Color.WithAlpha(1) == s_Danger;

    static Hazard Along(Line line, Vector2 from, Vector2 to)
    {
        float radius = (line.Width ?? UsualLaneWidth) / 2;
        return line.InWorldSpace
            ? new Hazard(from, to, radius)
            : new Hazard(line.Object.ToWorldPoint(from), line.Object.ToWorldPoint(to), radius);
    }

    static Hazard? GroundOf(TrapController trap) =>
        trap.Object.GetInChildren<Collider>() is { IsLive: true } area ? Hazard.Filling(area.Bounds) : null;
}
