using System.Numerics;

namespace Gildrun.Battle.Enemies;

/// <summary>Ranks enemies by their health, or by how far they are from an object.</summary>
public sealed class ZombieSort(SceneObject root, ZombieSortType sortType, bool descending = false) : IComparer<EnemyController>
{
    public int Compare(EnemyController? x, EnemyController? y) => ValueOf(x).CompareTo(ValueOf(y)) * (descending ? -1 : 1);

    float ValueOf(EnemyController? enemy) =>
        enemy is null ? 0 : sortType == ZombieSortType.HP ? enemy.m_HP : Vector2.DistanceSquared(enemy.Position, root.Position);
}

/// <summary>What enemies are ranked by.</summary>
public enum ZombieSortType { HP, Distance }
