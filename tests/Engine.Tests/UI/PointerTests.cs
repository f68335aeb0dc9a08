namespace Gildrun.Tests.UI;

/// <summary>What the pointer and the sticks do to the controls.</summary>
public class PointerTests : CanvasTest
{
    [Fact]
    public void ClicksShorterThanAFrameAllArriveAtWhatLiesOnTop()
    {
        Listen(Open("""<Button name="Low" size="300"/><Button name="Tiny" size="20" x="100"/><Image blocks="true" size="50" x="-100"/>"""));

        Controls.Click(new Vector2(130, 0));
        Controls.Click(new Vector2(-100, 0));
        Controls.Click(Vector2.Zero);
        Frames(3);

        Assert.Equal(["Tiny", "Low"], Used);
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
        Assert.Empty(Used);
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
        Assert.Equal(["Front", "Back", "Behind"], Used);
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
        Assert.Empty(Used);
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
}
