/*
 * Turns laid clips into bone matrices and slot looks. Lay writes clips into flat channels over the
 * rest values, and Place pins bones to points. Solve then builds each bone's own matrix, chains it
 * to its parent's, corrects for aims and bends the arms. RestBones clears what earlier lays left,
 * and MatrixOf tells only what the last Solve worked out.
 */
namespace Gildrun.Engine;

/// <summary>
/// Where the bones of one figure are and what its slots show. It reckons as the art does: y goes down, angles go clockwise.
/// </summary>
sealed class Pose
{
    const int X = 0, Y = 1, Rotation = 2, ScaleX = 3, ScaleY = 4, Aim = 5, Hold = 6;

    // Every channel has two numbers: what clips set, and what clips add to that.
    const int NumbersPerBone = 7 * 2;

    // An arm is never quite straight or quite folded, where its angles would jump.
    const float ArmSlack = 0.1f;

    /// <summary>
    /// Shared by all poses, so two fades must not be laid at the same time.
    /// </summary>
    static float[] s_Fading = [];

    readonly FigureData m_Data;
    readonly FigureFile.Bone[] m_Bones;
    readonly float[] m_Channels;
    /// <summary>
    /// In the parent's space, while m_Whole is in the figure's; after a Turn the latter is stale
    /// until Chain runs.
    /// </summary>
    readonly Matrix3x2[] m_Own;
    readonly Matrix3x2[] m_Whole;
    readonly Vector2?[] m_Placed;
    bool m_AnyPlaced;

    public Pose(FigureData data)
    {
        m_Data = data;
        m_Bones = data.File.Bones;
        m_Channels = new float[m_Bones.Length * NumbersPerBone];
        m_Own = new Matrix3x2[m_Bones.Length];
        m_Whole = new Matrix3x2[m_Bones.Length];
        m_Placed = new Vector2?[m_Bones.Length];
        Looks = new int[data.RestLooks.Length];
        RestBones();
        RestSlots();
    }

    public int[] Looks { get; }

    public static int ChannelOf(int bone, int channel, bool adds = false) => bone * NumbersPerBone + channel * 2 + (adds ? 1 : 0);

    /// <summary>
    /// Takes an index from ChannelOf, not a bare channel; odd means added, as each bone has an even
    /// count of numbers.
    /// </summary>
    public static bool Adds(int channel) => (channel & 1) == 1;

    public void RestBones()
    {
        Array.Clear(m_Channels);
        for (int bone = 0; bone < m_Bones.Length; bone++) m_Channels[ChannelOf(bone, ScaleX)] = m_Channels[ChannelOf(bone, ScaleY)] = 1;
    }

    public void RestSlots() => m_Data.RestLooks.CopyTo(Looks, 0);

    public void Lay(Clip clip, float time)
    {
        clip.Move(m_Channels, time);
        clip.Show(Looks, time);
    }

    /// <summary>Lays a clip that has taken over only a share from an earlier one.</summary>
    public void Lay(Clip clip, float time, Clip earlier, float earlierTime, float share)
    {
        if (s_Fading.Length < m_Channels.Length) s_Fading = new float[m_Channels.Length];
        m_Channels.CopyTo(s_Fading, 0);
        earlier.Move(s_Fading, earlierTime);
        Lay(clip, time);

        for (int i = 0; i < m_Channels.Length; i++)
        {
            float way = s_Fading[i] - m_Channels[i];
            // At share 0.25, going from 10 to 30 gives 30 - 20 * 0.75 = 15. Rotations go the short
            // way: from 350 to 10 is 20 degrees, not 340.
            if (way != 0) m_Channels[i] += (i % NumbersPerBone / 2 == Rotation ? Maths.DeltaAngle(0, way) : way) * (1 - share);
        }
    }

    /// <summary>Holds a bone at a point of the figure (y up), whatever the clips say; null gives it back to them.</summary>
    public void Place(int bone, Vector2? point)
    {
        m_Placed[bone] = point * new Vector2(1, -1);
        m_AnyPlaced |= point is not null;
    }

    /// <summary>Works out the bones' matrices from what was laid.</summary>
    public void Solve()
    {
        for (int bone = 0; bone < m_Bones.Length; bone++) Turn(bone, Now(bone, Rotation));
        // Placed points are left out, because TakeAim must first measure where the clips alone put
        // each target.
        Chain(from: 0, withPlaced: false);
        if (m_AnyPlaced) TakeAim();

        int firstBent = m_Bones.Length;
        foreach (int[] arm in m_Data.File.Reaches)
        {
            Reach(upper: arm[0], lower: arm[1], end: arm[2], place: arm[3], other: arm[4]);
            firstBent = Math.Min(firstBent, arm[0]);
        }
        // Reach changes only own matrices, so chain again; bones before the first upper one cannot
        // hang from it.
        Chain(firstBent, withPlaced: true);
    }

