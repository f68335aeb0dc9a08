namespace Gildrun.Tests.UI;

/// <summary>Who goes by keys finds a mark on each screen, but never on what he would not use unread.</summary>
public class MarkTests : CanvasTest
{
    [Fact]
    public void ThePageIsMarkedAtOnceAndTheMarkMovesOnToAListThatFillsLaterButNeverToWhatPays()
    {
        Listen(Open("""<Button name="Door" size="100"/>"""));
        Tap(Key.Down, Key.Enter);
        Listen(Open("""
            <Image anchor="View" blocks="true"/><Button name="Back" size="80" x="-270" y="520" back="true"/>
            <ScrollView size="420 300"><Column gap="10">
              <Button name="Pays" size="400 90" costs="ruby" active="false"/><Button name="Late" size="400 90" active="false"/>
            </Column></ScrollView>
            """, """role="Dialog" """));
        Frames(1);
        Assert.Equal("Back", Focus.Selected?.Object.Name);

        Seconds(1);
        Named<Button>("Pays").Show();
        Named<Button>("Late").Show();
        Seconds(0.35f);
        Assert.Equal("Late", Focus.Selected?.Object.Name);
        Assert.Equal(["Door"], Used);
    }

    [Fact]
    public void APageThatWaitsForAnAnswerIsMarkedAlreadyButTakesNoKey()
    {
        Listen(Open("""<Button name="Door" size="100"/>"""));
        Tap(Key.Down, Key.Enter);
        Listen(Open("""<Image anchor="View" blocks="true"/><Button name="One" size="100"/><Button name="Two" size="100" x="200"/>""", """role="Dialog" """));
        var wait = Open("""<Image anchor="View" blocks="true"/>""", """role="Wait" """);
        Frames(1);
        Assert.Equal("One", Focus.Selected?.Object.Name);

        Seconds(1);
        Tap(Key.Right, Key.Enter);
        Assert.Equal(("One", 1), (Focus.Selected?.Object.Name, Used.Count));

        wait.Hide();
        Tap(Key.Enter);
        Assert.Equal(["Door"], Used);
        Seconds(0.4f);
        Tap(Key.Enter);
        Assert.Equal(["Door", "One"], Used);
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
        Assert.Equal(["Shop"], Used);
        Frames(30);
        Tap(Key.Enter);
        box.Destroy();
        Frames(30);
        Assert.Equal("Shop", Focus.Selected?.Object.Name);

        Controls.MovePointer(new Vector2(30, 40));
        Open(Cover + """<Button name="Late" size="100"/>""", """role="Dialog" """);
        Frames(30);
        Assert.False(Focus.IsShown);
        Assert.Equal(["Shop", "No"], Used);
        Tap(Key.Enter);
        Assert.Equal((true, "Late", 2), (Focus.IsShown, Focus.Selected?.Object.Name, Used.Count));
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.PadB)]
    [InlineData(Key.Q)]
    public void AKeyThatLeadsElsewhereBringsTheMark(Key key)
    {
        Open("""<Button name="Gate" size="100" back="true" keys="Q"/>""");
        Named<Button>("Gate").Click += () => Open("""<Image anchor="View" blocks="true"/><Button name="Stay" size="100"/>""", """role="Dialog" """);
        Tap(key);
        Seconds(0.5f);
        Assert.Equal((true, "Stay"), (Focus.IsShown, Focus.Selected?.Object.Name));
    }

    [Fact]
    public void WhoKeepsPressingEnterAfterAGiftBuysNothing()
    {
        Listen(Open("""<Button name="Free" size="100"/><Button name="Costs" size="100" y="-200" costs="ruby"/>"""));
        Tap(Key.Down, Key.Enter);
        Named<Button>("Free").SetActive(false);
        Frames(30);
        Tap(Key.Enter, Key.Enter);
        Assert.Equal(["Free"], Used);

        Tap(Key.Down, Key.Enter);
        Assert.Equal(["Free", "Costs"], Used);

        Open("""
            <Image anchor="View" blocks="true"/><Button name="Again" size="100" costs="ruby"/><Button name="Pick" size="100" y="-200"/>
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
    public void WhoHasLeftAFightByKeysSeesTheMarkOnThePageThatFollows()
    {
        var fight = Open("""<Stick name="Stick" anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        Tap(Key.D);
        Seconds(0.5f);
        Open("""<Button name="Start" size="100" main="true"/>""");
        Assert.False(Focus.IsShown);
        fight.Destroy();
        Seconds(0.5f);
        Assert.Equal((true, "Start"), (Focus.IsShown, Focus.Selected?.Object.Name));
    }

    [Fact]
    public void WhoHasSteeredByKeysSeesTheMarkOnTheFieldThatTakesHisLetters()
    {
        Open("""<Stick name="Stick" anchor="View"><Rect name="Base"><Rect name="Knob"/></Rect></Stick>""");
        Controls.PadStick = Vector2.UnitX;
        Seconds(0.5f);
        Controls.PadStick = Vector2.Zero;
        Open("""
            <Image anchor="View" blocks="true"/>
            <TextField name="First" size="200 60"><Label name="Text"/></TextField><TextField name="Second" size="200 60" y="-100"><Label name="Text"/></TextField>
            """, """role="Dialog" """);
        Named<TextField>("First").Edit();
        Seconds(1);
        Assert.Equal((true, "First"), (Focus.IsShown, Focus.Selected?.Object.Name));
        Tap(Key.Tab);
        Frames(1);
        Assert.Equal("Second", Focus.Selected?.Object.Name);
        ExpectError("There is no ");
    }

    [Fact]
    public void ADialogThatComesOverAFieldTakesItsKeysAndTheMarkUntilItCloses()
    {
        Open("""<TextField name="Words" size="200 60"><Label name="Text"/></TextField>""");
        var field = Named<TextField>("Words");
        int submitted = 0;
        field.Submitted += _ => submitted++;
        Tap(Key.Down, Key.Enter);
        Controls.Type("Hi");
        Seconds(1);

        var question = Listen(Open("""
            <Image anchor="View" blocks="true"/><Button name="Leave" size="100" look="leave"/><Button name="Stay" size="100" x="200" main="true"/>
            """, """role="Dialog" """));
        Named<Button>("Stay").Click += question.Destroy;
        Seconds(0.5f);
        Assert.Equal("Stay", Focus.Selected?.Object.Name);
        Controls.Type("there");
        Frames(2);
        Tap(Key.Left, Key.Enter);
        Frames();
        Assert.Equal(("Hi", 0, 0), (field.Text, submitted, Used.Count));

        Tap(Key.Right, Key.Enter);
        Frames();
        Assert.Equal((1, field), (Used.Count, Focus.Selected));
        Controls.Type("!");
        Frames(2);
        Assert.Equal("Hi!", field.Text);
        ExpectError("There is no ");
    }

    // Letters that steer elsewhere are written, too.
    [Theory]
    [InlineData("", Key.Right, "Send")]
    [InlineData("", Key.Left, "Gifts")]
    [InlineData("", Key.D, "Words")]
    [InlineData("Hi", Key.Right, "Words")]
    public void LeftAndRightLeaveAFieldThatHasNothingToMoveThrough(string text, Key key, string marked)
    {
        Open("""
            <Button name="Gifts" size="60" x="-200"/><TextField name="Words" size="200 60"><Label name="Text"/></TextField>
            <Button name="Send" size="60" x="200"/>
            """);
        var field = Named<TextField>("Words");
        field.Text = text;
        Tap(Key.Down);
        field.Edit();
        Frames(1);
        Tap(key);
        Frames(1);
        Assert.Equal(marked, Focus.Selected?.Object.Name);
        ExpectError("There is no ");
    }

    [Fact]
    public void TheFirstArrowLeadsToWhatPaysAndNotToThePicturesAroundIt()
    {
        Open("""<Button name="Prize" size="60" tells="true"/><Button name="Buy" size="100" y="-200" costs="ruby 5"/>""");
        Tap(Key.Down);
        Assert.Equal("Buy", Focus.Selected?.Object.Name);
    }

    [Fact]
    public void WhatWasFreeIsChosenAnewByKeysBeforeItPays()
    {
        Listen(Open("""<Button name="Chest" size="100"/><Button name="Other" size="100" y="-200" back="true"/>"""));
        var chest = Named<Button>("Chest");
        chest.Click += () => chest.Costs = new("ruby");
        Tap(Key.Down, Key.Enter);
        Seconds(3);
        Tap(Key.Enter);
        Assert.Single(Used, "Chest");
        Assert.False(Focus.Marks(chest));

        Tap(Key.Down, Key.Up);
        Assert.True(Focus.Marks(chest));
        Tap(Key.Enter, Key.Enter);
        Assert.Equal(3, Used.Count(name => name == "Chest"));
    }

    // The last ticket has been played, and the next play would take something else.
    [Theory]
    [InlineData("""costs="ruby" """)]
    [InlineData("""main="true" """)]
    public void AnotherCurrencyIsChosenAnewByKeysBeforeItIsTaken(string kind)
    {
        Listen(Open($"""<Button name="Play" size="100" {kind}/><Button name="Other" size="100" y="-200"/>"""));
        var play = Named<Button>("Play");
        play.Costs = new("token", 0);
        int tokens = 3;
        play.Click += () =>
        {
            play.Costs = Toll.None;
            play.Costs = --tokens > 0 ? new("token", 0) : new("ad");
        };
        Seconds(1);
        Tap(Key.Down, Key.Up);
        for (int press = 0; press < 4; press++)
        {
            Tap(Key.Enter);
            Seconds(3);
        }
        Assert.Equal(["Play", "Play", "Play", "Other"], Used);

        Tap(Key.Up, Key.Enter);
        Seconds(3);
        Tap(Key.Enter);
        Assert.Equal(["Play", "Play"], Used[4..]);
    }

    [Fact]
    public void WhoHasPlayedForNothingByKeysChoosesTheAdAnew()
    {
        Listen(Open("""<Button name="Play" size="100" main="true"/><Button name="Other" size="100" y="-200" costs="ruby 5"/>"""));
        var play = Named<Button>("Play");
        play.Click += () => play.Costs = new("ad");
        Tap(Key.Down);
        foreach (int plays in (int[])[1, 2])
        {
            // When there is a ticket again, the main button is the way on as before.
            play.Costs = Toll.None;
            for (int press = 0; press < 3; press++)
            {
                Seconds(3);
                Tap(Key.Enter);
            }
            Assert.Equal(plays, Used.Count);
        }
        Tap(Key.Down, Key.Up, Key.Enter);
        Assert.Equal(["Play", "Play", "Play"], Used);
    }

    [Fact]
    public void WhoTouchesTheMouseAfterAnArrowIsShownAgainWhereHeStands()
    {
        Listen(Open("""<Button name="Start" size="100" main="true" costs="ruby 5"/><Button name="World" size="100" y="-200"/>"""));
        Tap(Key.Down, Key.Down);
        Seconds(1);
        Controls.MovePointer(new Vector2(300, 500));
        Tap(Key.Enter);
        Assert.Empty(Used);
        Tap(Key.Enter);
        Assert.Equal(["World"], Used);
    }

    // The last gift is taken, and beside it are only what costs and what explains.
    [Theory]
    [InlineData("costs='ad'", false)]
    [InlineData("costs='ad' comesFirst='true'", false)]
    [InlineData("matters='true'", false)]
    [InlineData("tells='true'", false)]
    [InlineData("", true)]
    public void AfterTheLastGiftEnterGoesOnOnlyToWhatIsFreeAndDoesSomething(string other, bool isUsed)
    {
        Listen(Open($"""<Button name="Gift" size="100" comesFirst="true"/><Button name="Other" size="100" y="-200" {other.Replace('\'', '"')}/>"""));
        var gift = Named<Button>("Gift");
        gift.Click += gift.Hide;
        Seconds(1);
        for (int press = 0; press < 4; press++)
        {
            Tap(Key.Enter);
            Seconds(2);
        }
        Assert.Equal(isUsed, Used.Contains("Other"));
    }

    [Theory]
    [InlineData("costs='usd 2'", null)]
    [InlineData("costs='usd 2' look='off'", "Close")]
    public void TheWayOutIsMarkedWhereNothingElseIsToBeHad(string buy, string? marked)
    {
        Open("""<Button name="Door" size="100"/>""");
        Tap(Key.Down);
        Open($"""
            <Image anchor="View" blocks="true"/><Button name="Buy" size="100" {buy.Replace('\'', '"')}/>
            <Button name="Close" size="80" x="250" y="500" back="true"/>
            """, """role="Dialog" """);
        Seconds(1);
        Assert.Equal(marked, Focus.Selected?.Object.Name);
        if (marked is not null) ExpectError("There is no Picture");
    }

    // A prize whose words are shown over it, or that a bubble lists.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASecondPressClosesWhatTheFirstHasTold(bool isInBubble)
    {
        Open("""<Button name="Prize" size="100" tells="true"/><Button name="On" size="100" y="-200" main="true"/>""", """role="Dialog" """);
        var (bubble, words) = PrepareBubble();
        var told = isInBubble ? bubble : words;
        Named<Button>("Prize").Click += told.Show;
        Tap(Key.Down, Key.Up);
        foreach (bool isTold in (bool[])[true, false, true])
        {
            Tap(Key.Enter);
            Seconds(1);
            Assert.Equal(isTold, told.Active);
        }
    }

    [Fact]
    public void WhatComesToWaitForThePlayerTakesTheMarkOverWhereverItStands()
    {
        string rows = string.Concat(Enumerable.Range(0, 12).Select(row => $"""<Button name="Row{row}" size="100" look="off"/>"""));
        Open($"""<Button name="Gift" size="100" x="250"/><ScrollView size="300 500"><Column gap="10">{rows}</Column></ScrollView>""");
        Named<Button>("Row11").ComesFirst = true;
        Tap(Key.Enter);
        Assert.Equal("Row11", Focus.Selected?.Object.Name);

        Named<Button>("Row11").ComesFirst = false;
        Named<Button>("Gift").ComesFirst = true;
        Seconds(1);
        Assert.Equal("Gift", Focus.Selected?.Object.Name);
        ExpectError("There is no Picture");
    }

    [Fact]
    public void WhereAMarkedButtonGoesFromAPageItsNeighbourThereTakesTheMarkAndNotThatOfTheDoorBelow()
    {
        Open("""<Button name="First" size="100" y="400"/><Button name="Door" size="100"/>""");
        Tap(Key.Down, Key.Down, Key.Enter);
        var page = Open("""
            <Image anchor="View" blocks="true"/><Button name="Gift" size="80" y="300" comesFirst="true"/>
            <Button name="OverTheDoor" size="80"/><Button name="Near" size="80" y="200"/>
            """, """role="Dialog" """);
        Named<Button>("Gift").Click += Named<Button>("Gift").Hide;
        Seconds(1);
        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal("Near", Focus.Selected?.Object.Name);
        page.Destroy();
        Seconds(1);
        Assert.Equal("Door", Focus.Selected?.Object.Name);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OneClaimLeadsToTheNextWhereverTheListScrolls(bool staysUsable)
    {
        string rows = string.Concat(Enumerable.Range(0, 12).Select(row =>
            $"""<Button name="Row{row}" size="100" look="{(row is 1 or 4 or 11 ? "claim" : "off")}" comesFirst="{row is 1 or 4 or 11}"/>"""));
        var page = Listen(Open($"""
            <Button name="Prize" size="100" y="320" comesFirst="true"/><ScrollView size="300 500"><Column gap="10">{rows}</Column></ScrollView>
            """, """role="Dialog" """));
        foreach (var button in page.GetAllInChildren<Button>())
            button.Click += () => (button.Look, button.ComesFirst, button.Interactable) = ("off", false, staysUsable);
        Tap(Key.Enter);
        for (int press = 0; press < 5; press++)
        {
            Seconds(1);
            Tap(Key.Enter);
        }
        Assert.Equal(["Row1", "Row4", "Row11", "Prize"], Used.Take(4));

        // Also back to what he has passed over by an arrow.
        foreach (var button in page.GetAllInChildren<Button>()) button.Interactable = true;
        var (passed, chosen) = (Named<Button>("Row2"), Named<Button>("Row9"));
        passed.ComesFirst = chosen.ComesFirst = true;
        passed.Look = chosen.Look = "claim";
        for (int step = 0; step < 20 && Focus.WayTo(chosen) is { } way && way != Vector2.Zero; step++) Tap(way.Y > 0 ? Key.Up : Key.Down);
        Used.Clear();
        Tap(Key.Enter);
        Seconds(1);
        Tap(Key.Enter);
        Assert.Equal(["Row9", "Row2"], Used);
        ExpectError("There is no Picture");
    }

    // It lists a prize, whose words are shown over it.
    static (SceneObject Bubble, SceneObject Words) PrepareBubble()
    {
        var bubble = Open("""
            <Button name="Ground" anchor="View" back="true" focusable="false"/><Button name="Listed" size="100" y="300" tells="true"/>
            """, """role="Bubble" """);
        var words = Open("", """role="Tip" """);
        bubble.Hide();
        words.Hide();
        words.Get<Canvas>()!.OnBack = words.Hide;
        Named<Button>("Ground").Click += bubble.Hide;
        Named<Button>("Listed").Click += words.Show;
        return (bubble, words);
    }
}
