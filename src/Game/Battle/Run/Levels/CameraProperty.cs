/*
 * Holds a wave's camera settings under serialised names of their own, so a field can be renamed as
 * long as its DataMember name stays.
 */
using System.Runtime.Serialization;

namespace Gildrun.Battle.Run;

/// <summary>How the camera follows the hero during a wave.</summary>
[DataContract]
public sealed class CameraProperty
{
    [DataMember(Name = "CameraWidth")] public float m_CameraWidth = 10;
    [DataMember(Name = "MinHeight")] public float m_MinHeight;
    [DataMember(Name = "Damping")] public float m_Damping = 0.1f;
    [DataMember(Name = "DeltaX")] public float m_DeltaX;
    [DataMember(Name = "DeltaY")] public float m_DeltaY;

    /// <summary>
    /// A shallow copy is independent here because the fields are plain floats.
    /// </summary>
    public CameraProperty Clone() => (CameraProperty)MemberwiseClone();
}
