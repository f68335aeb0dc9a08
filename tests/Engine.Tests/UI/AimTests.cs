namespace Gildrun.Tests.UI;

/// <summary>What has just come to where the player presses answers only presses that are meant for it.</summary>
public class AimTests : CanvasTest
{
    // "Take" is used, and after that the other button lies in its place. He presses there again and again, at such intervals.
    [Theory]
    [InlineData("", 0.1f, 0.4f, 0.4f)]
    [InlineData("", 0.6f, 0.6f, 0.6f)]
    [InlineData("costs='ruby 5'", 0.8f, null, null)]
    [InlineData("costs='ruby 5'", 1, 1f, 1f)]
    [InlineData("costs='ad'", 1, null, 1f)]
    [InlineData("look='leave'", 0.8f, null, null)]
    [InlineData("look='leave' back='true'", 0.1f, 0.4f, 0.4f)]
    public void WhatTakesTheButtonsPlaceWaitsUntilItHasBeenSeen(string next, float interval, float? usedByKeys, float? usedByPointer)
    {
        foreach (bool byKeys in (bool[])[false, true])
        {
            var canvas = Open($"""<Button name="Take" main="true"/><Button name="Next" main="true" {next.Replace('\'', '"')} active="false"/>""");
            Listen(canvas);
            var (take, other) = (Named<Button>("Take"), Named<Button>("Next"));
            take.Click += () =>
            {
                take.Hide();
                other.Show();
            };
            Controls.MovePointer(new Vector2(300, 500));
            Seconds(2);
            Press();
            float began = Clock.RealTime;
            while (Used.Count < 2 && Clock.RealTime < began + 4)
            {
                Seconds(interval);
                Press();
            }

            if ((byKeys ? usedByKeys : usedByPointer) is { } seconds) Assert.Equal(seconds, Clock.RealTime - began, 0.11f);
            else
            {
                // The pointer has to come back, or the keys to rest. For an ad, an arrow leads there, too.
                Assert.Equal(["Take"], Used);
                if (byKeys) Controls.Tap(Key.Down);
                else Controls.MovePointer(new Vector2(300, 500));
                Seconds(byKeys ? 1 : 0.1f);
                Press();
            }
            Assert.Equal(["Take", "Next"], Used);
            canvas.Destroy();
            Used.Clear();

            void Press()
            {
                if (byKeys) Controls.Tap(Key.Enter);
                else Controls.Click(Vector2.Zero);
                Frames();
            }
        }

        // These tests have no art.
        if (next.Contains("look")) ExpectError("There is no Picture");
    }

    [Theory]
    [InlineData("ruby 20", "ruby 20", true)]
    [InlineData("ruby 20", "ruby 10", true)]
    [InlineData("ruby 20", "ruby 40", false)]
    [InlineData("ruby 20", "gold 5", false)]
    public void APriceThatRisesUnderTheFingerIsNotPaidUnread(string before, string after, bool atOnce)
    {
        Listen(Open("""<Button name="Reroll"/>"""));
        var button = Named<Button>("Reroll");
        button.Costs = Toll.Parse(before);
        button.Click += () => button.Costs = Toll.Parse(after);
        Controls.MovePointer(new Vector2(300, 300));
        Frames();
        Controls.MovePointer(Vector2.Zero);
        Seconds(2);
        Controls.Click(Vector2.Zero);
        Seconds(0.5f);
        Controls.Click(Vector2.Zero);
        Frames();
        Assert.Equal(atOnce ? 2 : 1, Used.Count);
        if (atOnce) return;

        // Whoever takes his hand away and comes back has read it.
        Controls.MovePointer(new Vector2(300, 300));
        Frames();
        Controls.Click(Vector2.Zero);
        Frames();
        Assert.Equal(2, Used.Count);
    }

    [Fact]
    public void AWayOnThatTakesTheMarkOverIsNotPaidUnread()
    {
        Listen(Open("""<Button name="Free" size="100"/><Button name="Start" size="100" y="-200" main="true" costs="ruby 5" interactable="false"/>"""));
        Tap(Key.Enter);
        Seconds(5);
        Named<Button>("Start").Interactable = true;
        Seconds(0.5f);
        Assert.Equal("Start", Focus.Selected?.Object.Name);
        Tap(Key.Enter);
        Assert.Empty(Used);
        Seconds(1);
        Tap(Key.Enter);
        Assert.Equal(["Start"], Used);
    }

