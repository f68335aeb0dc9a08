using Gildrun.Battle.Characters;
using Gildrun.Battle.Characters.Statuses;
using Gildrun.Config;
using Gildrun.Core.Pools;

namespace Gildrun.Battle.Field.Traps;

/// <summary>Roots the hero to the spot.</summary>
public sealed class ThornvineTrap : AnimatedTrap
{
    protected override void Spring(HeroController hero)
    {
        float seconds = Tuning.CF_TIME_EFFECT_TRAP_THORNVINES;
        PlayerHeroAlignment.Inflict(AlignmentStatus.LockMovement, seconds);
        TrashMan.spawn<ThornvineTrapEffect>(GamePrefabManager.getInstance().m_ThornvineEffect, hero.Position)?.ActiveTrap(seconds);
        Vanish();
    }
}
