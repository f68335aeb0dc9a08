namespace Gildrun.Tests.UI;

/// <summary>Where the arrows lead, and what other keys do to the controls.</summary>
public class FocusTests : CanvasTest
{
    [Fact]
    public void EscapeGoesToTheTopmostDialogOnly()
    {
        Listen(Open("""<Button name="Home" back="true"/>"""));
        var box = Listen(Open("""<Button name="Box" back="true"/>""", """role="Dialog" order="900" """));
        var shop = Listen(Open("""<Button name="Shop" back="true"/>""", """role="Dialog" order="850" """));
        Listen(Open("""<Button name="Toast" back="true"/>""", """role="Overlay" order="1200" """));

        Controls.Press(Key.Escape);
        Frames(2);
        Assert.Empty(Used);
        Controls.Release(Key.Escape);
        Frames(2);
        Assert.Equal(["Box"], Used);

        var busy = Open("", """role="Dialog" order="900" """);
        Tap(Key.Escape);
        busy.Destroy();
        box.Destroy();
        Tap(Key.PadB);
        shop.Hide();

        // Two quick presses close one window.
        Tap(Key.Escape);
        Assert.Equal(["Box", "Shop"], Used);
        Seconds(0.7f);
        Tap(Key.Escape);
        Assert.Equal(["Box", "Shop", "Home"], Used);
    }

    [Fact]
    public void KeysConfirmTheMainButtonAndWalkAmongThoseThatAreNotCovered()
    {
        Listen(Open("""<Button name="Behind" size="100" x="-100" keys="P"/>"""));
        Listen(Open("""
            <Image anchor="View" blocks="true"/>
            <Button name="No" size="100" x="-200"/><Button name="Yes" size="100" x="200" main="true"/>
            <Button name="Help" size="100" y="400" keys="H"/>
            """));
        Seconds(0.4f);

        Tap(Key.Enter, Key.P, Key.H, Key.Left, Key.Left, Key.PadA);

        Assert.Equal(["Yes", "Help", "No"], Used);
    }

    [Fact]
    public void LeftAndRightStayInTheRowEvenWhereSomethingAboveItLiesNearer()
    {
        Listen(Open("""
            <Button name="Weapon" size="100" x="-250"/><Button name="Boots" size="100" x="250"/>
            <Button name="Above" size="60" x="-160" y="120"/><Button name="Train" size="60" x="150" y="50"/>
            """));
        Tap(Key.Down, Key.Right, Key.Enter, Key.Right, Key.Enter, Key.Left, Key.Left, Key.Enter);
        Assert.Equal(["Train", "Boots", "Weapon"], Used);
    }

    // As on a hero's page: the way back in a corner, a purse in the other, a row of heroes, and one large button below.
    [Theory]
    [InlineData("Up", Key.Left, "Up")]
    [InlineData("Up", Key.Right, "Up")]
    [InlineData("Third", Key.Right, "Third")]
    [InlineData("Back", Key.Right, "More")]
    [InlineData("Purse", Key.Right, "Purse")]
    [InlineData("Up", Key.Up, "Second")]
    public void AnArrowToTheSideLeapsToNoCorner(string from, Key key, string next)
    {
        Open("""
            <Button name="Back" size="80" x="-270" y="520" back="true"/><Button name="More" size="60" x="290" y="520"/>
            <Button name="Purse" size="60" x="240" y="300"/>
            <Button name="First" size="120" x="-130" y="20"/><Button name="Second" size="120" y="20"/><Button name="Third" size="120" x="130" y="20"/>
            <Button name="Up" size="320 100" y="-480"/>
            """);
        Tap(Key.Down);
        Focus.Selected = Named<Button>(from);
        Tap(key);
        Assert.Equal(next, Focus.Selected?.Object.Name);
    }

    [Theory]
    [InlineData(Key.Down, "More")]
    [InlineData(Key.Right, "More")]
    [InlineData(Key.Up, "Join")]
    [InlineData(Key.Left, "Less")]
    public void BesideAndBelowTheLastButtonsNoArrowLeapsBackIntoTheListAboveThem(Key key, string next)
    {
        Open($"""
            <ScrollView size="420 200" y="200"><Column gap="10">
              {string.Concat(Enumerable.Repeat("<Rect size='420 90'><Button name='Join' size='60' x='150'/></Rect>", 9))}
            </Column></ScrollView>
            <Button name="Less" size="200 80" x="-110"/><Button name="More" size="200 80" x="110"/>
            """);
        Tap(Key.Down);
        Focus.Selected = Named<Button>("More");
        Tap(key);
        Assert.Equal(next, Focus.Selected?.Object.Name);
    }