    /// <summary>From a bone's space to the figure's, both with y going up.</summary>
    public Matrix3x2 MatrixOf(int bone)
    {
        ref var down = ref m_Whole[bone];
        return new Matrix3x2(down.M11, -down.M12, -down.M21, down.M22, down.M31, -down.M32);
    }

    float Now(int bone, int channel) => m_Channels[ChannelOf(bone, channel)] + m_Channels[ChannelOf(bone, channel, adds: true)];

    Vector2 PlaceOf(int bone) => m_Whole[bone].Translation;

    void Turn(int bone, float degrees)
    {
        var turn = degrees == 0 ? Vector2.UnitX : Maths.Direction(degrees);
        float wide = Now(bone, ScaleX), high = Now(bone, ScaleY);
        m_Own[bone] = new Matrix3x2(
            turn.X * wide, turn.Y * wide, -turn.Y * high, turn.X * high, m_Bones[bone].X + Now(bone, X), m_Bones[bone].Y + Now(bone, Y));
    }

    void Chain(int from, bool withPlaced)
    {
        for (int bone = from; bone < m_Bones.Length; bone++)
        {
            int parent = m_Bones[bone].Parent;
            m_Whole[bone] = parent < 0 ? m_Own[bone] : m_Own[bone] * m_Whole[parent];
            if (withPlaced && m_Placed[bone] is { } point) m_Whole[bone].Translation = point;
        }
    }

    void TakeAim()
    {
        // Summed per bone, because Turn starts over from the laid rotation and a bone may have
        // several aims.
        Span<float> further = stackalloc float[m_Bones.Length];
        foreach (int[] aim in m_Data.File.Aims)
        {
            var bone = aim[0];
            var target = aim[1];
            if (m_Placed[target] is not { } goal) continue;

            // With the target laid at 10 degrees, its goal at 40 and Aim at 0.5, the bone turns 15
            // further.
            further[bone] += Now(bone, Aim) * Maths.DeltaAngle((PlaceOf(target) - PlaceOf(bone)).Angle(), (goal - PlaceOf(bone)).Angle());
            Turn(bone, Now(bone, Rotation) + further[bone]);
        }
        Chain(from: 0, withPlaced: true);
    }

    void Reach(int upper, int lower, int end, int place, int other)
    {
        // A parent scaled to 0 has no inverse; the arm then stays as the clips laid it.
        if (!Matrix3x2.Invert(m_Whole[m_Bones[upper].Parent], out var toShoulder)) return;

        // Hold slides the goal from place at 0 to other at 1; a negative other means none.
        var goal = other < 0 ? PlaceOf(place) : Vector2.Lerp(PlaceOf(place), PlaceOf(other), Now(place, Hold));
        var way = Vector2.Transform(goal, toShoulder) - m_Own[upper].Translation;
        Vector2 elbow = new(m_Bones[lower].X, m_Bones[lower].Y), hand = new(m_Bones[end].X, m_Bones[end].Y);
        float upperLength = elbow.Length(), lowerLength = hand.Length(), elbowAngle = elbow.Angle();
        // Lengths 30 and 40 allow 10.1 to 69.9; beyond a real triangle Acos would give NaN. Both
        // lengths must exceed ArmSlack, or Clamp's bounds cross and it throws.
        float far = Math.Clamp(way.Length(), MathF.Abs(upperLength - lowerLength) + ArmSlack, upperLength + lowerLength - ArmSlack);

        // With lengths 30 and 40, far 50, and goal and resting bones all along x, the upper bone
        // turns 53 degrees and the lower 90 - 180 = -90, which puts the hand on the goal. Other
        // resting angles are taken off.
        Turn(upper, way.Angle() + AngleBetween(upperLength, far, opposite: lowerLength) - elbowAngle);
        Turn(lower, AngleBetween(upperLength, lowerLength, opposite: far) - 180 + elbowAngle - hand.Angle());
    }

    static float AngleBetween(float a, float b, float opposite) =>
        MathF.Acos((a * a + b * b - opposite * opposite) / (2 * a * b)) * Maths.ToDegrees;
}
