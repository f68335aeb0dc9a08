namespace Gildrun.Battle.Enemies;

/// <summary>Who is told when a hit kills an enemy, and when that body leaves the field.</summary>
public record struct KillListeners(Action<EnemyController>? OnDeath, Action<EnemyController>? OnDisappear);
