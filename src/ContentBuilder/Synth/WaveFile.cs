namespace Gildrun.ContentBuilder.Synth;

/// <summary>Writes WAV files: plain, or packed to a quarter of the size (MS-ADPCM), which suits music.</summary>
public static class WaveFile
{
    const int BlockBytes = 2048, Header = 7;
    static readonly int[] s_Adapt = [230, 230, 230, 230, 307, 409, 512, 614, 768, 614, 512, 409, 307, 230, 230, 230];
    static readonly (int A, int B)[] s_Guesses = [(256, 0), (512, -256), (0, 0), (192, 64), (240, 0), (460, -208), (392, -232)];

    /// <summary>Samples in a packed block. A loop must fill its last block, or it would stumble at the seam.</summary>
    public const int BlockSamples = (BlockBytes / 2 - Header) * 2 + 2;

    public static void Plain(string file, Tape tape)
    {
        int sides = tape.IsMono ? 1 : 2, bytes = tape.Length * sides * 2;
        using var to = Open(file);
        Start(to, 36 + bytes, 16, 1, sides, Tape.Rate * sides * 2, sides * 2, 16);
        to.Write("data"u8);
        to.Write(bytes);
        for (int i = 0; i < tape.Length; i++)
        {
            to.Write(Sample(tape.Left[i]));
            if (sides == 2) to.Write(Sample(tape.Right[i]));
        }
    }

    public static void Packed(string file, Tape tape)
    {
        int blocks = (tape.Length + BlockSamples - 1) / BlockSamples, bytes = blocks * BlockBytes;
        using var to = Open(file);
        Start(to, 4 + 8 + 50 + 12 + 8 + bytes, 50, 2, 2, (int)((long)Tape.Rate * BlockBytes / BlockSamples), BlockBytes, 4);
        to.Write((short)32);
        to.Write((short)BlockSamples);
        to.Write((short)s_Guesses.Length);
        foreach (var (a, b) in s_Guesses)
        {
            to.Write((short)a);
            to.Write((short)b);
        }
        to.Write("fact"u8);
        to.Write(4);
        to.Write(tape.Length);
        to.Write("data"u8);
        to.Write(bytes);
        int deltaLeft = 16, deltaRight = 16;
        for (int b = 0; b < blocks; b++)
        {
            var left = Pack(tape.Left, b * BlockSamples, ref deltaLeft);
            var right = Pack(tape.Right, b * BlockSamples, ref deltaRight);
            to.Write(left.Guess);
            to.Write(right.Guess);
            foreach (var pick in new Func<Side, short>[] { s => s.Delta, s => s.Second, s => s.First })
            {
                to.Write(pick(left));
                to.Write(pick(right));
            }
            for (int i = 0; i < left.Steps.Length; i++) to.Write((byte)(left.Steps[i] << 4 | right.Steps[i]));
        }
    }

    sealed record Side(byte Guess, short Delta, short First, short Second, byte[] Steps, double Error, int LastDelta);

    /// <summary>Takes the two ways of guessing the next sample that miss least, and keeps the one that leaves less noise.</summary>
    static Side Pack(float[] from, int start, ref int delta)
    {
        var samples = new short[BlockSamples];
        for (int i = 0; i < BlockSamples && start + i < from.Length; i++) samples[i] = Sample(from[start + i]);
        Side? best = null;
        foreach (byte guess in Enumerable.Range(0, s_Guesses.Length).OrderBy(g => Miss(samples, g, samples.Length)).Take(2))
            foreach (int first in new[] { delta, (int)(Miss(samples, guess, 10) / 24) })
            {
                var side = Pack(samples, guess, Math.Clamp(first, 16, short.MaxValue));
                if (best == null || side.Error < best.Error) best = side;
            }
        delta = best!.LastDelta;
        return best;
    }

    static long Miss(short[] samples, int guess, int count)
    {
        var (a, b) = s_Guesses[guess];
        long sum = 0;
        for (int i = 2; i < count; i++) sum += Math.Abs(samples[i] - (samples[i - 1] * a + samples[i - 2] * b) / 256);
        return sum;
    }

    static Side Pack(short[] samples, byte guess, int delta)
    {
        var (a, b) = s_Guesses[guess];
        var steps = new byte[BlockSamples - 2];
        int older = samples[0], newer = samples[1], first = delta;
        double error = 0;
        for (int i = 2; i < samples.Length; i++)
        {
            int expected = (newer * a + older * b) / 256, miss = samples[i] - expected;
            int step = Math.Clamp((miss + Math.Sign(miss) * delta / 2) / delta, -8, 7);
            int heard = Math.Clamp(expected + step * delta, short.MinValue, short.MaxValue);
            error += (double)(heard - samples[i]) * (heard - samples[i]);
            (older, newer) = (newer, heard);
            steps[i - 2] = (byte)(step & 15);
            delta = Math.Max(16, s_Adapt[step & 15] * delta / 256);
        }
        return new(guess, (short)first, samples[0], samples[1], steps, error, Math.Min(delta, short.MaxValue));
    }

    static BinaryWriter Open(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        return new(new BufferedStream(File.Create(file), 1 << 16));
    }

    static void Start(BinaryWriter to, int size, int formatSize, short format, int sides, int bytesASecond, int block, short bits)
    {
        to.Write("RIFF"u8);
        to.Write(size);
        to.Write("WAVEfmt "u8);
        to.Write(formatSize);
        to.Write(format);
        to.Write((short)sides);
        to.Write(Tape.Rate);
        to.Write(bytesASecond);
        to.Write((short)block);
        to.Write(bits);
    }

    static short Sample(float x) => (short)MathF.Round(Math.Clamp(x, -1, 1) * short.MaxValue);
}
