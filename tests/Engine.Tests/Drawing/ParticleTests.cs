/*
 * Checks how many particles an effect counts, when it finishes and what an emitter strikes. Play
 * loads an effect from the pack of ArtTest and gives it to a new component, which starts without a
 * further call. The expected counts follow from the times written in that pack.
 */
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
        // The sparks die at 0.3, 0.4 and 0.5 s, so one is left at 0.45 s.
        Assert.Equal((1, 0), (burst.Count, finished));
        Seconds(1);
        Assert.Equal((false, 1), (burst.IsPlaying, finished));

        Clock.Scale = 0;
        burst.Hide();
        burst.Show();
        // No time passes while the scale is 0, so the count includes sparks that are not born yet.
        Assert.Equal(3, burst.Count);
    }

    [Fact]
    public void StoppingSparesOnlyWhatWasBorn()
    {
        var burst = Play("Burst");
        Seconds(0.15f);
        burst.Stop();
        // The third spark was due at 0.2 s and is dropped.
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
            // Playing what already plays must not add a second picture.
            effect.Play();
            Frames();
            Assert.Equal(1, effect.Count);
        }
        effect.Stop();
        Seconds(0.25f);
        Assert.False(effect.IsPlaying);
    }

    [Fact]
    public void EachFastParticleStrikesOnceAndOnlyOnItsLayers()
    {
        var enemy = Make<CircleCollider>(collider => collider.Object.Layer = Layer.Enemy);
        Make<CircleCollider>(collider => (collider.Object.Layer, collider.Position) = (Layer.Hero, new Vector2(0, 2)));
        var rain = Make<Emitter>(emitter =>
        {
            (emitter.Position, emitter.Velocity, emitter.Rate, emitter.Strikes) =
                (new Vector2(0, 5), new Vector2(0, -100), 10, Layer.Enemy);
            emitter.Effect = Assets.Load<EffectData>("Spark");
        });
        List<Collider> struck = [];
        rain.Struck += hit => struck.Add(hit.Collider);
        Seconds(0.25f);
        rain.Stop();
        Seconds(1);
        // At rate 10, 0.25 s bring three particles, at 0, 0.1 and 0.2 s. The hero stands in their
        // way but is not on a struck layer.
        Assert.Equal([enemy, enemy, enemy], struck);
    }

    static Particles Play(string name) => Make<Particles>(particles => particles.Effect = Assets.Load<EffectData>(name));
}
