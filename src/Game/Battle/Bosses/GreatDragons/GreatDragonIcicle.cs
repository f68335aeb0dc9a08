using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>An icicle, which takes a share of the health of a hero in its mark, even if nothing else could hurt him.</summary>
public sealed class GreatDragonIcicle : SkyfallAttack
{
    public float m_FixedDmgPercent = 0.1f;
    public DamEffectModel m_DmgEffect;

    protected override void PlayLanding() => SoundConfig.getInstance().PlaySoundFrostStaffImpact();

    protected override void Land(MarkedBlow mark)
    {
        if (m_Owner is null || InGameManager.Hero is not { } hero || !mark.Covers(hero.m_ZombieTargetAttack.Position)) return;
        if (hero.CanHitted()) hero.ApplyHarmfulEffect(m_DmgEffect);
        hero.DoFixedDmgHPPercent(m_FixedDmgPercent, ignoreImmortal: true);
    }
}
