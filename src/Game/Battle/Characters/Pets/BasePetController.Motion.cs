using System.Numerics;

namespace Gildrun.Battle.Characters;

// Running, facing and its clips.
public sealed partial class BasePetController
{
    internal const string AtkClip = "atk";
    const string RunClip = "run", IdleClip = "idle", DieClip = "die", DieEyeClip = "idle_eye_die";
    const int EyesTrack = 1;

    /// <summary>A shorter halt between two stretches does not interrupt its run.</summary>
    const float HaltSeconds = 0.12f;

    [Child] public Figure m_SkeletonAnim = null!;
    [Child] SceneObject m_SkeletonHolder = null!;

    Body m_RigidBody = null!;
    PetState m_CurrentState;
    float m_MoveSpeed;
    float m_LastStepAt;

    /// <summary>1 when it faces right, -1 when left.</summary>
    public int m_ForwardDirect { get; private set; } = 1;

    /// <summary>One physics step to its place beside the hero.</summary>
    public void MoveTowardPlayer() => MoveToward(PlaceBesideHero);

    /// <summary>One physics step to its target, if it has one.</summary>
    public void MoveTowardEnemy()
    {
        if (Target is { } target) MoveToward(target.Position);
    }

    /// <summary>One physics step toward a point, facing it.</summary>
    public void MoveToward(Vector2 goal)
    {
        FacePoint(goal);
        DoAnimMove();
        var place = Maths.MoveTowards(Place, goal, m_MoveSpeed * Clock.PhysicsStep);
        if (m_RigidBody.Simulated) m_RigidBody.MoveTo(place);
        else Object.LocalPosition = place;
    }

    /// <summary>A still-standing clip, unless it already plays or the pet lies on the ground.</summary>
    public void DoIdle()
    {
        if (!IS_ALIVE || IS_FAINTED || m_CurrentState == PetState.Idle) return;
        m_CurrentState = PetState.Idle;
        m_SkeletonAnim.Play(IdleClip, loop: true);
    }

    internal float SecondsTo(Vector2 goal) => Vector2.Distance(Place, goal) / m_MoveSpeed;

    internal void FacePoint(Vector2 point) => UpdateDirectToward(point.X >= Place.X ? 1 : -1);

    /// <summary>Where it is: on a screen among its parent's units, in which it also wanders.</summary>
    internal Vector2 Place => m_RigidBody.Simulated ? Position : Object.LocalPosition;

    void UpdateDirectToward(int direction)
    {
        if (direction == m_ForwardDirect) return;
        m_ForwardDirect = direction;
        m_SkeletonHolder.LocalScale = new Vector2(direction, 1);
    }

    void DoAnimMove()
    {
        m_LastStepAt = Clock.Time;
        if (m_CurrentState == PetState.Move) return;
        m_CurrentState = PetState.Move;
        m_SkeletonAnim.Play(RunClip, loop: true);
    }

    void StopRunningOnTheSpot()
    {
        if (m_CurrentState == PetState.Move && Clock.Time > m_LastStepAt + HaltSeconds) DoIdle();
    }

    void DoFaintAnimation()
    {
        m_CurrentState = PetState.Faint;
        m_SkeletonAnim.ClearTracks();
        m_SkeletonAnim.Play(DieClip);
        m_SkeletonAnim.Play(DieEyeClip, loop: true, track: EyesTrack);
    }

    void StandUp()
    {
        m_CurrentState = PetState.None;
        m_SkeletonAnim.Rest();
        DoIdle();
    }
}
