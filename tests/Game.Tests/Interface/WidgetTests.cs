using Gildrun.Core.Widgets;
using Gildrun.UI.Widgets;

namespace Gildrun.Tests.Interface;

public sealed class WidgetTests : GameTest
{
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void A_tab_is_told_once_and_turns_the_page_unless_the_screen_decides(bool changes, int shown)
    {
        var holder = Make<ButtonTabHolder>($"Tabs{changes}", $"""
            <Rect type="ButtonTabHolder" selectedTab="2" changeTabOnClick="{changes}">
              <Tabs><Tab name="One" type="ButtonTab" tabId="1"/><Tab type="ButtonTab" tabId="2"/></Tabs>
              <Rect type="TabView" tabId="1"/><Rect type="TabView" tabId="2"/>
            </Rect>
            """);
        List<int> told = [];
        holder.OnTabSelected = told.Add;
        Frames();
        holder.Object.FindBelow("One")?.Get<Toggle>()?.Press();

        Assert.Equal([2, 1], told);
        Assert.Equal(shown, Assert.Single(SceneObject.FindAll<TabView>()).tabId);
        Assert.Equal(shown, Assert.Single(SceneObject.FindAll<ButtonTab>(), tab => tab.Get<Toggle>()?.IsOn == true).tabId);
    }

    [Fact]
    public void A_half_spent_cool_down_ends_once_after_half_its_time()
    {
        var bar = Make<CountDownProgress>("CoolDown", """<Image type="CountDownProgress" increase="false"/>""");
        int ends = 0;
        bar.OnCountDownFinish = () => ends++;
        bar.StartCountDown(10, percentStart: 0.5f);
        Seconds(4.9f);
        Assert.False(bar.CAN_USE);
        Seconds(1);
        Assert.Equal((true, 1), (bar.CAN_USE, ends));
    }

    [Fact]
    public void A_slow_drag_comes_to_rest_on_an_item()
    {
        string items = string.Concat(Enumerable.Repeat("""<Rect size="400 200"/>""", 5));
        var list = Make<DynamicScrollView>(
            "Strip", $"""<ScrollView type="DynamicScrollView" horizontal="true" size="400 200"><Row gap="0">{items}</Row></ScrollView>""");
        int rested = 0;
        list.m_OnEndScroll = item => rested = item;
        Frames();
        Controls.PressPointer(new(150, 0));
        for (int step = 1; step <= 30; step++)
        {
            Frames();
            Controls.MovePointer(new(150 - step * 10, 0));
        }
        Seconds(0.5f);
        Controls.ReleasePointer(Controls.Pointer);
        Seconds(2);
        Assert.Equal(2, rested);
        Assert.Equal(0.25f, list.Get<ScrollView>()?.Normalized.X ?? 0, 0.001f);
    }

    static T Make<T>(string name, string xml) where T : class =>
        Assert.IsType<T>(Template.Define($"Tests/Widget{name}", $"<Canvas>{xml}</Canvas>")?.Instantiate().GetInChildren<T>());
}
