using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Field;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Enemies;

/// <summary>Keeps putting one kind of enemy on a ring around the hero, inside the map's walls, up to a limit. It needs no waves.</summary>
public sealed class EnemySpawner : Component
{
    const float DecreseSpawnDelayTime = 0.8f, FirstDelay = 0.1f, CheckEvery = 0.5f;
    const int Bin = 5, MostDraws = 30;

    public Template? enemy;
    public MapControllerGenerate? mapController;
    public float spawnRadius = 14;
    public int limit = 10000;

    readonly List<EnemyController> m_Enemies = [];
    HeroController m_Hero = null!;

    public float spawnDelay { get; private set; }
    public int stage { get; private set; }
    public int killCount { get; private set; }

    public void Initialize(HeroController hero)
    {
        m_Hero = hero;
        spawnDelay = FirstDelay;
        stage = 1;
        killCount = 0;
        GamePrefabManager.CreateRecyleBin(enemy, Bin);
        StopRoutines();
        Run(SpawnEnemy());
        Run(ListChecker());
    }

    /// <summary>The pace quickens twice: on leaving the second stage, and the third.</summary>
    public void IncreaseStage()
    {
        if (stage++ is 2 or 3) spawnDelay *= DecreseSpawnDelayTime;
    }

    public void IncreaseKillCount() => killCount++;

    public int GetListCount() => m_Enemies.Count;

    public Vector2? GetNearestEnemyPosition() => m_Enemies.MinBy(one => Vector2.DistanceSquared(one.Position, m_Hero.Position))?.Position;

    public Vector2? GetRandomEnemyPosition() => m_Enemies.Count > 0 ? Dice.Pick(m_Enemies).Position : null;

    /// <summary>A point of the ring inside the walls; where the ring does not reach there, the nearest point that is.</summary>
    public Vector2 RandomPosition()
    {
        for (int draws = 1; ; draws++)
        {
            var point = m_Hero.Position + Dice.Direction * Dice.Range(spawnRadius - 1, spawnRadius + 1);
            var inside = mapController?.KeepInside(point, margin: 1) ?? point;
            if (inside == point || draws == MostDraws) return inside;
        }
    }

    IEnumerator<Wait> SpawnEnemy()
    {
        while (true)
        {
            if (m_Enemies.Count < limit && TrashMan.spawn<EnemyController>(enemy, RandomPosition()) is { } spawned) Deploy(spawned);
            yield return Wait.Seconds(spawnDelay);
        }
    }

    void Deploy(EnemyController spawned)
    {
        spawned.ResetData();
        spawned.m_Hero = m_Hero;
        spawned.DoAppear();
        spawned.DoActive();
        if (!m_Enemies.Contains(spawned)) m_Enemies.Add(spawned);
    }

    IEnumerator<Wait> ListChecker()
    {
        while (true)
        {
            yield return Wait.Seconds(CheckEvery);
            m_Enemies.RemoveAll(static one => !one.IsLive);
        }
    }
}
