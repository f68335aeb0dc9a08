using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Services.Analytics;

namespace Gildrun.Tests.Config;

public sealed class StartUpCheckTests : GuestTest
{
    [Theory]
    [InlineData(MyFirebase.KEY_APP_VERSION, Constants.CONFIG_VERSION, true)]
    [InlineData(MyFirebase.KEY_APP_VERSION, Constants.CONFIG_VERSION + 1, false)]
    [InlineData(MyFirebase.KEY_APP_VERSION_CODE, int.MaxValue, false)]
    [InlineData(MyFirebase.KEY_SERVER_MAINTAIN, 1, false)]
    public void TheStartGoesOnAtOnceOnlyWithoutMaintenanceOrANewerVersion(string key, int value, bool goesOn)
    {
        MyFirebase.Override(key, value);
        bool wentOn = false;

        GameConfigManager.getInstance().CheckUpdateGameVersion(() => wentOn = true);

        Assert.Equal(goesOn, wentOn);
    }

    [Theory]
    [InlineData(true, GameConfigManager.CONFIG_UPDATED)]
    [InlineData(false, GameConfigManager.CONFIG_NOT_UPDATED)]
    public void ARefreshOfTheTablesAnswersItsCallerAndThenEverybody(bool isOnline, string message)
    {
        Platform.Reachable = isOnline;
        List<string> heard = [];
        Messages.Observe(this, message, () => heard.Add(message));

        GameConfigManager.getInstance().CheckUpdateGameConfig(ok => heard.Add($"{ok}"));
        PlayUntil(() => heard.Count > 0);

        Assert.Equal([$"{isOnline}", message], heard);
    }
}
