using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Field;

/// <summary>Falls over, and the dust that it raises darkens the hero's sight.</summary>
public sealed class ScarecrowTrap : AnimatedTrap
{
    protected override void Spring(HeroController hero) => PlayAnimDie();

    protected override void OnCompleteDieAnim()
    {
        PlayerHeroAlignment.Inflict(AlignmentStatus.ScarecrowTrapPoison, Tuning.CF_TIME_EFFECT_TRAP_SCARECROW);
        base.OnCompleteDieAnim();
    }
}
