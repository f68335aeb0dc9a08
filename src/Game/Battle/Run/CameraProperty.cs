namespace Gildrun.Battle.Run;

/// <summary>How the camera follows the hero during a wave.</summary>
public sealed class CameraProperty
{
    public float m_CameraWidth = 10;
    public float m_MinHeight;
    public float m_Damping = 0.1f;
    public float m_DeltaX, m_DeltaY;

    public CameraProperty Clone() => (CameraProperty)MemberwiseClone();
}
