/*
 * Loads the figures, effects, weapons and grounds listed in Assets.ArtNames and puts each to use,
 * so that art which the engine cannot play fails here.
 */
namespace Gildrun.Tests;

/// <summary>All that the build paints can be played by the engine.</summary>
public sealed class ArtTests : GameTest
{
    [Fact]
    public void AFigureWithTwoNamesIsOne() =>
        Assert.Same(Assets.Load<FigureData>("Knight"), Assets.Load<FigureData>("Anim/Hero/Knight/Knight_SkeletonData"));

    [Fact]
    public void EveryClipOfEveryFigureCanBePosed()
    {
        // One figure serves for all the data, so changing from one set of clips to the next is
        // tried as well.
        var figure = new SceneObject("Figure").Add<Figure>();
        Assert.All(Named("Figures/"), name =>
        {
            figure.Data = Assets.Load<FigureData>(name);
            foreach (var clip in figure.Data?.Clips ?? [])
            {
                figure.Play(clip.Name);
                figure.Advance(clip.Seconds / 2);
                // Catches a bone thrown far away by a bad pose, and also NaN, which compares as
                // less than 0.
                if (figure.HasBone("endF")) Assert.InRange(figure.BonePosition("endF").Length(), 0, 50);
            }
        });
    }

    [Fact]
    public void EveryEffectWeaponAndGroundCanBeRead()
    {
        var particles = new SceneObject("Effect").Add<Particles>();
        Assert.All(Named("Effects/"), name =>
        {
            particles.Effect = Assets.Load<EffectData>(name);
            Assert.NotEqual(0, particles.Count);
        });
        Assert.All(Named("Weapons/"), name => Assert.NotNull(Assets.Load<WeaponArt>(name)?.Cutout.Colours));
        // The cell is negative in both directions, where a layout made by remainders easily goes
        // wrong.
        Assert.All(Named("Grounds/"), name => Assert.NotNull(Assets.Load<GroundData>(name)?.LayoutOf(-3, -1)));
    }

    static string[] Named(string folder)
    {
        string[] names = [.. Assets.ArtNames.Where(name => name.StartsWith(folder, StringComparison.Ordinal))];
        // Assert.All passes on an empty list, so a wrong folder name would otherwise look like
        // success.
        Assert.NotEmpty(names);
        return names;
    }
}
