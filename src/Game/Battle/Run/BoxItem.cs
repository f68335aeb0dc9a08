namespace Gildrun.Battle.Run;

/// <summary>What a breakable box can hold.</summary>
public enum BoxItem { None = -1, Gold, Gold2, Gold3, Magnet, Meat, Bomb, Ruby, Ruby2, Ruby3, ItemReward }
