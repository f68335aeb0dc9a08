namespace Gildrun.Tests.UI;

public class ListTests : CanvasTest
{
    const string Cell = """<Rect height="100" active="false"/>""";
    const string Buttons = """
        <ScrollView name="View" size="400">
          <Column gap="0" stretch="true">
            <Button name="First" height="200"/><Button name="Second" height="200"/><Button height="200"/><Button name="Last" height="200"/>
          </Column>
        </ScrollView>
        """;

    [Fact]
    public void ADragScrollsInsteadOfClickingAndSpringsBackAtTheEnd()
    {
        Open(Buttons);
        var view = Named<ScrollView>("View");
        Named<Button>("Second").Click = () => Assert.Fail("The drag clicked");

        Drag(new Vector2(0, -150), new Vector2(0, 120), restingFrames: 30);
        Assert.Equal(120, view.Scrolled.Y, 0.1f);

        Drag(new Vector2(0, -150), new Vector2(0, 250));
        Assert.True(view.Velocity.Y > 0);
        Seconds(2);
        Assert.Equal((new Vector2(0, 400), Vector2.Zero, 0f), (view.Scrolled, view.Velocity, view.Normalized.Y));
    }

    [Fact]
    public void ASidewaysListTakesOnlySidewaysDragsAndEndsAtItsLastCell()
    {
        Open("""
            <RecyclingList name="List" at="0 0" size="400 100" gap="0" horizontal="true"><Rect width="150" active="false"/></RecyclingList>
            """);
        var list = Named<RecyclingList>("List");
        list.SetItems(100, (cell, index) => cell.Name = $"Item{index}");
        Frames();

        Drag(list.Rect.CanvasCenter, new Vector2(0, -80), restingFrames: 30);
        AssertBox("Item1", 150, 0, 150, 100);
        Drag(list.Rect.CanvasCenter, new Vector2(-100, 0), restingFrames: 30);
        AssertBox("Item3", 350, 0, 150, 100);

        list.ScrollTo(99);
        Frames();
        AssertBox("Item99", 250, 0, 150, 100);
    }

    [Fact]
    public void WheelKeysAndCodeScrollToo()
    {
        Open(Buttons);
        var view = Named<ScrollView>("View");

        Controls.TurnWheel(-2);
        Seconds(1);
        Assert.Equal(220, view.Scrolled.Y);

        view.GlideTo(Named<Rect>("Second"), 0.2f);
        Seconds(0.3f);
        Assert.Equal(100, view.Scrolled.Y, 0.1f);

        Tap(Key.Down, Key.Down, Key.Down, Key.Down);
        Seconds(1);
        Assert.Same(Named<Button>("Last"), Focus.Selected);
        Assert.Equal(400, view.Scrolled.Y);
    }

    [Theory]
    [InlineData("<RecyclingList name='List' size='400 600' gap='12' padding='0 14'>CELL</RecyclingList>")]
    [InlineData("<RecyclingList name='List' size='400 600' columns='3' gap='12'>CELL</RecyclingList>", 3)]
    [InlineData("<RecyclingList name='List' size='400 600' variableSize='true'>CELL</RecyclingList>")]
    [InlineData("<ScrollView name='List' size='400 600'><Column stretch='true'>CELL</Column></ScrollView>")]
    [InlineData("<ScrollView name='List' size='400 600'><Grid columns='3' cell='120 320'>CELL</Grid></ScrollView>", 3)]
    public void TheArrowsReachEachRowOfAListBeforeTheyLeaveItAtEitherEnd(string list, int columns = 1)
    {
        const int Rows = 9, Silent = 1;
        const string Cell = "<Rect height='320' active='false'><Button size='60' y='-40'/></Rect>";
        Open($"<Button name='Above' size='80' y='400'/>{list}<Button name='Below' size='80' y='-400'/>".Replace("CELL", Cell).Replace('\'', '"'));
        int[] items = [.. Enumerable.Range(0, Rows * columns)];
        if (Named<RecyclingList>("List") is { } recycling) recycling.SetItems<Rect, int>(items, Bind);
        else Named<ScrollView>("List").Content!.Get<Layout>()!.SetItems<Rect, int>(items, Bind);
        Frames();

        // The first row has nothing to press, and is seen all the same.
        string[] rows = [.. Enumerable.Range(Silent, Rows - Silent).Select(row => $"{row}")];
        Tap(Key.Down);
        while (Marked != "Above") Step(Key.Up);
        Assert.Equal([.. rows, "Below"], Way(Key.Down, "Below"));
        Assert.Equal([.. rows.Reverse(), "Above"], Way(Key.Up, "Above"));
        Assert.InRange(Named<ScrollView>("List").Scrolled.Y, 0, 40);

        void Bind(Rect cell, int item)
        {
            var button = cell.Object.Children[0];
            button.Name = $"{item / columns}";
            button.SetActive(item / columns >= Silent);
            cell.Height = 320 + item / columns % 2 * 40;
        }

        static List<string> Way(Key key, string end)
        {
            List<string> way = [];
            for (int step = 0; step < 40 && Marked != end; step++)
            {
                Step(key);
                if (way.Count == 0 || way[^1] != Marked) way.Add(Marked);
                Assert.True(Canvas.Reaches(Focus.Selected!.Rect), $"{Marked} is out of sight");
            }
            return way;
        }

        static void Step(Key key)
        {
            Tap(key);
            Seconds(0.6f);
        }
    }

