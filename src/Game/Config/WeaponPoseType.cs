namespace Gildrun.Config;

/// <summary>How a hero holds a weapon; the clips are named after it.</summary>
public enum WeaponPoseType { gun1 = 1, gun2, melee_1, melee_2, melee_3, gun3 }
