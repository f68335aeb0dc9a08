using Microsoft.Xna.Framework.Audio;

namespace Gildrun.Engine;

/// <summary>The sound device. Until it is opened, and if there is none, it plays nothing.</summary>
static class Speaker
{
    /// <summary>All is played 3 dB down, so that the loudest moment of a battle does not clip.</summary>
    const float Headroom = 0.7f;

    static readonly Dictionary<SoundClip, Recordings> s_Loaded = [];

    public static bool IsOpen { get; private set; }

    public static bool Muted
    {
        get;
        set
        {
            if (field == value || !IsOpen) return;
            field = value;
            SoundEffect.MasterVolume = value ? 0 : Headroom;
        }
    }

    public static void Open()
    {
        try
        {
            SoundEffect.Initialize();
            SoundEffect.MasterVolume = Headroom;
            IsOpen = true;
        }
        catch (Exception failure)
        {
            Log.Warning($"No sound device, so the game stays silent: {failure.GetBaseException().Message}");
        }
    }

    /// <summary>
    /// Whether a clip can start without holding up the frame; if not, another thread is loading it. A tune takes several frames.
    /// </summary>
    public static bool Prepare(SoundClip clip) => !IsOpen || RecordingsOf(clip).Prepare();

    /// <summary>Has another thread load the clips that are not yet on the device, one after the other.</summary>
    public static void Preload(IEnumerable<SoundClip> clips)
    {
        if (!IsOpen) return;

        List<Recordings> missing = [.. clips.Where(clip => !s_Loaded.ContainsKey(clip)).Select(RecordingsOf)];
        Task.Run(() => missing.ForEach(recordings => Log.Guard("Loading a sound", recordings.Load)));
    }

    public static SoundEffectInstance? Play(SoundClip clip, float volume, float octaves, bool loop)
    {
        if (!IsOpen) return null;

        try
        {
            var output = RecordingsOf(clip).Next();
            output.Volume = volume;
            output.Pitch = octaves;
            output.IsLooped = loop;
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

    /// <summary>For a clip that sounds otherwise from now on. What is playing of it plays on.</summary>
    public static void Forget(SoundClip clip) => s_Loaded.Remove(clip);

    static Recordings RecordingsOf(SoundClip clip) => s_Loaded.GetValueOrDefault(clip) ?? (s_Loaded[clip] = new Recordings(clip));

    /// <summary>The takes of a clip on the device, each with the players that were made for it so far.</summary>
    sealed class Recordings(SoundClip clip)
    {
        readonly (Lazy<SoundEffect> Effect, List<SoundEffectInstance> Outputs)[] m_Takes =
            [.. Enumerable.Range(0, clip.Takes).Select(take => (Loading(clip, take), new List<SoundEffectInstance>()))];

        Task? m_Preparing;

        // In turn and not by chance: a game with sound must roll the same dice as one without.
        int m_Take = -1;

        // A failure stays in the lazy value, and is logged when the clip is played.
        public bool Prepare() => (m_Preparing ??= Task.Run(() => m_Takes[0].Effect.Value)).IsCompleted;

        public void Load()
        {
            _ = clip.Length;
            foreach (var take in m_Takes) _ = take.Effect.Value;
        }

        public SoundEffectInstance Next()
        {
            m_Take = (m_Take + 1) % m_Takes.Length;
            var (effect, outputs) = m_Takes[m_Take];
            foreach (var output in outputs)
                if (!Sound.Uses(output)) return output;

            outputs.Add(effect.Value.CreateInstance());
            return outputs[^1];
        }

        static Lazy<SoundEffect> Loading(SoundClip clip, int take) => new(() => SoundEffect.FromStream(new MemoryStream(clip.Wave(take))));
    }
}
