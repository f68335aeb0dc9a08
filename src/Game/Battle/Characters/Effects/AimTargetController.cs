/*
 * Copies its target's position when the target is set and again on each late frame; setting one
 * does not show the marker, so ShowMarker has to be called separately, while clearing it hides the
 * look.
 */
namespace Gildrun.Battle.Characters;

/// <summary>A marker that keeps on its target.</summary>
public class AimTargetController : Component
{
    [Child] protected SceneObject m_Look = null!;

    public SceneObject? m_Target { get; protected set; }

    /// <summary>Without a target it hides.</summary>
    public void SetTarget(SceneObject? target)
    {
        m_Target = target;
        if (target == null) HideMarker();
        else Follow();
    }

    public virtual void ShowMarker() => m_Look.Show();

    public virtual void HideMarker() => m_Look.Hide();

    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        if (m_Target != null) Position = m_Target.Position;
    }
}
