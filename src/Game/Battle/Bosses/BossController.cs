using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Bosses;

/// <summary>A boss: it arrives under its emblem and then runs one behaviour at a time, in the order of its rotation.</summary>
public abstract partial class BossController : E_Shooter
{
    /// <summary>How long before the end of its walk it gives away that an attack follows.</summary>
    const float AlarmSeconds = 0.5f;

    [Child] public BossSigns m_Signs = null!;

    readonly List<BossBehavior> m_Behaviors = [];

    public bool IS_APPEAR_FINISH { get; protected set; }
    public BossBehavior? m_CurrentSkill { get; private set; }
    public BossBehavior? m_PreviousSkill { get; private set; }
    public BossRotation Rotation { get; private set; } = null!;

    public IReadOnlyList<BossBehavior> Behaviors => m_Behaviors;

    /// <summary>Starts a behaviour in place of the running one, unless it is the running one.</summary>
    public void SwitchBehavior(BossBehavior newBehavior, bool isLimitedTime, float duration)
    {
        if (m_CurrentSkill == newBehavior) return;
        DropBehavior();
        m_CurrentSkill = newBehavior;
        if (Rotation.RaisesAlarm && isLimitedTime && newBehavior == Rotation.Move.Behavior)
            m_Signs.RaiseAlarm(GetTextFXPosition(), MathF.Max(0, duration - AlarmSeconds));
        newBehavior.StartSkill(isLimitedTime, duration);
    }

    /// <summary>Called by a behaviour that has ended.</summary>
    public void EndSkill(BossBehavior usedSkill)
    {
        if (usedSkill != m_CurrentSkill) return;
        DropBehavior();
        if (IS_ALIVE) ToNextBehavior();
    }

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        foreach (var behavior in m_Behaviors) behavior.Initialize();
    }

    public override void DoIdle(bool isForce = false)
    {
        base.DoIdle(isForce);
        if (m_CurrentState == ZombieState.Idle) Loop(GetAnimIdle());
    }

    public void DoAnimMove(float timeScale) => Loop(GetAnimMove(), timeScale);

    /// <summary>Plays a clip round and round, without starting it anew if it plays already.</summary>
    public void Loop(string clip, float timeScale = 1)
    {
        var play = IsPlayingAnim(clip) ? m_SkeletonAnim.Current() : m_SkeletonAnim.Play(clip, loop: true);
        play.AtSpeed(timeScale);
    }

    /// <summary>Goes at a multiple of its own speed.</summary>
    public void Drive(Vector2 direction, float pace = 1) =>
        m_RigidBody.Velocity = CheckCanMove() && !IsStable ? direction * (m_MoveSpeed * pace) : Vector2.Zero;

    public void Stand() => Halt();

    public virtual string GetAnimIdle() => GetAnimByGunType("idle");

    public virtual string GetAnimMove() => GetAnimByGunType("run");

    public virtual string GetAnimAttack() => GetAnimByGunType("attack");

    /// <summary>A figure that is drawn with a weapon may have a clip only under that weapon's prefix.</summary>
    public string GetAnimByGunType(string anim) => IsExistAnim(anim) ? anim : $"w1_{anim}";

    internal void Adopt(BossBehavior behavior) => m_Behaviors.Add(behavior);

    internal IEnumerable<string> Needs(string clip, string? eventName = null) => CheckClip(clip, eventName);

    /// <summary>Makes its behaviours: once for the object, however many lives the pool gives it. The build's check calls it too.</summary>
    protected abstract BossRotation BuildRotation();

    /// <summary>What follows a behaviour; none has run at the start of a life.</summary>
    protected virtual BossStep ChooseAfter(BossBehavior? previous) => Rotation.After(previous);

    protected void ToNextBehavior()
    {
        var (behavior, least, most) = ChooseAfter(m_PreviousSkill);
        SwitchBehavior(behavior, most > 0, Dice.Range(least, most));
    }

    protected override void OnCreate()
    {
        Rotation = BuildRotation();
        base.OnCreate();
    }

    protected override void UpdateAI() => m_CurrentSkill?.Tick();

    protected override void UpdateAIMoving() => m_CurrentSkill?.FixedTick();

    protected override void OnCollisionEnter(Collision collision)
    {
        var other = collision.Other;
        bool isWall = other.Tag is GameTag.GROUND or GameTag.PHYSICS_OBJECT || other.Object.GetInParent<E_Fence>() is not null;
        if (isWall) m_CurrentSkill?.OnHitWall();
        else if (other.Object.Layer == Layer.PhysicsObject) StrideOver(other);
    }

    protected override IEnumerable<string> Check()
    {
        if (m_SkeletonAnim?.Data is not { } figure) return ["a boss needs a figure"];
        Rotation ??= BuildRotation();
        IEnumerable<string> bones = FireBone is null || figure.HasBone(FireBone) ? [] : [$"{figure} has no bone \"{FireBone}\""];
        return [.. m_SkeletonAnim.Lacks(GetAnimIdle(), HitClip, DieClip), .. bones, .. m_Behaviors.SelectMany(one => one.Check())];
    }

    // A body so wide would be wedged for good between two barrels.
    void StrideOver(Collider prop)
    {
        m_Collider.Ignore(prop);
        m_InternalPhysicsCollider?.Ignore(prop);
    }

    // The old behaviour tidies up before the next begins, so that it cannot undo what that one has set.
    void DropBehavior()
    {
        m_Signs.LowerAlarm();
        if (m_CurrentSkill is not { } running) return;
        m_PreviousSkill = running;
        m_CurrentSkill = null;
        running.Cancel();
    }
}
