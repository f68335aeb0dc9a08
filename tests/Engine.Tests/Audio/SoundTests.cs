namespace Gildrun.Tests.Audio;

public sealed class SoundTests : StageTest
{
    /// <summary>A silent WAV file of a hundred bytes a second.</summary>
    static SoundClip Clip(float seconds)
    {
        int size = (int)(seconds * 100);
        byte[] wave =
        [
            .. "RIFF\0\0\0\0WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, 100, 0, 0, 0, 100, 0, 0, 0, 1, 0, 8, 0,
            .. "data"u8, .. BitConverter.GetBytes(size), .. new byte[size],
        ];
        return new SoundClip("silence", 1, _ => wave);
    }

    [Fact]
    public void AnEffectLastsItsLengthInRealTimeAndALoopUntilItIsReleased()
    {
        Clock.Scale = 0;
        var effect = Clip(0.5f);
        Sound.Play(effect, delay: 0.5f);
        var loop = Sound.NewLoop(Clip(0.1f));
        loop?.Play();

        Seconds(0.9f);
        Assert.Contains(Sound.Playing, voice => voice.Clip == effect);
        Seconds(0.2f);
        Assert.Equal([loop], Sound.Playing);
        loop?.Release();
        Assert.Empty(Sound.Playing);
    }

    [Fact]
    public void OneClipNeverPilesUp()
    {
        var coin = Clip(2);
        Assert.Same(Sound.Play(coin), Sound.Play(coin));
        Assert.Single(Sound.Playing);

        for (int frame = 0; frame < 60; frame++)
        {
            Assert.NotNull(Sound.Play(coin));
            Frames();
        }
        Assert.InRange(Sound.Playing.Count(), 2, 4);
    }

    [Fact]
    public void InADinEffectsAreDroppedButMusicStillStarts()
    {
        var voices = Enumerable.Range(0, 2 * Sound.MostVoices).Select(_ => Sound.Play(Clip(1))).ToList();

        Assert.Null(voices[^1]);
        Assert.NotNull(Sound.NewLoop(Clip(1)));
    }
}