    [Fact]
    public void WhatAClosedWindowUncoversIsNotPressedByThePressThatClosedIt()
    {
        Listen(Open("""<Button name="Start" size="100" main="true" costs="ruby 5"/><Button name="Shop" size="100" y="-200"/>"""));
        Tap(Key.Down);
        var result = Listen(Open("""<Image anchor="View" blocks="true"/><Button name="On" size="100" main="true"/>""", """role="Dialog" """));
        Named<Button>("On").Click += result.Destroy;
        Seconds(1);
        for (int press = 0; press < 10; press++)
        {
            Tap(Key.Enter);
            Seconds(0.2f);
        }
        Assert.Equal(["On"], Used);

        // An arrow says that he means it.
        Tap(Key.Down, Key.Up, Key.Enter);
        Assert.Equal(["On", "Start"], Used);
    }

    // Each use opens a window over the button, and the same hand presses it away.
    [Theory]
    [InlineData("gold", true)]
    [InlineData("gold", false)]
    [InlineData("ruby 20", false)]
    public void OnlyAnUpgradeGoesOnUnderAHandThatPressesAWindowAway(string costs, bool goesOn)
    {
        foreach (bool byKeys in (bool[])[false, true])
        {
            var page = Listen(Open($"""<Button name="Step" size="100" main="true" costs="{costs}" climbs="{goesOn}"/>"""));
            Named<Button>("Step").Click += () =>
            {
                var praise = Open("""<Button name="Praise" size="900" main="true" back="true"/>""", """role="Dialog" """);
                Named<Button>("Praise").Click += praise.Destroy;
            };
            Seconds(2);
            for (int press = 0; press < 13; press++)
            {
                if (byKeys) Controls.Tap(Key.Enter);
                else Controls.Click(Vector2.Zero);
                Seconds(0.2f);
            }
            Assert.InRange(Used.Count, goesOn ? 3 : 1, goesOn ? 13 : 1);
            page.Destroy();
            Canvas.TopDialog?.Object.Destroy();
            Used.Clear();
        }
    }

