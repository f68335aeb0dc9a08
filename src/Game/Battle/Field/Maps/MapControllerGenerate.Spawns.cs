/*
 * Furnishes the map with loot boxes and traps while a mission runs. OnFrame advances a timer for
 * each kind, and when one is due it picks a tile near the hero for each piece and has that tile
 * generate it. A destroyed box is reported through the observer center, and its spot is vacated.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Battle.Field;

// Loot boxes and traps, a few at a time.
public sealed partial class MapControllerGenerate
{
    public bool m_CreateBoxes = true, m_CreateTrap;
    public float m_BoxSpawnInterval = 15, m_TrapSpawnInterval = 20;
    public int m_BoxesPerSpawn = 3, m_TrapsPerSpawn = 3;

    /// <summary>How far from the hero they turn up, in tiles.</summary>
    public float m_BoxSpawnDistanceMinScale = 1.5f, m_BoxSpawnDistanceMaxScale = 3;
    public float m_TrapSpawnDistanceMinScale, m_TrapSpawnDistanceMaxScale = 2;

    float currentTimeSpawnBox, currentTimeSpawnTrap;

    public void ResetSpawnBoxTimer() => currentTimeSpawnBox = 0;

    public void ResetSpawnTrapTimer() => currentTimeSpawnTrap = 0;

    public void SpawnBoxAtRandomLocation() => PartNearHero(m_BoxSpawnDistanceMinScale, m_BoxSpawnDistanceMaxScale).GenerateLootBox();

    public void SpawnTrapAtRandomLocation() => PartNearHero(m_TrapSpawnDistanceMinScale, m_TrapSpawnDistanceMaxScale).GenerateTrap();

    /// <summary>
    /// Paired with the removal in OnDestroy, without which the center would go on calling a
    /// destroyed map.
    /// </summary>
    protected override void OnCreate() => EnemyObserverCenter.DefaultCenter.AddObserver(NotificationKey.OnBoxDestroyed, OnBoxDestroyed);

    protected override void OnDestroy() => EnemyObserverCenter.DefaultCenter.RemoveObserver(NotificationKey.OnBoxDestroyed, OnBoxDestroyed);

    protected override void OnFrame()
    {
        if (InGameManager.IS_PAUSE || InGameManager.Battle is not { MISSION_STARTED: true, IS_ENDED_GAME: false } battle) return;
        // IsDue comes last because it advances the timer: during a boss fight the wait for boxes
        // stands still and later resumes where it stopped. Traps have no such condition.
        if (m_CreateBoxes && !battle.m_IsFightingBoss && IsDue(ref currentTimeSpawnBox, m_BoxSpawnInterval))
        {
            for (int i = 0; i < m_BoxesPerSpawn; i++) SpawnBoxAtRandomLocation();
        }
        if (m_CreateTrap && IsDue(ref currentTimeSpawnTrap, m_TrapSpawnInterval))
        {
            for (int i = 0; i < m_TrapsPerSpawn; i++) SpawnTrapAtRandomLocation();
        }
    }

    static bool IsDue(ref float waited, float interval)
    {
        waited += Clock.Delta;
        if (waited < interval) return false;
        // The excess is dropped, not carried over: a wait of 15.02 against 15 starts again from 0.
        waited = 0;
        return true;
    }

    MapPart PartNearHero(float nearest, float furthest)
    {
        // Between side walls the way is only up or down, since a sideways one could lead out of
        // the map.
        var way = m_LimitX ? new Vector2(0, Dice.Chance(0.5f) ? 1 : -1) : Dice.Direction;
        var hero = InGameManager.Hero?.Position ?? Vector2.Zero;
        // The distance is drawn in tiles: 1.5 to 3 for boxes by default, times m_ExpandDistance.
        return PartAt(SearchMapPartFromPos(hero + way * Dice.Range(nearest, furthest) * m_ExpandDistance));
    }

    void OnBoxDestroyed(EnemyController enemy)
    {
        if (enemy is not E_LootBox box) return;
        // The tile is not looked up; each part gets the box's group and spot numbers.
        foreach (var part in m_Parts.Values) part.Vacate(box.m_GroupID, box.m_MapBoxID);
    }
}
