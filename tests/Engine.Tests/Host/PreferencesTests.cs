namespace Gildrun.Tests.Host;

public sealed class PreferencesTests : StageTest
{
    static string FilePath => Path.Combine(Folders.Data, "preferences.json");

    [Fact]
    public void OnlyWhatWasFlushedOutlivesACrash()
    {
        Preferences.SetInt("count", -3);
        Preferences.SetString("stamp", "2027-01-04T12:00:00Z");
        Preferences.SetDate("day", Noon);
        Preferences.Flush();
        Preferences.SetInt("late", 1);
        Stage.Reset();

        Assert.Equal(-3, Preferences.GetInt("count"));
        Assert.Equal("2027-01-04T12:00:00Z", Preferences.GetString("stamp"));
        Assert.Equal(Noon, Preferences.GetDate("day"));
        Assert.Null(Preferences.GetDate("stamp"));
        Assert.False(Preferences.Has("late"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"player\": \"an")]
    [InlineData(null)]
    public void ADamagedOrLostFileNeverLosesThePlayer(string? content)
    {
        Preferences.SetString("player", "anna");
        Preferences.Flush();
        Stage.Reset();

        if (content is null) File.Delete(FilePath);
        else File.WriteAllText(FilePath, content);

        Assert.Equal("anna", Preferences.GetString("player"));
    }

    [Fact]
    public void ClosingTellsBackgroundThenQuitAndThenWritesEvenIfAHandlerFails()
    {
        List<string> told = [];
        Platform.FocusChanged += focused => told.Add($"focus {focused}");
        Platform.BackgroundChanged += background => told.Add($"background {background}");
        Platform.Quitting += () => throw new InvalidOperationException("a clumsy handler");
        Platform.Quitting += () =>
        {
            told.Add("quit");
            Preferences.SetInt("last word", 2);
        };
        Preferences.SetInt("score", 7);

        Platform.SetFocus(false);
        Platform.Close();
        Platform.Close();
        Stage.Reset();

        Assert.Equal(["focus False", "background True", "quit"], told);
        Assert.Equal((7, 2), (Preferences.GetInt("score"), Preferences.GetInt("last word")));
        ExpectError("a clumsy handler");
    }

    [Theory]
    [InlineData("https://example.org/a?b=c", true)]
    [InlineData("mailto:help@example.org", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/bin/sh", false)]
    [InlineData("javascript:alert(1)", false)]
    [InlineData("", false)]
    public void OnlyWebAndMailAddressesOpen(string address, bool opens)
    {
        bool opened = false;
        Platform.Opening += _ => opened = true;

        Assert.Equal(opens, Platform.OpenUrl(address));
        Assert.Equal(opens, opened);
    }
}
