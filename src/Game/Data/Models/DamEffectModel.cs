namespace Gildrun.Data;

/// <summary>An effect that a hit leaves behind: for how long, and as which share of which value.</summary>
public struct DamEffectModel
{
    public DamEffect m_Type;
    public float m_EffectTime;
    public float m_EffectValue;
    public float m_Value;
}
