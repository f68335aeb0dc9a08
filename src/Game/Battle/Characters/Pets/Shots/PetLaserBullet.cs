/*
 * Stands still with no time limit, since the inherited one second for a shot without speed could
 * cut the clip short; the clip's completion ends it.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Characters;

/// <summary>A beam that stands for as long as its clip plays, and hurts each foe once.</summary>
public sealed class PetLaserBullet : PetProjectileController
{
    const string LaserClip = "laser";

    [Child] Figure m_LaserAnimation = null!;

    public override void StartMove(Vector2 direction, float speed)
    {
        StartMove(direction, speed: 0, float.PositiveInfinity);
        // Direction (-1, 0) gives scale (1, -1); an X of 0 leaves the figure unflipped.
        m_LaserAnimation.Object.LocalScale = new Vector2(1, direction.X < 0 ? -1 : 1);
        m_LaserAnimation.Play(LaserClip);
    }

    protected override DamModel HitOn(CharacterBase foe)
    {
        var hit = base.HitOn(foe);
        // Heroes take the plain damage; for enemies, Deal also counts the raised figure in
        // DamageDealt.
        if (foe is EnemyController) hit.m_Dam *= m_Pet.m_PetModel.m_SkillDmg;
        return hit;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_LaserAnimation.Completed += _ => End();
    }

    protected override IEnumerable<string> Check() => m_LaserAnimation.Lacks(LaserClip);
}
