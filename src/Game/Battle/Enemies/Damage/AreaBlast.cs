using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Enemies;

/// <summary>A blast that strikes once, a moment after it has gone off, and ends when its time is up.</summary>
public abstract class AreaBlast : Component
{
    const float StrikeDelay = 0.15f;

    public float m_AOERange = 4, m_TimeLife = 3;
    public bool REQUIRE_SHAKE_CAM;

    /// <summary>It is part of its owner, and does not go back to a pool.</summary>
    public bool m_Personal;

    [Child] Particles m_ParticleFX = null!;

    public bool IS_ACTIVE { get; private set; }

    /// <summary>Goes off, at a place or where it is; one that is going off already takes no notice.</summary>
    public void DoBoom(float dam, Vector2? pos = null)
    {
        if (IS_ACTIVE) return;

        IS_ACTIVE = true;
        Position = pos ?? Position;
        m_ParticleFX.Restart();
        if (REQUIRE_SHAKE_CAM) ShakeAtStart();
        Run(IBlast(dam));
    }

    public void ForceDestroy()
    {
        if (!IS_ACTIVE) return;

        IS_ACTIVE = false;
        StopRoutines();
        m_ParticleFX.Clear();
        if (!m_Personal) TrashMan.despawn(Object);
    }

    protected abstract void CheckDamAOE(float dam);

    protected virtual void ShakeAtStart() { }

    protected override void OnDisable() => IS_ACTIVE = false;

    IEnumerator<Wait> IBlast(float dam)
    {
        yield return Wait.Seconds(StrikeDelay);
        if (REQUIRE_SHAKE_CAM) InGameManager.ShakeCamSmall();
        CheckDamAOE(dam);
        yield return Wait.Seconds(m_TimeLife - StrikeDelay);
        ForceDestroy();
    }
}
