using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

/// <summary>One hit, as its sender means it; the receiver alone decides what it does. A bonus of 0 is none.</summary>
public struct DamModel
{
    public float m_Dam;
    public DamEffectModel m_DamEffect;
    public DamType m_DamType;

    /// <summary>The perk that the run's statistics credit with the damage.</summary>
    public PerkType m_PerkUsed;

    /// <summary>The bullet, pool or beam that deals it to the hero; none for an enemy's own body.</summary>
    public SceneObject? m_Source;

    /// <summary>One id for one projectile, swing or pulse: an enemy accepts each id once.</summary>
    public int m_InstanceID;

    /// <summary>From the attacker toward the receiver.</summary>
    public Vector2 m_ImpactDirect;

    public float m_Knockback;
    public bool m_IsCrit;
    public bool m_DamBySkill;

    /// <summary>A bonus that grows with the share of health that the receiver has left.</summary>
    public float m_DmgOnHP;

    /// <summary>The chance, from 0 to 1, to kill a mob outright.</summary>
    public float m_InstaKill;

    public float m_BonusDmgMob;
    public float m_BonusDmgElite;
    public float m_BonusDmgBoss;

    /// <summary>A plain hit with an id of its own.</summary>
    public static DamModel Fresh(float dam, DamType type = DamType.Bullet) =>
        new() { m_Dam = dam, m_DamType = type, m_InstanceID = InGameManager.getInstance().GenDamInstanceID() };
}

/// <summary>The kind of a hit.</summary>
public enum DamType { Default = -1, Bullet, Melee, Electric, Laser, Burn, Chasm, Poison, AOE }
