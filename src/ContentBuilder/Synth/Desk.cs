namespace Gildrun.ContentBuilder.Synth;

/// <summary>What a mixing desk does at the end: room, echo, compression, level.</summary>
public static class Desk
{
    const float Ceiling = .89f;   // -1 dB

    /// <summary>The echo of a small room with soft walls.</summary>
    /// <param name="seconds">until the room is silent again</param>
    public static void Room(Tape tape, float seconds)
    {
        int[] sizes = [1031, 1187, 1381, 1543, 1709, 1913, 2113, 2311];
        var lines = sizes.Select(n => new Delay(n)).ToArray();
        var keep = sizes.Select(n => MathF.Pow(.001f, n / (seconds * Tape.Rate))).ToArray();
        var smear = new[] { 142, 107, 379, 277 }.Select(n => new Delay(n)).ToArray();
        var dark = new float[sizes.Length];
        var heard = new float[sizes.Length];
        tape.Run((left, right) =>
        {
            float x = (left + right) * .5f, sum = 0, outLeft = 0, outRight = 0;
            foreach (var s in smear) x = s.Smear(x, .6f);
            for (int i = 0; i < lines.Length; i++)
            {
                dark[i] += .55f * (lines[i].Read() - dark[i]);   // walls swallow the high tones
                heard[i] = dark[i] * keep[i];
                sum += heard[i];
            }
            sum *= 2f / lines.Length;
            for (int i = 0; i < lines.Length; i++)
            {
                lines[i].Write(x + (i % 2 == 0 ? left : right) * .5f + heard[i] - sum);
                if (i % 2 == 0) outLeft += heard[i];
                else outRight += heard[i];
            }
            return (outLeft * .5f, outRight * .5f);
        });
    }

    /// <summary>Repeats that wander from side to side and grow darker.</summary>
    public static void Echo(Tape tape, float seconds, float keep)
    {
        var (a, b) = (new Delay((int)(seconds * Tape.Rate)), new Delay((int)(seconds * Tape.Rate)));
        float darkA = 0, darkB = 0;
        tape.Run((left, right) =>
        {
            darkA += .4f * (a.Read() - darkA);
            darkB += .4f * (b.Read() - darkB);
            a.Write((left + right) * .5f + darkB * keep);
            b.Write(darkA * keep);
            return (darkA, darkB);
        });
    }

    /// <summary>Takes out what lies below hearing and only costs loudness.</summary>
    public static void CutRumble(Tape tape, float hz)
    {
        var (l, r) = (Filter.Tuned(Pass.High, .7f, hz), Filter.Tuned(Pass.High, .7f, hz));
        tape.Run((left, right) => (l.Next(left), r.Next(right)));
    }

    /// <summary>Leans towards the balance of low and high tones that players know from other games:
    /// part of the way, and never by much.</summary>
    public static void Balance(Tape tape)
    {
        const float Most = 4;
        (float Hz, float Usual)[] bands = [(80, 0), (220, 0), (600, -1.5f), (1600, -5.5f), (4300, -11.8f), (11000, -19.8f)];
        var missing = new float[bands.Length];
        Parallel.For(0, bands.Length, b =>
        {
            var band = Filter.Tuned(Pass.Band, 1.1f, bands[b].Hz);
            double power = 0;
            for (int i = 0; i < tape.Length; i++)
            {
                float x = band.Next(tape.Left[i] + tape.Right[i]);
                power += x * x;
            }
            missing[b] = bands[b].Usual - 10 * MathF.Log10((float)(power / tape.Length) + 1e-12f);
        });
        float average = missing.Average();
        var tones = bands.Select((b, i) => (Left: Filter.Tuned(Pass.Band, .8f, b.Hz), Right: Filter.Tuned(Pass.Band, .8f, b.Hz),
            More: MathF.Pow(10, Math.Clamp((missing[i] - average) * .6f, -Most, Most) / 20) - 1)).ToArray();
        tape.Run((left, right) =>
        {
            float l = left, r = right;
            foreach (var tone in tones)
            {
                l += tone.More * tone.Left.Next(left);
                r += tone.More * tone.Right.Next(right);
            }
            return (l, r);
        });
    }

    /// <summary>Turns loud stretches down a little, so that quiet ones can be heard beside them.</summary>
    public static void Compress(Tape tape, float threshold, float ratio)
    {
        float power = 0, limit = threshold * threshold, rise = 1 - MathF.Exp(-1 / (.012f * Tape.Rate)),
            fall = 1 - MathF.Exp(-1 / (.16f * Tape.Rate));
        float exponent = (1 / ratio - 1) / 2;
        tape.Run((left, right) =>
        {
            float now = (left * left + right * right) / 2;
            power += (now > power ? rise : fall) * (now - power);
            float gain = power > limit ? MathF.Pow(power / limit, exponent) : 1;
            return (left * gain, right * gain);
        });
    }

    /// <summary>Brings a sound to its loudness and holds its peaks below the ceiling.</summary>
    public static void Finish(Tape tape, float loudness, Func<Tape, float> measure)
    {
        tape.Scale(Loudness.Gain(measure(tape), loudness));
        Limit(tape);
    }

    /// <summary>Looks ahead and ducks before a peak comes, so that nothing is cut off.</summary>
    public static void Limit(Tape tape)
    {
        const int Ahead = 120;
        int n = tape.Length;
        if (n == 0 || tape.Peak() <= Ceiling) return;
        var gain = new float[n];
        Array.Fill(gain, 1);
        int Index(int i) => tape.Loop ? (i % n + n) % n : Math.Clamp(i, 0, n - 1);
        for (int i = 0; i < n; i++)
        {
            float peak = Math.Max(MathF.Abs(tape.Left[i]), MathF.Abs(tape.Right[i]));
            if (peak <= Ceiling) continue;
            for (int k = -Ahead; k <= Ahead; k++) gain[Index(i + k)] = Math.Min(gain[Index(i + k)], Ceiling / peak);
        }
        var smooth = new float[n];
        double sum = 0;
        for (int k = -Ahead; k <= Ahead; k++) sum += gain[Index(k)];
        for (int i = 0; i < n; i++)
        {
            smooth[i] = (float)(sum / (2 * Ahead + 1));
            sum += gain[Index(i + Ahead + 1)] - gain[Index(i - Ahead)];
        }
        for (int i = 0; i < n; i++)
        {
            tape.Left[i] *= smooth[i];
            tape.Right[i] *= smooth[i];
        }
    }

    sealed class Delay(int length)
    {
        readonly float[] m_Line = new float[length];
        int m_At;

        public float Read() => m_Line[m_At];

        public void Write(float x)
        {
            m_Line[m_At] = x;
            if (++m_At == m_Line.Length) m_At = 0;
        }

        public float Smear(float x, float amount)
        {
            float held = Read(), y = held - amount * x;
            Write(x + amount * y);
            return y;
        }
    }
}
