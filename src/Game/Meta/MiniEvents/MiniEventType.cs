namespace Gildrun.Meta.MiniEvents;

/// <summary>The short events that take turns; the names are part of stored keys.</summary>
public enum MiniEventType { Monopoly, WhackAMole, TileConnect, MatchThree, BounceWick, Graveyard }
