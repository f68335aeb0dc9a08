namespace Gildrun.ContentBuilder.Synth;

/// <summary>Stereo sound in memory. A looped tape carries what runs over its end back to its start.</summary>
public sealed class Tape(int length, bool loop = false)
{
    public const int Rate = 44100;
    const int WarmUp = 4 * Rate;

    public float[] Left { get; private set; } = new float[length];
    public float[] Right { get; private set; } = new float[length];
    public bool Loop { get; } = loop;
    public int Length => Left.Length;
    public float Seconds => (float)Length / Rate;

    public static Tape OfSeconds(float seconds) => new((int)(seconds * Rate));

    public void Add(int at, float left, float right)
    {
        if (at >= Length)
        {
            if (!Loop) return;
            at %= Length;
        }
        Left[at] += left;
        Right[at] += right;
    }

    public void Add(Tape other, float gain = 1, int at = 0)
    {
        for (int i = 0; i < other.Length; i++)
        {
            int to = at + i;
            if (to >= Length)
            {
                if (!Loop) return;
                to %= Length;
            }
            Left[to] += other.Left[i] * gain;
            Right[to] += other.Right[i] * gain;
        }
    }

    public void Scale(float gain)
    {
        for (int i = 0; i < Length; i++)
        {
            Left[i] *= gain;
            Right[i] *= gain;
        }
    }

    /// <summary>Moves the sound between the speakers: -1 is left, 1 is right.</summary>
    public void Pan(Ramp place)
    {
        var (left, right) = Sides(place.At(0, Seconds));
        for (int i = 0; i < Length; i++)
        {
            if (!place.IsFlat) (left, right) = Sides(place.At((float)i / Rate, Seconds));
            Left[i] *= left;
            Right[i] *= right;
        }
    }

    /// <summary>How loud a place between the speakers is on either side; both together are always equally strong.</summary>
    public static (float Left, float Right) Sides(float place)
    {
        var (right, left) = MathF.SinCos((Math.Clamp(place, -1, 1) + 1) * MathF.PI / 4);
        return (left * 1.4142f, right * 1.4142f);
    }

    public void FadeOut(float from, float seconds)
    {
        for (int i = (int)(from * Rate); i < Length; i++)
        {
            float rest = Math.Max(0, 1 - ((float)i / Rate - from) / seconds);
            Left[i] *= rest * rest;
            Right[i] *= rest * rest;
        }
    }

    /// <summary>Runs an effect that remembers what it heard. On a loop it listens to the end first, so that the seam is silent.</summary>
    public void Run(Func<float, float, (float Left, float Right)> effect)
    {
        for (int i = Loop ? -Math.Min(WarmUp, Length) : 0; i < Length; i++)
        {
            int at = i < 0 ? i + Length : i;
            var (left, right) = effect(Left[at], Right[at]);
            if (i < 0) continue;
            Left[at] = left;
            Right[at] = right;
        }
    }

    /// <summary>Cuts silence from both ends, so that an effect sounds in the frame in which it is asked for.</summary>
    public void Trim(float threshold)
    {
        float floor = Peak() * threshold;
        int from = 0, to = Length;
        while (from < to && Loudest(from) < floor) from++;
        while (to > from && Loudest(to - 1) < floor) to--;
        from = Math.Max(0, from - 8);
        Left = Left[from..to];
        Right = Right[from..to];
        int fade = Math.Min(to - from, Rate / 100);
        for (int i = 1; i <= fade; i++)
        {
            Left[^i] *= (i - 1f) / fade;
            Right[^i] *= (i - 1f) / fade;
        }
    }

    public float Peak()
    {
        float peak = 0;
        for (int i = 0; i < Length; i++) peak = Math.Max(peak, Loudest(i));
        return peak;
    }

    /// <summary>The sample that stands for one beyond the ends: from the other end of a loop, or else the outermost.</summary>
    public int Within(int at) => Loop ? (at % Length + Length) % Length : Math.Clamp(at, 0, Length - 1);

    /// <summary>The sample of the side that swings further.</summary>
    public float Loudest(int i) => Math.Max(MathF.Abs(Left[i]), MathF.Abs(Right[i]));

    public bool IsMono => Left.AsSpan().SequenceEqual(Right);
}
