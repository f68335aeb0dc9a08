namespace Gildrun.Engine;

/// <summary>The usual tweens of places and colours. Each starts from the value that it finds when it begins.</summary>
public static class Tweens
{
    public static Tween MoveTo(this SceneObject target, Vector2 to, float seconds) =>
        Tween.Of(target, () => target.Position, (from, share) => target.Position = Vector2.Lerp(from, to, share), seconds);

    public static Tween MoveLocalTo(this SceneObject target, Vector2 to, float seconds) =>
        Tween.Of(target, () => target.LocalPosition, (from, share) => target.LocalPosition = Vector2.Lerp(from, to, share), seconds);

    /// <summary>Moves by a way in the parent's space.</summary>
    public static Tween MoveBy(this SceneObject target, Vector2 way, float seconds) =>
        Tween.Of(target, () => target.LocalPosition, (from, share) => target.LocalPosition = from + way * share, seconds);

    public static Tween ScaleTo(this SceneObject target, float to, float seconds) => target.ScaleTo(new Vector2(to), seconds);

    public static Tween ScaleTo(this SceneObject target, Vector2 to, float seconds) =>
        Tween.Of(target, () => target.LocalScale, (from, share) => target.LocalScale = Vector2.Lerp(from, to, share), seconds);

    /// <summary>Turns to a local angle as it is given: 720 from 0 is two turns.</summary>
    public static Tween RotateTo(this SceneObject target, float degrees, float seconds) =>
        Tween.Of(target, () => target.LocalRotation, (from, share) => target.LocalRotation = float.Lerp(from, degrees, share), seconds);

    /// <summary>Swells by an amount and swings back to the size it had.</summary>
    public static Tween PunchScale(this SceneObject target, float amount, float seconds, int swings = 2) =>
        Tween.Of(target, () => target.LocalScale, (from, share) => target.LocalScale = from * (1 + amount * Punch(share, swings)), seconds)
            .Eased(Ease.Linear);

    public static Tween PunchRotation(this SceneObject target, float degrees, float seconds, int swings = 4) =>
        Tween.Of(target, () => target.LocalRotation, (from, share) => target.LocalRotation = from + degrees * Punch(share, swings), seconds)
            .Eased(Ease.Linear);

    public static Tween FadeTo(this ITinted target, float alpha, float seconds) =>
        Tween.Of(
            target.Object,
            () => target.Color.A,
            (from, share) => target.Color = target.Color.WithAlpha(float.Lerp(from, alpha, share)),
            seconds);

    static float Punch(float share, int swings) => MathF.Sin(share * swings * MathF.PI) * (1 - share);
}
