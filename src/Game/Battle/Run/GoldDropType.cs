namespace Gildrun.Battle.Run;

/// <summary>Gold on the ground: a coin, a pile or a bag.</summary>
public enum GoldDropType { None, Gold, Gold2, Gold3 }
