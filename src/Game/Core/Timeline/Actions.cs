using System.Numerics;

namespace Gildrun.Core;

/// <summary>Ready-made events for a <see cref="Node"/>: calls, groups of events, and motions.</summary>
public static partial class Actions
{
    const int ForEver = 0;

    /// <summary>The velocity at a node's local time.</summary>
    public delegate Vector2 Move(float localTime);

    /// <summary>The scale at a node's local time.</summary>
    public delegate Vector2 Scale(float localTime);

    /// <summary>The degrees that a node turns in the frame at its local time.</summary>
    public delegate float Rotate(float localTime);

    /// <summary>Whether a repeated event is over.</summary>
    public delegate bool Exit();

    public static NodeEvent callFunc(Action<Node> action, float delay = 0, int times = 1, float offset = 0) =>
        new(new Condition(delay, times, offset), action);

    public static NodeEvent callFunc(Action action, float delay = 0, int times = 1, float offset = 0) =>
        callFunc(_ => action(), delay, times, offset);

    public static NodeEvent callFuncIf(Action action, Func<bool> test, float delay = 0, int times = 1, float offset = 0) =>
        callFunc(() => { if (test()) action(); }, delay, times, offset);

    /// <summary>Holds a place in a sequence.</summary>
    public static NodeEvent delay(float seconds) => callFunc(() => { }, seconds);

    public static NodeEvent removeSelf(float delay = 0) => callFunc(node => node.removeSelf(), delay);

    /// <summary>The events one after another.</summary>
    public static NodeEvent sequence(params NodeEvent[] events) => InTurn(events, times: 1);

    /// <summary>The events all at once.</summary>
    public static NodeEvent spawn(params NodeEvent[] events)
    {
        float longest = events.Select(member => member.Condition.period).DefaultIfEmpty().Max();
        return Timed(longest, 0, node => Array.ForEach(events, member => node.schedule(member.Condition.Copy(), member.Action)));
    }

    /// <summary>The events one after another, again and again.</summary>
    public static NodeEvent repeatForever(params NodeEvent[] events) => InTurn(events, ForEver);

    public static NodeEvent repeatForever(Action action, float delay, float offset = 0) => callFunc(action, delay, ForEver, offset);

    public static NodeEvent repeatForever(Action<Node> action, float delay, float offset = 0) => callFunc(action, delay, ForEver, offset);

    public static NodeEvent repeatUntil(Action action, float delay, Exit isOver, int times = ForEver, float offset = 0) =>
        new(new Condition(delay, times, offset).setExitFunc(isOver), _ => action());

    public static NodeEvent repeatUntil(NodeEvent repeated, Exit isOver, float offset = 0) =>
        new(new Condition(repeated.Condition.period, ForEver, offset).setExitFunc(isOver), repeated.Action);

    /// <summary>Does what an event does, once, as soon as a test holds.</summary>
    public static NodeEvent executeOn(NodeEvent waiting, Func<bool> test, float delay = 0)
    {
        bool done = false;
        return new NodeEvent(new Condition(0, ForEver, delay).setExitFunc(() => done), node =>
        {
            if (done = test()) waiting.Action(node);
        });
    }

    public static float getLength(Vector2 vector) => vector.Length();

    public static Vector2 getDirection(float angle) => Maths.Direction(angle);

    public static Vector2 rotate(Vector2 vector, float angle) => vector.Rotated(angle);

    /// <summary>The rotation of a picture that points up, for it to point along a vector.</summary>
    public static float getRotation(Vector2 vector) => vector switch
    {
        { X: 0, Y: < 0 } => -90,
        { X: 0 } => 90,
        _ => MathF.Atan(vector.Y / vector.X) * Maths.ToDegrees + (vector.X < 0 ? 90 : -90),
    };

    /// <summary>Mirrors a vector about a rotation of the kind that <see cref="getRotation"/> answers.</summary>
    public static Vector2 flip(Vector2 vector, float angle) => rotate(vector, 2 * (angle - getRotation(vector)));

    /// <summary>Fires once after the delay, and takes up its seconds in a sequence.</summary>
    static NodeEvent Timed(float seconds, float delay, Action<Node> action) => callFunc(action, seconds, 1, seconds - delay);

    // Members are scheduled as copies, so that a group can be played any number of times.
    static NodeEvent InTurn(NodeEvent[] events, int times)
    {
        float total = events.Sum(member => member.Condition.period);
        return callFunc(ScheduleAll, total, times, total);

        void ScheduleAll(Node node)
        {
            float before = 0;
            foreach (var (condition, action) in events)
            {
                var shifted = condition.Copy();
                shifted.updateFrame(-before);
                node.schedule(shifted, action);
                before += condition.period;
            }
        }
    }
}
