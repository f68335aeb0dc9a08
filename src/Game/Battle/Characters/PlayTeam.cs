namespace Gildrun.Battle.Characters;

/// <summary>The side that a fighter is on; the player's heroes are <see cref="Team_A"/>.</summary>
public enum PlayTeam { Team_A, Team_B }
