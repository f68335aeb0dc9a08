/*
 * Tests small widgets of the home on their own, without entering it. Make defines a template for
 * the widget's type, instantiates it on a fresh canvas and returns the component; ShownIn then
 * tells which direct children are active.
 */
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class HomeWidgetTests : GuestTest
{
    [Fact]
    public void ANewClipTakesThePlaceOfTheCallThatWasToFollowTheOldOne()
    {
        var logo = Make<LogoAnim>("""<Figure type="LogoAnim" data="Knight"/>""");
        List<string> ends = [];

        logo.ShowAnim("appear", () => ends.Add("first"));
        // Two frames start the first clip without finishing it, so its callback is still pending
        // when the second call replaces it.
        Frames(2);
        logo.ShowAnim("appear", () => ends.Add("second"));
        Seconds(5);

        Assert.Equal(["second"], ends);
    }

    [Fact]
    public void APictureMakesWayForOneAnimationAndComesBack()
    {
        var art = Make<ImageAnim>("""
            <Rect type="ImageAnim"><Image name="img"/><Rect name="gold" bind="anims"/><Rect name="ruby" bind="anims"/></Rect>
            """);

        art.ShowAnim("ruby");
        Assert.Equal(["ruby"], ShownIn(art));
        // An unknown name still hides the previous animation and does not bring the picture back;
        // only LoadImages does that here.
        art.ShowAnim("unknown");
        Assert.Empty(ShownIn(art));
        art.LoadImages("icon_gold");
        Assert.Equal(["img"], ShownIn(art));
    }

    /// <summary>
    /// Energy is shown as it is, whereas 0.15 is multiplied by 100 and becomes "+15%".
    /// </summary>
    [Theory]
    [InlineData("Energy_Add", 2, "+2")]
    [InlineData("atk_percent", 0.15f, "+15%")]
    public void AStatIsAPercentageUnlessItIsEnergy(string stat, float value, string shown)
    {
        var line = Make<ItemRewardStat>("""<Rect type="ItemRewardStat"><Image name="imgIcon"/><Label name="txtStat"/></Rect>""");

        line.SetStat(stat, value);

        Assert.Equal(shown, line.Object.GetInChildren<Label>()?.Text);
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void ALevelLockLooksAtThePlayerOnce(int level, bool isLocked)
    {
        Data.level = level;
        var gate = Make<LevelLock>("""<Rect type="LevelLock" level_unlock="3"><Rect name="iconLock"/></Rect>""");
        Frames();
        // Level 9 would open both gates, but the lock was decided in the frames before. Level 3
        // equals level_unlock and already counts as open.
        Data.level = 9;
        Frames();
        Assert.Equal(isLocked, ShownIn(gate).Any());
    }

    static T Make<T>(string template) where T : Component
    {
        // The template is named after the type, so two widget types do not share a definition.
        Template.Define($"Tests/{typeof(T).Name}Sample", template);
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        return Assert.IsType<T>(Template.Load($"Tests/{typeof(T).Name}Sample")?.Instantiate<T>(canvas.Object));
    }

    static IEnumerable<string> ShownIn(Component widget) => widget.Object.Children.Where(child => child.Active).Select(child => child.Name);
}
