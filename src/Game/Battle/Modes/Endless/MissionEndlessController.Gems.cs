using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

// The thief who carries a gem round each floor. He is no part of its waves: it can be won without him.
public sealed partial class MissionEndlessController
{
    const float WallGap = 1;

    static readonly EndlessGemType[] s_Gems =
        [EndlessGemType.ATK, EndlessGemType.ATK_Speed, EndlessGemType.CritRate, EndlessGemType.CritDmg];

    static float Distance => MathF.Sqrt(GameConfigManager.getInstance().CF_ENDLESS_SQR_GEM_RUNNER_DISTANCE);

    /// <summary>Between two boss floors each gem comes once.</summary>
    void SetupGemHolder()
    {
        RunData.m_SpawnGemHolder = !IsBossFloor;
        if (IsBossFloor) RunData.m_EndlessUsedGemType.Clear();
        var left = s_Gems.Except(RunData.m_EndlessUsedGemType).ToList();
        RunData.currentEndlessGemType = IsBossFloor || left.Count == 0 ? EndlessGemType.None : Dice.Pick(left);
    }

    void SpawnEndlessGemHolder(EndlessGemType gemType)
    {
        if (!RunData.m_SpawnGemHolder || !s_Gems.Contains(gemType)) return;

        var code = EnemyNameCode.endless_orc_atk + (gemType - EndlessGemType.ATK);
        var template = GamePrefabManager.getInstance().GetPrefabEnemy(code, BossNameCode.None);
        if (GameDataManager.GetEnemyData(code) is not { } kind || TrashMan.spawn<E_EndlessBuffHolder>(template) is not { } thief) return;

        int minute = (int)((Battle?.GetTimer() ?? 0) / 60) + 1;
        var stats = RunData.GetEnemyStatCacheEndless(kind, minute, currentRound + 1);
        thief.SetConfig(kind);
        thief.SetCalcStat(stats.cache_hp, stats.cache_dmg_ranged, stats.cache_dmg_melee, kind.m_MoveSpeed);
        thief.ResetData();
        thief.m_EndlessGemType = gemType;
        thief.m_GroupID = Id;

        // Whoever waits for the boss does not get the gem for nothing.
        thief.m_ZombieData.m_CanBeDamagedByBomb = false;
        SetCourse(thief, InGameManager.Hero?.Position ?? Vector2.Zero);
        InGameManager.ChangeTargetAttack(thief);
        thief.m_OnDie += _ => RunData.m_SpawnGemHolder = false;
        thief.DoAppear();
        Battle?.AddBoss(thief);
        thief.m_OnHPUpdated = dmg => Battle?.OnBossHPUpdated(dmg);
    }

    /// <summary>Round and round on an open map, from corner to corner in a lane, and from wall to wall in a court.</summary>
    void SetCourse(E_EndlessBuffHolder thief, Vector2 hero)
    {
        var kind = m_MapController.m_MapExpandType;
        thief.m_MoveCircularly = kind == MapExpandType.Infinity;
        thief.isOnVerticalMap = kind == MapExpandType.OnlyVertical;
        thief.m_CanChangeDirection = kind == MapExpandType.Square;
        thief.m_CircularRadius = Distance;
        thief.m_MovePos = thief.isOnVerticalMap ? CornersOfLane() : [];
        thief.Position = thief.m_MoveCircularly ? Dice.Direction * Distance : m_MapController.KeepInside(-hero, WallGap);

        var way = (thief.Position - hero).Normalized();
        thief.enemyDirection = !thief.isOnVerticalMap ? way : way.Y > 0 ? Vector2.UnitY : -Vector2.UnitY;
        thief.Face(thief.enemyDirection);
    }

    List<Vector2> CornersOfLane()
    {
        float side = m_MapController.Inside.Max.X - WallGap;
        return [new(side, Distance), new(side, -Distance), new(-side, -Distance), new(-side, Distance)];
    }
}
