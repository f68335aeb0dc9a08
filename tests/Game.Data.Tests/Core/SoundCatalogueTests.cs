/*
 * Checks which clips can be heard after calls to SoundConfig and SoundManager. The tests judge by
 * the voices in Sound.Playing, so they see the outcome and not the request. Choosing a tune and
 * applying it are separate steps where the music is a playlist or was switched off:
 * UpdateSoundMusicSetup then makes it sound.
 */
using Gildrun.Core;

namespace Gildrun.Tests;

public sealed class SoundCatalogueTests : GameTest
{
    static SoundConfig Sounds => SoundConfig.getInstance();

    static IEnumerable<string?> Heard => Sound.Playing.Select(voice => voice.Clip?.Name);

    [Fact]
    public void EveryEffectHasARecordingOfItsOwn()
    {
        HashSet<string?> heard = [];
        foreach (var effect in typeof(SoundConfig).GetMethods().Where(method => method.Name.StartsWith("PlaySound")))
        {
            // The default values are passed as arguments, so a new PlaySound method needs a
            // default for each of its parameters.
            effect.Invoke(Sounds, [.. effect.GetParameters().Select(parameter => parameter.DefaultValue)]);
            // Add answers false for a clip heard before, so two effects with one recording fail.
            // The wait below keeps one effect from being counted with the next.
            Assert.True(Sound.Playing.Count() == 1 && heard.Add(Heard.Single()), effect.Name);
            PlayUntil(() => !Sound.Playing.Any());
        }
        Assert.NotEmpty(heard);
    }

    [Fact]
    public void AnotherKindOfMusicReplacesTheTuneAndItsOwnKindLeavesIt()
    {
        Sounds.PlayMusicBoss();
        Sounds.PlayMusicInGame();
        var voice = Assert.Single(Sound.Playing);
        for (int round = 0; round < 10; round++) Sounds.PlayMusicInGame();

        Assert.StartsWith("Audio/Music/sfx_bgm_ingame", voice.Clip?.Name);
        Assert.Equal(0.5f, voice.Volume);
        // Ten more requests of the same kind must leave the same voice playing, not merely the
        // same clip.
        Assert.Equal([voice], Sound.Playing);

        Sounds.StopAllMusic();
        // Applying the music again must not bring the stopped tune back.
        SoundManager.UpdateSoundMusicSetup();
        Assert.Empty(Heard);
    }

    [Fact]
    public void APlaylistSoundsWhenMusicIsAppliedAndGivesWayToATune()
    {
        Sounds.PlayMusicHomeXmas();
        SoundManager.UpdateSoundMusicSetup();
        // Applying twice must not start a second voice.
        SoundManager.UpdateSoundMusicSetup();
        Assert.StartsWith("Audio/Music/sfx_bgm_xmas", Assert.Single(Heard));

        Sounds.PlayMusicPVP();
        SoundManager.UpdateSoundMusicSetup();
        Assert.Equal(["Audio/Music/sfx_bgm_pvp"], Heard);
    }

    [Fact]
    public void ALoopOutlastsItsIntro()
    {
        var (tune, intro) = (Assets.Find<SoundClip>("Audio/Music/sfx_bgm_pvp"), Assets.Find<SoundClip>("Sounds/sfx_boss_wave"));
        SoundManager.getInstance().PlaySoundWithIntro(tune, intro, isLoop: true, volume: 1);
        Assert.Contains(intro?.Name, Heard);
        // One second past the intro's end, only the loop may still sound.
        Seconds((intro?.Length ?? 0) + 1);
        Assert.Equal([tune?.Name], Heard);
    }

    [Fact]
    public void EachSwitchSilencesItsOwnKindAndMusicWaitsForItsReturn()
    {
        SoundManager.SetMusicOn(false);
        Sounds.PlayMusicPVP();
        Sounds.PlaySoundClick();
        Assert.Equal(["Sounds/sfx_click"], Heard);

        // Gives the click time to end, so that it is not heard in the last check.
        Seconds(2);
        SoundManager.SetSoundOn(false);
        SoundManager.SetMusicOn(true);
        // The tune chosen while music was off is remembered and starts now, without being asked
        // for again.
        SoundManager.UpdateSoundMusicSetup();
        Sounds.PlaySoundClick();
        Assert.Equal(["Audio/Music/sfx_bgm_pvp"], Heard);
    }
}
