namespace Gildrun.Tests.UI;

public class PointerTests : CanvasTest
{
    readonly List<string> m_Clicks = [];

    [Fact]
    public void ClicksShorterThanAFrameAllArriveAtWhatLiesOnTop()
    {
        Listen(Open("""<Button name="Low" size="300"/><Button name="Tiny" size="20" x="100"/><Image blocks="true" size="50" x="-100"/>"""));

        Controls.Click(new Vector2(130, 0));
        Controls.Click(new Vector2(-100, 0));
        Controls.Click(Vector2.Zero);
        Frames(3);

        Assert.Equal(["Tiny", "Low"], m_Clicks);
    }

    [Fact]
    public void LosingTheFocusWhileEscapeIsDownDoesNotGoBack()
    {
        Listen(Open("""<Button name="Home" back="true"/>"""));
        Controls.Press(Key.Escape);
        Frames();
        Controls.ReleaseAll();
        Controls.Release(Key.Escape);
        Frames();
        Assert.Empty(m_Clicks);
    }

    [Fact]
    public void ASliderWhoseListenerFailsUnderAKeyDoesNotEndTheFrame()
    {
        Open("""<Slider name="Slider" size="200 30"/>""");
        Named<Slider>("Slider").Changed += _ => throw new InvalidOperationException("broken");
        Tap(Key.Right, Key.Right);
        ExpectError("broken");
    }

