namespace Gildrun.Tests.Host;

/// <summary>Where the window opens.</summary>
public sealed class WindowPlaceTests
{
    static readonly DesktopArea s_Laptop = new(0, 0, 1366, 768), s_Beside = new(1366, 0, 1920, 1080);

    [Theory]
    [InlineData(1366, 768, 519, 691)]
    [InlineData(3840, 2160, 852, 1136)]
    [InlineData(720, 1280, 640, 1136)]
    public void ItOpensAtThreeByFourWhereThatFits(int displayWidth, int displayHeight, int width, int height)
    {
        var area = WindowPlace.Usual(new DesktopArea(0, 0, displayWidth, displayHeight)).Area;
        Assert.Equal((width, height), (area.Width, area.Height));
        Assert.InRange(area.Y, 40, displayHeight - height);
    }

    [Fact]
    public void APlaceHoldsOnlyWhileItsDisplayIsThere()
    {
        var left = Json.Read<WindowPlace>(Json.Write(new WindowPlace(new DesktopArea(2000, 40, 700, 1000), IsFullScreen: true)));
        var usual = WindowPlace.Usual(s_Laptop);

        Assert.Equal(left, left.On([s_Laptop, s_Beside]));
        Assert.Equal(usual with { IsFullScreen = true }, left.On([s_Laptop]));
        Assert.Equal(usual, Json.Read<WindowPlace>("damaged").On([s_Laptop]));
    }

    [Theory]
    [InlineData(100, 0, 500, 700)]
    [InlineData(100, 100, 500, 700)]
    [InlineData(900, 20, 500, 700)]
    public void AWindowThatWouldHaveNoTitleBarOrReachOutGoesToTheUsualPlace(int x, int y, int width, int height)
    {
        var place = new WindowPlace(new DesktopArea(x, y, width, height));
        Assert.Equal(WindowPlace.Usual(s_Laptop), place.On([s_Laptop]));
    }
}
