/*
 * Numbers the weapons by their order, from Crossbow at 0 to Firecracker at 11.
 */
namespace Gildrun.Config;

/// <summary>The heroes' weapons.</summary>
public enum WeaponType
{
    Crossbow, MagicStaff, OldSword, IronMace, SwordOfLight, ShadowBlade, DemonScythe, PumpkinBomb, FrostStaff, CandyFrenzy,
    DragonBuster, Firecracker,
}
