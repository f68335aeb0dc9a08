namespace Gildrun.Battle.Characters;

/// <summary>The sorts of perk.</summary>
public enum PerkCategory { none = -1, Weapon, ActiveSkill, PassiveSkill, Supply }
