namespace Gildrun.Battle.Characters;

/// <summary>What a hero is doing; in <see cref="Die"/> and <see cref="Win"/> nothing hurts him.</summary>
public enum HeroState { None, Idle, Run, Die = 7, Win, Dance = 10 }

/// <summary>The side that a fighter is on; the player's heroes are <see cref="Team_A"/>.</summary>
public enum PlayTeam { Team_A, Team_B }

/// <summary>What a box on the battlefield can hold for the hero.</summary>
public enum ItemType { ItemHP, ItemSpeed }
