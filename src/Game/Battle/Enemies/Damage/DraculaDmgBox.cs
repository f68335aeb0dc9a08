using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Enemies;

/// <summary>An area that hits enemies only, and heals the hero by a share of each hit that lands.</summary>
public sealed class DraculaDmgBox : WeaponDamBox
{
    public float m_AbsorbRate;

    protected override void Strike(HeroController hero, CharacterBase foe, float baseDamage)
    {
        if (foe is EnemyController) base.Strike(hero, foe, baseDamage);
    }

    protected override void OnLanded(HeroController hero, float damage)
    {
        hero.HealHero(damage * m_AbsorbRate, showText: true);
        base.OnLanded(hero, damage);
    }
}
