namespace Gildrun.Battle.Enemies;

/// <summary>An enemy that walks toward its target and hurts by touch.</summary>
public class E_Mover : EnemyController;
