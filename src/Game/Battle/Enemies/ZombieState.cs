namespace Gildrun.Battle.Enemies;

/// <summary>What an enemy is doing.</summary>
public enum ZombieState { None, Appear, Idle, Walk, Run, Jump, Attack, Hitted, Die, Fall }

/// <summary>The side that someone faces, as the sign of x.</summary>
public enum MoveDirect { Left = -1, None, Right }
