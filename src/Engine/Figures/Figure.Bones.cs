namespace Gildrun.Engine;

// The pose is worked out only when it is drawn or a bone is asked for.
public sealed partial class Figure
{
    bool m_IsLaid;
    bool m_IsSolved;

    public bool HasBone(string bone) => Data?.HasBone(bone) ?? false;

    /// <summary>Where a bone is in the world; for a missing one, where the figure is.</summary>
    public Vector2 BonePosition(string bone) => BoneToWorld(bone).Translation;

    /// <summary>Where a bone's x axis points in the world, in degrees.</summary>
    public float BoneRotation(string bone) => Vector2.TransformNormal(Vector2.UnitX, BoneToWorld(bone)).Angle();

    /// <summary>Where a point of a bone's picture is in the world; it is given in the units of the art, with y going up.</summary>
    public Vector2 BonePoint(string bone, Vector2 point) => Vector2.Transform(point, BoneToWorld(bone));

    /// <summary>Whether the clips have a picture in that slot now.</summary>
    public bool Shows(string slot) => Data is { } data && data.HasSlot(slot) && Posed()?.Looks[data.SlotOf(slot)] != FigureData.NoLook;

    /// <summary>
    /// Puts a bone at a point of the world, over the clips' own keys; bones that aim at it turn.
    /// It keeps that place on the figure until it is placed again or released.
    /// </summary>
    public void PlaceBone(string bone, Vector2 point) => Place(bone, Object.ToLocal(point) / (ArtScale * UnitLength));

    public void ReleaseBone(string bone) => Place(bone, null);

    /// <summary>Puts the bones back to rest; clips that still play move them again.</summary>
    public void ResetBones()
    {
        m_Pose?.RestBones();
        NoteMoved();
    }

    /// <summary>Lets the slots show what they show at rest; clips that still play change them again.</summary>
    public void ResetSlots()
    {
        m_Pose?.RestSlots();
        NoteMoved();
    }

    /// <summary>Empties all tracks and stands at rest, as a figure must that is used again.</summary>
    public void Rest()
    {
        ClearTracks();
        ResetBones();
        ResetSlots();
    }

    internal void NoteMoved() => m_IsLaid = m_IsSolved = false;

    Matrix3x2 BoneToWorld(string name)
    {
        var figure = Matrix3x2.CreateScale(ArtScale * UnitLength) * Object.ToWorld;
        return Data?.BoneOf(name) is >= 0 and int bone && Posed() is { } pose ? pose.MatrixOf(bone) * figure : figure;
    }

    void Place(string name, Vector2? point)
    {
        if (Data?.BoneOf(name) is >= 0 and int bone) m_Pose?.Place(bone, point);
        m_IsSolved = false;
    }

    Pose? Posed()
    {
        if (m_IsSolved) return m_Pose;

        LayClips();
        m_Pose?.Solve();
        m_IsSolved = true;
        return m_Pose;
    }

    void LayClips()
    {
        if (m_IsLaid || m_Pose is null || !Array.Exists(m_Tracks, static track => track is { Current.Exists: true })) return;

        m_Pose.RestBones();
        m_Pose.RestSlots();
        foreach (var track in m_Tracks) track?.LayOn(m_Pose);
        m_IsLaid = true;
    }
}
