namespace Gildrun.Battle.Characters;

/// <summary>The bad states that traps and bosses put on a hero for a while.</summary>
public enum AlignmentStatus { None, LockWeapon, LockMovement, ReverseMovement, ScarecrowTrapPoison, IceSlow, Burn, FixedDmg_75HP }
