namespace Gildrun.Battle.Field;

/// <summary>A tether: its line reaches from its object to a target.</summary>
[Requires(typeof(Line))]
public sealed class RotateToTarget : Component
{
    public SceneObject? m_Target;

    protected override void OnLateFrame() => Get<Line>()?.Connect(Position, m_Target == null ? Position : m_Target.Position);
}
