using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Data;

namespace Gildrun.Battle.Field;

/// <summary>A hazard that strikes again and again at whoever stays in it.</summary>
public class TrapDPS : TrapController
{
    public float m_Dam = 100;
    public DamEffectModel m_DmgEffect;

    /// <summary>The seconds from one strike to the next.</summary>
    public float timeUpdate = 0.5f;

    float m_NextStrike;

    public Collider? m_Collider => field ??= Object.GetInChildren<Collider>(includeHidden: true);

    public override void ActiveTrap()
    {
        base.ActiveTrap();
        CalcDam();
        m_NextStrike = Clock.Time + timeUpdate;
        m_Collider?.Enabled = true;
    }

    protected virtual void CalcDam() { }

    /// <summary>Hurts a hero, unless he is immune to what lies on the ground. Without damage it has only its effect.</summary>
    protected void Strike(HeroController hero)
    {
        if (hero.m_HeroDataCurrent.m_ImmuneGroundPoison) return;
        if (m_Dam > 0) hero.Hurt(DamModel.Fresh(m_Dam, DamType.Melee) with { m_DamEffect = m_DmgEffect, m_Source = Object }, null);
        else if (hero.CanHitted()) hero.ApplyHarmfulEffect(m_DmgEffect);
    }

    // Off and on again, the collider meets everybody inside it anew.
    protected override void OnFrame()
    {
        if (!IS_ACTIVE || Clock.Time < m_NextStrike || m_Collider is not { Enabled: true } area) return;
        m_NextStrike = Clock.Time + timeUpdate;
        area.Enabled = false;
        area.Enabled = true;
    }
}
