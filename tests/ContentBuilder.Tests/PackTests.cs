using System.Text;
using Gildrun.ContentBuilder.Bake;
using Gildrun.ContentBuilder.Packs;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.Tests;

public sealed class PackTests : ContentTest
{
    [Fact]
    public void OnlyWhatHasANewKeyIsMadeUnlessTheRecipeIsNew()
    {
        Assert.Equal(2, Pack("first", "a=1", "b=2", "twin=2"));
        Assert.Equal(0, Pack("first", "a=1", "b=2", "twin=2"));
        Assert.Equal(1, Pack("first", "renamed=2", "a=333"));
        Assert.Equal(["renamed=2", "a=333"], PackFile.Read(At("pack")).Select(t => $"{t.Name}={Encoding.UTF8.GetString(t.Content)}"));
        Assert.Equal(2, Pack("second", "renamed=2", "a=333"));
        Assert.Throws<ContentException>(() => Pack("second", "a=1", "A=2"));
    }

    [Fact]
    public void OneChangedIconChangesOneKey()
    {
        CopyTheGamesContent();
        var before = Keys();
        Change("art/icons/items-money.txt", "icon UI/health_kit", "# Comments do not count.\nicon UI/health_kit\n  box green 0,0 9,9 2\n#");
        Assert.Equal(["Images/UI/health_kit"], Keys().Except(before).Select(item => item.Name));
    }

    [Fact]
    public void ABundleHoldsWhatItsFolderChangesAndTheFiguresThatShowIt()
    {
        CopyTheGamesContent();
        string folder = At("bundles/example");
        Assert.Equal(Path.GetFullPath(Content), BundleBaker.ContentAround(folder));
        new BundleBaker(Content, folder).Write(At("made"));

        string[] names = [.. PackFile.Index(At("made")).Select(entry => entry.Name)];
        Assert.Equal(["Figures", "Images/UI/icon_gold"], names.TakeWhile(name => !name.StartsWith("Audio/"))
            .Select(name => name.StartsWith("Figures/") ? "Figures" : name).Distinct());
        Assert.Equal(["templates/Prefabs/UI/Common/CoinMoveFX", "LevelDesign/Level/Event/Arena/MapArena"], names[^2..]);
        Assert.Contains("Sounds/sfx_coin_collect", names);
    }

    [Fact]
    public void ARecipeFollowsTheCodeButNotItsLayout()
    {
        Assert.Equal(Recipe.Of(["int a = 1;"]), Recipe.Of(["// Why.\nint a =\r\n    1;"]));
        Assert.NotEqual(Recipe.Of(["int a = 1;"]), Recipe.Of(["int a = 2;"]));
        Assert.NotEqual(Recipe.Of([]), Recipe.OfSound);
    }

    (string Name, string Key)[] Keys() => [.. new Pictures(Content, Library.Load(Content)).All().Select(item => (item.Name, item.Key))];

    int Pack(string recipe, params string[] things)
    {
        var items = things.Select(thing => thing.Split('=')).Select(t => new Item(t[0], t[1], () => Encoding.UTF8.GetBytes(t[1])));
        return PackFile.Write(At("pack"), [.. items], recipe);
    }
}
