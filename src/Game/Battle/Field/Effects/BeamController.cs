using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field.Effects;

/// <summary>Shoots a beam along its object's x axis, which ends at the first wall or enemy, and burns an enemy all the time.</summary>
public sealed class BeamController : Component
{
    public float MaxLength = 15, DamagePerStep = 5;

    /// <summary>Another beam, which goes on and off with this one.</summary>
    public BeamController? subBeam;

    [Child] LaserBeamController m_Beam = null!;

    public bool isShooting { get; private set; }

    public void StartShoot()
    {
        isShooting = true;
        subBeam?.StartShoot();
    }

    public void EndShoot()
    {
        isShooting = false;
        m_Beam.StopBeam();
        subBeam?.EndShoot();
    }

    protected override void OnPhysicsStep()
    {
        if (!isShooting) return;
        var hit = Physics.Raycast(Position, Object.Right, MaxLength, EnemyController.Layers | Layer.Ground);
        m_Beam.StartBeam(Position, hit?.Point ?? Position + Object.Right * MaxLength);
        if (hit?.Collider.Get<EnemyController>() is not { } enemy) return;
        int id = InGameManager.getInstance().GenDamInstanceID();
        enemy.DoHitted(new DamModel { m_Dam = DamagePerStep, m_InstanceID = id, m_ImpactDirect = Object.Right });
    }
}
