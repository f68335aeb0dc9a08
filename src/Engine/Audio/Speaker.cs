using Microsoft.Xna.Framework.Audio;

namespace Gildrun.Engine;

/// <summary>The sound device. Until it is opened, and if there is none, it plays nothing.</summary>
static class Speaker
{
    static readonly Dictionary<SoundClip, Recordings> s_Loaded = [];

    public static bool IsOpen { get; private set; }

    public static bool Muted
    {
        get;
        set
        {
            if (field == value || !IsOpen) return;
            field = value;
            SoundEffect.MasterVolume = value ? 0 : 1;
        }
    }

    public static void Open()
    {
        try
        {
            SoundEffect.Initialize();
            IsOpen = true;
        }
        catch (Exception failure)
        {
            Log.Warning($"No sound device, so the game stays silent: {failure.GetBaseException().Message}");
        }
    }

    public static SoundEffectInstance? Play(SoundClip clip, float volume, float octaves, bool loop)
    {
        if (!IsOpen) return null;

        try
        {
            if (!s_Loaded.TryGetValue(clip, out var recordings)) s_Loaded[clip] = recordings = new Recordings(clip);

            var output = recordings.Next();
            (output.Volume, output.Pitch, output.IsLooped) = (volume, octaves, loop);
            output.Play();
            return output;
        }
        catch (InstancePlayLimitException)
        {
            return null;
        }
        catch (Exception failure)
        {
            Log.ErrorOnce($"Playing \"{clip.Name}\": {failure.Message}");
            return null;
        }
    }

    /// <summary>The takes of a clip on the device, each with the players that were made for it so far.</summary>
    sealed class Recordings(SoundClip clip)
    {
        readonly (SoundEffect? Effect, List<SoundEffectInstance> Outputs)[] m_Takes = [.. Enumerable.Range(0, clip.Takes).Select(Empty)];

        // In turn and not by chance: a game with sound must roll the same dice as one without.
        int m_Take = -1;

        public SoundEffectInstance Next()
        {
            m_Take = (m_Take + 1) % m_Takes.Length;
            var outputs = m_Takes[m_Take].Outputs;
            foreach (var output in outputs)
                if (!Sound.Uses(output)) return output;

            var effect = m_Takes[m_Take].Effect ??= SoundEffect.FromStream(new MemoryStream(clip.Wave(m_Take)));
            outputs.Add(effect.CreateInstance());
            return outputs[^1];
        }

        static (SoundEffect?, List<SoundEffectInstance>) Empty(int take) => (null, []);
    }
}
