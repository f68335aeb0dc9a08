/*
 * Checks what progress through the worlds opens, announces and pays. Clear or
 * UserData.SetWorldLevelComplete sets the progress, then a test goes home, opens the map with
 * itemWorld and presses buttons on a world's stop, which Stop finds by the index of the world.
 * Chests are checked from both sides, as counts from WorldUtils and as rubies after a press or an
 * ad.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Offers;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class WorldTests : HomeTest
{
    /// <summary>
    /// Fails with a plain message when the table has no first world, rather than with a null
    /// further on.
    /// </summary>
    static DBWorldConfig First => DBHelper.GetWorldByIndex(1) ?? throw new InvalidOperationException("There is no first world");

    [Fact]
    public void TheMapLetsThePlayerIntoTheWorldsThatHeHasReached()
    {
        Clear(1);
        GoHome();
        Press("itemWorld");

        Assert.Contains("Clear chapter 2", Words(Stop(3)));
        Assert.Null(Shown("m_BtnEnter", Stop(3)));
        // A press on a shut island does nothing: the map stays open and world 2 stays chosen.
        Press("btnIsland", Stop(3));
        Assert.Equal((SceneConfig.SCENE_WORLD, 2), (Scenes.Current, UserData.GetCurWorldID()));

        Press("m_BtnEnter", Stop(1));
        Assert.Contains("1. Market Square", Words(Hub.Object));
    }

    [Fact]
    public void AfterTheLastWorldNoNewOneIsPromised()
    {
        int last = GameUtils.GetMaxWorldAvail();
        Clear(last - 1);
        // The last world is completed by itself, after the ones before it, so the arrival has this
        // win to announce.
        UserData.SetWorldLevelComplete(last, 180, isComplete: true);
        DBHelper.StampOfferPopup(OfferMgr.AnyOffer);
        GoHome();

        Assert.Contains("Every chapter cleared", Words(PopupUnlockWorld.instance?.Object));
        TurnOffersAway();
        Press("itemWorld");
        Assert.Contains("The end of the trail", Words(Scenes.Root));
        Escape();
        Assert.Equal((SceneConfig.SCENE_HOME, last), (Scenes.Current, UserData.GetCurWorldID()));
    }

    [Fact]
    public void WhoHadWonTheLastWorldFindsTheNextOpenWhenMoreHaveCome()
    {
        // With the limit at 3, world 3 is the last one, and winning it opens nothing. The later
        // limit must open world 4 without another win.
        Tune("max_world", "3");
        Clear(3);
        GoHome();
        Assert.False(DBHelper.CanPlayWorld(4));

        Tune("max_world", "42");
        GoHome();
        TurnOffersAway();
        Press("itemWorld");
        Press("m_BtnEnter", Stop(4));
        Assert.Equal((SceneConfig.SCENE_HOME, 4), (Scenes.Current, UserData.GetCurWorldID()));
    }

    [Theory]
    [InlineData(59, false, 0)]
    [InlineData(60, false, 1)]
    [InlineData(400, false, 2)]
    [InlineData(30, true, 3)]
    public void ChestsAreEarnedByHoldingOutAndTheLastOnlyByWinning(int seconds, bool won, int chests)
    {
        UserData.SetWorldLevelComplete(1, seconds, won);

        Assert.Equal(chests, WorldUtils.CountGifts());
        Assert.Equal(chests, DBHelper.GetListAchievementByType("World1").Count(WorldUtils.CanReceiveAchievement));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AChestPaysOnceFromTheCardOrTheMap(bool onMap)
    {
        // 70 seconds without a win earn exactly one chest, so there is one payment to look for.
        UserData.SetWorldLevelComplete(1, 70, isComplete: false);
        long ruby = Data.ruby;
        GoHome();
        if (onMap) Press("itemWorld");
        string chest = onMap ? "btnChest" : "btnChapterChest";
        Assert.Equal(["!"], Words(Shown(chest)?.Object));

        Press(chest);
        Press("buttonCollect");
        // Once the first chest is paid, the popup names the next goal. The text has a no-break
        // space between the number and the unit.
        SeeThrough(() => Words(PopupManager.Top?.Object).Contains("Hold out for 2\u00A0min in this chapter."));
        // The next goal has not been reached, so this press must pay nothing. The sum of 20 after
        // the restart proves it.
        Press("buttonCollect");
        Escape();
        Assert.Empty(Words(Shown(chest)?.Object));

        KillAndStart();
        Assert.Equal((ruby + 20, 0), (Data.ruby, WorldUtils.CountGifts(First)));
    }

    [Theory]
    [InlineData(true, 40)]
    [InlineData(false, 0)]
    public void AnAdDoublesAChestAndOneThatIsLeftEarlyTakesNothing(bool toItsEnd, int paid)
    {
        UserData.SetWorldLevelComplete(1, 70, isComplete: false);
        long ruby = Data.ruby;
        GoHome();
        Press("btnChapterChest");
        WatchAd("m_BtnDouble", toItsEnd);
        Seconds(1);
        Assert.Equal((ruby + paid, toItsEnd ? 0 : 1), (Data.ruby, WorldUtils.CountGifts(First)));
    }

    /// <summary>
    /// Hidden items are passed over, and the result is null when no live item belongs to the world.
    /// </summary>
    static SceneObject? Stop(int world) =>
        Scenes.Root?.GetAllInChildren<ItemWorld>().FirstOrDefault(item => item.IsLive && item.m_WorldConfig?.index == world)?.Object;
}
