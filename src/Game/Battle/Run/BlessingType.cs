namespace Gildrun.Battle.Run;

/// <summary>The helps that a run can be given.</summary>
public enum BlessingType { None = -1, Magnet, Bomb, Potion, Magnet_Boss, Bomb_Boss, Potion_Boss }
