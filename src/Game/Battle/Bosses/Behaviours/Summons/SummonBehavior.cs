/*
 * Spawns pooled enemies for a boss and keeps track of them until it is gone. Initialize must come
 * first, as it looks up the model and prefab that a summons needs. Each call of SummonEnemies then
 * works out the stats once, asks Places for the spots and hands each to SpawnEnemy, which marks
 * the enemy with the boss's id. IsServing reads that mark, so that KillAllSummons passes over
 * enemies that now belong to another.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss calls enemies of one kind into its arena, as strong as the battle's others; they leave when it dies.</summary>
public abstract class SummonBehavior(BossController boss, EnemyNameCode enemyToSummon, int summonCount) : BossBehavior(boss)
{
    const float WallMargin = 0.5f;

    readonly List<EnemyController> m_Summoned = [];
    ZombieModel? m_EnemyModel;
    Template? m_PrefabEnemy;

    /// <summary>Those who are still on the field; the pool may have given the others a new life elsewhere.</summary>
    public IEnumerable<EnemyController> enemiesSummoned => m_Summoned.Where(IsServing);

    protected int SummonCount => summonCount;

    public override void Initialize()
    {
        m_EnemyModel = GameDataManager.GetEnemyData(enemyToSummon);
        if (m_EnemyModel is null) return;

        var prefabs = GamePrefabManager.getInstance();
        var gun = GameDataManager.CheckEnemyGunData(m_EnemyModel.m_Gun);
        m_PrefabEnemy = prefabs.GetPrefabEnemy(enemyToSummon, BossNameCode.None);
        GamePrefabManager.CreateRecyleBin(m_Boss.m_Signs.m_SummonEffect, OneShot.Bin);
        Assets.PreloadArtOf([m_PrefabEnemy, gun is null ? null : prefabs.GetPrefabEnemyBullet(gun)]);
    }

    public override void OnBossGone() => KillAllSummons();

    public void KillAllSummons()
    {
        // The query is lazy; the copy settles who must go before the first Expire changes
        // anything.
        foreach (var enemy in enemiesSummoned.ToList()) enemy.Expire(true);
        m_Summoned.Clear();
    }

    public void SummonEnemies()
    {
        // Outside a battle, without data for the kind or while spawning is barred, nothing comes
        // and no sound plays.
        if (InGameManager.Battle is not { } battle || m_EnemyModel is not { } kind || !InGameManager.getInstance().CAN_SPAWN_ENEMY) return;
        // Done before spawning, since the pool may hand a dead one back: it would pass IsServing
        // again and be listed twice.
        m_Summoned.RemoveAll(enemy => !IsServing(enemy));
        var map = battle.m_MissionController.m_MapController;
        var stats = StatsOf(kind, battle);
        // An override of Places may reach past a wall, as with offsets from a boss at the edge, so
        // each place goes through KeepInside.
        foreach (var place in Places(map)) SpawnEnemy(kind, stats, map.KeepInside(place, WallMargin));
        BossSounds.Summon();
    }

    protected override void Begin()
    {
        m_Boss.DoIdle(true);
        SummonEnemies();
    }

    /// <summary>Anywhere in the arena.</summary>
    protected virtual IEnumerable<Vector2> Places(MapControllerGenerate map)
    {
        for (int i = 0; i < summonCount; i++) yield return BossFight.RandomPlace(map);
    }

    static EnemyStatCache StatsOf(ZombieModel kind, InGameBase battle)
    {
        var run = GameDataManager.getInstance();
        // Outside a boss raid the stats follow the timer: at 150 the quotient is cut to 2, and 1
        // more makes 3.
        if (run.m_GameMode != GameMode.BossRaid) return run.GetBossStats(kind, (int)(battle.GetTimer() / 60) + 1);
        float scale = run.CalcEnemyScaleState();
        return EnemyStatCache.Of(kind).WithStrength(value => GameUtils.CalcStatBossRaid(value, run.m_CurRound + 1, scale));
    }

    bool IsServing(EnemyController enemy) => enemy.IsLive && enemy.m_GroupID == m_Boss.Id && enemy.m_CurrentState != ZombieState.Die;

    void SpawnEnemy(ZombieModel kind, EnemyStatCache stats, Vector2 place)
    {
        // A failed spawn skips just this enemy, so fewer than asked for may come.
        if (TrashMan.spawn<EnemyController>(m_PrefabEnemy, place) is not { } enemy) return;
        enemy.SetCalcStat(stats.cache_hp, stats.cache_dmg_ranged, stats.cache_dmg_melee, stats.cache_speed);
        enemy.ResetData();
        enemy.m_GroupID = m_Boss.Id;
        enemy.m_NotFromGroup = true;
        enemy.IS_BOSS_WAVE = false;
        enemy.m_IsAOEOnDeath = kind.m_DefaultAOEOnDeath;
        enemy.m_AOEOnDeath = kind.m_AOEOnDeath;
        m_Summoned.Add(enemy);

        enemy.DoChangeTargetAttack();
        enemy.DoAppear();
        enemy.DoActive();
        enemy.SetAttackImmediately();
        enemy.DoTurnTowardTarget();
        OneShot.Play(m_Boss.m_Signs.m_SummonEffect, enemy.Middle);
    }
}
