namespace Gildrun.Core;

/// <summary>How hard a mission is marked to be.</summary>
public enum MissionDifficulty { Easy, Normal, Hard }
