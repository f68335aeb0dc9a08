using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Services.Store;
using Gildrun.UI.Heroes;
using Gildrun.UI.Popups;
using Gildrun.UI.Transitions;

namespace Gildrun.Tests.Interface;

public sealed class PopupTests : GuestTest
{
    [Fact]
    public void Escape_closes_three_popups_from_the_top_down_and_spares_the_toast()
    {
        List<string> closed = [];
        PopupManager.Hidden += popup => closed.Add(popup.GetType().Name);
        PopupMessage.Show("top");
        PopupSmallInfo.getInstance().Show("bottom");
        PopupDemoStore.Buy("middle", "1", _ => { });
        Toast.Show("over all", seconds: 10);

        for (int press = 1; press <= 3; press++)
        {
            Escape();
            Assert.Equal(press, closed.Count);
        }
        Escape();
        Assert.Equal([nameof(PopupMessage), nameof(PopupDemoStore), nameof(PopupSmallInfo)], closed);
    }

    [Fact]
    public void Every_common_popup_opens_and_leaves_nothing_behind()
    {
        string[] folders = ["Prefabs/UI/Common/", "Prefabs/UI/Tutorial/"];
        var templates = Template.All.Where(template => template.Has<Popup>() && folders.Any(template.Path.StartsWith)).ToList();
        Assert.NotEmpty(templates);
        foreach (var template in templates)
        {
            var popup = template.Instantiate<Popup>();
            popup.Show();
            Frames(2);
            Assert.Contains(popup, PopupManager.Showing);
            popup.Hide();
            Assert.Null(Canvas.TopDialog);
            Seconds(0.3f);
            Assert.True(popup == null, template.Name);
        }
    }

    [Fact]
    public void A_hidden_popup_is_kept_a_removed_one_is_not_and_only_persistent_ones_outlive_the_scene()
    {
        var info = PopupSmallInfo.Open();
        info.Hide();
        Frames(3);
        info.Show();
        Seconds(1);
        Assert.Same(info, PopupManager.Top);

        info.RemovePopup();
        Assert.NotSame(info, PopupSmallInfo.Open());
        PopupMessage.Show("stays");
        Template.Define("Scenes/Empty", "<Object/>");
        Scenes.Load("Empty");
        Frames();
        Assert.IsType<PopupMessage>(Assert.Single(PopupManager.Showing));
    }

    [Fact]
    public void A_message_put_up_by_an_answer_stays_and_an_insisting_one_ignores_escape()
    {
        int presses = 0;
        PopupMessage.Show("first", onClickMiddle: () => PopupMessage.Show("second", "title", "again", () => presses++, disableHide: true));
        Escape();
        Escape();
        PopupMessage.getInstance().OnClickMiddle();
        Seconds(1);
        Assert.True(PopupMessage.IsOpen);
        Assert.Equal(("second", "TITLE", 1), (PopupMessage.getInstance().Message, PopupMessage.getInstance().Title, presses));
    }

    [Fact]
    public void The_battle_resumes_only_when_the_last_popup_that_holds_it_has_closed()
    {
        InGameManager.PauseGame();
        Popup[] popups = [PopupSmallInfo.Open(), PopupMessage.Open()];
        Array.ForEach(popups, popup => popup.HoldsPause = true);

        popups[1].Hide();
        InGameManager.ResumeGame();
        Assert.True(InGameManager.IS_PAUSE);
        popups[0].Hide();
        Assert.Equal((false, 1), (InGameManager.IS_PAUSE, Clock.Scale));
    }

    [Fact]
    public void The_busy_indicator_blocks_at_once_and_a_new_wait_cancels_its_end()
    {
        PopupSmallInfo.Open();
        PopupLoading.ShowWithDelay(1);
        Escape();
        PopupLoading.Hide();
        PopupLoading.Show();
        Seconds(3);
        Assert.True(PopupLoading.IsBlocking && PopupSmallInfo.IsOpen);

        PopupLoading.Hide();
        Seconds(0.25f);
        Assert.False(PopupLoading.IsBlocking);
    }

    [Fact]
    public void A_second_toast_gets_its_full_time_even_in_a_pause()
    {
        Clock.Scale = 0;
        Toast.Show("A");
        Seconds(1);
        Toast.Show("B");
        Seconds(2);
        Assert.Equal("B", Toast.instance?.Text);
        Seconds(0.3f);
        Assert.Null(Toast.instance);
    }

    [Theory]
    [InlineData(-315, 560)]
    [InlineData(315, -560)]
    public void A_tooltip_stays_in_view_at_any_scale_and_goes_at_the_next_press(float x, float y)
    {
        Screen.Resize(1080, 1920);
        PopupTooltip.getInstance().ShowInfo("Some words that make a wide bubble", new System.Numerics.Vector2(x, y));
        Frames(2);
        var bubble = Assert.IsType<Rect>(SceneObject.FindAny<TooltipBubble>()?.Get<Rect>()).CanvasArea;
        var view = Area.Around(default, Canvas.ViewSize);
        Assert.True(view.Contains(bubble.Min) && view.Contains(bubble.Max) && !bubble.Contains(new(x, y)));

        Controls.Click(bubble.Center);
        Frames(2);
        Assert.False(PopupTooltip.IsOpen);
    }

    [Fact]
    public void The_loading_screen_waits_for_its_scene_to_lift_it_unless_that_never_comes()
    {
        Template.Define("Scenes/Empty", "<Object/>");
        SceneConfig.LoadSceneWithLoadingScreen("Empty", autoHideLoading: false);
        Seconds(4);
        Assert.Equal(("Empty", true), (Scenes.Current, ScreenLoading.IS_SHOWING_LOADING_IMG));

        SceneConfig.LoadSceneWithLoadingScreen("Nowhere", autoHideLoading: false);
        Seconds(4);
        Assert.False(ScreenLoading.IS_SHOWING_LOADING_IMG);
        ExpectError("Nowhere");
    }

    [Fact]
    public void The_store_sells_once_and_a_refusal_or_the_end_of_the_scene_answers_no()
    {
        var bought = PopupDemoStore.BuyAsync("a", "1");
        Assert.False(Await(PopupDemoStore.BuyAsync("b", "2")));
        PopupDemoStore.getInstance().ClickBuy();
        Assert.True(Await(bought));

        var refused = PopupDemoStore.BuyAsync("a", "1");
        Escape();
        Assert.False(Await(refused));

        var left = PopupDemoStore.BuyAsync("a", "1");
        Template.Define("Scenes/Empty", "<Object/>");
        Scenes.Load("Empty");
        Assert.False(Await(left));
    }

    [Fact]
    public void Unlocked_heroes_dance_until_the_button_is_pressed()
    {
        var done = PopupUnlockHero2.ShowAsync(
            PopupUnlockHero2.PopupType.UnlockHero, [new() { hero_name_code = "Ninja" }, new() { hero_name_code = "Witch" }]);
        Seconds(4);
        Assert.Equal(2, SceneObject.FindAll<Figure>().Count(figure => figure.IsRunning));
        Assert.False(done.IsCompleted);
        PopupUnlockHero2.getInstance().ClickOk();
        Assert.True(Await(done));
    }

    static void Escape()
    {
        Controls.Tap(Key.Escape);
        Frames(3);
    }
}
