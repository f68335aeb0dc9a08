namespace Gildrun.Battle.Run;

/// <summary>A popup that waits for its turn, with its arguments.</summary>
public sealed record PopupPerkOrderData(PopupPerkType type, Dictionary<string, object?>? data);
