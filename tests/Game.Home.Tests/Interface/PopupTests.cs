/*
 * Checks the popups and the layers around them: closing by Escape, life across scenes, holding the
 * battle's pause, the busy indicator, toasts, tooltips, the loading screen and the demo store. A
 * test opens the real popup, acts through Controls or the popup's own click methods, lets frames
 * or seconds pass and reads static state such as PopupManager.Top or IsOpen. Popups that give an
 * answer return a task, which Await plays to its end.
 */
using Gildrun.Battle.Run;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class PopupTests : GuestTest
{
    [Fact]
    public void EscapeClosesThreePopupsFromTheTopDownAndSparesTheToast()
    {
        List<string> closed = [];
        PopupManager.Hidden += popup => closed.Add(popup.GetType().Name);
        // The message opens first and still closes first, and the store, opened last, closes
        // second: Escape follows the layers, not the order of opening.
        PopupMessage.Show("top");
        PopupSmallInfo.getInstance().Show("bottom");
        PopupDemoStore.Buy("middle", "1", _ => { });
        Toast.Show("over all", seconds: 10);

        for (int press = 1; press <= 3; press++)
        {
            Escape();
            Assert.Equal(press, closed.Count);
        }
        // With the three popups gone, a fourth Escape must find nothing to close, though the toast
        // is still up for its ten seconds.
        Escape();
        Assert.Equal([nameof(PopupMessage), nameof(PopupDemoStore), nameof(PopupSmallInfo)], closed);
    }

    [Fact]
    public void EveryCommonPopupOpensAndLeavesNothingBehind()
    {
        string[] folders = ["Prefabs/UI/Common/", "Prefabs/UI/Tutorial/"];
        var templates = Template.All.Where(template => template.Has<Popup>() && folders.Any(template.Path.StartsWith)).ToList();
        // Without this, a renamed folder would leave the loop empty and the test would pass
        // unseen.
        Assert.NotEmpty(templates);
        foreach (var template in templates)
        {
            var popup = template.Instantiate<Popup>();
            popup.Show();
            Frames(2);
            Assert.Contains(popup, PopupManager.Showing);
            popup.Hide();
            // A hidden popup gives up its place as top dialog at once, while its object may take
            // up to 0.3 seconds to go. A destroyed one then compares equal to null.
            Assert.Null(Canvas.TopDialog);
            Seconds(0.3f);
            Assert.True(popup == null, template.Name);
        }
    }

    [Fact]
    public void AHiddenPopupIsKeptARemovedOneIsNotAndOnlyPersistentOnesOutliveTheScene()
    {
        var info = PopupSmallInfo.Open();
        info.Hide();
        Frames(3);
        // Shown again three frames after it was hidden, the popup must still be on top a second
        // later, so the end of the hiding must not take it away.
        info.Show();
        Seconds(1);
        Assert.Same(info, PopupManager.Top);

        info.RemovePopup();
        Assert.NotSame(info, PopupSmallInfo.Open());
        PopupMessage.Show("stays");
        Template.Define("Scenes/Empty", "<Object/>");
        Scenes.Load("Empty");
        Frames();
        // The new scene drops the small info and keeps the message, which is the persistent one of
        // the two.
        Assert.IsType<PopupMessage>(Assert.Single(PopupManager.Showing));
    }

    [Fact]
    public void AMessagePutUpByAnAnswerStaysAndAnInsistingOneIgnoresEscape()
    {
        int presses = 0;
        // The first message is answered by opening a second one in the same popup, so closing the
        // first must not close its successor. With disableHide the second Escape does nothing, and
        // even its own button, counted in presses, leaves it open.
        PopupMessage.Show("first", onClickMiddle: () => PopupMessage.Show("second", "title", "again", () => presses++, disableHide: true));
        Escape();
        Escape();
        PopupMessage.getInstance().OnClickMiddle();
        Seconds(1);
        Assert.True(PopupMessage.IsOpen);
        Assert.Equal(("second", "TITLE", 1), (PopupMessage.getInstance().Message, PopupMessage.getInstance().Title, presses));
    }

    [Fact]
    public void AQuestionsTitleIsDrawnInCapitalsToo()
    {
        PopupMessage.ShowQuitGame();
        var title = Assert.IsType<Label>(PopupMessage.getInstance().Object.FindBelow("Title")?.Get<Label>());
        var drawn = title.Measure();
        Assert.Equal("Leave the game?", title.Text);
        title.Text = "LEAVE THE GAME?";
        // The label keeps its spelling in Text and is drawn in capitals, so it must measure the
        // same as a text typed in capitals.
        Assert.Equal(title.Measure(), drawn);
    }

    [Fact]
    public void ByKeysTheQuestionBeforeTheGameClosesIsAnsweredByStaying()
    {
        // A key is tapped beforehand so that the question opens for a player who uses keys; Enter
        // then takes the answer marked at the start.
        Controls.Tap(Key.Down);
        PopupMessage.ShowQuitGame();
        Seconds(1);
        Controls.Tap(Key.Enter);
        Seconds(1);
        Assert.False(PopupMessage.IsOpen);
    }

    [Fact]
    public void TheBattleResumesOnlyWhenTheLastPopupThatHoldsItHasClosed()
    {
        InGameManager.PauseGame();
        Popup[] popups = [PopupSmallInfo.Open(), PopupMessage.Open()];
        Array.ForEach(popups, popup => popup.HoldsPause = true);

        popups[1].Hide();
        // The battle asks to resume while one popup still holds the pause. The request is kept and
        // takes effect when that popup closes, which also sets the clock back to full speed.
        InGameManager.ResumeGame();
        Assert.True(InGameManager.IS_PAUSE);
        popups[0].Hide();
        Assert.Equal((false, 1), (InGameManager.IS_PAUSE, Clock.Scale));
    }

    [Fact]
    public void TheBusyIndicatorBlocksAtOnceAndANewWaitCancelsItsEnd()
    {
        PopupSmallInfo.Open();
        PopupLoading.ShowWithDelay(1);
        // The indicator has a delay of one second, yet it must already swallow this Escape, or the
        // popup below would close.
        Escape();
        PopupLoading.Hide();
        // A new wait begins while the last one is still ending. Were that end not cancelled, the
        // block would be gone within the next three seconds.
        PopupLoading.Show();
        Seconds(3);
        Assert.True(PopupLoading.IsBlocking && PopupSmallInfo.IsOpen);

        PopupLoading.Hide();
        Seconds(0.25f);
        Assert.False(PopupLoading.IsBlocking);
    }

    [Fact]
    public void ASecondToastGetsItsFullTimeEvenInAPause()
    {
        // With the game's clock standing still, the toast has to count real time.
        Clock.Scale = 0;
        Toast.Show("A");
        Seconds(1);
        Toast.Show("B");
        Seconds(2);
        // Three seconds after A and two after B, the toast still stands, and 0.3 seconds later it
        // is gone. Its time is therefore counted anew from B.
        Assert.Equal("B", Toast.instance?.Text);
        Seconds(0.3f);
        Assert.Null(Toast.instance);
    }

    [Theory]
    [InlineData(-315, 560)]
    [InlineData(315, -560)]
    public void ATooltipStaysInViewAtAnyScaleAndGoesAtTheNextPress(float x, float y)
    {
        Screen.Resize(1080, 1920);
        PopupTooltip.getInstance().ShowInfo("Some words that make a wide bubble", new System.Numerics.Vector2(x, y));
        Frames(2);
        var bubble = Assert.IsType<Rect>(SceneObject.FindAll<TooltipBubble>().FirstOrDefault()?.Get<Rect>()).CanvasArea;
        var view = Area.Around(default, Canvas.ViewSize);
        // The bubble must lie wholly inside the view and yet not cover the point that it explains,
        // here near two opposite corners.
        Assert.True(view.Contains(bubble.Min) && view.Contains(bubble.Max) && !bubble.Contains(new(x, y)));

        // The press lands on the bubble itself, which closes it like a press elsewhere would.
        Controls.Click(bubble.Center);
        Frames(2);
        Assert.False(PopupTooltip.IsOpen);

        PopupTooltip.getInstance().ShowInfo("It would lie over the page that comes now", new System.Numerics.Vector2(x, y));
        PopupMessage.Open();
        Frames(2);
        Assert.False(PopupTooltip.IsOpen);
    }

    [Fact]
    public void TheLoadingScreenWaitsForItsSceneToLiftItUnlessThatNeverComes()
    {
        Template.Define("Scenes/Empty", "<Object/>");
        SceneConfig.LoadSceneWithLoadingScreen("Empty", autoHideLoading: false);
        Seconds(4);
        // The scene has loaded, but with autoHideLoading off the screen stays until the scene
        // lifts it.
        Assert.Equal(("Empty", true), (Scenes.Current, ScreenLoading.IS_SHOWING_LOADING_IMG));

        InGameManager.IS_TO_GAME = true;
        // No scene of this name is defined, so nothing could ever lift the screen. The failed load
        // has to do it and clear IS_TO_GAME as well.
        SceneConfig.LoadSceneWithLoadingScreen("Nowhere", autoHideLoading: false);
        Seconds(4);
        Assert.Equal((false, false), (ScreenLoading.IS_SHOWING_LOADING_IMG, InGameManager.IS_TO_GAME));
        ExpectError("Nowhere");
    }

    [Fact]
    public void TheStoreSellsOnceAndARefusalOrTheEndOfTheSceneAnswersNo()
    {
        var bought = PopupDemoStore.BuyAsync("a", "1");
        // While one purchase is open, another is answered with no at once and leaves the first to
        // be completed.
        Assert.False(Await(PopupDemoStore.BuyAsync("b", "2")));
        PopupDemoStore.getInstance().ClickBuy();
        Assert.True(Await(bought));

        var refused = PopupDemoStore.BuyAsync("a", "1");
        Escape();
        Assert.False(Await(refused));

        var left = PopupDemoStore.BuyAsync("a", "1");
        Template.Define("Scenes/Empty", "<Object/>");
        Scenes.Load("Empty");
        // The scene changes under an open purchase. Its task must still end, with no, or whoever
        // awaits it would wait for good.
        Assert.False(Await(left));
    }

    [Fact]
    public void UnlockedHeroesDanceUntilTheButtonIsPressed()
    {
        var done = PopupUnlockHero2.ShowAsync(
            PopupUnlockHero2.PopupType.UnlockHero, [new() { hero_name_code = "Ninja" }, new() { hero_name_code = "Witch" }]);
        Seconds(4);
        Assert.Equal(2, SceneObject.FindAll<Figure>().Count(figure => figure.IsRunning));
        // Four seconds of dancing must not end the show; its task completes after the press on the
        // button.
        Assert.False(done.IsCompleted);
        PopupUnlockHero2.getInstance().ClickOk();
        Assert.True(Await(done));
    }

    static void Escape()
    {
        Controls.Tap(Key.Escape);
        // Gives the popups three frames to act on the key before the caller looks at them.
        Frames(3);
    }
}
