namespace Gildrun.Battle.Run;

/// <summary>The EXP gems, from the least to the richest.</summary>
public enum EXPItem { None = -1, Green, BigGreen, Blue, Yellow }
