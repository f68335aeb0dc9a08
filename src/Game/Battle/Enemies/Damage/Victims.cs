using Gildrun.Battle.Characters;

namespace Gildrun.Battle.Enemies;

/// <summary>Who stands behind a collider that something of the enemies' has touched, and how each takes a hit.</summary>
public static class Victims
{
    /// <summary>The hero whose hit box this is.</summary>
    public static HeroController? HeroOf(Collider collider) =>
        collider.Tag == GameTag.HERO_HITBOX ? collider.Get<HeroHitboxController>()?.m_Hero : null;

    public static bool Hurt(this HeroController hero, DamModel hit, EnemyController? attacker) => hero.DoHittedByEnemies(ref hit, attacker);

    /// <summary>Hurts the decoy or pet that a collider belongs to; false when it is neither's.</summary>
    public static bool HurtCompanion(Collider collider, in DamModel hit, EnemyController? attacker)
    {
        if (!IsCompanion(collider) || !collider.IsLive || collider.Get<ICompanionHitbox>() is not { } hitBox) return false;
        hitBox.DoHittedByEnemies(hit, attacker);
        return true;
    }

    /// <summary>Hurts the hero or the decoy whose hit box this is.</summary>
    public static void Strike(Collider collider, in DamModel hit, EnemyController? attacker)
    {
        if (HeroOf(collider) is { } hero && hero.CanHitted()) hero.Hurt(hit, attacker);
        else if (collider.Tag == GameTag.HERO_ILLUSION) HurtCompanion(collider, hit, attacker);
    }

    public static bool IsCompanion(Collider collider) => collider.Tag is GameTag.HERO_ILLUSION or GameTag.PET or GameTag.PET_HITBOX;
}
