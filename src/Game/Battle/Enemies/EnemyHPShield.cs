namespace Gildrun.Battle.Enemies;

/// <summary>A shield that takes all hits in its owner's place until it breaks; what is left of the last one is lost.</summary>
public sealed class EnemyHPShield : ShieldBubble
{
    const float MostAbsorbed = 0.99f;

    public EnemyController? m_Owner;
    public Template? m_BreakEffect;
    public float m_HP;

    /// <summary>The share of each hit that costs it nothing.</summary>
    public float m_ShieldAbsorbtion { get; private set; }

    public bool IS_ACTIVE => Object.ActiveSelf;

    public void SetShield(float hp, float absorbtion)
    {
        m_HP = hp;
        m_ShieldAbsorbtion = Math.Clamp(absorbtion, 0, MostAbsorbed);
        SetActive(hp > 0);
    }

    public void Damage(float dmg)
    {
        if (!IS_ACTIVE) return;
        m_HP -= (1 - m_ShieldAbsorbtion) * dmg;
        Flash();
        if (m_HP > 0) return;
        OneShot.Play(m_BreakEffect, Position, Object.Scale.Y);
        m_Owner?.OnHPShieldBroken();
        TurnOffShield();
    }

    public void TurnOffShield() => SetActive(false);
}
