using System.Numerics;

namespace Gildrun.ContentBuilder.Synth;

/// <summary>A struck or plucked thing: a handful of tones, each ringing out at its own speed.</summary>
sealed class Body : ISource
{
    readonly Mode[] m_Modes;
    readonly float[] m_Real, m_Imaginary, m_Cos, m_Sin, m_Shrink;
    float m_Hz;

    /// <param name="ring">seconds until the lowest tone is gone</param>
    /// <param name="hardness">0 is a soft mallet, 1 a hard one</param>
    public Body(Mode[] modes, float hz, float ring, float hardness, Chance chance)
    {
        m_Modes = modes.Where(mode => mode.Ratio * hz < Tape.Rate * 0.42f).ToArray();
        int size = (m_Modes.Length + Vector<float>.Count - 1) / Vector<float>.Count * Vector<float>.Count;
        m_Real = new float[size];
        m_Imaginary = new float[size];
        m_Cos = new float[size];
        m_Sin = new float[size];
        m_Shrink = new float[size];
        for (int i = 0; i < m_Modes.Length; i++)
        {
            var mode = m_Modes[i];
            float softness = MathF.Pow(Math.Max(1, mode.Ratio), -1.6f * (1 - hardness));
            m_Imaginary[i] = mode.Gain * softness * (1 + 0.12f * chance.Next());
            m_Shrink[i] = MathF.Pow(0.001f, 1 / Math.Max(1, ring * mode.Ring * Tape.Rate));
        }
    }

    public void Fill(Span<float> block, float hz)
    {
        if (hz != m_Hz) Tune(hz);
        int width = Vector<float>.Count;
        var silence = new Vector<float>(1e-9f);
        block.Clear();
        for (int m = 0; m < m_Real.Length; m += width)
        {
            var re = new Vector<float>(m_Real, m);
            var im = new Vector<float>(m_Imaginary, m);
            var alive = Vector.GreaterThan(Vector.Abs(re) + Vector.Abs(im), silence);
            if (Vector.EqualsAll(alive, Vector<int>.Zero)) continue;
            re = Vector.ConditionalSelect(alive, re, Vector<float>.Zero);   // endlessly small numbers are endlessly slow
            im = Vector.ConditionalSelect(alive, im, Vector<float>.Zero);
            var cos = new Vector<float>(m_Cos, m);
            var sin = new Vector<float>(m_Sin, m);
            for (int i = 0; i < block.Length; i++)
            {
                block[i] += Vector.Sum(re);
                (re, im) = (re * cos + im * sin, im * cos - re * sin);
            }
            re.CopyTo(m_Real, m);
            im.CopyTo(m_Imaginary, m);
        }
    }

    void Tune(float hz)
    {
        m_Hz = hz;
        for (int i = 0; i < m_Modes.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * Math.Min(m_Modes[i].Ratio * hz / Tape.Rate, 0.48f));
            m_Cos[i] = cos * m_Shrink[i];
            m_Sin[i] = sin * m_Shrink[i];
        }
    }

    /// <summary>The tones of a cymbal: so many that they blur into a hiss with a colour.</summary>
    public static Mode[] Sheet()
    {
        var chance = new Chance(5);
        var modes = new Mode[96];
        for (int i = 0; i < modes.Length; i++)
        {
            float ratio = 1 + 0.21f * (i + 0.7f * chance.Next());
            modes[i] = new(Math.Max(1, ratio), 0.6f + 0.4f * chance.Next(), 1 / (1 + 0.02f * i));
        }
        return modes;
    }

    /// <summary>The tones of a string: where it is plucked decides which of them are missing.</summary>
    public static Mode[] String(float pluckedAt, float damping)
    {
        var modes = new Mode[32];
        for (int i = 0; i < modes.Length; i++)
        {
            int n = i + 1;
            modes[i] = new(n * MathF.Sqrt(1 + 0.00008f * n * n), MathF.Sin(n * MathF.PI * pluckedAt) / n, 1 / (1 + damping * i));
        }
        return modes;
    }
}
