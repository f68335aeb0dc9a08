using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Something pooled that hurts on a hero's behalf: a bolt, a blade, a blast.</summary>
public abstract class ActiveProjectile : Component
{
    /// <summary>The owner, set by whoever takes it from the pool.</summary>
    public HeroController m_Hero = null!;

    /// <summary>The perk that its hits are credited to.</summary>
    public PerkType m_PerkType;

    /// <summary>Whether it may hit.</summary>
    public bool IS_ACTIVE;

    public Vector2 m_MoveDirection;
    public float m_DmgRatio;
    public float m_Knockback;

    /// <summary>Each target takes one hit for each id.</summary>
    public int m_DmgIDInstance;

    public float m_StartTime;
    public float m_LifeTime;
    public DamEffectModel m_DmgEffect;

    /// <summary>Whether its effect also takes on bosses.</summary>
    public bool m_DmgEffectDamageBoss = true;

    /// <summary>What its touch takes from scenery that can be broken.</summary>
    public virtual float DamageToScenery => m_Hero.m_ATKCache * m_DmgRatio;

    /// <summary>Says whose it is, and how hard it hits.</summary>
    public void Arm(HeroController hero, PerkType perk, float dmgRatio)
    {
        m_Hero = hero;
        m_PerkType = perk;
        m_DmgRatio = dmgRatio;
    }

    /// <summary>Back to the pool.</summary>
    public virtual void End()
    {
        IS_ACTIVE = false;
        TrashMan.despawn(Object);
    }

    /// <summary>Forgets the last life.</summary>
    public virtual void ResetData() => RenewId();

    /// <summary>Lets it hit again all whom it has hit so far.</summary>
    protected void RenewId() => m_DmgIDInstance = InGameManager.getInstance().GenDamInstanceID();
}
