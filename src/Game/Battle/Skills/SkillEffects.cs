using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>Fits painted effects to what they stand for.</summary>
public static class SkillEffects
{
    /// <summary>Plays an effect at the size of the area that is hurt, whatever the size of its parent.</summary>
    public static void ShowAcross(this Particles effect, float radius)
    {
        if (effect is { Effect.Radius: > 0 and var painted, Object.Parent: { } parent })
            effect.Object.LocalScale = new Vector2(radius / painted) / parent.Scale;
        effect.Object.Show();
    }
}
