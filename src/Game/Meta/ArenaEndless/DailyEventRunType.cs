namespace Gildrun.Meta.ArenaEndless;

/// <summary>How a run of the gold mine, a boss raid or a clan battle was paid for.</summary>
public enum DailyEventRunType { Free, Ruby, Ad }
