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
        var numbers = Notation.Numbers(text);
        m_IsHeld = numbers.Length == 4;
        if (m_IsHeld)
        {
            m_Rise = numbers[0];
            m_Fall = numbers[1];
            m_Level = numbers[2];
            m_Release = numbers[3];
        }
        else
        {
            m_Rise = numbers[0];
            m_Hold = numbers[1];
            m_Fall = numbers[2];
        }
    }

    public Envelope(float rise, float hold, float fall)
    {
        m_Rise = rise;
        m_Hold = hold;
        m_Fall = fall;
    }

    public float Length(float held) => m_IsHeld ? Math.Max(held, m_Rise) + m_Release : m_Rise + m_Hold + m_Fall;

    public float At(float time, float held)
    {
        if (time < m_Rise) return Smooth(time / m_Rise);
        if (!m_IsHeld) return time < m_Rise + m_Hold ? 1 : Ring((time - m_Rise - m_Hold) / m_Fall);
        held = Math.Max(held, m_Rise);
        float level = m_Level + (1 - m_Level) * MathF.Exp(-4 * (Math.Min(time, held) - m_Rise) / Math.Max(0.001f, m_Fall));
        return time < held ? level : level * Ring((time - held) / m_Release);
    }

    static float Smooth(float x) => x * x * (3 - 2 * x);

    /// <summary>Dies away as real things do, but ends at nothing.</summary>
    static float Ring(float x) => x >= 1 ? 0 : (1 - x) * MathF.Exp(-4 * x);
}
