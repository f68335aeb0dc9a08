namespace Gildrun.Battle.Run;

/// <summary>The popups of a run that wait for one another.</summary>
public enum PopupPerkType { None, PerkStart, PerkLevelUp, PerkChest, PerkGoldChest, PerkInstant }
