/*
 * Decides what an enemy leaves on the field at its end. LeaveLegacy lets a mob split into smaller
 * copies and send out ground bullets, and lets an enemy of any rank leave a blast or a cloud.
 * ResetLegacy clears the switches for this, so they have to be set after ResetData in each life. A
 * copy is a spawned enemy that SplitOff scales, resets and makes appear, in that order.
 */
using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

// What it leaves behind: smaller copies, a blast or a cloud, and cracks in the ground.
public partial class EnemyController
{
    const float SplitOffSize = 0.5f;

    public int m_MitosisCount;
    public float m_MitosisHPScale = 0.5f, m_MitosisDmgShootScale = 0.5f, m_MitosisDmgMeleeScale = 0.5f, m_MitosisSpeedScale = 1.5f;

    public bool m_IsAOEOnDeath;
    public DamEffectModel m_AOEOnDeath;
    public int m_GroundBulletCount;

    public void SpawnGroundBullet(Vector2 posStart, Vector2 direction)
    {
        var prefabs = GamePrefabManager.getInstance();
        E_BulletController.Load(prefabs.m_GroundAOEBullet, posStart, prefabs.m_GroundAOEBulletModel, this)?.StartMove(direction);
    }

    /// <summary>Leaves a poison cloud where it stands: a large one, unless it is a mob.</summary>
    protected void LeaveCloud(float dam, float seconds)
    {
        var prefabs = GamePrefabManager.getInstance();
        E_PoisonousSmoke.Leave(IsMob ? prefabs.e_PoisonousSmokePrefab : prefabs.e_PoisonousSmokeBigPrefab, Position, dam, seconds);
    }

    void ResetLegacy()
    {
        m_MitosisCount = m_GroundBulletCount = 0;
        m_IsAOEOnDeath = false;
        m_TimeToDisappear = 0;
    }

    void LeaveLegacy()
    {
        if (IsMob && m_MitosisCount > 0) PerformMitosis();
        if (m_IsAOEOnDeath) CreateAOEOnDeath();
        if (IsMob) SpawnGroundBulletOnDeath();
    }

    void SpawnGroundBulletOnDeath()
    {
        // The bullets spread evenly, starting from its heading: 4 of them with a heading of 30
        // degrees leave at 30, 120, 210 and 300.
        for (int i = 0; i < m_GroundBulletCount; i++)
            SpawnGroundBullet(Position, Maths.Direction(enemyDirection.Angle() + i * 360f / m_GroundBulletCount));
    }

    void PerformMitosis()
    {
        var kind = m_ZombieData.m_EnemyNameCode;
        if (!InGameManager.getInstance().CAN_SPAWN_ENEMY || kind is EnemyNameCode.beholder or EnemyNameCode.None) return;

        var template = GamePrefabManager.getInstance().GetPrefabEnemy(kind, BossNameCode.None);
        for (int i = 0; i < m_MitosisCount; i++)
        {
            var place = Position + Dice.InDisc * Dice.Range(1, 3);
            // Without a battle the raw place is used, and a spawn that yields nothing is skipped.
            TrashMan.spawn<EnemyController>(template, InGameManager.Battle?.NormalizePosDrop(place) ?? place)?.SplitOff(this);
        }
    }

    /// <summary>
    /// The stats go in first because ResetData copies them into the current and original values.
    /// The marks and the scale come after it, since it resets them; it also zeroes m_MitosisCount,
    /// so the copy does not inherit the splitting.
    /// </summary>
    void SplitOff(EnemyController parent)
    {
        SetCalcStat(
            parent.m_HP_Original * parent.m_MitosisHPScale,
            parent.m_DMGShoot_Original * parent.m_MitosisDmgShootScale,
            parent.m_DMGMelee_Original * parent.m_MitosisDmgMeleeScale,
            parent.m_MoveSpeed_Original * parent.m_MitosisSpeedScale);
        ResetData();
        m_GroupID = 0;
        m_NotFromGroup = true;
        IS_BOSS_WAVE = false;
        Object.LocalScale = new Vector2(SplitOffSize);
        m_Hero = parent.m_Hero;
        m_TargetAttack = parent.m_TargetAttack;
        DoAppear();
        DoActive();
        SetAttackImmediately();
        if (m_ZombieData.m_EnemyMoveType != ZombieModel.EnemyMoveType.Dive || m_TargetAttack == null) return;
        // Heads away from the target: with the target at (0, 0) and the parent at (3, 4) this
        // gives (0.6, 0.8).
        enemyDirection = (parent.Position - m_TargetAttack.Position).Normalized();
        Face(enemyDirection);
    }

    void CreateAOEOnDeath()
    {
        var prefabs = GamePrefabManager.getInstance();
        // Takes the larger of the two current damages, 20 out of 12 and 20, into a copy, so
        // m_AOEOnDeath keeps its own value.
        var effect = m_AOEOnDeath with { m_Value = MathF.Max(m_DMGShoot, m_DMGMelee) };
        if (effect.m_Type == DamEffect.PoisonSmoke) LeaveCloud(effect.m_Value, effect.m_EffectTime > 0 ? effect.m_EffectTime : 1);
        if (effect.m_Type is not (DamEffect.Fire or DamEffect.Ice)) return;

        var template = effect.m_Type == DamEffect.Fire ? prefabs.m_EnemyFireAOEPrefab : prefabs.m_EnemyIceAOEPrefab;
        if (TrashMan.spawn<EnemyExAOE>(template, Position) is not { } blast) return;
        blast.m_Owner = this;
        blast.m_DmgEffect = effect;
        blast.StartEffect();
    }
}
