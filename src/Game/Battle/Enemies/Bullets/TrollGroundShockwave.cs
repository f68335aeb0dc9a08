using Gildrun.Config;

namespace Gildrun.Battle.Enemies;

/// <summary>A wave that runs along the ground and leaves it harmful for a moment.</summary>
public sealed class TrollGroundShockwave : E_BulletController
{
    const float PatchEvery = 0.2f;
    const int PatchBin = 150;

    /// <summary>The patch that it leaves; without one there is no trail.</summary>
    public Template? m_ShockwaveAttack;

    public float m_PoisonTime = 1;

    float m_WayToPatch;

    public override void DoStartMove()
    {
        base.DoStartMove();
        m_WayToPatch = 0;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        GamePrefabManager.CreateRecyleBin(m_ShockwaveAttack, PatchBin);
    }

    protected override void Fly()
    {
        base.Fly();
        if (m_WayToPatch <= 0)
        {
            SpawnShockwaveTrail();
            m_WayToPatch += PatchEvery;
        }
        m_WayToPatch -= GetBulletSpeed() * Clock.PhysicsStep;
    }

    void SpawnShockwaveTrail() =>
        E_PoisonousSmoke.Leave(m_ShockwaveAttack, Position, m_BulletData.m_Dam, m_PoisonTime)?.Object.Rotation = m_MoveDirect.Angle();
}
