namespace Gildrun.Battle.Characters;

/// <summary>What a <see cref="GearModel"/> can raise.</summary>
public enum BaseStat { HP, Dmg, Crit, Crit_Chance, Move_Speed, CD_Reduce, Max_Bullet, Reload_Reduce, Aim_Range, Attack }

/// <summary>One stat of a piece of gear, as it is at the first level.</summary>
public sealed record GearStatSupport(BaseStat m_SupportType, float m_SupportValue);

/// <summary>One row of an item's stats, as a screen lists it.</summary>
public sealed record ItemSupportData(string key, float value, string type, int hero_class, SupportDataDisplayType displayType = default);

/// <summary>How a stat compares with that of another item.</summary>
public enum SupportDataDisplayType { Normal, Better, Worse }
