using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Config;

namespace Gildrun.Battle.Bosses;

/// <summary>A boss: it arrives under its emblem and then runs one behaviour at a time, in the order of its rotation.</summary>
public abstract partial class BossController : E_Shooter
{
    /// <summary>How long before the end of its walk it gives away that an attack follows.</summary>
    const float AlarmSeconds = 0.5f;

    [Child] public BossSigns m_Signs = null!;

    readonly List<BossBehavior> m_Behaviors = [];
    readonly List<BossGun> m_Guns = [];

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
        foreach (var gun in m_Guns) gun.Load();
        GamePrefabManager.CreateRecyleBin(m_Signs.m_SlamEffect, OneShot.Bin);
        GamePrefabManager.CreateRecyleBin(m_DisappearEffect, OneShot.Bin);

        // Its template names all that it drops, so that no first sight of an attack has to wait for a picture.
        Assets.PreloadArtOf([Object.Template, m_PrefabBullet, m_Guns.Select(gun => gun.Bullet)]);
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

    /// <summary>One that is away has neither shadow nor body: it cannot be struck, and its touch hurts nobody.</summary>
    public void SetAway(bool isAway)
    {
        m_SkeletonAnim.Shadow = !isAway;
        SetColliders(!isAway);
    }

    public virtual string GetAnimIdle() => GetAnimByGunType("idle");

    public virtual string GetAnimMove() => GetAnimByGunType("run");

    public virtual string GetAnimAttack() => GetAnimByGunType("attack");

    /// <summary>A figure that is drawn with a weapon may have a clip only under that weapon's prefix.</summary>
    public string GetAnimByGunType(string anim) => IsExistAnim(anim) ? anim : $"w1_{anim}";

    internal void Adopt(BossBehavior behavior) => m_Behaviors.Add(behavior);

    internal void Adopt(BossGun gun) => m_Guns.Add(gun);

    internal IEnumerable<string> Needs(string clip, string? eventName = null) => CheckClip(clip, eventName);

    /// <summary>Makes its behaviours: once for the object, however many lives the pool gives it. The build's check calls it too.</summary>
    protected abstract BossRotation BuildRotation();

    /// <summary>The rotation of most: a chase of three seconds to begin with, and then chase, attack and a short rest.</summary>
    protected BossRotation Chasing(params BossStep[] attacks) => Chasing(new MovingBehavior(this), attacks);

    protected BossRotation Chasing(MovingBehavior chase, BossStep[] attacks) => new()
    {
        Opening = chase.For(3),
        Move = chase.For(1, 3),
        Attacks = attacks,
        Rest = new IdleBehavior(this).For(0.2f, 0.5f),
    };

    /// <summary>What follows a behaviour; none has run at the start of a life.</summary>
    protected virtual BossStep ChooseAfter(BossBehavior? previous) => Rotation.After(previous);

    /// <summary>
    /// Its rotation, but a target within reach after a move or a rest gets a blow, and then the first of its attacks.
    /// Without a target it rests.
    /// </summary>
    protected BossStep ChooseByReach(BossBehavior? previous, BossBehavior blow, float reach)
    {
        if (previous is null) return Rotation.After(previous);
        if (LiveTarget is not { } target) return Rotation.Rest?.For(0.2f, 0.8f) ?? Rotation.Move;
        if (previous == blow) return Rotation.Attacks[0];
        bool isFree = previous == Rotation.Move.Behavior || previous == Rotation.Rest?.Behavior;
        return isFree && Vector2.Distance(Middle, target.Position) <= reach ? blow : Rotation.After(previous);
    }

    protected void ToNextBehavior()
    {
        // An idle looks for no target, so a boss that idles for want of one would never find it.
        if (LiveTarget is null) DoChangeTargetAttack();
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
