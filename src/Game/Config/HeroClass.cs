namespace Gildrun.Config;

/// <summary>A hero's way of fighting.</summary>
public enum HeroClass { None = -1, Tanker, Hitman, Sniper, Assault, Merc, Ship = 10000 }
