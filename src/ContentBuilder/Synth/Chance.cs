namespace Gildrun.ContentBuilder.Synth;

/// <summary>Random numbers that are the same in every build.</summary>
sealed class Chance(int seed)
{
    uint m_State = (uint)seed * 2654435761 + 0x9E3779B9;

    /// <summary>Between -1 and 1.</summary>
    public float Next()
    {
        m_State ^= m_State << 13;
        m_State ^= m_State >> 17;
        m_State ^= m_State << 5;
        return (int)m_State * (1f / int.MaxValue);
    }
}
