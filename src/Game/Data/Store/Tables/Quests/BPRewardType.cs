namespace Gildrun.Data;

/// <summary>The three tracks of the pass. Their numbers are part of the stored marks.</summary>
public enum BPRewardType { Normal = 0, Premium = 1, Premium2 = 2 }
