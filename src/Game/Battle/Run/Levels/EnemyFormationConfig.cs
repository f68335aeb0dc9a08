using System.Numerics;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>A designer's tool: shows a group's formation as figures, and writes back where they were moved to.</summary>
public sealed class EnemyFormationConfig : Component
{
    public EnemyGroupModel enemyGroupData = new();
    public readonly List<SceneObject> enemyList = [];

    public SceneObject enemyContainer => field ??= new SceneObject("Enemies", Object);

    string Kind => enemyGroupData.m_BossClass != BossNameCode.None ? $"{enemyGroupData.m_BossClass}" : $"{enemyGroupData.m_EnemyClass}";

    public void AddEnemy()
    {
        var pose = GameUtils.LoadPrefabZombiePose(enemyGroupData.m_EnemyClass, enemyGroupData.m_BossClass);
        var enemy = pose?.Instantiate(enemyContainer) ?? PlainFigure();
        enemy.LocalPosition = Vector2.Zero;
        enemy.LocalScale = Vector2.One;
        enemyList.Add(enemy);
    }

    public void ResetFormation()
    {
        enemyGroupData.SetFormation([]);
        enemyList.Clear();
        enemyContainer.DestroyChildren();
    }

    public void UpdatePosition() => enemyGroupData.SetFormation([.. enemyList.Select(enemy => enemy.LocalPosition)]);

    public void UpdatePositionByData()
    {
        foreach (var (enemy, place) in enemyList.Zip(enemyGroupData.m_FormationPos)) enemy.LocalPosition = place;
    }

    // A kind needs a pose of its own only where its figure at rest will not do.
    SceneObject PlainFigure()
    {
        var enemy = new SceneObject(Kind, enemyContainer);
        enemy.Add<Figure>().Data = Assets.Load<FigureData>(Kind);
        return enemy;
    }
}
