namespace Gildrun.Battle.Run;

/// <summary>The gems that the endless tower collects.</summary>
public enum EndlessGemType { None, ATK, ATK_Speed, CritRate, CritDmg }
