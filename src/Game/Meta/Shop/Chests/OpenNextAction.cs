namespace Gildrun.Meta.Shop.Chests;

/// <summary>Where the player wants to go after seeing a reward.</summary>
public enum OpenNextAction { None, GoToChest, ChangeItem }
