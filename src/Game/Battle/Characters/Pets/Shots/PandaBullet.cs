/*
 * Bursts into m_Splinters.Count small bullets when a hit ends it, so one that pierces flies on
 * without splintering.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Skills;
using Gildrun.Config;

namespace Gildrun.Battle.Characters;

/// <summary>Splinters where it hits; the first splinter flies at somebody near.</summary>
public sealed class PandaBullet : BasicPetBullet
{
    const int SplinterBin = 20;

    public Template m_SmallBullet = null!;
    public float m_TargetSearchRadius = 5;
    public PetSplinters m_Splinters;

    protected override void OnCreate()
    {
        base.OnCreate();
        GamePrefabManager.CreateRecyleBin(m_SmallBullet, SplinterBin);
    }

    protected override void OnHitEndBullet()
    {
        for (int index = 0; index < m_Splinters.Count; index++)
            m_Splinters.Fly(m_SmallBullet, this, index == 0 ? WayToSomebody() : Dice.Direction);
        // Comes last, because the splinters start from this bullet and the base call ends it.
        base.OnHitEndBullet();
    }

    Vector2 WayToSomebody()
    {
        // Takes the first collider that belongs to an enemy, which need not be the nearest; with
        // none, the direction is random.
        foreach (var collider in Physics.OverlapCircle(Position, m_TargetSearchRadius, EnemyController.Layers))
            if (Foes.EnemyAt(collider) is { } enemy) return (enemy.Middle - Position).Normalized();
        return Dice.Direction;
    }
}
