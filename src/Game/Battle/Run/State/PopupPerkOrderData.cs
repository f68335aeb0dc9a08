namespace Gildrun.Battle.Run;

/// <summary>The popups of a run that wait for one another.</summary>
public enum PopupPerkType { None, PerkStart, PerkLevelUp, PerkChest, PerkGoldChest, PerkInstant }

/// <summary>A popup that waits for its turn, with its arguments.</summary>
public sealed record PopupPerkOrderData(PopupPerkType type, Dictionary<string, object?>? data);
