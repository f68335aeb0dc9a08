using SkiaSharp;

namespace Gildrun.ContentBuilder.Figures;

/// <summary>Where the bones of a figure are and what its slots show. Clips are laid over one another:
/// "key" values of later clips replace earlier ones, "add" values come on top of them all.
/// This, the atlas and the baked data are all that the game needs.</summary>
public sealed class Pose
{
    static readonly int s_Channels = Enum.GetValues<Channel>().Length;
    readonly Rig m_Rig;
    readonly Dictionary<string, int> m_Index = [];
    readonly float[] m_Keyed, m_Added;
    readonly SKMatrix[] m_World;
    readonly Dictionary<string, string> m_Shown = [];
    readonly Dictionary<string, SKPoint> m_Placed = [];

    public Pose(Rig rig)
    {
        m_Rig = rig;
        for (int i = 0; i < rig.Bones.Count; i++) m_Index[rig.Bones[i].Name] = i;
        m_Keyed = new float[rig.Bones.Count * s_Channels];
        m_Added = new float[m_Keyed.Length];
        m_World = new SKMatrix[rig.Bones.Count];
        Reset();
    }

    /// <summary>Back to how the figure is built.</summary>
    public void Reset()
    {
        Array.Clear(m_Keyed);
        Array.Clear(m_Added);
        m_Shown.Clear();
        for (int bone = 0; bone < m_Rig.Bones.Count; bone++)
            m_Keyed[bone * s_Channels + (int)Channel.Sx] = m_Keyed[bone * s_Channels + (int)Channel.Sy] = 1;
    }

    /// <summary>Lays a clip over what is there; time from 0 to 1.</summary>
    public void Apply(Clip clip, float time)
    {
        foreach (var track in clip.Tracks.Where(track => m_Index.ContainsKey(track.Bone)))
        {
            ref var value = ref (track.Adds ? m_Added : m_Keyed)[m_Index[track.Bone] * s_Channels + (int)track.Channel];
            value = track.Curve.At(time) + (track.Adds ? value : 0);
        }
        foreach (var showing in clip.Showings.Where(showing => showing.Time <= time))
        {
            if (showing.Picture == "-") m_Shown.Remove(showing.Slot);
            else m_Shown[showing.Slot] = showing.Picture;
        }
    }

    /// <summary>The game puts a place such as "aim_target" somewhere; x and y are the figure's.</summary>
    public void Put(string place, SKPoint at) => m_Placed[place] = at;

    /// <summary>Works out all places, then lets arms follow what they reach for.</summary>
    public void Solve()
    {
        SolveWorld();
        foreach (var aim in m_Rig.Aims) TurnTowards(aim);
        SolveWorld();
        foreach (var reach in m_Rig.Reaches) Bend(reach);
        SolveWorld();
    }

    public SKMatrix this[string bone] => m_World[m_Index[bone]];

    public SKPoint Position(string bone) => this[bone].MapPoint(0, 0);

    public string Shown(Slot slot) => m_Shown.GetValueOrDefault(slot.Name, slot.Shown ? "on" : "off");

    float Value(int bone, Channel channel) => m_Keyed[bone * s_Channels + (int)channel] + m_Added[bone * s_Channels + (int)channel];

    void SolveWorld()
    {
        var done = new bool[m_World.Length];
        SKMatrix World(int bone)
        {
            if (done[bone]) return m_World[bone];
            done[bone] = true;
            var parent = m_Rig.Bones[bone].Parent;
            return m_World[bone] = parent == "-" ? Local(bone) : Local(bone).PostConcat(World(m_Index[parent]));
        }
        for (int bone = 0; bone < m_World.Length; bone++) World(bone);
    }

    SKMatrix Local(int bone)
    {
        var at = m_Rig.Bones[bone].At;
        return SKMatrix.CreateScale(Value(bone, Channel.Sx), Value(bone, Channel.Sy))
            .PostConcat(SKMatrix.CreateRotationDegrees(Value(bone, Channel.Rot)))
            .PostConcat(SKMatrix.CreateTranslation(at.X + Value(bone, Channel.X), at.Y + Value(bone, Channel.Y)));
    }

    /// <summary>The bone turns by as much as its place has gone round it.</summary>
    void TurnTowards(Aim aim)
    {
        int bone = m_Index[aim.Bone];
        var part = Value(bone, Channel.Aim);
        if (part == 0 || !m_Placed.TryGetValue(aim.Place, out var now)) return;
        SKPoint from = Position(aim.Bone);
        SKPoint usual = Position(aim.Place);
        m_Added[bone * s_Channels + (int)Channel.Rot] += part * Between(Angle(usual - from), Angle(now - from));
    }

    /// <summary>Two bones of fixed length and a place to touch make a triangle.</summary>
    void Bend(Reach reach)
    {
        int upper = m_Index[reach.Upper];
        int lower = m_Index[reach.Lower];
        if (!this[m_Rig.Bones[upper].Parent].TryInvert(out var toParent)) return;
        SKPoint elbow = m_Rig.Bones[lower].At;
        SKPoint end = m_Rig.Bones[m_Index[reach.End]].At;
        var way = toParent.MapPoint(Target(reach)) - Local(upper).MapPoint(0, 0);
        float far = Math.Clamp(way.Length, MathF.Abs(elbow.Length - end.Length) + 0.1f, elbow.Length + end.Length - 0.1f);
        Turn(upper, Angle(way) + Corner(elbow.Length, far, end.Length) - Angle(elbow));
        Turn(lower, Corner(elbow.Length, end.Length, far) - 180 + Angle(elbow) - Angle(end));
    }

    SKPoint Target(Reach reach)
    {
        var place = Position(reach.Place);
        if (reach.Other is null) return place;
        var hold = Value(m_Index[reach.Place], Channel.Hold);
        var other = Position(reach.Other);
        return new(place.X + (other.X - place.X) * hold, place.Y + (other.Y - place.Y) * hold);
    }

    void Turn(int bone, float rotation) =>
        m_Keyed[bone * s_Channels + (int)Channel.Rot] = rotation - m_Added[bone * s_Channels + (int)Channel.Rot];

    /// <summary>The angle between two sides of a triangle.</summary>
    static float Corner(float a, float b, float opposite) => Degrees(MathF.Acos((a * a + b * b - opposite * opposite) / (2 * a * b)));

    static float Angle(SKPoint way) => Degrees(MathF.Atan2(way.Y, way.X));

    static float Degrees(float radians) => radians * 180 / MathF.PI;

    /// <summary>From one angle to another the short way round.</summary>
    static float Between(float from, float to) => MathF.IEEERemainder(to - from, 360);
}
