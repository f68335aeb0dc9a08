/*
 * Opens the visible doors of the home one after another and looks behind them for badge pictures.
 * A door whose own count was zero although a badge shows behind it is collected in silent, which
 * must end up empty. The opposite case, a door that calls with nothing marked behind it, is not
 * checked.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>What the home's badges promise, against what is marked behind them.</summary>
public sealed class MarkTests : ClanTest
{
    [Fact]
    public void ADoorCallsWheneverSomethingIsMarkedBehindIt()
    {
        Begin(Stages);
        Join();
        VisitClan();
        Arrive();
        Seconds(2);
        List<string> silent = [];
        foreach (var door in HomeDoors.All.FindAll(static door =>
            door is { IsReady: true, Feature: not GameFeature.StoryMode } && door.Place != DoorPlace.Behind))
        {
            // Read before entering, because a visit may itself change what is waiting.
            bool calls = door.CountWaiting() > 0;
            door.Enter();
            Seconds(3);
            if (!calls && HasMark()) silent.Add(door.Name);
            Arrive();
        }
        Assert.Equal([], silent);
    }

    // The bar with the tabs is outside, too.
    static bool HasMark() => (PopupManager.Top?.Object ?? Some(Scenes.Root)).GetAllInChildren<Image>()
        .Exists(static image => image is { IsLive: true, Picture.Name: "Controls/badge" } && image.Object.GetInParent<UIBottomHome>() is null);
}
