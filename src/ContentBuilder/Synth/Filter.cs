/*
 * Splits a sound into low, middle and high parts, one sample at a time. m_S1 and m_S2 carry over
 * between samples, so each channel needs its own filter. Tune must come before Next; Tuned and Run
 * see to that.
 */
namespace Gildrun.ContentBuilder.Synth;

/// <summary>Lets only low, high or middle tones through; q above 1 makes the edge sing.</summary>
sealed class Filter(Pass pass, float q)
{
    float m_G, m_A, m_S1, m_S2;

    public static Filter Tuned(Pass pass, float q, float hz)
    {
        var filter = new Filter(pass, q);
        filter.Tune(hz);
        return filter;
    }

    public void Tune(float hz)
    {
        // The clamp keeps the tangent well away from its pole at half the sample rate.
        m_G = MathF.Tan(MathF.PI * Math.Clamp(hz, 10, Tape.Rate * 0.45f) / Tape.Rate);
        m_A = 1 / (1 + m_G * (m_G + 1 / q));
    }

    public void Run(Span<float> block, float hz)
    {
        Tune(hz);
        for (int i = 0; i < block.Length; i++) block[i] = Next(block[i]);
    }

    public float Next(float x)
    {
        float band = m_A * (m_S1 + m_G * (x - m_S2));
        float low = m_S2 + m_G * band;
        m_S1 = 2 * band - m_S1;
        m_S2 = 2 * low - m_S2;
        // Dividing by q holds the middle at gain 1 at the tuned pitch; high is what the other two
        // leave of x.
        return pass switch { Pass.Low => low, Pass.Band => band / q, _ => x - low - band / q };
    }
}
