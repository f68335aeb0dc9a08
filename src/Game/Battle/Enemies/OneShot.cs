/*
 * Spawns a pooled effect, scales it and books its return in the same call, so a caller need not
 * keep the result.
 */
using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Enemies;

/// <summary>Plays a pooled effect once, and returns it when it is over.</summary>
public static class OneShot
{
    public const int Bin = 20;

    public static SceneObject? Play(Template? template, Vector2 position, float scale = 1, float rotation = 0)
    {
        GamePrefabManager.CreateRecyleBin(template, Bin);
        if (TrashMan.spawn(template, position, rotation) is not { } effect) return null;

        effect.LocalScale = new Vector2(scale);
        // Waits out the last particle: a duration of 0.5 and a longest lifetime of 0.3 give 0.8.
        TrashMan.despawnAfterDelay(effect, effect.GetInChildren<Particles>() is { } played ? played.Duration + played.LongestLifetime : 1);
        return effect;
    }
}
