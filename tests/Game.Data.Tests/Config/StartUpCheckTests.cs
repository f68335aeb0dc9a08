/*
 * Checks what stands between the start of the game and play: maintenance, a newer version and the
 * refresh of the config tables. Each test sets its conditions through MyFirebase.Override or
 * Platform.Reachable, calls a check on GameConfigManager and watches callbacks, messages and
 * opened addresses. Where a popup is involved, time has to pass before its buttons are pressed.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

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

        // No frame is played between the call and this line, so the callback must come within the
        // call itself; one that came later would count as not going on.
        Assert.Equal(goesOn, wentOn);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void UpdateOpensTheStoreAndOnlyAnUpdateThatCanWaitLetsThePlayerGoOn(int isForced)
    {
        const string Store = "https://store.example/gildrun";
        MyFirebase.Override(MyFirebase.KEY_APP_VERSION, Constants.CONFIG_VERSION + 1);
        MyFirebase.Override(MyFirebase.KEY_STORE_URL, Store);
        MyFirebase.Override(MyFirebase.FORCE_UPDATE, isForced);
        List<string> happened = [];
        Platform.Opening += happened.Add;
        GameConfigManager.getInstance().CheckUpdateGameVersion(() => happened.Add("went on"));
        Seconds(1);

        // The button for the store depends on the kind of update: the middle one when it is
        // forced, the right one when it can wait.
        if (isForced > 0) PopupUpdate.getInstance().OnClickMiddle();
        else PopupUpdate.getInstance().OnClickRight();
        Seconds(1);
        // Opening the store does not close the box, so a player who comes back without the update
        // still faces it.
        Assert.True(PopupUpdate.IsOpen);
        // Escape must not get round a forced update. For the other kind the left button closes the
        // box and lets the game go on.
        if (isForced > 0) Controls.Tap(Key.Escape);
        else PopupUpdate.getInstance().OnClickLeft();
        Seconds(1);

        Assert.Equal(isForced > 0 ? [Store] : [Store, "went on"], happened);
        Assert.Equal(isForced > 0, PopupUpdate.IsOpen);
    }

    [Theory]
    [InlineData("https://news.example/", 1)]
    [InlineData("file:///bin/sh", 0)]
    [InlineData("calc.exe", 0)]
    public void TheMaintenanceBoxOpensOnlyAWebAddress(string link, int opened)
    {
        MyFirebase.Override(MyFirebase.KEY_SERVER_MAINTAIN, 1);
        MyFirebase.Override(MyFirebase.KEY_SERVER_MAINTAIN_LINK, link);
        List<string> addresses = [];
        Platform.Opening += addresses.Add;
        GameConfigManager.getInstance().CheckUpdateGameVersion();
        Seconds(1);

        // The same button is pressed for each link, so the count depends on the link alone: a file
        // address or a bare program name must open nothing.
        PopupMessage.getInstance().OnClickMiddle();

        Assert.Equal(opened, addresses.Count);
    }

    [Theory]
    [InlineData(true, UpdateChecks.CONFIG_UPDATED)]
    [InlineData(false, UpdateChecks.CONFIG_NOT_UPDATED)]
    public void ARefreshOfTheTablesAnswersItsCallerAndThenEverybody(bool isOnline, string message)
    {
        Platform.Reachable = isOnline;
        List<string> heard = [];
        Messages.Observe(this, message, () => heard.Add(message));

        GameConfigManager.getInstance().CheckUpdateGameConfig(ok => heard.Add($"{ok}"));
        PlayUntil(() => heard.Count > 0);

        // The list keeps the order: first the caller's answer, "True" or "False", then the
        // message. The wait ends at the first entry, so the message has to follow without another
        // frame.
        Assert.Equal([$"{isOnline}", message], heard);
    }
}
