/*
 * Locks the hero's movement and spawns vines where he stands, both for the same number of seconds,
 * so that picture and lock keep together. The trap itself plays its die clip and ends without
 * waiting for them.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>Roots the hero to the spot.</summary>
public sealed class ThornvineTrap : AnimatedTrap
{
    protected override void Spring(HeroController hero)
    {
        float seconds = Tuning.CF_TIME_EFFECT_TRAP_THORNVINES;
        PlayerHeroAlignment.Inflict(AlignmentStatus.LockMovement, seconds);
        SpawnThornvineEffect(hero.Position, seconds);
        PlayAnimDie();
    }

    static void SpawnThornvineEffect(Vector2 position, float seconds) =>
        TrashMan.spawn<ThornvineTrapEffect>(GamePrefabManager.getInstance().m_ThornvineEffect, position)?.ActiveTrap(seconds);
}
