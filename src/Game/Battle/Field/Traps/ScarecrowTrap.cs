using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Field;

/// <summary>Falls over, and the dust that it raises darkens the hero's sight.</summary>
public sealed class ScarecrowTrap : AnimatedTrap
{
    protected override void Spring(HeroController hero) => Vanish();

    protected override void OnVanished()
    {
        PlayerHeroAlignment.Inflict(AlignmentStatus.ScarecrowTrapPoison, Tuning.CF_TIME_EFFECT_TRAP_SCARECROW);
        base.OnVanished();
    }
}
