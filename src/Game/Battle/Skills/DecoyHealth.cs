using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Hud;

namespace Gildrun.Battle.Skills;

/// <summary>The health of a helper whom enemies can hurt: it goes in whole numbers, and each hit is followed by a safe moment.</summary>
public sealed class DecoyHealth : Component
{
    const float ImmortalSeconds = 0.2f;

    [Child] public ZombieTargetAttack m_Target = null!;
    [Child] HeroIllusionHitboxController m_Hitbox = null!;
    [Child] BloodBar m_HPBar = null!;

    float m_MortalAgainAt;

    public event Action? Emptied;

    public float maxHP { get; private set; }
    public float currentHP { get; private set; }
    public bool IS_IMMORTAL => Clock.Time < m_MortalAgainAt;

    /// <summary>1 at a hit, and 0 again when the safe moment is over.</summary>
    public float Sting => Maths.Clamp01((m_MortalAgainAt - Clock.Time) / ImmortalSeconds);

    public bool CanBeHit
    {
        get => m_Hitbox.m_CanBeHit;
        set => m_Hitbox.m_CanBeHit = value;
    }

    public void SetHP(float health)
    {
        maxHP = health;
        currentHP = health;
        m_MortalAgainAt = 0;
        m_Target.CAN_ATTACK = true;
        m_HPBar.SetValue(1);
    }

    protected override void OnCreate() => m_Hitbox.m_OnHitByEnemies += DoHittedByEnemies;

    protected override void OnFrame() => m_Target.CAN_ATTACK = !IS_IMMORTAL;

    void DoHittedByEnemies(DamModel hit, EnemyController? enemy)
    {
        if (IS_IMMORTAL) return;

        m_MortalAgainAt = Clock.Time + ImmortalSeconds;
        m_Target.CAN_ATTACK = false;
        currentHP -= (int)hit.m_Dam;
        if (currentHP < 1) currentHP = 0;
        m_HPBar.SetValue(Maths.InverseLerp(0, maxHP, currentHP), true);
        TextDMGEffect.Spawn(m_HPBar.Position, -hit.m_Dam, hit.m_IsCrit, hit.m_DamBySkill);
        if (currentHP == 0) Emptied?.Invoke();
    }
}
