namespace Gildrun.Battle.Enemies;

/// <summary>A post of the fence around a boss fight.</summary>
public class E_Fence : EnemyController;
