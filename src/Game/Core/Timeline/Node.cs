using System.Numerics;
using Gildrun.Battle.Run;

namespace Gildrun.Core;

/// <summary>
/// Moves, turns and scales its object by a schedule of events, one fixed step a frame. <see cref="Actions"/> makes the events.
/// </summary>
public class Node : Component
{
    readonly List<NodeEvent> m_Events = [];

    public Vector2 velocity;
    public Vector2 acceleration;

    /// <summary>Functions of <see cref="localTime"/> that, while set, give the velocity, the scale and the turn of each frame.</summary>
    public Actions.Move? moveBy;
    public Actions.Scale? scaleWith;
    public Actions.Rotate? rotateBy;

    public float angle;

    /// <summary>Degrees a frame.</summary>
    public float palstance;
    public float angularAcceleration;
    public float localTime;

    public bool moveByNode = true;
    public bool rotateByNode = true;

    /// <summary>Whether the node runs at all, and whether its clock does.</summary>
    public bool operating;
    public bool tick;

    /// <summary>Whether it steps by the shared <see cref="deltaTime"/>, and not by the physics step.</summary>
    public bool timeSlowSensitive = true;

    /// <summary>Whether it runs on in a pause.</summary>
    public bool pauseMenuItem;

    float? m_FacingOffset;

    public static float deltaTime { get; private set; } = Stage.UsualFrame;
    public static Vector2 playerPos { get; private set; }

    public int EventCount => m_Events.Count;

    internal float Step => timeSlowSensitive ? deltaTime : Clock.PhysicsStep;

    /// <summary>Called once a frame by a battle that uses nodes.</summary>
    public static void UpdateNodeTime(Vector2? heroPosition)
    {
        deltaTime = Clock.Delta;
        playerPos = heroPosition ?? playerPos;
    }

    public static float FrameToTime(int frames) => Clock.Delta * frames;

    public void schedule(NodeEvent nodeEvent) => m_Events.Add(nodeEvent);

    public void schedule(Condition condition, Action<Node> action) => schedule(new NodeEvent(condition, action));

    public void setVelocity(Actions.Move function, float delay = 0) => Do(delay, node => node.moveBy = function);

    public void setVelocity(Vector2 value, float delay = 0) => Do(delay, node => (node.moveBy, node.velocity) = (null, value));

    public void addVelocity(Vector2 more, float delay = 0) => Do(delay, node => node.setVelocity(node.velocity + more));

    public void releaseMoveDelegate(float delay = 0) => Do(delay, node => node.moveBy = null);

    public void setAcceleration(Vector2 value, float delay = 0) => Do(delay, node => (node.moveBy, node.acceleration) = (null, value));

    /// <summary>Speeds up along the velocity or, given an offset, at that angle to the node's facing.</summary>
    public void setAcceleration(float amount, float delay = 0, float angleOffset = 0) =>
        setAcceleration((angleOffset != 0 ? Maths.Direction(angle + angleOffset) : velocity.Normalized()) * amount, delay);

    public void setAwake(bool awake) => tick = operating = awake;

    public void beginTick(float delay = 0) => Do(delay, node => node.tick = true);

    public void resetTick(float delay = 0) => Do(delay, node => node.localTime = 0);

    public void pauseTick(float delay, bool keepOperating) =>
        schedule(new Condition(delay), node => (node.tick, node.operating) = (false, node.operating && keepOperating));

    /// <summary>Runs for some seconds, after which the clock is back at 0.</summary>
    public void tempTick(float seconds, bool keepOperating)
    {
        setAwake(true);
        pauseTick(seconds, keepOperating);
        resetTick(seconds);
    }

    /// <summary>Has the node face where it flies while it accelerates.</summary>
    public void setCheckRotate(float offset)
    {
        m_FacingOffset = offset;
        rotateByNode = true;
    }

    public float getRotation(float offset = 0) => Maths.Repeat(Object.Rotation, 360) - 90 + offset;

    public Vector2 getDirection(float offset = 0) => Maths.Direction(angle - 90 + offset);

    /// <summary>The angle towards the hero, from -90 up to 270.</summary>
    public float getPlayerDirection() => playerPos == Position ? 90 : Maths.Repeat((playerPos - Position).Angle() + 90, 360) - 90;

    public virtual void setOpacity(float alpha)
    {
        if (Object.GetInChildren<ITinted>() is { } picture) picture.Color = picture.Color.WithAlpha(alpha);
    }

    public virtual void removeSelf(float delay = 0) => Do(delay, node => TrashMan.despawn(node.Object));

    public void nodeUpdate()
    {
        if (!operating || (InGameManager.IS_PAUSE && !pauseMenuItem)) return;

        if (tick) localTime += Step;
        FireEvents();
        if (moveByNode) Move();
        if (rotateByNode) Turn();
        if (scaleWith is not null) Object.LocalScale = scaleWith(localTime);
    }

    protected override void OnCreate() => angle = Object.LocalRotation;

    protected override void OnFrame() => nodeUpdate();

    void Do(float delay, Action<Node> action)
    {
        if (delay == 0) action(this);
        else schedule(new Condition(delay), action);
    }

    // By index: what an event schedules takes its first step in the same frame.
    void FireEvents()
    {
        for (int index = 0; index < m_Events.Count; index++)
        {
            var (condition, action) = m_Events[index];
            if (condition.delete)
            {
                m_Events.RemoveAt(index--);
                continue;
            }

            condition.updateFrame(Step);
            if (!condition.excutable) continue;
            action(this);
            condition.executedOnce();
        }
    }

    void Move()
    {
        velocity = moveBy?.Invoke(localTime) ?? velocity + acceleration * Step;
        if (m_FacingOffset is { } offset && acceleration != Vector2.Zero && velocity.X != 0) angle = Actions.getRotation(velocity) + offset;
        Object.LocalPosition += velocity * Step;
    }

    void Turn()
    {
        if (rotateBy is null) palstance += angularAcceleration * Step;
        angle = Maths.DeltaAngle(0, angle + (rotateBy?.Invoke(localTime) ?? palstance));
        Object.LocalRotation = angle;
    }

    [OnReset]
    static void Reset()
    {
        deltaTime = Stage.UsualFrame;
        playerPos = Vector2.Zero;
    }
}

/// <summary>What a <see cref="Node"/> does, and when.</summary>
public readonly record struct NodeEvent(Condition Condition, Action<Node> Action);
