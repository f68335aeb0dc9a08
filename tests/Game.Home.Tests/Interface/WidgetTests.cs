using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class WidgetTests : PlayerTest
{
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void ATabIsToldOnceAndTurnsThePageUnlessTheScreenDecides(bool changes, int shown)
    {
        var holder = Make<ButtonTabHolder>($"Tabs{changes}", $"""
            <Rect type="ButtonTabHolder" selectedTab="2" changeTabOnClick="{changes}">
              <Row><Tab name="One" tabId="1"/><Tab tabId="2"/></Row>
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
    public void ATypedTextBreathesAfterACommaAndOnlyTheLastTextEnds()
    {
        var writer = Make<UITextTypeWriter>("Typed", """<Label type="UITextTypeWriter" delayBetweenChars="0.1"/>""");
        int ends = 0;
        writer.OnFinishTextCallback = () => ends++;
        writer.ChangeText("Hi");
        writer.ChangeText("Oh, no");
        Seconds(0.7f);
        Assert.Equal((3, 0), (writer.Get<Label>()?.VisibleLetters, ends));
        Seconds(1.2f);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void AReversedSwitchShowsAndStoresTheOppositeOfItsPreference()
    {
        var setting = Make<ToggleSetting>("Quiet", """<OnOff type="ToggleSetting" prefKey="loud" defaultValue="1" isReverse="true"/>""");
        var toggle = setting.Object.GetOrAdd<Toggle>();
        Assert.False(toggle.IsOn);
        toggle.Press();
        Assert.Equal((true, 0), (toggle.IsOn, GamePlayerPrefs.GetInt("loud", 1)));
    }

    [Theory]
    [InlineData("""type="AutoLoopAnim" anim_start="appear" anim_loop="idle" """, "idle")]
    [InlineData("""type="AutoLoopAnim" anim_loop="run" """, "run")]
    [InlineData("""type="FXShine" animName="hitted" timeSchedule="2.95" """, "hitted")]
    public void AFigureThatPlaysByItselfIsStillAtItLater(string attributes, string clip)
    {
        var figure = Make<Figure>($"Plays{clip}", $"""<Figure data="Knight" {attributes}/>""");
        Seconds(6);
        Assert.Equal((clip, true), (figure.Current().Name, figure.IsRunning));
    }

    [Fact]
    public void AHalfSpentCoolDownEndsOnceAfterHalfItsTime()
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
    public void ASlowDragComesToRestOnAnItem()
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

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 1)]
    public void AClickSetsTheStarsUpToItWhereThatIsAllowed(bool mayChange, int stars)
    {
        var row = Make<Star>($"Stars{mayChange}", $"""<StarPicker userCanChange="{mayChange}"/>""");
        row.ChangeStar(1);
        Frames();
        Assert.True(Controls.Click(Assert.IsType<Button>(row.Object.Find("Star_4")?.Get<Button>())));
        Frames(2);
        Assert.Equal((stars, 5), (row.GetNumActive(), row.Object.GetAllInChildren<Button>().Count));
    }

    [Fact]
    public void ABubbleWobblesAgainAndAgainAndRestsAtItsOwnSize()
    {
        var bubble = Make<BubbleEffect>("Bubble", """<Rect type="BubbleEffect" scale="2"/>""").Object;
        for (int wobble = 0; wobble < 3; wobble++)
        {
            PlayUntil(() => bubble.LocalScale.X > 2.05f, 2);
            Seconds(0.6f);
            Assert.Equal(2, bubble.LocalScale.X, 0.001f);
        }
    }

    [Fact]
    public void AChangingPictureComesToItsLastOneToo()
    {
        var image = Make<Image>("Changing", """<Image type="RandomImage" listImages="icon_gold icon_ruby" duration="0.1"/>""");
        PlayUntil(() => image.Picture?.Name.EndsWith("icon_ruby") == true, 5);
        PlayUntil(() => image.Picture?.Name.EndsWith("icon_gold") == true, 5);
    }

    [Fact]
    public void AReusedCellAnswersForThePetThatItShowsNow()
    {
        var grid = Make<PetItemListGridAdapter>("Pets", "<PetGrid/>");
        var pet = new PetModel { m_Namecode = DBHelper.GetList<DBPet>()[0].namecode };
        int clicked = -1;
        grid.SetItems(Enumerable.Range(0, 500).Select(at => new PetSlotGridItemModel(pet, _ => clicked = at)));
        Frames();
        grid.List.ScrollTo(401);
        Frames();

        Assert.True(Controls.Click(Assert.IsType<Button>(grid.List.CellAt(401)?.Get<Button>())));
        Frames(2);
        Assert.Equal(401, clicked);
        Assert.InRange(grid.Object.GetAllInChildren<BasicPetItem>(includeHidden: true).Count, 20, 40);
    }

    static T Make<T>(string name, string xml) where T : class =>
        Assert.IsType<T>(Template.Define($"Tests/Widget{name}", $"<Canvas>{xml}</Canvas>")?.Instantiate().GetInChildren<T>());
}
