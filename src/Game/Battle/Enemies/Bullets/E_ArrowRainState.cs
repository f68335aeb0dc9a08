namespace Gildrun.Battle.Enemies.Bullets;

/// <summary>The phases of an arrow rain.</summary>
public enum E_ArrowRainState { Start, StartToPursue, Pursue }
