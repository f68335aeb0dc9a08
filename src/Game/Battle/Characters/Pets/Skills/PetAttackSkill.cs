using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Battle.Skills;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>How a pet attacks: it looses its shots at its target in a fan, once or in several batches.</summary>
public abstract class PetAttackSkill : Component
{
    const int ShotBin = 10;

    public Template m_PetBullet = null!;

    [Child] SceneObject m_FirePoint = null!;

    int m_BatchesLeft;
    float m_NextBatchIn;
    Vector2 m_SpawnPos, m_ShotDirection;

    protected BasePetController m_Pet { get; private set; } = null!;
    protected ActiveWeaponStat m_PetAttackStat { get; private set; } = new();

    /// <summary>Where its aim is measured from.</summary>
    protected virtual Vector2 AimsFrom => m_FirePoint.Position;

    protected virtual int BatchCount => Math.Max(m_PetAttackStat.batch_count, 1);

    public void SetAttackStat(ActiveWeaponStat attackStat) => m_PetAttackStat = attackStat.Clone();

    /// <summary>Fills the pool of its shots, each of which pools what it leaves behind.</summary>
    public void LoadPrefab() => GamePrefabManager.CreateRecyleBin(m_PetBullet, ShotBin);

    public void Shoot()
    {
        if (m_Pet.Target is not { } target) return;
        m_SpawnPos = m_FirePoint.Position;
        m_ShotDirection = (Foes.MiddleOf(target) - AimsFrom).Normalized();
        m_BatchesLeft = BatchCount;
        m_NextBatchIn = 0;
        ShootDueBatches();
    }

    /// <summary>Nothing that it has not yet loosed will leave it.</summary>
    public void Stop() => m_BatchesLeft = 0;

    protected abstract void PlaySound();

    /// <summary>Gives a shot what only this kind of attack has.</summary>
    protected virtual void Load(PetProjectileController shot) { }

    protected override void OnCreate() => m_Pet = Get<BasePetController>()!;

    protected override void OnFrame()
    {
        if (m_BatchesLeft == 0 || InGameManager.IS_PAUSE) return;
        m_NextBatchIn -= Clock.Delta;
        ShootDueBatches();
    }

    void ShootDueBatches()
    {
        for (; m_BatchesLeft > 0 && m_NextBatchIn <= 0; m_BatchesLeft--)
        {
            ShootBatch();
            m_NextBatchIn += m_PetAttackStat.delta_time_batch;
        }
    }

    void ShootBatch()
    {
        PlaySound();
        float middle = (m_PetAttackStat.projectile_count - 1) / 2f;
        for (int index = 0; index < m_PetAttackStat.projectile_count; index++)
            ShootAlong(m_ShotDirection.Rotated(m_PetAttackStat.delta_bullet_angle * (middle - index)));
    }

    void ShootAlong(Vector2 direction)
    {
        if (PetProjectileController.Spawn(m_PetBullet, m_Pet, m_PetAttackStat.dmg_ratio, m_SpawnPos, m_PetAttackStat.size) is not { } shot) return;
        shot.m_Range = m_PetAttackStat.range;
        Load(shot);
        shot.StartMove(direction, m_PetAttackStat.speed);
    }
}
