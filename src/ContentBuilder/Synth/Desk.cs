namespace Gildrun.ContentBuilder.Synth;

/// <summary>What a mixing desk does at the end: room, echo, compression, level.</summary>
public static class Desk
{
    const float Ceiling = 0.89f;   // -1 dB
    const int LookAhead = 120;   // in samples

    /// <summary>The echo of a small room with soft walls.</summary>
    /// <param name="seconds">until the room is silent again</param>
    public static void Room(Tape tape, float seconds)
    {
        int[] sizes = [1031, 1187, 1381, 1543, 1709, 1913, 2113, 2311];
        var lines = sizes.Select(size => new Delay(size)).ToArray();
        var keep = sizes.Select(size => MathF.Pow(0.001f, size / (seconds * Tape.Rate))).ToArray();
        var smear = new[] { 142, 107, 379, 277 }.Select(size => new Delay(size)).ToArray();
        var dark = new float[sizes.Length];
        var heard = new float[sizes.Length];
        tape.Run((left, right) =>
        {
            float x = (left + right) * 0.5f;
            float sum = 0;
            float outLeft = 0;
            float outRight = 0;
            foreach (var delay in smear) x = delay.Smear(x, 0.6f);
            for (int i = 0; i < lines.Length; i++)
            {
                dark[i] += 0.55f * (lines[i].Read() - dark[i]);   // walls swallow the high tones
                heard[i] = dark[i] * keep[i];
                sum += heard[i];
            }
            sum *= 2f / lines.Length;
            for (int i = 0; i < lines.Length; i++)
            {
                lines[i].Write(x + (i % 2 == 0 ? left : right) * 0.5f + heard[i] - sum);
                if (i % 2 == 0) outLeft += heard[i];
                else outRight += heard[i];
            }
            return (outLeft * 0.5f, outRight * 0.5f);
        });
    }

    /// <summary>Repeats that wander from side to side and grow darker.</summary>
    public static void Echo(Tape tape, float seconds, float keep)
    {
        var a = new Delay((int)(seconds * Tape.Rate));
        var b = new Delay((int)(seconds * Tape.Rate));
        float darkA = 0, darkB = 0;
        tape.Run((left, right) =>
        {
            darkA += 0.4f * (a.Read() - darkA);
            darkB += 0.4f * (b.Read() - darkB);
            a.Write((left + right) * 0.5f + darkB * keep);
            b.Write(darkA * keep);
            return (darkA, darkB);
        });
    }

    /// <summary>Takes out what lies below hearing and only costs loudness.</summary>
    public static void CutRumble(Tape tape, float hz)
    {
        var leftCut = Filter.Tuned(Pass.High, 0.7f, hz);
        var rightCut = Filter.Tuned(Pass.High, 0.7f, hz);
        tape.Run((left, right) => (leftCut.Next(left), rightCut.Next(right)));
    }

    /// <summary>Leans towards the balance of low and high tones that players know from other games:
    /// part of the way, and never by much.</summary>
    public static void Balance(Tape tape)
    {
        const float Most = 4;
        (float Hz, float Usual)[] bands = [(80, 0), (220, 0), (600, -1.5f), (1600, -5.5f), (4300, -11.8f), (11000, -19.8f)];
        float[] missing = [.. bands.AsParallel().AsOrdered().Select(band => band.Usual - DecibelsAround(tape, band.Hz))];
        float average = missing.Average();
        var tones = bands.Zip(missing, (band, lack) => (
            Left: Filter.Tuned(Pass.Band, 0.8f, band.Hz),
            Right: Filter.Tuned(Pass.Band, 0.8f, band.Hz),
            More: MathF.Pow(10, Math.Clamp((lack - average) * 0.6f, -Most, Most) / 20) - 1)).ToArray();
        tape.Run((left, right) =>
        {
            var mixed = (Left: left, Right: right);
            foreach (var tone in tones)
            {
                mixed.Left += tone.More * tone.Left.Next(left);
                mixed.Right += tone.More * tone.Right.Next(right);
            }
            return mixed;
        });
    }

    static float DecibelsAround(Tape tape, float hz)
    {
        var band = Filter.Tuned(Pass.Band, 1.1f, hz);
        double power = 0;
        for (int i = 0; i < tape.Length; i++)
        {
            float sample = band.Next(tape.Left[i] + tape.Right[i]);
            power += sample * sample;
        }
        return 10 * MathF.Log10((float)(power / tape.Length) + 1e-12f);
    }

    /// <summary>Turns loud stretches down a little, so that quiet ones can be heard beside them.</summary>
    public static void Compress(Tape tape, float threshold, float ratio)
    {
        float power = 0;
        float limit = threshold * threshold;
        float rise = 1 - MathF.Exp(-1 / (0.012f * Tape.Rate));
        float fall = 1 - MathF.Exp(-1 / (0.16f * Tape.Rate));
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
    static void Limit(Tape tape)
    {
        if (tape.Peak() <= Ceiling) return;

        // Each sample takes the mean of the gains around it, so that the ducking comes and goes gently.
        float[] gains = GainsUnderCeiling(tape);
        double sum = 0;
        for (int near = -LookAhead; near <= LookAhead; near++) sum += gains[tape.Within(near)];
        for (int i = 0; i < tape.Length; i++)
        {
            float gain = (float)(sum / (2 * LookAhead + 1));
            tape.Left[i] *= gain;
            tape.Right[i] *= gain;
            sum += gains[tape.Within(i + LookAhead + 1)] - gains[tape.Within(i - LookAhead)];
        }
    }

    static float[] GainsUnderCeiling(Tape tape)
    {
        var gains = new float[tape.Length];
        Array.Fill(gains, 1);
        for (int i = 0; i < tape.Length; i++)
        {
            float peak = tape.Loudest(i);
            if (peak <= Ceiling) continue;
            for (int near = i - LookAhead; near <= i + LookAhead; near++)
                gains[tape.Within(near)] = Math.Min(gains[tape.Within(near)], Ceiling / peak);
        }
        return gains;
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
