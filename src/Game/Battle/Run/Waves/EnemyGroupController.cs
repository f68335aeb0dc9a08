/*
 * Spawns the enemies of one group record and reports them to the tally of the spawner that owns
 * it. The constructor looks up row, skin and template once; a group that lacks the row or the
 * template places nobody. Each call of Place goes through the batches and the formation, where
 * Prepare takes an enemy from the pool and gives it its numbers and tricks, and SendIn counts it
 * and lets it appear. The shield's hit points are the only state kept between placements.
 */
using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

/// <summary>Turns a placement of one group into enemies from the pool, with their numbers and the group's tricks.</summary>
public sealed class EnemyGroupController
{
    const float LeastStat = 0.1f;

    readonly EnemyTally m_Tally;
    readonly Template? m_PrefabEnemy;

    // Worked out at the first placement, and kept.
    float m_ShieldHP;

    public EnemyGroupController(EnemyGroupModel record, EnemyTally tally)
    {
        // Comes first, because IsOfBosses, KindName and ChooseSkin all read the record.
        m_EnemyGroupData = record;
        m_Tally = tally;
        m_EnemyData = IsOfBosses ? GameDataManager.GetBossData(record.m_BossClass) : GameDataManager.GetEnemyData(record.m_EnemyClass);
        m_PrefabEnemy = GamePrefabManager.getInstance().GetPrefabEnemy(record.m_EnemyClass, record.m_BossClass, ChooseSkin());
        if (!CanPlace) Log.Warning($"A level asks for {KindName}, who has no {(m_EnemyData is null ? "row" : "template")}");
    }

    public EnemyGroupModel m_EnemyGroupData { get; }

    public ZombieModel? m_EnemyData { get; }

    public bool CanPlace => m_EnemyData is not null && m_PrefabEnemy is not null;

    static GameDataManager RunData => GameDataManager.getInstance();

    static GameConfigManager Tuning => GameConfigManager.getInstance();

    bool IsOfBosses => m_EnemyGroupData.m_BossClass != BossNameCode.None;

    string KindName => IsOfBosses ? m_EnemyGroupData.m_BossClass.ToString() : m_EnemyGroupData.m_EnemyClass.ToString();

    /// <summary>Makes all batches at once; they appear one after the other. With a size, they are the bosses of the round.</summary>
    public void Place(Placement placement, EnemyStatCache stats, float? bossSize = null)
    {
        if (m_EnemyData is not { } kind || m_PrefabEnemy is null) return;

        var record = m_EnemyGroupData;
        // The floor is applied before the defence multiplier, so a speed of 0.05 becomes 0.1 and
        // is then multiplied.
        stats = stats.WithStrength(static value => MathF.Max(value, LeastStat)) with
        {
            cache_speed = MathF.Max(stats.cache_speed, LeastStat) * (RunData.IsDefense ? Tuning.CF_DEFENSE_SPEED_MULTIPLIER : 1),
        };
        // With 200 hit points and a scale of 0.5 the shield gets 100, and keeps them when later
        // placements bring stronger stats. A scale of 0 leaves the field at 0, so it is worked out
        // again next time.
        if (m_ShieldHP <= 0) m_ShieldHP = stats.cache_hp * ShieldScale();

        // Three batches of a formation with four places make up to 12 enemies. With a delay time
        // of 1 and a delta time of 0.5, the batches get delays of 1, 1.5 and 2.
        for (int batch = 0; batch < record.m_NumberEnemy; batch++)
        {
            bool placed = false;
            foreach (var offset in record.m_FormationPos)
            {
                if (Prepare(kind, placement.At + offset, stats, bossSize) is not { } enemy) continue;

                SendIn(enemy, placement, record.m_DelayTime + record.m_DeltaTime * batch);
                placed = true;
            }
            // A batch of which nobody came out of the pool is not counted, or the tally would wait
            // for a death that cannot come.
            if (placed) m_Tally.AddBatch();
        }
    }

