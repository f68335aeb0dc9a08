namespace Gildrun.Tests.Drawing;

public sealed class ParticleTests : ArtTest
{
    [Fact]
    public void ABurstFinishesOnceWhenItsLastParticleHasDiedAndStartsAnewWhenShown()
    {
        var burst = Play("Burst");
        int finished = 0;
        burst.Finished += () => finished++;
        Assert.Equal((0.5f, 0.3f), (burst.Duration, burst.LongestLifetime));
        Seconds(0.45f);
        Assert.Equal((1, 0), (burst.Count, finished));
        Seconds(1);
        Assert.Equal((false, 1), (burst.IsPlaying, finished));

        Clock.Scale = 0;
        burst.Hide();
        burst.Show();
        Assert.Equal(3, burst.Count);
    }

    [Fact]
    public void StoppingSparesOnlyWhatWasBorn()
    {
        var burst = Play("Burst");
        Seconds(0.15f);
        burst.Stop();
        Assert.Equal(2, burst.Count);
    }

    [Theory]
    [InlineData("Flame")]
    [InlineData("Spark")]
    public void ALoopOrAStillPictureShowsExactlyOnePictureUntilItIsStopped(string name)
    {
        var effect = Play(name);
        for (int frame = 0; frame < 300; frame++)
        {
            effect.Play();
            Frames();
            Assert.Equal(1, effect.Count);
        }
        effect.Stop();
        Seconds(0.25f);
        Assert.False(effect.IsPlaying);
    }

    static Particles Play(string name) => Make<Particles>(particles => particles.Effect = Assets.Load<EffectData>(name));
}
