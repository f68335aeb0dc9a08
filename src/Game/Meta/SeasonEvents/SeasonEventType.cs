namespace Gildrun.Meta.SeasonEvents;

/// <summary>The themes that a season event can have.</summary>
public enum SeasonEventType { Acorn, Holiday, Pirate, Xmas, Winter, LunarNewYear, Halloween }
