namespace Gildrun.Meta.MiniEvents;

/// <summary>The reward ladders of the digging board.</summary>
public enum GraveyardEventType { UseTools, Other }
