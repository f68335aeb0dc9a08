using Gildrun.Battle.Enemies;
using Gildrun.Battle.Hud;

namespace Gildrun.Battle.Characters;

/// <summary>The health of a helper whom enemies can hurt: it goes in whole numbers, and each hit is followed by a safe moment.</summary>
public class CompanionHealth : Component
{
    const float ImmortalSeconds = 0.2f;

    [Child] CompanionHitbox[] m_Hitbox = [];
    [Child] public BloodBar m_HPBar = null!;

    float m_MortalAgainAt;

    public event Action? Emptied;

    public float maxHP { get; private set; }
    public float currentHP { get; private set; }
    public bool IS_IMMORTAL => Clock.Time < m_MortalAgainAt;

    /// <summary>1 at a hit, and 0 again when the safe moment is over.</summary>
    public float Sting => Maths.Clamp01((m_MortalAgainAt - Clock.Time) / ImmortalSeconds);

    public bool CanBeHit
    {
        get => m_Hitbox[0].m_CanBeHit;
        set
        {
            foreach (var hitbox in m_Hitbox) hitbox.m_CanBeHit = value;
        }
    }

    public void SetHP(float health)
    {
        maxHP = health;
        currentHP = health;
        DoImmortal(0);
        m_HPBar.SetValue(1);
    }

    /// <summary>No hit counts for so long.</summary>
    public virtual void DoImmortal(float seconds) => m_MortalAgainAt = Clock.Time + seconds;

    protected virtual bool TakesHits => !IS_IMMORTAL;

    protected override void OnCreate()
    {
        foreach (var hitbox in m_Hitbox) hitbox.m_OnHitByEnemies += DoHittedByEnemies;
    }

    protected virtual void TakeDamage(float dam)
    {
        currentHP -= MathF.Truncate(dam);
        if (currentHP < 1) currentHP = 0;
        m_HPBar.SetValue(Maths.InverseLerp(0, maxHP, currentHP), true);
        if (currentHP == 0) Emptied?.Invoke();
    }

    void DoHittedByEnemies(DamModel hit, EnemyController? enemy)
    {
        if (!TakesHits) return;

        DoImmortal(ImmortalSeconds);
        TextDMGEffect.Spawn(m_HPBar.Position, -hit.m_Dam, hit.m_IsCrit, hit.m_DamBySkill);
        TakeDamage(hit.m_Dam);
    }
}
