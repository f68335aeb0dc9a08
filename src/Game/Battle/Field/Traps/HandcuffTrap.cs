/*
 * Inflicts LockWeapon for the configured time at once, then plays the die clip, whose end calls
 * EndTrap.
 */
using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Field;

/// <summary>Locks the hero's weapon.</summary>
public sealed class HandcuffTrap : AnimatedTrap
{
    protected override void Spring(HeroController hero)
    {
        PlayerHeroAlignment.Inflict(AlignmentStatus.LockWeapon, Tuning.CF_TIME_EFFECT_TRAP_HANDCUFF);
        PlayAnimDie();
    }
}