    EnemyController? Prepare(ZombieModel kind, Vector2 position, EnemyStatCache stats, float? bossSize)
    {
        if (TrashMan.spawn<EnemyController>(m_PrefabEnemy, position) is not { } enemy) return null;

        enemy.SetCalcStat(stats.cache_hp, stats.cache_dmg_ranged, stats.cache_dmg_melee, stats.cache_speed);
        enemy.ResetData();
        enemy.IS_BOSS_WAVE = bossSize is not null;
        if (bossSize is { } size) enemy.Object.LocalScale = new(size);
        if (kind.m_EnemyRank == EnemyRank.Mob) GiveTricks(enemy);
        if (DeathEffect(kind) is { } effect)
        {
            enemy.m_IsAOEOnDeath = true;
            enemy.m_AOEOnDeath = effect;
        }
        return enemy;
    }

    void SendIn(EnemyController enemy, Placement placement, float delay)
    {
        // The tally stamps its id on the enemy and recognises its death by that, so this comes
        // before the enemy appears.
        m_Tally.Add(enemy);
        InGameManager.ChangeTargetAttack(enemy);
        enemy.DoAppear(delay);
        enemy.DoActive();
        if (m_EnemyData?.m_EnemyMoveType == ZombieModel.EnemyMoveType.Dive)
        {
            // Taken from the placement's point and not from each enemy's own place, so a formation
            // dives in parallel: from (0, 10) towards (0, 0) all go (0, -1).
            enemy.enemyDirection = (placement.Faces - placement.At).Normalized();
            enemy.Face(enemy.enemyDirection);
        }
        if (!enemy.IS_BOSS_WAVE || InGameManager.Battle is not { } battle) return;

        battle.AddBoss(enemy);
        enemy.m_OnHPUpdated = battle.OnBossHPUpdated;
    }

    void GiveTricks(EnemyController enemy)
    {
        var record = m_EnemyGroupData;
        // A shield owed to the daily handicap alone gets an absorption of 0 and no boosts; those
        // belong to groups whose record has a shield.
        if (m_ShieldHP > 0) enemy.SetHPShield(m_ShieldHP, record.m_HasHPShield ? record.m_HPShieldAbsorbtion : 0);
        (enemy.m_DmgShootShieldBoost, enemy.m_DmgMeleeShieldBoost, enemy.m_SpeedShieldBoost) =
            record.m_HasHPShield ? (record.m_DmgShootShieldBoost, record.m_DmgMeleeShieldBoost, record.m_SpeedShieldBoost) : (0, 0, 0);

        enemy.m_MitosisCount = record.m_MitosisCount;
        enemy.m_MitosisHPScale = record.m_MitosisHPScale;
        enemy.m_MitosisDmgShootScale = record.m_MitosisDmgShootScale;
        enemy.m_MitosisDmgMeleeScale = record.m_MitosisDmgMeleeScale;
        enemy.m_MitosisSpeedScale = record.m_MitosisSpeedScale;

        enemy.m_HaveImmortalShield = record.m_HaveImmortalShield;
        enemy.m_DelayImmortalShield = record.m_ImmortalShieldDelay;
        enemy.m_ImmortalShieldDuration = record.m_ImmortalShieldDuration;
        enemy.m_ImmortalShieldCD = record.m_ImmortalShieldCD;
        enemy.m_GroundBulletCount = record.m_GroundBulletCount;
    }

    float ShieldScale()
    {
        if (m_EnemyGroupData.m_HasHPShield) return m_EnemyGroupData.m_HPShieldScale;
        return RunData.Rules.HasHandicap(DailyChallengeDisadvantage.Shielded) ? Tuning.CF_DAILY_CHALLENGE_ENEMY_SHIELD : 0;
    }

    DamEffectModel? DeathEffect(ZombieModel kind)
    {
        // The group's own effect replaces that of the rules; the two are not combined.
        if (m_EnemyGroupData.m_DmgEffectOnDeath.m_Type != DamEffect.None) return m_EnemyGroupData.m_DmgEffectOnDeath;
        return RunData.Rules.DeathEffect(kind);
    }

    // In a season's event, those whom the level has not dressed wear one of its costumes.
    string? ChooseSkin()
    {
        if (!string.IsNullOrEmpty(m_EnemyGroupData.m_SkinName)) return m_EnemyGroupData.m_SkinName;
        if (RunData.Rules.EnemyTheme is not { } theme) return null;

        // Drawn once, by the constructor, so one costume serves the whole group. Without a costume
        // for the theme the answer is null.
        return GameDataManager.GetEnemySkinName(KindName)?.GetValueOrDefault(theme) is { Count: > 0 } skins ? Dice.Pick(skins) : null;
    }
}
