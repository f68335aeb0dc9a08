namespace Gildrun.Battle.Run;

/// <summary>The difficulty of an event's or a clan's run.</summary>
public enum EventDifficult { Easy, Normal, Hard }