    [Theory]
    [InlineData(0.3f, false)]
    [InlineData(0.5f, true)]
    public void ADoubleClickThatClosesAWindowOpensNothingBelowIt(float interval, bool isUsed)
    {
        Listen(Open("""<Button name="Below" size="100"/><Button name="Beside" size="100" x="200"/>"""));
        var page = Open("""<Image anchor="View" blocks="true"/><Button name="Equip" size="80"/>""", """role="Dialog" """);
        Named<Button>("Equip").Click += page.Destroy;
        Seconds(2);
        Controls.Click(Vector2.Zero);
        Seconds(interval);
        Controls.Click(Vector2.Zero);
        Frames();
        Assert.Equal(isUsed ? ["Below"] : [], Used);

        // Where he goes himself, he is answered at once.
        Controls.Click(new Vector2(200, 0));
        Frames();
        Assert.Equal("Beside", Used[^1]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AListThatIsScrolledBringsWhatIsMeant(bool isFlung)
    {
        string rows = string.Concat(Enumerable.Range(0, 20).Select(row => $"""<Button name="Row{row}" size="100 100" costs="ruby"/>"""));
        Listen(Open($"""<ScrollView size="200 300"><Column gap="10">{rows}</Column></ScrollView>"""));
        Seconds(2);
        if (isFlung) Drag(new Vector2(0, -100), new Vector2(0, 100));
        else Controls.TurnWheel(-1);
        Seconds(0.6f);
        Controls.Click(Vector2.Zero);
        Frames();
        Assert.Single(Used);
    }

    [Fact]
    public void TheBackKeySaysYesToNoPriceUnseen()
    {
        Listen(Open("""<Button name="Stop" size="100" back="true" matters="true"/>""", """role="Dialog" """));
        Seconds(0.2f);
        Tap(Key.Escape);
        Assert.Equal(1, Aim.PauseBefore(Named<Button>("Stop")), 0.1f);
        Seconds(1);
        Assert.Equal(0, Aim.PauseBefore(Named<Button>("Stop")));
        Assert.Empty(Used);
        Tap(Key.Escape);
        Assert.Equal(["Stop"], Used);
    }

    [Fact]
    public void AKeyUsesNothingThatHasLeftTheSight()
    {
        Listen(Open("""
            <ScrollView name="List" size="200 100"><Column gap="10">
              <Button name="First" size="100 100"/><Button name="Second" size="100 100"/><Button name="Third" size="100 100"/>
            </Column></ScrollView>
            """));
        Tap(Key.Down);
        Named<ScrollView>("List").Scrolled = new Vector2(0, 110);
        Tap(Key.Enter);
        Assert.Empty(Used);

        // The mark goes on with what is seen.
        Seconds(1);
        Tap(Key.Enter);
        Assert.Equal(["Second"], Used);
    }

    [Theory]
    [InlineData(false, 100, true)]
    [InlineData(true, 100, false)]
    [InlineData(true, 20, true)]
    public void AHandThatSteersStrokesWhatHasComeOverItsFightButAHastyClickCounts(bool isFight, float way, bool isClick)
    {
        if (isFight) Open("""<Stick anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        Listen(Open("""<Button name="Card" size="300" costs="ad"/>""", """role="Dialog" """));
        Seconds(2);
        Drag(new Vector2(-60, 0), new Vector2(way, 0));
        Assert.Equal(isClick ? 1 : 0, Used.Count);
    }

    [Fact]
    public void WhoeverSteersByLongPressesHasMadeNoPauseBetweenThem()
    {
        Listen(Open("""<Button name="Reroll" size="300" costs="ruby 20"/>""", """role="Dialog" """));
        for (int press = 0; press < 5; press++)
        {
            Controls.PressPointer(Vector2.Zero);
            Seconds(0.9f);
            Controls.ReleasePointer(Vector2.Zero);
            Seconds(0.5f);
        }
        Assert.Empty(Used);

        Seconds(1);
        Controls.Click(Vector2.Zero);
        Frames();
        Assert.Equal(["Reroll"], Used);
    }

    [Theory]
    [InlineData(0.2f, false)]
    [InlineData(0.5f, true)]
    public void WhoeverSteersOnAfterAChoiceHasComeTakesNoCard(float after, bool isUsed)
    {
        Open("""<Stick anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        Seconds(2);
        Controls.PressPointer(Vector2.Zero);
        Frames();
        Controls.MovePointer(new Vector2(60, 0));
        Frames();
        Listen(Open("""<Image anchor="View" blocks="true"/><Button name="Card" size="300"/>""", """role="Dialog" """));
        Seconds(0.8f);
        Controls.ReleasePointer(new Vector2(60, 0));
        Seconds(after);
        Controls.Click(Vector2.Zero);
        Frames();
        Assert.Equal(isUsed ? ["Card"] : [], Used);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.3f)]
    public void WhoLetsGoOfTheStickAndClicksFastOnAHelpIsHeardAtTheSecondClick(float after)
    {
        Listen(Open("""<Stick anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick><Button name="Potion" size="100" y="-300" costs="ad"/>"""));
        Seconds(2);
        Drag(new Vector2(0, -200), new Vector2(60, 0));
        Seconds(after);
        for (int click = 0; click < 2; click++)
        {
            Assert.Empty(Used);
            Drag(new Vector2(0, -300), new Vector2(6, 0));
        }
        Assert.Equal(["Potion"], Used);
    }

    // It comes up under the hand, or the last step ends on it.
    [Theory]
    [InlineData(0, 0.3f)]
    [InlineData(0, 0.7f)]
    [InlineData(-90, 0.3f)]
    [InlineData(-90, 0.7f)]
    public void AHelpUnderTheHandThatHasSteeredIsHeardAtOnceHoweverFastItIsClicked(float way, float interval)
    {
        Listen(Open("""<Stick anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick><Button name="Potion" size="100" y="-300" costs="ad" active="false"/>"""));
        Controls.MovePointer(new Vector2(0, -290));
        Seconds(2);
        Named<Button>("Potion").Show();
        Seconds(0.5f);
        if (way != 0) Drag(new Vector2(0, -290 - way), new Vector2(0, way));
        for (int click = 0; click < 3; click++)
        {
            Seconds(interval);
            Controls.Click(new Vector2(0, -290));
        }
        Frames();
        Assert.Equal(["Potion"], Used);
    }

    [Theory]
    [InlineData(60, true)]
    [InlineData(20, false)]
    public void AHandThatComesDownOnAButtonOverTheFieldSteersAllTheSame(float way, bool steers)
    {
        Listen(Open("""<Stick anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick><Button name="Bomb" size="100" y="-300" costs="ad"/>"""));
        Seconds(2);
        Controls.PressPointer(new Vector2(0, -300));
        Frames();
        Controls.MovePointer(new Vector2(way, -300));
        Frames(2);
        Assert.Equal(steers, Controls.Axis.X > 0.5f);

        Controls.ReleasePointer(new Vector2(way, -300));
        Frames();
        Assert.Equal((!steers, 0), (Focus.Asks(Named<Button>("Bomb")), Controls.Axis.X));
    }

    [Theory]
    [InlineData(0.2f, false)]
    [InlineData(0.4f, true)]
    public void WhoIsOnHisWayToSomethingElseDoesNotAgreeToAQuestionThatComesUpThere(float after, bool isUsed)
    {
        Listen(Open("""<Button name="Silver" size="100" costs="ruby"/><Button name="Gold" size="100" x="300"/>"""));
        Seconds(2);
        Controls.Click(Vector2.Zero);
        Frames();
        Listen(Open("""<Image anchor="View" blocks="true"/><Button name="Pay" size="100" x="300" costs="ruby"/>""", """role="Dialog" """));
        Seconds(after);
        Controls.Click(new Vector2(300, 0));
        Frames();
        Assert.Equal(isUsed ? ["Silver", "Pay"] : ["Silver"], Used);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoStartsByEnterAndWalksOnMovesNoMarkInTheFirstChoice(bool isBriefed)
    {
        Open("""<Button name="Start" size="100" main="true"/>""");
        Seconds(1);
        Tap(Key.Enter);
        Assert.True(Focus.IsShown);
        Open("""<Stick anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        if (isBriefed)
        {
            // It still fades when the choice comes.
            var briefing = Open("""<Image anchor="View" blocks="true"/><Button name="GoOn" size="100" main="true"/>""", """role="Dialog" """);
            Named<Button>("GoOn").Click += () => briefing.Get<Canvas>()!.Role = CanvasRole.Overlay;
            Seconds(2);
            Tap(Key.Enter);
            Assert.Null(Canvas.TopDialog);
        }
        Open("""
            <Image anchor="View" blocks="true"/><Button name="NoAds" size="100" y="300" costs="ruby"/><Button name="Card" size="100"/>
            """, """role="Dialog" """);
        for (int step = 0; step < 3; step++)
        {
            Controls.Press(Key.W);
            Seconds(0.4f);
            Controls.Release(Key.W);
            Frames(3);
        }
        Assert.False(Focus.IsShown);
        Seconds(0.5f);
        Assert.Equal((true, "Card"), (Focus.IsShown, Focus.Selected?.Object.Name));
    }

    [Fact]
    public void WhoPressesEnterOverHisFightBeforeHeHasSeenTheMarkChoosesNothing()
    {
        Open("""<Stick anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        Controls.Press(Key.D);
        Seconds(0.3f);
        Listen(Open("""<Image anchor="View" blocks="true"/><Button name="Card" size="100"/><Button name="Other" size="100" x="110"/>""",
            """role="Dialog" """));
        Controls.Release(Key.D);
        for (int frame = 0; frame < 120 && !Focus.IsShown; frame++)
        {
            Assert.Empty(Used);
            Frames(1);
        }
        Tap(Key.Enter);
        Assert.Empty(Used);
        Seconds(0.4f);
        Tap(Key.Enter);
        Assert.Equal(["Card"], Used);
    }

    [Theory]
    [InlineData(0.1f, false)]
    [InlineData(0.1f, true)]
    public void WhoSteersAndHammersEnterPaysNothingInAChoiceOverHisFight(float rest, bool byArrows)
    {
        Open("""<Stick anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        Listen(Open("""
            <Image anchor="View" blocks="true"/>
            <Button name="Card" size="100" x="-110"/><Button name="Other" size="100"/>
            <Button name="All" size="100" y="-200" costs="ad"/><Button name="Reroll" size="100" y="300" costs="ruby"/>
            """, """role="Dialog" """));
        var (up, down, right) = byArrows ? (Key.Up, Key.Down, Key.Right) : (Key.W, Key.S, Key.D);
        foreach (var key in (Key[])[down, right, down, up, up, right, down, down, up])
        {
            Controls.Press(key);
            Seconds(0.3f);
            Controls.Release(key);
            Seconds(rest);
            Tap(Key.Enter);
        }
        Assert.DoesNotContain(Used, name => name is "All" or "Reroll");

        // An arrow leads there when he has come to rest.
        Seconds(1);
        Tap(Key.Down, Key.Down, Key.Enter);
        Assert.Equal("All", Used[^1]);
    }

    [Fact]
    public void InAnOfferThatHasNothingFreeLettersLeadToTheWayOutAndBack()
    {
        Open("""<Stick anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        Open("""
            <Image anchor="View" blocks="true"/>
            <Button name="Ad" size="100" costs="ad"/><Button name="Ruby" size="100" x="200" costs="ruby 20"/>
            <Button name="Close" size="80" x="250" y="500" back="true"/>
            """, """role="Dialog" """);
        Seconds(6);
        Tap(Key.S, Key.W);
        Assert.Equal("Close", Focus.Selected?.Object.Name);
        Tap(Key.S);
        Assert.Equal("Ruby", Focus.Selected?.Object.Name);
        Tap(Key.A);
        Assert.Equal("Ad", Focus.Selected?.Object.Name);
    }
}
