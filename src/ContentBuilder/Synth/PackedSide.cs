namespace Gildrun.ContentBuilder.Synth;

/// <summary>Packs one side of a tape: each sample is guessed from the two before it, and four bits tell the miss.</summary>
sealed class PackedSide(float[] side)
{
    /// <summary>The ways to guess: how much the last two samples count, in 256ths.</summary>
    public static readonly (int Newer, int Older)[] Guesses =
        [(256, 0), (512, -256), (0, 0), (192, 64), (240, 0), (460, -208), (392, -232)];

    const int LeastDelta = 16;

    // How the size of a step changes after each of the sixteen steps, in 256ths.
    static readonly int[] s_Adapt = [230, 230, 230, 230, 307, 409, 512, 614, 768, 614, 512, 409, 307, 230, 230, 230];

    int m_Delta = LeastDelta;

    /// <summary>Tries the two ways of guessing that miss least, each with two sizes of step, and keeps what leaves least noise.</summary>
    public Block Pack(int start)
    {
        var samples = new short[WaveFile.BlockSamples];
        for (int i = 0; i < samples.Length && start + i < side.Length; i++) samples[i] = WaveFile.Sample(side[start + i]);

        var tried =
            from guess in Enumerable.Range(0, Guesses.Length).OrderBy(guess => Miss(samples, guess)).Take(2)
            from delta in (int[])[m_Delta, (int)(Miss(samples.AsSpan(0, 10), guess) / 24)]
            select Pack(samples, guess, Math.Clamp(delta, LeastDelta, short.MaxValue));
        var best = tried.OrderBy(block => block.Noise).First();
        m_Delta = best.LastDelta;
        return best;
    }

    static int Expected(int guess, int newer, int older) => (newer * Guesses[guess].Newer + older * Guesses[guess].Older) / 256;

    static long Miss(ReadOnlySpan<short> samples, int guess)
    {
        long sum = 0;
        for (int i = 2; i < samples.Length; i++) sum += Math.Abs(samples[i] - Expected(guess, samples[i - 1], samples[i - 2]));
        return sum;
    }

    static Block Pack(short[] samples, int guess, int firstDelta)
    {
        var steps = new byte[samples.Length - 2];
        var older = (int)samples[0];
        var newer = (int)samples[1];
        var delta = firstDelta;
        double noise = 0;
        for (int i = 2; i < samples.Length; i++)
        {
            int expected = Expected(guess, newer, older);
            int miss = samples[i] - expected;
            int step = Math.Clamp((miss + Math.Sign(miss) * delta / 2) / delta, -8, 7);
            older = newer;
            newer = Math.Clamp(expected + step * delta, short.MinValue, short.MaxValue);
            noise += (double)(newer - samples[i]) * (newer - samples[i]);
            steps[i - 2] = (byte)(step & 15);
            delta = Math.Max(LeastDelta, s_Adapt[step & 15] * delta / 256);
        }
        return new Block(guess, firstDelta, samples[0], samples[1], steps, noise, Math.Min(delta, short.MaxValue));
    }

    /// <summary>The first two samples as they are, and a step for each of the others.</summary>
    public sealed record Block(int Guess, int Delta, short First, short Second, byte[] Steps, double Noise, int LastDelta);
}
