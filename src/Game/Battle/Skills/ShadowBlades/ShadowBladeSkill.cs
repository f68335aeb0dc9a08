using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>
/// A row of thrusts: the first where the hero walks, the others at the nearest enemy, or all round without one.
/// With the right gear each thrust of every fifth attack sends a tornado on its way.
/// </summary>
public sealed class ShadowBladeSkill : SwingSkill
{
    const int TornadoAttack = 5;
    const float TornadoShare = 0.5f;

    public Template? m_Tornado;

    /// <summary>How far from the hero's chest a thrust starts.</summary>
    public float m_SpawnRadius = 0.25f;

    /// <summary>The share of his most HP that each kill gives back.</summary>
    public float healOnKill;

    readonly KillListeners m_OnKill;
    Template? m_SwordTornado;
    int slashTime;
    float m_FrontAngle;
    bool m_IsThrusting;

    public ShadowBladeSkill() => m_OnKill = new KillListeners(HealOnEnemyKilled, null);

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        m_SwordTornado = Pooled(m_Tornado);
    }

    public override void ActivateSkill()
    {
        base.ActivateSkill();
        slashTime = 0;
    }

    protected override IEnumerator<Wait> IVolley()
    {
        m_IsThrusting = false;
        m_FrontAngle = m_Hero.m_MoveDirection.Angle();
        slashTime = slashTime % TornadoAttack + 1;
        yield return Wait.For(base.IVolley());
        while (m_IsThrusting) yield return Wait.NextFrame;
    }

    protected override void Fire(int index) => Run(ISlash());

    IEnumerator<Wait> ISlash()
    {
        m_IsThrusting = true;
        for (int index = 0; index < Stat.projectileCount; index++)
        {
            DoSlash(DirectionOf(index));
            yield return Wait.Seconds(m_Spacing);
        }
        m_IsThrusting = false;
    }

    Vector2 DirectionOf(int index) => index > 0 && m_Hero.GetClosestInRadius(detect_value) is { } enemy
        ? (Foes.MiddleOf(enemy) - Chest).Normalized()
        : InRing(m_FrontAngle, index, Stat.projectileCount);

    void DoSlash(Vector2 direction)
    {
        SoundConfig.getInstance().PlaySoundShadowBlade();
        if (slashTime == TornadoAttack && Gear.m_SwordCyclone) ShootSwordWave(direction);
        if (Blow(direction) is not { } blade) return;
        blade.Position += direction * m_SpawnRadius;
        blade.m_OnKill = m_OnKill;
    }

    void ShootSwordWave(Vector2 direction)
    {
        if (Wave(m_SwordTornado, m_Hero.Position, TornadoShare) is not { } tornado) return;
        tornado.m_OnKill = m_OnKill;
        tornado.StartMove(direction, Speed);
    }

    void HealOnEnemyKilled(EnemyController enemy) => m_Hero.HealOnKill(healOnKill);
}
