using Microsoft.Xna.Framework.Audio;

namespace Gildrun.Engine;

/// <summary>
/// One clip being played. A voice that plays once is only lent: when the clip is over it serves another.
/// A loop stays its caller's, playing or stopped, until <see cref="Release"/>.
/// </summary>
public sealed class Voice
{
    SoundEffectInstance? m_Output;
    double m_EndsAt;

    internal Voice() { }

    /// <summary>What it plays; null while the voice is free.</summary>
    public SoundClip? Clip { get; private set; }

    public bool Loop { get; private set; }

    /// <summary>True from the start, also a delayed one, to the end or a stop; the same with and without a device.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Volume
    {
        get;
        set
        {
            field = Maths.Clamp01(value);
            m_Output?.Volume = field;
        }
    }

    /// <summary>Speed, and with it pitch, from 0.5 to 2.</summary>
    public float Pitch
    {
        get;
        set
        {
            field = Math.Clamp(value, 0.5f, 2);
            m_Output?.Pitch = MathF.Log2(field);
        }
    }

    internal double StartsAt { get; private set; }

    bool IsWaiting => IsPlaying && double.IsNaN(m_EndsAt);

    /// <summary>Plays from the beginning, at once or after some real seconds.</summary>
    public void Play(float delay = 0)
    {
        if (Clip is null) return;

        Stop();
        IsPlaying = true;
        StartsAt = Clock.ExactRealTime + delay;
        m_EndsAt = double.NaN;
        Step();
    }

    public void Stop()
    {
        m_Output?.Stop();
        m_Output = null;
        IsPlaying = false;
    }

    /// <summary>Stops, and frees the voice for another clip.</summary>
    public void Release()
    {
        Stop();
        Clip = null;
    }

    internal void Take(SoundClip clip, float volume, float pitch, bool loop)
    {
        Stop();
        Clip = clip;
        Volume = volume;
        Pitch = pitch;
        Loop = loop;
    }

    internal void Step()
    {
        if (Clip is null) return;

        if (IsWaiting && Clock.ExactRealTime >= StartsAt && (!Loop || Speaker.Prepare(Clip)))
        {
            m_EndsAt = Loop ? double.PositiveInfinity : Clock.ExactRealTime + Clip.Length / Pitch;
            m_Output = Speaker.Play(Clip, Volume, MathF.Log2(Pitch), Loop);
        }
        else if (!Loop && (!IsPlaying || (Clock.ExactRealTime >= m_EndsAt && m_Output?.State != SoundState.Playing)))
        {
            Release();
        }
    }

    internal bool Holds(SoundEffectInstance output) => m_Output == output;
}
