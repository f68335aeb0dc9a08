namespace Gildrun.Battle.Characters.Gear;

/// <summary>What a <see cref="GearModel"/> can raise.</summary>
public enum BaseStat { HP, Dmg, Crit, Crit_Chance, Move_Speed, CD_Reduce, Max_Bullet, Reload_Reduce, Aim_Range, Attack }
