using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

// What bosses leave on the ground. A pool without damage has only the effect of its template.
public abstract partial class BossController
{
    protected const float PoolSeconds = 5, WidePool = 1.5f;

    const float TrailEvery = 0.1f;

    /// <summary>Leaves a puddle where it stands or at a part of it, as harmful as one of its shots.</summary>
    protected E_PoisonousSmoke? LeavePuddle(Template? puddle, float seconds, SceneObject? at = null) =>
        E_PoisonousSmoke.Leave(puddle, (at ?? Object).Position, m_DMGShoot, seconds);

    /// <summary>Leaves a wide pool where something has come down, as harmful as one of its shots.</summary>
    protected void LeaveWidePool(Template? pool, Vector2 at) => E_PoisonousSmoke.Leave(pool, at, m_DMGShoot, PoolSeconds, WidePool);

    /// <summary>Has it leave a trail of pieces for as long as a behaviour runs.</summary>
    /// <param name="turned">Whether the pieces lie along its way, as those of a crack must.</param>
    protected void LeaveTrailDuring(BossBehavior behavior, Template? piece, bool turned = false)
    {
        Routine? trail = null;
        behavior.OnStartSkill += () => trail = Run(ILeaveTrail(piece, turned));
        behavior.OnEndSkill += () => trail?.Stop();
    }

    IEnumerator<Wait> ILeaveTrail(Template? piece, bool turned)
    {
        while (true)
        {
            var laid = LeavePuddle(piece, PoolSeconds);
            if (turned) laid?.Object.Rotation = enemyDirection.Angle();
            yield return Wait.Seconds(TrailEvery);
        }
    }
}
