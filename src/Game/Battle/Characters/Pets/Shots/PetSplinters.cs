/*
 * Turns the sub-projectile numbers of a weapon stat into shots. Fly places each splinter Offset
 * away from the striking shot along its own direction, and credits it to the same pet.
 */
using System.Numerics;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>The smaller shots into which one breaks.</summary>
public readonly record struct PetSplinters(int Count, float DmgRatio, float Offset, float Speed, float Size, float Range)
{
    public PetSplinters(ActiveWeaponStat stat) : this(
        stat.sub_projectile_count, stat.sub_dmg_ratio, stat.sub_projectile_radius, stat.sub_projectile_speed,
        stat.sub_projectile_size, stat.sub_range)
    {
    }

    /// <summary>Sends one out from where another has struck.</summary>
    public void Fly(Template small, PetProjectileController from, Vector2 direction)
    {
        var place = from.Position + direction * Offset;
        if (PetProjectileController.Spawn(small, from.m_Pet, DmgRatio, place, Size) is not { } splinter) return;
        // Set before the shot moves, as PetAttackSkill does with its own shots.
        splinter.m_Range = Range;
        splinter.StartMove(direction, Speed);
    }
}
