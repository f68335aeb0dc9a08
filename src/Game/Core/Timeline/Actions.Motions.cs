/*
 * Builds events that move, turn or scale a node. An event reads the node's starting place, angle
 * or scale only when it fires, then sets the fields from which the node takes its step later in
 * that frame. Events made by Timed fill their seconds in a sequence, those made by callFunc only
 * their delay. Closing events fire even if another motion has taken over by then, so overlapping
 * motions can halt or displace each other.
 */
using System.Numerics;

namespace Gildrun.Core;

public static partial class Actions
{
    public static NodeEvent setVelocity(Vector2 velocity, float delay = 0) => callFunc(node => node.setVelocity(velocity), delay);

    /// <summary>
    /// Events fire between the clock's step and the move, so after a reset the function is first
    /// asked for time 0. Scale and turn functions read the same clock.
    /// </summary>
    public static NodeEvent setVelocity(Move function, bool resetClock, float delay = 0) =>
        callFunc(node => (node.moveBy, node.localTime) = (function, resetClock ? 0 : node.localTime), delay);

    public static NodeEvent setAcceleration(Vector2 acceleration, float delay = 0) =>
        callFunc(node => node.setAcceleration(acceleration), delay);

    public static NodeEvent setRotation(Rotate function, float delay = 0) => callFunc(node => node.rotateBy = function, delay);

    public static NodeEvent setScale(Scale function, float delay = 0) => callFunc(node => node.scaleWith = function, delay);

    public static NodeEvent stop(float delay = 0) => callFunc(Halt, delay);

    public static NodeEvent rotateBy(float angle, float seconds, float delay = 0) => callFunc(node =>
    {
        float end = node.angle + angle;
        node.rotateBy = null;
        // 90 degrees in half a second, at a step of 1/60, make 3 a frame.
        node.palstance = angle / seconds * node.Step;
        node.schedule(callFunc(() => (node.palstance, node.angle) = (0, end), seconds));
    }, delay);

    public static NodeEvent scaleTo(Vector2 scale, float seconds, float delay = 0) => Timed(seconds, delay, node =>
    {
        var from = node.Object.LocalScale;
        var start = node.localTime;
        node.scaleWith = time =>
        {
            if (time - start < seconds) return Vector2.Lerp(from, scale, (time - start) / seconds);
            // The node still applies the value returned below, so the last scale is not lost. Zero
            // seconds lead here on the first call, before any division.
            node.scaleWith = null;
            return scale;
        };
    });

    /// <summary>Out by a way and back. Unless additive, it ends exactly where it began.</summary>
    public static NodeEvent shake(Vector2 way, float seconds, float delay = 0, bool additive = false) => callFunc(node =>
    {
        var home = node.Object.LocalPosition;
        // The way covered is way * 4 * (share - share²): all of it at half time, none at the end.
        MoveOver(node, seconds, share => way * 4 / seconds * (1 - 2 * share));
        node.schedule(callFunc(() => Rest(node, additive ? node.Object.LocalPosition : home), seconds));
    }, delay);

    /// <summary>Covers a way, first speeding up and then slowing down.</summary>
    public static NodeEvent tweenBy(Vector2 way, float seconds, float delay = 0) =>
        Timed(seconds, delay, node => Glide(node, way, seconds));

    public static NodeEvent tweenTo(Vector2 localTarget, float seconds, float delay = 0) =>
        Timed(seconds, delay, node => Glide(node, localTarget - node.Object.LocalPosition, seconds));

    public static NodeEvent moveBy(Vector2 way, float seconds, bool thenStop, float delay = 0) => Timed(seconds, delay, node =>
    {
        node.setVelocity(way / seconds);
        if (thenStop) node.schedule(stop(seconds));
    });

    /// <summary>Covers a way from rest, ever faster.</summary>
    public static NodeEvent dashBy(Vector2 way, float seconds, float delay = 0) => Timed(seconds, delay, node =>
    {
        var end = node.Object.LocalPosition + way;
        MoveOver(node, seconds, share => way * 2 / seconds * share);
        node.schedule(callFunc(() => node.Object.LocalPosition = end, seconds));
        // Fires in the same frame as the placing above and before the move, so no further step
        // carries the node past its end.
        node.schedule(stop(seconds));
    });

    /// <summary>Covers a way ever slower, down to rest.</summary>
    public static NodeEvent slideBy(Vector2 way, float seconds, float delay = 0) =>
        Timed(seconds, delay, node => Slide(node, way, seconds));

    public static NodeEvent slideTo(Vector2 worldTarget, float seconds, float delay = 0) =>
        Timed(seconds, delay, node => Slide(node, worldTarget - node.Position, seconds));

    static void Halt(Node node)
    {
        // A function left here would overwrite the zero velocity in the next move.
        node.moveBy = null;
        node.velocity = Vector2.Zero;
        node.acceleration = Vector2.Zero;
    }

    static void MoveOver(Node node, float seconds, Func<float, Vector2> velocityAtShare)
    {
        // Shares count from this moment, so resetting the node's clock during the motion throws
        // them back.
        float start = node.localTime;
        node.moveBy = time => velocityAtShare((time - start) / seconds);
    }

    static Vector2 Rest(Node node, Vector2 place)
    {
        node.Object.LocalPosition = place;
        // With null instead, any acceleration left on the node would set it moving again.
        node.moveBy = static _ => Vector2.Zero;
        return Vector2.Zero;
    }

    static void Glide(Node node, Vector2 way, float seconds)
    {
        var end = node.Object.LocalPosition + way;
        // The speed peaks at 2 * way / seconds at half time, which adds up to the way. Zero
        // seconds make the share NaN, which is not below 1, so the node lands at once.
        MoveOver(node, seconds, share => share < 1 ? way / seconds * 4 * MathF.Min(share, 1 - share) : Rest(node, end));
    }

    static void Slide(Node node, Vector2 way, float seconds)
    {
        node.setVelocity(2 * way / seconds);
        // Takes the velocity to 0 just as the seconds end, after 2 * way - way; the stop keeps it
        // from driving the node back.
        node.setAcceleration(-2 * way / (seconds * seconds));
        node.schedule(stop(seconds));
    }
}
