namespace Gildrun.Battle.Enemies;

/// <summary>A box that drops something when it is broken.</summary>
public class E_LootBox : EnemyController;