    [Fact]
    public void DownAFormLeadsThroughEachRowWhoseControlStandsBehindItsWords()
    {
        Open("""
            <Column gap="16">
              <Button name="Name" size="520 130"/>
              <Row gap="16"><Rect size="300 60"/><Button name="Level" size="110 60"/></Row>
              <Row gap="16"><Rect size="300 60"/><Button name="Request" size="90 60"/></Row>
              <Button name="Found" size="320 88"/>
            </Column>
            """);
        var seen = new List<string?>();
        foreach (var key in new[] { Key.Down, Key.Down, Key.Down, Key.Down, Key.Up, Key.Up, Key.Up })
        {
            Tap(key);
            seen.Add(Focus.Selected?.Object.Name);
        }
        Assert.Equal(["Name", "Level", "Request", "Found", "Request", "Level", "Name"], seen);
    }

    // A bubble that lists two things lies over the page, one of whose buttons answers a letter, too.
    [Theory]
    [InlineData("Right", "Second", "Chest")]
    [InlineData("Right Right Enter", "Page", "Chest Page")]
    [InlineData("Down", "Below", "Chest")]
    [InlineData("E", "Chest", "Chest Page")]
    [InlineData("Z", "First", "Chest")]
    public void AKeyThatLeadsNowhereInABubbleDoesItsWorkOnThePageBelow(string keys, string marked, string used)
    {
        Listen(Open("""
            <Button name="Chest" size="100"/><Button name="Page" size="100" x="200" keys="E"/><Button name="Below" size="100" y="-200"/>
            """));
        var bubble = Open("""
            <Button name="Ground" anchor="View" back="true" focusable="false"/>
            <Button name="First" size="100" x="-50" y="300"/><Button name="Second" size="100" x="60" y="300"/>
            """, """role="Bubble" """);
        bubble.Hide();
        Named<Button>("Chest").Click += bubble.Show;
        Named<Button>("Ground").Click += bubble.Hide;
        Tap(Key.Down, Key.Enter);
        Seconds(0.5f);

        foreach (string key in keys.Split(' '))
        {
            Tap(Enum.Parse<Key>(key));
            Seconds(0.5f);
        }

        Assert.Equal(marked, Focus.Selected?.Object.Name);
        Assert.Equal(used.Split(' '), Used);
    }

    [Fact]
    public void AKeyOfAButtonTakesAnAdOnlyWhenItIsPressedAgain()
    {
        Listen(Open("""<Button name="Ad" size="100" keys="R" costs="ad"/><Button name="Free" size="100" y="-200" keys="F"/>"""));
        var ad = Named<Button>("Ad");
        Tap(Key.R, Key.F);
        Assert.Equal((true, "Free"), (Focus.Asks(ad), Assert.Single(Used)));

        Seconds(4);
        Assert.False(Focus.Asks(ad));
        Tap(Key.R, Key.R);
        Assert.Equal((false, "Ad"), (Focus.Asks(ad), Used[^1]));
    }

