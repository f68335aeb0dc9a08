namespace Gildrun.Core;

/// <summary>The catalogue of all that the game plays: one operation for each kind of music and for each effect.</summary>
public sealed partial class SoundConfig
{
    const string MusicFolder = "Audio/Music/";
    const string EffectFolder = "Sounds/";

    /// <summary>Music plays lower under a fight, where the effects must be heard.</summary>
    const float FightVolume = 0.5f;
    const float FullVolume = 0.7f;

    static SoundConfig? s_Instance;

    readonly Dictionary<string, SoundClip?> m_Effects = [];
    readonly Dictionary<string, float> m_QuietUntil = [];

    /// <summary>The tune that was started last; null after <see cref="StopAllMusic"/>.</summary>
    public SoundClip? currentMusic { get; private set; }

    static SoundManager Player => SoundManager.getInstance();

    public static SoundConfig getInstance() => s_Instance ??= new SoundConfig();

    public void PlayMusicHome() => PlayMusic("sfx_bgm_home", FullVolume);
    public void PlayMusicStoryIntro() => PlayMusicHome();
    public void PlayMusicInGame() => PlayMusic("sfx_bgm_ingame", FightVolume);
    public void PlayMusicEvent() => PlayMusic("sfx_bgm_event", FullVolume);
    public void PlayMusicPVP() => PlayMusic("sfx_bgm_pvp", FightVolume);
    public void PlayMusicMidBoss() => PlayMusic("sfx_bgm_mid_boss", FullVolume);
    public void PlayMusicBoss() => PlayMusic("sfx_bgm_boss", FullVolume);
    public void PlayMusicInGameList() => SetPlaylist("sfx_bgm_playlst_ingame", 0.59f);
    public void PlayMusicHomeXmas() => SetPlaylist("sfx_bgm_xmas", 0.6f);

    public void StopAllMusic()
    {
        Player.MuteLoopSound();
        Player.StopSoundLoop(currentMusic);
        Player.PlayBGmusicXmas([], 0);
        currentMusic = null;
    }

    /// <summary>Has every effect looked up anew, for when content has arrived.</summary>
    public void CheckReloadSounds() => m_Effects.Clear();

    public static void PreloadEffects() => Sound.Preload(EffectFolder);

    public static bool Exists(string slot) => Assets.Find<SoundClip>(EffectFolder + slot) is not null;

    /// <summary>Plays the effect of a slot ("sfx_click"), for templates and tables that name one.</summary>
    public Voice? Play(string slot, float volume = 1)
    {
        if (!m_Effects.TryGetValue(slot, out var clip)) m_Effects[slot] = clip = Assets.Find<SoundClip>(EffectFolder + slot);
        return Player.PlaySound(clip, isLoop: false, volume);
    }

    /// <summary>For what a crowd sets off dozens of times a second: it patters instead of roaring.</summary>
    void PlaySparingly(string slot, float apart = 0.08f)
    {
        if (Clock.RealTime < m_QuietUntil.GetValueOrDefault(slot)) return;
        m_QuietUntil[slot] = Clock.RealTime + apart;
        Play(slot);
    }

    /// <summary>The tunes of a slot: the one called like it, then those that end in _2, _3 and so on.</summary>
    static SoundClip[] Tunes(string slot)
    {
        List<SoundClip> tunes = [];
        while (Assets.Find<SoundClip>(MusicFolder + slot + (tunes.Count == 0 ? "" : $"_{tunes.Count + 1}")) is { } tune) tunes.Add(tune);
        return [.. tunes];
    }

    void PlayMusic(string slot, float volume)
    {
        var tunes = Tunes(slot);
        if (tunes.Length == 0) return;

        // Drawn even if it is not needed: the dice of a battle must not fall otherwise because of what has been playing.
        var tune = Dice.Pick(tunes);
        if (tunes.Contains(currentMusic)) return;

        StopAllMusic();
        currentMusic = tune;
        Player.PlaySound(tune, isLoop: true, volume);
    }

    void SetPlaylist(string slot, float volume)
    {
        var tunes = Tunes(slot);
        if (tunes.Contains(currentMusic)) return;

        StopAllMusic();
        currentMusic = tunes.FirstOrDefault();
        Player.PlayBGmusicXmas(tunes, volume);
    }

    [OnReset]
    static void Reset() => s_Instance = null;
}
