using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;

namespace Gildrun.Battle.Run;

// Bringing back the enemies that the hero has left behind.
public abstract partial class InGameBase
{
    const float RelocationWallGap = 0.3f;

    MapExpandType ExpandType => m_MissionController?.m_MapController?.m_MapExpandType ?? MapExpandType.Infinity;

    public bool CheckAllowRelocate() => ExpandType != MapExpandType.Square;

    /// <summary>A place for an enemy, as far from the hero as its kind appears.</summary>
    public Vector2 RelocateEnemy(EnemyController enemy)
    {
        float radius = enemy.m_ZombieData.m_SpawnRadius * RunData.m_CameraRatioScale;
        return ExpandType switch
        {
            MapExpandType.Infinity => RandomPosition(radius),
            MapExpandType.OnlyVertical => RandomPositionVertical(enemy.m_ZombieData.m_SpawnOutsideBound, radius),
            _ => Vector2.Zero,
        };
    }

    public Vector2 RandomPosition(float spawnRadius) => m_Hero.Position + Dice.Direction * spawnRadius;

    /// <summary>Between the walls, above or below the hero; or anywhere around, for those whom no wall stops.</summary>
    public Vector2 RandomPositionVertical(bool outsideWalls, float radius)
    {
        var middle = new Vector2((minWallPos.X + maxWallPos.X) / 2, m_Hero.Position.Y);
        if (outsideWalls) return middle + Dice.Direction * radius;

        float room = MathF.Max(0, (maxWallPos.X - minWallPos.X) / 2 - RelocationWallGap);
        return middle + new Vector2(Dice.Range(-room, room), Dice.Chance(0.5f) ? radius : -radius);
    }
}
