using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Skills;

/// <summary>A splinter: it homes on its target and bursts on whoever it touches. When the target is gone, it fizzles out.</summary>
public sealed class FirecrackerBullet_Small : FirecrackerBullet
{
    /// <summary>It touches nobody for so long, or it would burst on the foe that it starts in.</summary>
    public float m_FuseSeconds = 0.15f;

    Collider m_Trigger = null!;

    public override void ResetData()
    {
        base.ResetData();
        m_Trigger.Enabled = false;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Trigger = Object.GetOrAdd<CircleCollider>();
    }

    protected override void OnPhysicsStep()
    {
        if (!IsFlying) return;
        m_Trigger.Enabled = Clock.Time >= m_StartTime + m_FuseSeconds;
        if (m_TrueTarget.Foe is { } target) SteerTo(Foes.MiddleOf(target));
        else End();
    }

    protected override void OnTouch(CharacterBase foe) => Burst();
}
