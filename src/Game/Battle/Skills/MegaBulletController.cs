using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;

namespace Gildrun.Battle.Skills;

/// <summary>A great shot of fixed damage that goes straight through enemies, scenery and the heroes of the other team.</summary>
public sealed class MegaBulletController : SkillProjectile
{
    const float TooSlow = 10, UsualSpeed = 20;

    public float m_Dam = 100;
    public float m_LaunchSpeed = UsualSpeed;

    /// <summary>How many enemies it hurts; it flies on through any further ones.</summary>
    public int m_Pierce = 100;

    int m_PierceCount;

    public override float DamageToScenery => m_Dam;

    protected override float Damage => m_Dam;

    public void StartMove(MoveDirect direct) => StartMove(Position + new Vector2((int)direct, 0));

    /// <summary>It is aimed once, and follows nobody.</summary>
    public void StartMove(Vector2 targetPos)
    {
        m_PierceCount = 0;
        StartMove((targetPos - Position).Normalized(), m_LaunchSpeed > TooSlow ? m_LaunchSpeed : UsualSpeed);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IS_ACTIVE) return;

        if (Foes.EnemyAt(other) is { } enemy) Pierce(enemy);
        else if (m_Hero is { IsDead: false } && Foes.Opponent(other.Get<HeroHitboxController>()?.m_Hero, m_Hero) is { } opponent)
        {
            var hit = HitOn(opponent) with { m_DamBySkill = true };
            opponent.DoHitted(ref hit);
        }
    }

    void Pierce(EnemyController enemy)
    {
        if (m_PierceCount < m_Pierce && enemy.DoHitted(HitOn(enemy) with { m_ImpactDirect = Foes.MiddleOf(enemy) - Position }))
            m_PierceCount++;
    }
}
