namespace Gildrun.ContentBuilder.Synth;

/// <summary>Measures how loud a sound is to the ear, in LUFS:
/// the usual weighting of broadcast sound (K), which hears little of the bass.</summary>
public static class Loudness
{
    const int Step = Tape.Rate / 50;     // 20 ms
    const int Moment = 10;               // steps that the ear adds up: 200 ms
    const int Phrase = 20;               // steps of a block of the long measurement: 400 ms
    public const float Silence = -120;

    /// <summary>The loudest moment: what counts for an effect.</summary>
    public static float Loudest(Tape tape)
    {
        var power = Power(tape);
        double loudest = 0, sum = 0;
        for (int i = 0; i < power.Length; i++)
        {
            sum += power[i];
            if (i >= Moment) sum -= power[i - Moment];
            loudest = Math.Max(loudest, sum / Moment);
        }
        return InLufs(loudest);
    }

    /// <summary>The whole piece, its quiet stretches left out: what counts for music.</summary>
    public static float Whole(Tape tape)
    {
        var power = Power(tape);
        var blocks = new List<double>();
        for (int i = 0; i + Phrase <= power.Length; i += Phrase / 4) blocks.Add(power.AsSpan(i, Phrase).ToArray().Average());
        double gate = Math.Pow(10, (-70 + 0.691) / 10);
        for (int pass = 0; pass < 2; pass++)
        {
            blocks.RemoveAll(block => block < gate);
            if (blocks.Count == 0) return Silence;
            gate = blocks.Average() / 10;
        }
        return InLufs(blocks.Average());
    }

    /// <summary>What to multiply with to get from one loudness to another.</summary>
    public static float Gain(float from, float to) => from <= Silence ? 1 : MathF.Pow(10, (to - from) / 20);

    static float InLufs(double power) => power < 1e-12 ? Silence : (float)(-0.691 + 10 * Math.Log10(power));

    /// <summary>Power after weighting, for every 20 ms.</summary>
    static double[] Power(Tape tape)
    {
        var power = new double[tape.Length / Step + 1];
        foreach (var side in new[] { tape.Left, tape.Right })
        {
            Biquad head = default, ear = default;
            bool quiet = true;
            for (int step = 0; step < power.Length; step++)
            {
                var part = side.AsSpan(step * Step, Math.Min(Step, side.Length - step * Step));
                if (quiet && !part.ContainsAnyExcept(0f)) continue;
                if (quiet)
                {
                    head = Biquad.HighShelf(1681.97, 3.99984, 0.70718);
                    ear = Biquad.HighPass(38.1355, 0.50033);
                }
                double sum = 0;
                foreach (float x in part)
                {
                    double y = ear.Next(head.Next(x));
                    sum += y * y;
                }
                power[step] += sum / Step;
                quiet = sum < 1e-12;
            }
        }
        return power;
    }

    struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        double m_S1, m_S2;

        public static Biquad HighShelf(double hz, double decibels, double q)
        {
            double k = Math.Tan(Math.PI * hz / Tape.Rate);
            double high = Math.Pow(10, decibels / 20);
            double middle = Math.Pow(high, 0.4996667741545416);
            double n = 1 + k / q + k * k;
            return new((high + middle * k / q + k * k) / n, 2 * (k * k - high) / n,
                (high - middle * k / q + k * k) / n, 2 * (k * k - 1) / n, (1 - k / q + k * k) / n);
        }

        public static Biquad HighPass(double hz, double q)
        {
            double k = Math.Tan(Math.PI * hz / Tape.Rate);
            double n = 1 + k / q + k * k;
            return new(1, -2, 1, 2 * (k * k - 1) / n, (1 - k / q + k * k) / n);
        }

        public double Next(double x)
        {
            double y = b0 * x + m_S1;
            m_S1 = b1 * x - a1 * y + m_S2;
            m_S2 = b2 * x - a2 * y;
            return y;
        }
    }
}