    // The base rests at 0,0. The pointer goes down 32 to the right of it, strays far to the right, and comes back by 96.
    [Theory]
    [InlineData(JoystickType.Fixed, 0.5f, 1)]
    [InlineData(JoystickType.Floating, 0, 1)]
    [InlineData(JoystickType.Dynamic, 0, -0.5f)]
    public void EachKindOfStickSteersFromItsOwnMiddle(JoystickType kind, float whenPressed, float whenBack)
    {
        Open($"""<Stick anchor="View" mode="{kind}"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        Controls.PressPointer(new Vector2(32, 0));
        Frames();
        Assert.Equal(whenPressed, Controls.Axis.X);

        Controls.MovePointer(new Vector2(288, 0));
        Frames();
        Controls.MovePointer(new Vector2(192, 0));
        Frames();
        Assert.Equal(whenBack, Controls.Axis.X);

        Controls.ReleasePointer(Controls.Pointer);
        Frames();
        Assert.Equal((Vector2.Zero, Vector2.Zero), (Controls.Axis, Named<Rect>("Base").Position));
    }

    [Theory]
    [InlineData("<Image blocks=\"true\" size=\"900\"/>")]
    [InlineData("<Button size=\"900\"/>")]
    public void APressOnADialogThatClosesSteersOnceItIsGone(string dialog)
    {
        Open($"""<Stick anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick><Rect name="Dialog" size="900">{dialog}</Rect>""");
        Controls.PressPointer(Vector2.Zero);
        Controls.MovePointer(new Vector2(0, 100));
        Frames();
        Assert.Equal(Vector2.Zero, Controls.Axis);

        Named<Rect>("Dialog").Object.Hide();
        Frames();
        Assert.Equal(Vector2.UnitY, Controls.Axis);

        Controls.ReleasePointer(Controls.Pointer);
        Frames(2);
        Assert.Equal(Vector2.Zero, Controls.Axis);
    }

    [Theory]
    [InlineData(JoystickType.Fixed, 1)]
    [InlineData(JoystickType.Floating, 0)]
    public void AStickIsSeenWhileItIsHeldAndNotWhileKeysSteer(JoystickType kind, float atRest)
    {
        Open($"""<Stick anchor="View" mode="{kind}"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        Seconds(0.5f);
        var looks = Named<Group>("Base");
        Assert.Equal(atRest, looks.Opacity);

        Controls.PadStick = Vector2.UnitX;
        Frames();
        Controls.PadStick = Vector2.Zero;
        Seconds(0.5f);
        Assert.Equal(0, looks.Opacity);

        Controls.PressPointer(new Vector2(32, 0));
        Seconds(0.2f);
        Assert.Equal(1, looks.Opacity);
    }

    [Fact]
    public void ACardChangesItsFaceAtTheEdgeAndAFadedGroupLetsThePointerThrough()
    {
        Listen(Open("""
            <Button name="Behind" size="100"/>
            <Group name="Group">
              <CardTurn name="Card"><Button name="Front" size="100"/><Button name="Back" size="100"/></CardTurn>
            </Group>
            """));
        Named<CardTurn>("Card").TurnTo(180, 1.2f);
        foreach (float seconds in (float[])[0.55f, 0.7f])
        {
            Seconds(seconds);
            Controls.Click(Vector2.Zero);
            Frames();
        }

        Named<Group>("Group").FadeTo(0, 0.2f);
        Seconds(0.7f);
        Controls.Click(Vector2.Zero);
        Frames();
        Assert.Equal(["Front", "Back", "Behind"], m_Clicks);
    }

    [Fact]
    public void WhatIsCoveredAsleepCutOffOrLeftBeforeTheReleaseIsNotClicked()
    {
        Listen(Open("""
            <Button name="Left" size="100"/><Button name="Asleep" size="100" y="200" interactable="false"/>
            <Mask size="100" y="-200"><Button name="Outside" size="100" x="200"/></Mask>
            """));
        Drag(Vector2.Zero, new Vector2(200, 0));
        Controls.Click(Named<Button>("Asleep"));
        Frames();
        Assert.False(Controls.Click(Named<Button>("Outside")));

        Open("""<Image anchor="View" blocks="true"/>""", """order="1" """);
        Assert.False(Controls.Click(Named<Button>("Left")));
        Assert.Empty(m_Clicks);
    }

    [Fact]
    public void AVeilLetsThePointerThroughAHoleThatFollowsItsControl()
    {
        Listen(Open("""<Button name="Lit" size="100"/><Button name="Dark" size="100" y="200"/><Veil anchor="View" holes="Lit"/>"""));
        Named<Rect>("Lit").X = 150;

        Assert.True(Controls.Click(Named<Button>("Lit")));
        Assert.False(Controls.Click(Named<Button>("Dark")));
    }

    [Fact]
    public void EscapeGoesToTheTopmostDialogOnly()
    {
        Listen(Open("""<Button name="Home" back="true"/>"""));
        var box = Listen(Open("""<Button name="Box" back="true"/>""", """role="Dialog" order="900" """));
        var shop = Listen(Open("""<Button name="Shop" back="true"/>""", """role="Dialog" order="850" """));
        Listen(Open("""<Button name="Toast" back="true"/>""", """role="Overlay" order="1200" """));

        Controls.Press(Key.Escape);
        Frames(2);
        Assert.Empty(m_Clicks);
        Controls.Release(Key.Escape);
        Frames(2);
        Assert.Equal(["Box"], m_Clicks);

        var busy = Open("", """role="Dialog" order="900" """);
        Tap(Key.Escape);
        busy.Destroy();
        box.Destroy();
        Tap(Key.PadB);
        shop.Hide();

        // Two quick presses close one window.
        Tap(Key.Escape);
        Assert.Equal(["Box", "Shop"], m_Clicks);
        Seconds(0.7f);
        Tap(Key.Escape);
        Assert.Equal(["Box", "Shop", "Home"], m_Clicks);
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

        Assert.Equal(["Yes", "Help", "No"], m_Clicks);
    }

    [Fact]
    public void LeftAndRightStayInTheRowEvenWhereSomethingAboveItLiesNearer()
    {
        Listen(Open("""
            <Button name="Weapon" size="100" x="-250"/><Button name="Boots" size="100" x="250"/>
            <Button name="Above" size="60" x="-160" y="120"/><Button name="Train" size="60" x="150" y="50"/>
            """));
        Tap(Key.Down, Key.Right, Key.Enter, Key.Right, Key.Enter, Key.Left, Key.Left, Key.Enter);
        Assert.Equal(["Train", "Boots", "Weapon"], m_Clicks);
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

    [Fact]
    public void ThePageIsMarkedAtOnceAndTheMarkMovesOnToAListThatFillsLaterButNeverToWhatPays()
    {
        Listen(Open("""<Button name="Door" size="100"/>"""));
        Tap(Key.Down, Key.Enter);
        Listen(Open("""
            <Image anchor="View" blocks="true"/><Button name="Back" size="80" x="-270" y="520" back="true"/>
            <ScrollView size="420 300"><Column gap="10">
              <Button name="Pays" size="400 90" spends="true" active="false"/><Button name="Late" size="400 90" active="false"/>
            </Column></ScrollView>
            """, """role="Dialog" """));
        Frames(1);
        Assert.Equal("Back", Focus.Selected?.Object.Name);

        Seconds(1);
        Named<Button>("Pays").Show();
        Named<Button>("Late").Show();
        Seconds(0.35f);
        Assert.Equal("Late", Focus.Selected?.Object.Name);
        Assert.Equal(["Door"], m_Clicks);
    }

    [Fact]
    public void APageThatWaitsForAnAnswerIsMarkedAlreadyButTakesNoKey()
    {
        Listen(Open("""<Button name="Door" size="100"/>"""));
        Tap(Key.Down, Key.Enter);
        Listen(Open("""<Image anchor="View" blocks="true"/><Button name="One" size="100"/><Button name="Two" size="100" x="200"/>""", """role="Dialog" """));
        var wait = Open("""<Image anchor="View" blocks="true"/>""", """role="Dialog" isWait="true" """);
        Frames(1);
        Assert.Equal("One", Focus.Selected?.Object.Name);

        Seconds(1);
        Tap(Key.Right, Key.Enter);
        Assert.Equal(("One", 1), (Focus.Selected?.Object.Name, m_Clicks.Count));

        wait.Hide();
        Tap(Key.Enter);
        Assert.Equal(["Door"], m_Clicks);
        Seconds(0.4f);
        Tap(Key.Enter);
        Assert.Equal(["Door", "One"], m_Clicks);
    }

    [Fact]
    public void WhoGoesByKeysSeesWhatEnterWillUseOnEveryScreenThatComes()
    {
        Listen(Open("""<Button name="Start" size="100" main="true"/><Button name="Shop" size="100" y="-200"/>"""));
        Tap(Key.Down, Key.Down, Key.Enter);

        const string Cover = """<Image anchor="View" blocks="true"/>""";
        var box = Listen(Open(Cover + """<Button name="No" size="100" x="-200"/><Button name="Yes" size="100" x="200"/>""", """role="Dialog" """));
        Frames(1);
        Assert.Equal("No", Focus.Selected?.Object.Name);
        Tap(Key.Enter);
        Assert.Equal(["Shop"], m_Clicks);
        Frames(30);
        Tap(Key.Enter);
        box.Destroy();
        Frames(30);
        Assert.Equal("Shop", Focus.Selected?.Object.Name);

        Controls.MovePointer(new Vector2(30, 40));
        Open(Cover + """<Button name="Late" size="100"/>""", """role="Dialog" """);
        Frames(30);
        Assert.Equal((false, "Shop"), (Focus.IsShown, Focus.Selected?.Object.Name));
        Assert.Equal(["Shop", "No"], m_Clicks);
        Tap(Key.Enter);
        Assert.Equal((true, "Late", 2), (Focus.IsShown, Focus.Selected?.Object.Name, m_Clicks.Count));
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
            """, """role="Dialog" isBubble="true" """);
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
        Assert.Equal(used.Split(' '), m_Clicks);
    }

    [Fact]
    public void WhoKeepsPressingEnterAfterAGiftBuysNothing()
    {
        Listen(Open("""<Button name="Free" size="100"/><Button name="Costs" size="100" y="-200" spends="true"/>"""));
        Tap(Key.Down, Key.Enter);
        Named<Button>("Free").SetActive(false);
        Frames(30);
        Tap(Key.Enter, Key.Enter);
        Assert.Equal(["Free"], m_Clicks);

        Tap(Key.Down, Key.Enter);
        Assert.Equal(["Free", "Costs"], m_Clicks);

        Open("""
            <Image anchor="View" blocks="true"/><Button name="Again" size="100" spends="true"/><Button name="Pick" size="100" y="-200"/>
            """, """role="Dialog" """);
        Seconds(0.5f);
        Assert.Equal("Pick", Focus.Selected?.Object.Name);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhereAMarkedButtonGoesItsNeighbourTakesTheMark(bool behindDialog)
    {
        Open(string.Concat(Enumerable.Range(0, 5).Select(place => $"<Button name=\"{place}\" size=\"80\" y=\"{400 - (place == 3 ? 90 : 100) * place}\"/>")));
        Tap(Key.Down, Key.Down, Key.Down);
        Assert.Equal("2", Focus.Selected?.Object.Name);

        if (behindDialog)
        {
            var prize = Open("<Image anchor=\"View\" blocks=\"true\"/><Button name=\"Prize\" size=\"100\"/>", "role=\"Dialog\" ");
            Frames(30);
            Named<Button>("2").Hide();
            prize.Destroy();
        }
        else Named<Button>("2").Hide();
        Frames(30);
        Assert.Equal("3", Focus.Selected?.Object.Name);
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
    public void AKeyMeantForADialogThatLeavesByItselfStartsNothingBelow()
    {
        Listen(Open("""<Button name="Start" size="100" main="true"/>"""));
        var greeting = Open("""<Image anchor="View" blocks="true"/><Button name="OK" size="100" main="true"/>""", """role="Dialog" """);
        Frames(30);
        greeting.Destroy();
        Tap(Key.Enter);
        Assert.Empty(m_Clicks);

        Seconds(0.7f);
        Tap(Key.Enter);
        Assert.Equal(["Start"], m_Clicks);
    }

    [Fact]
    public void AMarkThatThePlayerDidNotSetMovesOnToTheMainButton()
    {
        Open("""<Button name="Offer" size="100"/><Button name="Other" size="100" y="-200"/><Button name="On" size="100" y="200" main="true"/>""");
        Named<Button>("On").Hide();
        Tap(Key.Enter);
        Assert.Equal((true, "Offer"), (Focus.IsShown, Focus.Selected?.Object.Name));

        // Not even by using it, and coming back from where it led.
        Tap(Key.Enter);
        var page = Open("""<Image anchor="View" blocks="true"/><Button name="Prize" size="100"/>""", """role="Dialog" """);
        Frames(30);
        Assert.Equal("Prize", Focus.Selected?.Object.Name);
        page.Destroy();
        Named<Button>("On").Show();
        Frames(30);
        Assert.Equal("On", Focus.Selected?.Object.Name);

        Tap(Key.Down);
        Frames(30);
        Assert.Equal("Offer", Focus.Selected?.Object.Name);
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
        Assert.False(Focus.IsShown);

        Controls.PadStick = Vector2.Zero;
        Frames();
        Controls.PadStick = Vector2.UnitX;
        Frames();
        Assert.True(Focus.IsShown);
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
        Assert.False(Focus.IsShown);

        Controls.Release(Key.D);
        Tap(Key.S, Key.D, Key.Enter, Key.A, Key.Enter);
        Assert.Equal(["Yes", "No"], m_Clicks);
    }

    [Fact]
    public void WhoSteersByKeysSeesTheMarkOnTheScreenThatInterruptsHimAndNoneInTheFight()
    {
        Open("""
            <Stick name="Stick" anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick><Button name="Pause" size="80" y="500"/>
            """);
        Controls.PadStick = Vector2.UnitX;
        Seconds(0.5f);
        Controls.PadStick = Vector2.Zero;
        Named<Stick>("Stick").Hide();
        Seconds(0.5f);
        Assert.False(Focus.IsShown);

        Named<Stick>("Stick").Show();
        var choice = Open("""<Image anchor="View" blocks="true"/><Button name="Card" size="100"/>""", """role="Dialog" """);
        Seconds(0.5f);
        Assert.Equal((true, "Card"), (Focus.IsShown, Focus.Selected?.Object.Name));

        choice.Destroy();
        Seconds(0.5f);
        Named<Stick>("Stick").Hide();
        Seconds(0.5f);
        Assert.False(Focus.IsShown);
        Controls.Click(Vector2.Zero);
        Open("""<Image anchor="View" blocks="true"/><Button name="Next" size="100"/>""", """role="Dialog" """);
        Seconds(0.5f);
        Assert.False(Focus.IsShown);
    }

    [Fact]
    public void WhoWalksByKeysAndChoosesByMouseSeesAMarkOnlyWhenHeAsksForIt()
    {
        Open("""<Stick name="Stick" anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        Controls.Click(Vector2.Zero);
        Tap(Key.D);
        Seconds(0.5f);
        Open("""<Image anchor="View" blocks="true"/><Button name="Card" size="100"/>""", """role="Dialog" """);
        Seconds(0.5f);
        Assert.False(Focus.IsShown);

        Tap(Key.Right);
        Assert.Equal((true, "Card"), (Focus.IsShown, Focus.Selected?.Object.Name));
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
        Seconds(0.5f);
        Tap(other);
        Assert.Equal((true, "First"), (Focus.IsShown, Focus.Selected?.Object.Name));
        Seconds(0.3f);
        Tap(Key.Right, Key.Enter);
        Assert.Equal(["Second"], m_Clicks);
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
        Frames();
        Tap(Key.D);
        Assert.True(Focus.IsShown);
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
        Assert.Empty(m_Clicks);

        Controls.ReleaseAll();
        Controls.PadStick = new Vector2(0.1f, 0);
        Controls.PressPointer(new Vector2(100, 100));
        Controls.MovePointer(new Vector2(100, 68));
        Frames();
        Assert.Equal(new Vector2(0, -0.5f), Controls.Axis);

        Named<Stick>("Stick").Hide();
        Assert.Equal(Vector2.Zero, Controls.Axis);
    }

    [Fact]
    public void TogglesAndSlidersTellOfRealChangesOnly()
    {
        Open("""
            <ToggleGroup><Toggle name="A" size="100" y="200"/><Toggle name="B" size="100" y="400"/></ToggleGroup>
            <Slider name="Slider" size="200 30" max="10" wholeNumbers="true"/>
            """);
        var (a, b, slider) = (Named<Toggle>("A"), Named<Toggle>("B"), Named<Slider>("Slider"));
        List<string> told = [];
        a.Changed += on => told.Add($"A {on}");
        b.Changed += on => told.Add($"B {on}");
        slider.Changed += value => told.Add($"{value}");

        Controls.Click(a);
        Controls.Click(b);
        Controls.Click(new Vector2(-62, 0));
        Frames(3);
        a.SetSilently(true);
        slider.Value = 99;
        slider.Value = 12;
        slider.SetSilently(3);

        Assert.Equal(["A False", "B True", "2", "10"], told);
        Assert.Equal((true, false, 3f), (a.IsOn, b.IsOn, slider.Value));
    }

    [Fact]
    public void ASliderIsTakenByTheMiddleOfItsKnobAtBothEnds()
    {
        Open("""<Slider name="Slider" size="200 30" max="10" wholeNumbers="true"><Image name="Knob" size="56"/></Slider>""");
        var (slider, knob) = (Named<Slider>("Slider"), Named<Image>("Knob").Rect);
        foreach (int end in new[] { 0, 10 })
        {
            slider.Value = end;
            Layouts.Rebuild();
            Controls.PressPointer(knob.CanvasCenter);
            Frames(2);
            Assert.Equal((true, end), (slider.IsPressed, slider.Value));
            Controls.MovePointer(Vector2.Zero);
            Frames(2);
            Assert.Equal(5, slider.Value);
            Controls.ReleaseAll();
            Frames(2);
        }
    }

    SceneObject Listen(SceneObject canvas)
    {
        foreach (var button in canvas.GetAllInChildren<Button>(includeHidden: true)) button.Click += () => m_Clicks.Add(button.Object.Name);
        return canvas;
    }
}
