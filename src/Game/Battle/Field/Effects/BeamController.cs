using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Field;

/// <summary>Shoots a beam along its object's x axis, which ends at the first wall or enemy, and burns an enemy all the time.</summary>
public sealed class BeamController : Component
{
    public float MaxLength = 15, DamagePerStep = 5;

    /// <summary>Another beam, which goes on and off with this one.</summary>
    public BeamController? subBeam;

    /// <summary>With a hero, it always points to the side that he faces.</summary>
    public HeroController? mHero;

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

    public void SetDirect(MoveDirect direct)
    {
        Object.Rotation = direct == MoveDirect.Left ? 180 : 0;
        subBeam?.SetDirect(direct);
    }

    protected override void OnPhysicsStep()
    {
        if (mHero != null) SetDirect(mHero.m_TowardDirect);
        if (isShooting) ShootBeamInDir(Position, Object.Right);
    }

    void ShootBeamInDir(Vector2 start, Vector2 dir)
    {
        var hit = Physics.Raycast(start, dir, MaxLength, EnemyController.Layers | Layer.Ground);
        m_Beam.StartBeam(start, hit?.Point ?? start + dir * MaxLength);
        hit?.Collider.Get<EnemyController>()?.DoHitted(DamModel.Fresh(DamagePerStep) with { m_ImpactDirect = dir });
    }
}
