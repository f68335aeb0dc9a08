/*
 * Moves its object frame by frame in routines: StartMove goes once to a target, while DoMoveAuto
 * cycles between the position noted at creation and a point 10 units below it. Both call StopMove
 * first, so that two routines do not pull at the position together. IMove does the moving for
 * both, and Settle ends the moving state and the smoke.
 */
using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Battle.Field;

/// <summary>A piece of ground that rumbles to a place, or sinks and rises again and again.</summary>
public sealed class MovableGround : Component
{
    const float Depth = 10, SinkSpeed = 1, CyclePause = 0.5f, ShakeSeconds = 3, NearEnough = 0.2f;

    public float m_TimeStable = 10, m_TimeHide = 5;

    /// <summary>Whether it sinks and rises from the start.</summary>
    public bool AutoMove;

    [Child] Particles? m_Smoke = null;
    Vector2 m_Origin;

    public bool m_IsMoving { get; private set; }

    public void DoMoveAuto()
    {
        StopMove();
        Run(ISinkAndRise());
    }

    public void StartMove(Vector2 target, float speed)
    {
        // Compares height alone: within 0.2 units nothing starts, and a move already under way
        // goes on.
        if (MathF.Abs(target.Y - Position.Y) <= NearEnough) return;
        StopMove();
        Run(IMove(target, speed));
    }

    public void StopMove()
    {
        StopRoutines();
        // A routine stopped midway does not reach the Settle that ends IMove.
        Settle();
    }

    protected override void OnCreate() => m_Origin = Position;

    protected override void OnStart()
    {
        if (AutoMove) DoMoveAuto();
    }

    IEnumerator<Wait> ISinkAndRise()
    {
        while (true)
        {
            yield return Wait.Seconds(m_TimeStable);
            // At 1 unit a second the 10 units take about 10 seconds, and the camera shakes for the
            // first 3.
            yield return Wait.For(IMove(m_Origin - new Vector2(0, Depth), SinkSpeed));
            yield return Wait.Seconds(m_TimeHide);
            yield return Wait.For(IMove(m_Origin, SinkSpeed));
            yield return Wait.Seconds(CyclePause);
        }
    }

    IEnumerator<Wait> IMove(Vector2 target, float speed)
    {
        m_IsMoving = true;
        m_Smoke?.Play();
        for (float start = Clock.Time; Position != target;)
        {
            yield return Wait.NextFrame;
            Position = Maths.MoveTowards(Position, target, speed * Clock.Delta);
            if (Clock.Time - start < ShakeSeconds) InGameManager.ShakeCamBig();
        }
        Settle();
    }

    void Settle()
    {
        m_IsMoving = false;
        m_Smoke?.Stop();
    }
}
