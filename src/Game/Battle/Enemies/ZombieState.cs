namespace Gildrun.Battle.Enemies;

/// <summary>What an enemy is doing.</summary>
public enum ZombieState { None, Appear, Idle, Walk, Run, Jump, Attack, Hitted, Die, Fall }
