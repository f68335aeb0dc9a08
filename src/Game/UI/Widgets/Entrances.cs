using System.Numerics;

namespace Gildrun.UI;

/// <summary>How the parts of a screen arrive: in real time, since a battle may stand still behind them.</summary>
static class Entrances
{
    const float GrowSeconds = 0.35f;
    const float SlamFrom = 2.5f, SlamSeconds = 0.2f;

    /// <summary>Shows it, growing from nothing with a little overshoot.</summary>
    public static void Grow(this SceneObject part, float delay = 0, float seconds = GrowSeconds) =>
        Arrive(part, 0, seconds).Eased(Ease.OutBack).Delayed(delay);

    /// <summary>Shows it like a stamp that comes down.</summary>
    public static void Slam(this SceneObject part) => Arrive(part, SlamFrom, SlamSeconds).Eased(Ease.InQuad);

    /// <summary>Ends its motion and leaves it at its full size.</summary>
    public static void Settle(this SceneObject part)
    {
        Tween.KillAll(part);
        part.LocalScale = Vector2.One;
    }

    static Tween Arrive(SceneObject part, float from, float seconds)
    {
        Tween.KillAll(part);
        part.LocalScale = new Vector2(from);
        part.Show();
        return part.ScaleTo(1, seconds).InRealTime();
    }
}
