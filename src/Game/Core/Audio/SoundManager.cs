namespace Gildrun.Core;

/// <summary>Plays clips as the player's two switches allow: what plays once is an effect, what loops is music.</summary>
public sealed class SoundManager
{
    static SoundManager? s_Instance;

    readonly List<Voice> m_Loops = [];
    SoundClip[] m_Playlist = [];
    int m_NextInPlaylist;
    float m_PlaylistVolume;
    Voice? m_PlaylistVoice;

    public static bool isSoundOn { get; private set; } = true;
    public static bool isMusicOn { get; private set; } = true;

    public static SoundManager getInstance() => s_Instance ??= new SoundManager();

    public static bool GetSoundOn() => GameSetting.getInstance().SOUND;

    public static bool GetMusicOn() => GameSetting.getInstance().MUSIC;

    public static void SetSoundOn(bool on) => GameSetting.getInstance().SaveSetting_Sound(isSoundOn = on);

    /// <summary>Stores the switch; the music follows it at <see cref="UpdateSoundMusicSetup"/>.</summary>
    public static void SetMusicOn(bool on) => GameSetting.getInstance().SaveSetting_Music(isMusicOn = on);

    /// <summary>What the player's switch for the effects does.</summary>
    public static void SwitchSound(bool on)
    {
        SetSoundOn(on);
        UpdateSoundMusicSetup();
    }

    /// <summary>What the player's switch for the music does.</summary>
    public static void SwitchMusic(bool on)
    {
        SetMusicOn(on);
        UpdateSoundMusicSetup();
    }

    /// <summary>Takes both switches from the settings, and silences or resumes the music.</summary>
    public static void UpdateSoundMusicSetup()
    {
        isSoundOn = GetSoundOn();
        isMusicOn = GetMusicOn();
        if (isMusicOn) getInstance().UnMuteLoopSound();
        else getInstance().MuteLoopSound();
    }

    /// <summary>A loop is kept even while music is off, and starts when it returns; no clip loops twice.</summary>
    public Voice? PlaySound(SoundClip? clip, bool isLoop = false, float volume = 1) => Play(clip, isLoop, volume, delay: 0);

    /// <summary>Plays the clip of a path, if there is one; while effects are off, not even a loop.</summary>
    public Voice? PlaySound(string soundName, bool isLoop = false, float volume = 1) =>
        isSoundOn ? PlaySound(Assets.Find<SoundClip>(soundName), isLoop, volume) : null;

    public Voice? PlaySoundWithIntro(SoundClip? sound, SoundClip? soundIntro, bool isLoop, float volume)
    {
        if (soundIntro is null || Play(sound, isLoop, volume, soundIntro.Length) is not { } voice) return null;

        if (voice.IsPlaying) Sound.Play(soundIntro, volume);
        return voice;
    }

    /// <summary>Plays in the next frame.</summary>
    public void PlaySoundCoroutine(SoundClip? clip, bool isLoop, float volume) =>
        CallFuncDelay.CallFunc(0, true, () => PlaySound(clip, isLoop, volume));

    public void StopSoundLoop(SoundClip? clip)
    {
        if (FindLoop(clip) is not { } voice) return;
        m_Loops.Remove(voice);
        voice.Release();
    }

    public void MuteLoopSound()
    {
        foreach (var voice in m_Loops) voice.Stop();
        if (IsPlaylistSounding) m_PlaylistVoice?.Stop();
    }

    public void UnMuteLoopSound()
    {
        foreach (var voice in m_Loops.Where(voice => !voice.IsPlaying)) voice.Play();
        PlayMusicList();
    }

    /// <summary>Sets the playlist, which begins anywhere at the next <see cref="PlayMusicList"/>.</summary>
    public void PlayBGmusicXmas(SoundClip[] clips, float volume)
    {
        if (IsPlaylistSounding) m_PlaylistVoice?.Stop();
        m_Playlist = clips;
        m_PlaylistVolume = volume;
        m_NextInPlaylist = clips.Length > 1 ? Dice.Range(0, clips.Length) : 0;
    }

    /// <summary>Plays the playlist's next tune, unless one is still sounding.</summary>
    public void PlayMusicList()
    {
        if (!isMusicOn || m_Playlist.Length == 0 || IsPlaylistSounding) return;

        m_PlaylistVoice = Sound.Play(m_Playlist[m_NextInPlaylist], m_PlaylistVolume);
        m_NextInPlaylist = (m_NextInPlaylist + 1) % m_Playlist.Length;
    }

    // The voice is only lent: once its tune is over it may be playing an effect.
    bool IsPlaylistSounding => m_PlaylistVoice is { IsPlaying: true, Clip: { } clip } && m_Playlist.Contains(clip);

    Voice? Play(SoundClip? clip, bool isLoop, float volume, float delay)
    {
        if (!isLoop) return isSoundOn ? Sound.Play(clip, volume, delay: delay) : null;
        if (FindLoop(clip) is not null || Sound.NewLoop(clip, volume) is not { } voice) return null;

        m_Loops.Add(voice);
        if (isMusicOn) voice.Play(delay);
        return voice;
    }

    Voice? FindLoop(SoundClip? clip) => m_Loops.Find(voice => voice.Clip == clip);

    [OnReset]
    static void Reset()
    {
        s_Instance = null;
        isSoundOn = true;
        isMusicOn = true;
    }
}