    [Fact]
    public void AKeyMeantForADialogThatLeavesByItselfStartsNothingBelow()
    {
        Listen(Open("""<Button name="Start" size="100" main="true"/>"""));
        var greeting = Open("""<Image anchor="View" blocks="true"/><Button name="OK" size="100" main="true"/>""", """role="Dialog" """);
        Frames(30);
        greeting.Destroy();
        Tap(Key.Enter);
        Assert.Empty(Used);

        Seconds(0.7f);
        Tap(Key.Enter);
        Assert.Equal(["Start"], Used);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AHeldDirectionOfThePadRepeatsUntilItIsLetGo(bool isStick)
    {
        Open(string.Concat(Enumerable.Range(0, 9).Select(place => $"""<Button name="{place}" size="80" y="{400 - 100 * place}"/>""")));
        Tap(Key.Down);
        Hold(-Vector2.UnitY);
        Frames();
        Assert.Equal("1", Focus.Selected?.Object.Name);
        Seconds(0.3f);
        Assert.Equal("1", Focus.Selected?.Object.Name);
        Seconds(0.35f);
        Assert.Equal("4", Focus.Selected?.Object.Name);

        Hold(Vector2.Zero);
        Seconds(0.5f);
        Assert.Equal("4", Focus.Selected?.Object.Name);

        void Hold(Vector2 way)
        {
            if (isStick) Controls.PadStick = way;
            else if (way == Vector2.Zero) Controls.Release(Key.PadDown);
            else Controls.Press(Key.PadDown);
        }
    }

    [Fact]
    public void ALetterThatRepeatsFasterThanFramesComeDelaysNothingAndKeepsTheOrder()
    {
        for (int repeat = 0; repeat < 20; repeat++)
        {
            Controls.Press(Key.D);
            Controls.Type("d");
        }
        Controls.Press(Key.Escape);
        Frames();
        Assert.Equal((20, false), (Controls.Typed.Length, Controls.Pressed(Key.Escape)));
        Frames();
        Assert.Equal((0, true), (Controls.Typed.Length, Controls.Pressed(Key.Escape)));
    }

    [Fact]
    public void LettersWalkLikeArrowsButNotWhileHeldFromBeforeTheDialog()
    {
        Controls.Press(Key.D);
        Frames();
        Listen(Open("""<Button name="No" size="100" x="-200"/><Button name="Yes" size="100" x="200"/>""", """role="Dialog" """));

        Controls.Press(Key.D);
        Frames();
        Assert.Equal("No", Focus.Selected?.Object.Name);

        Controls.Release(Key.D);
        Tap(Key.S, Key.D, Key.Enter, Key.A, Key.Enter);
        Assert.Equal(["Yes", "No"], Used);
    }

    [Fact]
    public void AStickThatGoesRoundInAFightDoesNotWanderThroughTheDialogThatComes()
    {
        Controls.PadStick = Vector2.UnitX;
        Frames();
        Open("""<Button name="No" size="100" x="-200"/><Button name="Yes" size="100" x="200"/>""", """role="Dialog" """);
        for (int degrees = 0; degrees < 720; degrees += 10)
        {
            Controls.PadStick = Maths.Direction(degrees);
            Frames();
        }
        Assert.Equal("No", Focus.Selected?.Object.Name);

        Controls.PadStick = Vector2.Zero;
        Frames();
        Controls.PadStick = Vector2.UnitX;
        Frames();
        Assert.Equal("Yes", Focus.Selected?.Object.Name);
    }

    [Theory]
    [InlineData(Key.D, Key.S, 0.3f)]
    [InlineData(Key.Right, Key.Down, 2)]
    [InlineData(Key.PadRight, Key.PadDown, 2)]
    public void WhoStillSteersWhenAChoiceComesOverTheFightMovesNoMark(Key one, Key other, float stretch)
    {
        Open("""<Stick name="Stick" anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        Controls.Press(one);
        Frames();
        Listen(Open("""
            <Image anchor="View" blocks="true"/>
            <Button name="First" size="100" x="-200"/><Button name="Second" size="100"/><Button name="Reroll" size="100" y="-200"/>
            """, """role="Dialog" """));

        for (int turn = 0; turn < 4; turn++)
        {
            Seconds(stretch);
            Controls.Release(one);
            Seconds(0.3f);
            Controls.Press(other);
            Frames();
            Controls.Press(other);
            (one, other) = (other, one);
        }
        Assert.False(Focus.IsShown);

        Controls.Release(one);
        Seconds(0.6f);
        Assert.Equal((true, "First"), (Focus.IsShown, Focus.Selected?.Object.Name));
        Tap(Key.Right, Key.Enter);
        Assert.Equal(["Second"], Used);
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.P)]
    public void WhoPausesAFightByAKeyChoosesAtOnce(Key key)
    {
        Open("""
            <Stick name="Stick" anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>
            <Button name="Pause" size="80" y="500" back="true" keys="P" focusable="false"/>
            """);
        var page = Open("""
            <Image anchor="View" blocks="true"/><Button name="Leave" size="100" x="-200"/><Button name="Resume" size="100" main="true"/>
            """, """role="Dialog" active="false" """);
        Named<Button>("Pause").Click += () => page.Show();
        Controls.Press(Key.D);
        Seconds(0.5f);
        Tap(key);
        Frames(1);
        Assert.Equal((true, "Resume"), (Focus.IsShown, Focus.Selected?.Object.Name));

        Controls.Press(Key.D);
        Controls.Release(Key.D);
        Tap(Key.Left);
        Assert.Equal("Leave", Focus.Selected?.Object.Name);
    }

    [Fact]
    public void AKeyThatIsStillHeldWhenTheSteeringEndsChoosesNoButton()
    {
        Open("""
            <Stick name="Stick" anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick><Button name="Speed" size="80" y="500"/>
            """);
        Controls.Press(Key.D);
        Frames();
        Named<Stick>("Stick").Hide();
        Controls.Press(Key.D);
        Frames();
        Assert.False(Focus.IsShown);

        Controls.Release(Key.D);
        Open("""<Image anchor="View" blocks="true"/><Button name="One" size="80"/><Button name="Two" size="80" x="100"/>""", """role="Dialog" """);
        Seconds(0.6f);
        Tap(Key.D);
        Assert.Equal((true, "Two"), (Focus.IsShown, Focus.Selected?.Object.Name));
    }

    [Fact]
    public void KeysPadAndStickSteerOneAxisAndChooseNoButtonMeanwhile()
    {
        Listen(Open("""
            <Stick name="Stick" anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>
            <Button name="Pause" size="80" y="500" main="true"/>
            """));
        Controls.Press(Key.D);
        Controls.Press(Key.Up);
        Tap(Key.Enter);
        Assert.Equal(new Vector2(1, 1).Normalized(), Controls.Axis);
        Assert.Empty(Used);

        Controls.ReleaseAll();
        Controls.PadStick = new Vector2(0.1f, 0);
        Controls.PressPointer(new Vector2(100, 100));
        Controls.MovePointer(new Vector2(100, 68));
        Frames();
        Assert.Equal(new Vector2(0, -0.5f), Controls.Axis);

        Named<Stick>("Stick").Hide();
        Assert.Equal(Vector2.Zero, Controls.Axis);
    }
}
