/*
 * Checks where remote settings come from: the override file in the data folder first, then the
 * built-in values, then the caller's default. Override writes that file before the settings are
 * read.
 */
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Tests;

public sealed class RemoteConfigTests : GameTest
{
    [Fact]
    public void TheOverrideFileWinsAndWhatIsNoNumberGivesTheDefault()
    {
        Override("""{"sync_data_interval": 9, "share": 2.7, "huge": 4294967297, "word": "x", "language_enable": "", "odd": [1]}""");

        // The built-in 5 beats the default of -1. The huge value is 2^32 + 1, which must give the
        // default and not wrap round to 1.
        Assert.Equal([9, 5, -1, -1, -1], new[] { "sync_data_interval", "time_tutorial_skip", "huge", "word", "unknown" }
            .Select(key => MyFirebase.GetRemoteConfigInt(key, -1)));
        Assert.Equal((2.7f, -1), (MyFirebase.GetRemoteConfigFloat("share", -1), MyFirebase.GetRemoteConfigFloat("word", -1)));
        Assert.Equal("", MyFirebase.GetRemoteConfigString(MyFirebase.LANGUAGE_ENABLE, "default"));
        Assert.Equal(["en"], MyFirebase.GetEnableLanguages());
    }

    [Fact]
    public void ABrokenOverrideFileLeavesTheBuiltInValues()
    {
        // The JSON is cut off, so even its readable 99 must not be used.
        Override("""{"request_time_out": 99, """);

        MyFirebase.Init();

        Assert.Equal((5, 20, "main"), (APIService.REQUEST_TIME_OUT, APIService.UPDATE_TIME_OUT, APIHelper.CONFIG_SET_NAME));
    }

    static void Override(string json) => File.WriteAllText(Path.Combine(Folders.Data, MyFirebase.OverrideFile), json);
}