    [Fact]
    public void ALineWhoseButtonStandsAsideIsNotPassedOver()
    {
        Open("""
            <ScrollView name="View" size="600">
              <Column gap="0" stretch="true">
                <Rect height="150"><Button name="First" size="60" x="-240"/></Rect>
                <Rect height="150"><Button name="Second" size="60" x="240"/></Rect>
                <Rect height="150"><Button name="Third" size="60" x="240"/></Rect>
                <Rect height="150"><Button name="Last" size="60" x="-240"/></Rect>
              </Column>
            </ScrollView>
            """);

        Assert.Equal(["First", "Second", "Third", "Last"], Way(Key.Down, 4));
        Assert.Equal(["Third", "Second", "First"], Way(Key.Up, 3));

        static List<string> Way(Key key, int taps) => [.. Enumerable.Range(0, taps).Select(_ =>
        {
            Tap(key);
            return Marked;
        })];
    }

    [Fact]
    public void APageStaysWhereItWasWhenAPrizeOverItIsClosedByKey()
    {
        Open(Buttons);
        var view = Named<ScrollView>("View");
        Drag(view.Rect.CanvasCenter, new Vector2(0, 60), restingFrames: 30);
        float scrolled = view.Scrolled.Y;
        Assert.InRange(scrolled, 1, 99);

        var prize = Open("""<Image anchor="View" blocks="true"/><Button name="Continue" size="100" main="true"/>""", """role="Dialog" """);
        Frames(30);
        Tap(Key.Enter);
        prize.Destroy();
        Seconds(1);
        Assert.Equal(scrolled, view.Scrolled.Y);
    }

    [Theory]
    [InlineData(1, 0, 400)]
    [InlineData(4, 300, 100)]
    public void AThousandItemsCostAFewCellsEachBoundToTheItemItShows(int columns, float left, float width)
    {
        var list = OpenList($"""columns="{columns}" """);
        list.SetItems(1000, (cell, index) => cell.Name = $"Item{index}");
        list.ScrollTo(503, offset: 0.5f, pivot: 0.5f);
        Frames();

        AssertBox("Item503", left, 150, width, 100);
        Assert.InRange(list.View.Content!.Object.Children.Count, 5 * columns, 7 * columns);

        list.SetItems(2, (cell, index) => cell.Name = $"Other{index}");
        Frames();
        Assert.Equal(["Other0", "Other1"], list.View.Content.Object.Children.Where(cell => cell.Active).Select(cell => cell.Name).Order());
        AssertBox("Other0", 0, 0, width, 100);
    }

    [Fact]
    public void AHiddenListIsFilledWhenItIsFirstShown()
    {
        var list = OpenList("""active="false" """);
        list.WhenReady(() => list.SetItems(3, (cell, index) => cell.Name = $"Item{index}"));
        Assert.Equal((false, 0), (list.IsInitialized, list.Count));

        list.Show();
        Frames();
        AssertBox("Item2", 0, 200, 400, 100);
    }

    [Fact]
    public void WhatIsInViewStaysPutWhileItemsComeAndGoAboveIt()
    {
        var adapter = OpenList("""type="NameAdapter" """).Get<NameAdapter>()!;
        adapter.SetItems(Enumerable.Range(0, 50).Select(index => $"Item{index}"));
        adapter.List.ScrollTo(20);
        Frames();

        adapter.AddItemsAt(0, ["New0", "New1", "New2"]);
        Frames();
        adapter.RemoveItemsFrom(5, 1);
        Frames();

        Assert.Equal("Item20", adapter.List.CellAt(22)?.Name);
        Assert.Equal(2200, adapter.List.View.Scrolled.Y);
    }

    [Fact]
    public void AChatHoldsItsEndWhileCellsTurnOutHigherOrLower()
    {
        var list = OpenList("""variableSize="true" holdsEnd="true" """);
        list.SetItems(30, (cell, index) => (cell.Name, cell.Get<Rect>()!.Height) = ($"Item{index}", index % 2 == 0 ? 150 : 30));
        Frames();
        AssertBox("Item29", 0, 370, 400, 30);
        AssertBox("Item28", 0, 220, 400, 150);

        list.Insert(30, 1);
        Frames();
        AssertBox("Item30", 0, 250, 400, 150);

        list.ScrollTo(11);
        Frames();
        list.Insert(31, 1);
        Frames();
        AssertBox("Item11", 0, 0, 400, 30);
    }

    static string Marked => Focus.Selected?.Object.Name ?? "";

    static RecyclingList OpenList(string attributes)
    {
        Open($"""<RecyclingList name="List" at="0 0" size="400" gap="0" {attributes}>{Cell}</RecyclingList>""");
        return Named<RecyclingList>("List");
    }

    public sealed class NameAdapter : ListAdapter<string, Rect>
    {
        protected override void Bind(Rect cell, string model) => cell.Object.Name = model;
    }
}
