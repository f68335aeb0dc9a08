namespace Gildrun.Battle.Field;

/// <summary>Stays on a target without being its child.</summary>
public sealed class TargetFollower : Component
{
    public SceneObject? m_TargetTransform;

    protected override void OnLateFrame()
    {
        if (m_TargetTransform != null) Position = m_TargetTransform.Get<Body>()?.DrawnPosition ?? m_TargetTransform.Position;
    }
}
