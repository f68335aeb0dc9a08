using Microsoft.Xna.Framework.Audio;

namespace Gildrun.Engine;

/// <summary>
/// Plays clips on a fixed set of voices, in real time and across scenes. Without a device all works the same, in silence.
/// </summary>
public static class Sound
{
    public const int MostVoices = 64;

    /// <summary>Voices that only loops get, so that no din of effects keeps the music from starting.</summary>
    const int KeptForLoops = 8;

    /// <summary>Starts of one clip that lie closer than these seconds would only sound as one loud one.</summary>
    const float ShortestGap = 0.04f;

    const int MostOfOneClip = 4;

    static readonly Voice[] s_Voices = [.. Enumerable.Range(0, MostVoices).Select(_ => new Voice())];

    /// <summary>The voices that are playing now.</summary>
    public static IEnumerable<Voice> Playing => s_Voices.Where(voice => voice.IsPlaying);

    /// <summary>Called once by the window; a missing device is no error.</summary>
    public static void OpenDevice() => Speaker.Open();

    /// <summary>Loads a folder's clips in the background; otherwise each costs the frame that first plays it.</summary>
    public static void Preload(string folder) => Speaker.Preload(SoundClip.AllIn(folder));

    /// <summary>Plays a clip once. Answers the voice that has it, or null when there is no clip or no voice is free.</summary>
    public static Voice? Play(SoundClip? clip, float volume = 1, float pitch = 1, float delay = 0)
    {
        if (clip is null) return null;

        Voice? oldest = null;
        int sounding = 0;
        foreach (var voice in s_Voices)
        {
            if (voice.Clip != clip || voice.Loop || !voice.IsPlaying) continue;
            if (Math.Abs(voice.StartsAt - (Clock.ExactRealTime + delay)) < ShortestGap) return voice;

            sounding++;
            if (oldest is null || voice.StartsAt < oldest.StartsAt) oldest = voice;
        }

        var chosen = sounding >= MostOfOneClip ? oldest : FindFree(from: KeptForLoops);
        chosen?.Take(clip, volume, pitch, loop: false);
        chosen?.Play(delay);
        return chosen;
    }

    /// <summary>A voice that repeats the clip once it is told to play, and is the caller's until released.</summary>
    public static Voice? NewLoop(SoundClip? clip, float volume = 1)
    {
        if (clip is null) return null;

        var voice = FindFree(from: 0);
        voice?.Take(clip, volume, pitch: 1, loop: true);
        return voice;
    }

    internal static void Step()
    {
        Speaker.Muted = Platform.InBackground;
        foreach (var voice in s_Voices) voice.Step();
    }

    internal static bool Uses(SoundEffectInstance output)
    {
        foreach (var voice in s_Voices)
            if (voice.Holds(output)) return true;
        return false;
    }

    static Voice? FindFree(int from)
    {
        foreach (var voice in s_Voices.AsSpan(from))
            if (voice.Clip is null) return voice;
        return null;
    }

    [OnReset]
    static void Reset()
    {
        foreach (var voice in s_Voices) voice.Release();
    }
}
