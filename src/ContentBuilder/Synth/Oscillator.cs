/*
 * Adds up one or more slightly detuned voices of the same wave. The constructor fixes each voice's
 * detuning and starting phase; Fill then carries the phases from block to block, so the wave runs
 * on without a break even when hz changes between calls. At gives one sample for a phase from 0 up
 * to 1.
 */
namespace Gildrun.ContentBuilder.Synth;

/// <summary>A plain wave, or a sine shaken by another one (fm). Several voices side by side make it wide and soft.</summary>
sealed class Oscillator : ISource
{
    readonly Wave m_Wave;
    readonly float m_Duty, m_Ratio;
    readonly float[] m_Phase, m_Detune;
    float m_Shaker;

    /// <summary>How strongly the other sine shakes this one.</summary>
    public float Shake;

    public Oscillator(Wave wave, int voices, float detune, float duty, float ratio, Chance chance)
    {
        m_Wave = wave;
        m_Duty = duty;
        m_Ratio = ratio;
        m_Phase = new float[voices];
        m_Detune = new float[voices];
        for (int i = 0; i < voices; i++)
        {
            m_Phase[i] = voices == 1 ? 0 : 0.5f + 0.5f * chance.Next();
            // Spreads the voices evenly from -1 to 1, so three get -1, 0 and 1 times detune, in
            // semitones, before the random part. A single voice stays in tune and avoids dividing
            // by zero.
            float spread = voices == 1 ? 0 : 2f * i / (voices - 1) - 1;
            m_Detune[i] = MathF.Pow(2, (spread + (voices > 1 ? 0.15f * chance.Next() : 0)) * detune / 12);
        }
    }

    public void Fill(Span<float> block, float hz)
    {
        block.Clear();
        // Voices out of step add up in power, not in height, so four of them get half the gain
        // each.
        float gain = 1 / MathF.Sqrt(m_Phase.Length);
        for (int v = 0; v < m_Phase.Length; v++)
        {
            float step = hz * m_Detune[v] / Tape.Rate, phase = m_Phase[v];
            for (int i = 0; i < block.Length; i++)
            {
                block[i] += gain * At(phase, step);
                phase += step;
                if (phase >= 1) phase -= MathF.Floor(phase);
            }
            m_Phase[v] = phase;
        }
    }

    float At(float x, float step)
    {
        switch (m_Wave)
        {
            case Wave.Tri: return 1 - 4 * MathF.Abs(x - 0.5f);
            case Wave.Saw: return 2 * x - 1 - Corner(x, step);
            // The term 1 - 2 * duty centres the wave on zero: a duty of 0.25 gives 1.5 and -0.5.
            // The second Corner is shifted to round the fall at x = duty.
            case Wave.Square: return (x < m_Duty ? 1 : -1) + 1 - 2 * m_Duty + Corner(x, step) - Corner((x + 1 - m_Duty) % 1, step);
            case Wave.Fm:
                m_Shaker += step * m_Ratio;
                if (m_Shaker >= 1) m_Shaker -= MathF.Floor(m_Shaker);
                return MathF.Sin(MathF.Tau * x + Shake * MathF.Sin(MathF.Tau * m_Shaker));
            default: return MathF.Sin(MathF.Tau * x);
        }
    }

    /// <summary>Rounds the jump of a wave, which would otherwise sound harsh and out of tune.</summary>
    static float Corner(float x, float step)
    {
        // Within one step after the jump the result climbs from -1 to 0, and within one step
        // before it from 0 to 1. Subtracted from a saw, this brings both ends of the jump to 0.
        if (x < step)
        {
            x /= step;
            return x + x - x * x - 1;
        }
        if (x <= 1 - step) return 0;
        x = (x - 1) / step;
        return x * x + x + x + 1;
    }
}
