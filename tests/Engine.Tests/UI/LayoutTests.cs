namespace Gildrun.Tests.UI;

public class LayoutTests : CanvasTest
{
    [Theory]
    [InlineData("""at="10 20" size="60 40" """, 110, 220, 60, 40)]
    [InlineData("""size="60 40" at="10 20" """, 110, 220, 60, 40)]
    [InlineData("""mid="50 50" size="60 40" """, 120, 230, 60, 40)]
    [InlineData("""y="30" size="60 40" """, 270, 300, 60, 40)]
    [InlineData("""x="-8" y="-8" anchor="TopRight" size="20" """, 482, 198, 20, 20)]
    [InlineData("""anchor="Fill" margin="1 2 3 4" """, 101, 202, 396, 294)]
    [InlineData("""anchor="FillBottom" height="50" margin="10" """, 110, 450, 380, 50)]
    [InlineData("""anchorMin="0.5 0" anchorMax="1 0.5" """, 300, 350, 200, 150)]
    public void AControlAndItsCopyLieWhereTheWordsSay(string words, float left, float top, float width, float height)
    {
        Open($"""<Rect at="100 200" size="400 300"><Rect name="It" {words}/></Rect>""");
        var original = Named<Rect>("It").Object;
        original.Copy(original.Parent).Name = "Copy";

        AssertBox("It", left, top, width, height);
        AssertBox("Copy", left, top, width, height);
    }

    [Fact]
    public void AMovedControlKeepsToItsAnchorAndANewParentMayKeepItsPlace()
    {
        Open("""
            <Rect name="Box" at="0 0" size="200"><Rect name="It" anchor="Right" size="20"/></Rect>
            <Rect name="Other" at="300 300" size="100"/>
            """);
        var it = Named<Rect>("It").Object;
        it.LocalPosition += new Vector2(5, 0);
        Named<Rect>("Box").Width = 300;
        AssertBox("It", 295, 90, 20, 20);

        it.SetParent(Named<Rect>("Other").Object, keepPlace: true);
        AssertBox("It", 295, 90, 20, 20);
    }

    [Theory]
    [InlineData(1920, 1080, -106, 0, 852, 1136)]
    [InlineData(320, 668, 0, -100, 640, 1336)]
    public void TheColumnStaysWholeAndGroundsReachTheEdges(int width, int height, float left, float top, float across, float down)
    {
        Open("""<Rect name="Ground" anchor="View"/><Rect name="Start" at="140 872" size="360 112"/>""");
        Screen.Resize(width, height);
        Frames();

        AssertBox("Ground", left, top, across, down);
        AssertBox("Start", 140, 872, 360, 112);
    }

    [Fact]
    public void NestedLayoutsFitTheirContentAndShareWhatIsLeft()
    {
        Open("""
            <Column name="List" at="0 0" width="300" padding="10" gap="5" stretch="true">
              <Row gap="10"><Rect name="Icon" size="40"/><Rect name="Words" height="20" grow="1"/><Rect size="30"/></Row>
              <Rect name="Gone" height="100"/>
              <Grid cell="80 50" gap="10" alignRows="true"><Rect/><Rect/><Rect/><Rect name="Fourth"/></Grid>
            </Column>
            """);
        Named<Rect>("Gone").Hide();
        Frames();

        AssertBox("Words", 60, 20, 190, 20);
        AssertBox("Fourth", 110, 115, 80, 50);
        AssertBox("List", 0, 0, 300, 175);
    }

    [Fact]
    public void CellsThatAreDestroyedAtTheEndOfTheFrameTakeNoRoomFromTheirSuccessors()
    {
        Open($"""<Column name="List" at="0 0" gap="0">{string.Concat(Enumerable.Repeat("""<Rect size="100"/>""", 5))}</Column>""");
        var list = Named<Column>("List").Object;

        list.DestroyChildren();
        for (int i = 0; i < 3; i++) new SceneObject($"New{i}", list).Add<Rect>().Size = new Vector2(100);
        Layouts.Rebuild();

        Assert.Equal(3, list.Children.Count);
        AssertBox("List", 0, 0, 100, 300);
        AssertBox("New0", 0, 0, 100, 100);
    }
}
