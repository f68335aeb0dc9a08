using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>What a bullet, a bomb or a skill leaves where it hits.</summary>
public static class GunImpactEffect
{
    const float SizeSpread = 0.1f;

    /// <summary>Plays an effect once, turned to a direction and a little larger or smaller each time.</summary>
    public static SceneObject? Spawn(Template? template, Vector2 position, Vector2 direction = default, float scale = 1)
    {
        // By the place and not by dice, so that a run is the same with hit effects switched off.
        float spread = SizeSpread * MathF.Sin(97 * position.X + 61 * position.Y);
        return OneShot.Play(template, position, scale * (1 + spread), direction.Angle());
    }

    /// <summary>The same, unless the player has switched hit effects off.</summary>
    public static void SpawnIfWanted(Template? template, Vector2 position, float scale = 1)
    {
        if (GameSetting.getInstance().SHOW_IMPACT_EFFECT) Spawn(template, position, scale: scale);
    }
}
