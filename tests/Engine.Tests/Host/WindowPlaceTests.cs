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
    }

    [Fact]
    public void APlaceHoldsOnlyWhileItsDisplayIsThere()
    {
        var left = Json.Read<WindowPlace>(Json.Write(new WindowPlace(new DesktopArea(2000, 40, 700, 1000), IsFullScreen: true)));

        Assert.Equal(left, left.On([s_Laptop, s_Beside]));
        Assert.Equal(new WindowPlace(new DesktopArea(333, 0, 700, 768), IsFullScreen: true), left.On([s_Laptop]));
        Assert.Equal(WindowPlace.Usual(s_Laptop), Json.Read<WindowPlace>("damaged").On([s_Laptop]));
    }
}
