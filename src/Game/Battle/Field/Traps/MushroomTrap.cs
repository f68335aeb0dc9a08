/*
 * Inflicts ReverseMovement for the configured time and ends within the same call, skipping the die
 * clip that other animated traps play. The burst is therefore a separate one-shot effect at the
 * hero's position.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

/// <summary>Bursts, and turns the hero's steering round.</summary>
public sealed class MushroomTrap : AnimatedTrap
{
    protected override void Spring(HeroController hero)
    {
        PlayerHeroAlignment.Inflict(AlignmentStatus.ReverseMovement, Tuning.CF_TIME_EFFECT_TRAP_HYPNO_SHROOM);
        SpawnHitEffect(hero.Position);
        EndTrap();
    }

    static void SpawnHitEffect(Vector2 position)
    {
        // The setting drops only the picture; the steering is reversed already.
        if (GameSetting.getInstance().SHOW_IMPACT_EFFECT) OneShot.Play(GamePrefabManager.getInstance().m_HypnoShroomEffect, position);
    }
}
