namespace Gildrun.ContentBuilder.Synth;

/// <summary>
/// How loud a sound is over time. Three numbers are for a stroke: rise, hold, fall.
/// Four are for a held note: rise, fall to a level, that level, release.
/// </summary>
public sealed class Envelope
{
    readonly float m_Rise, m_Hold, m_Fall, m_Level, m_Release;
    readonly bool m_IsHeld;

    public Envelope(string text)
    {
        var n = Notation.Numbers(text);
        m_IsHeld = n.Length == 4;
        if (m_IsHeld) (m_Rise, m_Fall, m_Level, m_Release) = (n[0], n[1], n[2], n[3]);
        else (m_Rise, m_Hold, m_Fall) = (n[0], n[1], n[2]);
    }

    public Envelope(float rise, float hold, float fall) => (m_Rise, m_Hold, m_Fall) = (rise, hold, fall);

    public float Length(float held) => m_IsHeld ? Math.Max(held, m_Rise) + m_Release : m_Rise + m_Hold + m_Fall;

    public float At(float t, float held)
    {
        if (t < m_Rise) return Smooth(t / m_Rise);
        if (!m_IsHeld) return t < m_Rise + m_Hold ? 1 : Ring((t - m_Rise - m_Hold) / m_Fall);
        held = Math.Max(held, m_Rise);
        float level = m_Level + (1 - m_Level) * MathF.Exp(-4 * (Math.Min(t, held) - m_Rise) / Math.Max(.001f, m_Fall));
        return t < held ? level : level * Ring((t - held) / m_Release);
    }

    static float Smooth(float x) => x * x * (3 - 2 * x);

    /// <summary>Dies away as real things do, but ends at nothing.</summary>
    static float Ring(float x) => x >= 1 ? 0 : (1 - x) * MathF.Exp(-4 * x);
}
