namespace Gildrun.Data;

/// <summary>The numbers of an enemy or a boss.</summary>
public sealed class ZombieModel
{
    /// <summary>Stable stays, Chase walks at the hero, Dive keeps its first direction.</summary>
    public enum EnemyMoveType { Stable, Chase, Dive }

    public EnemyRank m_EnemyRank;
    public EnemyNameCode m_EnemyNameCode = EnemyNameCode.None;
    public BossNameCode m_BossNameCode;
    public EnemyMoveType m_EnemyMoveType;
    public string? m_Gun;
    public float m_MoveSpeed;
    public float m_HP = 100;
    public float m_DamShot = 10;
    public float m_DamMelee = 10;
    public float m_CoolDownATK = 1;
    public float m_TimeUpdate = 0.4f;
    public float m_SpawnRadius = 5;
    public bool m_CanBeDamagedByBomb = true;
    public bool m_AutoExpire;
    public float m_ExpireTime = 10;
    public bool m_SpawnOutsideBound;
    public bool m_DropGold;
    public bool m_DefaultAOEOnDeath;
    public DamEffectModel m_AOEOnDeath;

    public bool IsBoss() => m_BossNameCode != BossNameCode.None;

    public ZombieModel Clone()
    {
        var copy = (ZombieModel)MemberwiseClone();
        copy.Normalize();
        return copy;
    }

    public void Normalize()
    {
        if (m_EnemyNameCode != EnemyNameCode.None) m_BossNameCode = BossNameCode.None;
    }

    /// <summary>The configured numbers of this kind of enemy; a copy of this model when the table does not know the kind.</summary>
    public ZombieModel CalcStats()
    {
        string code = IsBoss() ? m_BossNameCode.ToString() : m_EnemyNameCode.ToString();
        if (DBHelper.GetZombieModelByNameCode(code) is not { } found) return Clone();

        if (IsBoss())
        {
            found.m_EnemyNameCode = EnemyNameCode.None;
            found.m_BossNameCode = m_BossNameCode;
        }
        return found;
    }
}
