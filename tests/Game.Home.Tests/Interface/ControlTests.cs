/*
 * Exercises the shared controls through the same input that a player gives: labels, text fields,
 * dropdowns and a recycling list. InDialog builds a control from a line of markup, Controls sends
 * clicks, keys and letters, and Frames or Seconds let the interface take them in before the test
 * reads the result. Focus.Selected and TextField.Editing are kept apart on purpose, as a field can
 * be marked without having the caret.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The shared controls, with the game's real letters and pictures.</summary>
public class ControlTests : GameTest
{
    const string Words = "Gilded boots run by themselves";

    [Theory]
    [InlineData(1.1f, 32, 1, 1f)]
    [InlineData(0.8f, 32, 1, 0.8f)]
    [InlineData(0.6f, 32, 2, 0.75f)]
    [InlineData(0.8f, 70, 2, 1f)]
    public void ALongTextShrinksAndThenWraps(float widthShare, float height, int lines, float sizeShare)
    {
        var label = InDialog<Label>($"""<Label style="body" text="{Words}"/>""");
        var whole = label.Rect.Size;
        // The shares below depend on the natural width of this text. If the font or style changes,
        // this line fails first and says why.
        Assert.InRange(whole.X, 350, 390);

        label.Rect.Size = new Vector2(whole.X * widthShare, height);
        Frames();

        Assert.Equal(lines, label.LineCount);
        Assert.Equal(whole.Y * lines * sizeShare, label.TextSize.Y, 0.1f);
        Assert.True(label.TextSize.X <= label.Rect.Width + 0.1f);
    }

    [Fact]
    public void ATermFollowsTheLanguageUntilCodeSetsAText()
    {
        var label = InDialog<Label>("""<Label text="Common/claim"/>""");
        var level = InDialog<Label>("<Label/>");
        level.SetTerm("Common/level_of", 3, 10);
        // A hidden label must change its language too, or it would show the old one when it comes
        // back.
        level.Hide();

        LanguageUtils.SetLanguage("pt");
        Assert.Equal(("Pegar", "Nv. 3/10"), (label.Text, level.Text));

        // Looks like a term, but was set as text, so it is shown as it stands and the next change
        // of language leaves it alone.
        label.Text = "Common/claim";
        LanguageUtils.SetLanguage("en");
        Assert.Equal("Common/claim", label.Text);
    }

    [Fact]
    public void TheCheckFindsAMissingTextAndAMissingLettering()
    {
        var mistakes = Template.Define("Misspelt", """<Label lettering="loud" text="Common/clam"/>""")!.Check();

        // Both mistakes must be reported in one check, the lettering before the text.
        Assert.Collection(
            mistakes.Select(mistake => mistake.Describe("")),
            first => Assert.Contains("loud", first),
            second => Assert.Contains("Common/clam", second));
    }

    [Fact]
    public void AFieldTakesWhatIsAllowedAndKeepsEscapeFromItsDialog()
    {
        var field = InDialog<TextField>("""<TextField limit="4" numbersOnly="true"/>""");
        Seconds(0.6f);
        List<string> told = [];
        field.Submitted += told.Add;
        // If Escape got through the field to the dialog, "back" would turn up in the list.
        Canvas.TopDialog!.OnBack = () => told.Add("back");

        // Enter leaves no empty field.
        Controls.Click(field);
        Frames(2);
        Controls.Tap(Key.Enter);
        Frames(2);
        Controls.Type("1a2");
        Controls.Tap(Key.Left);
        Controls.Type("3456");
        Controls.Tap(Key.Backspace);
        Controls.Tap(Key.Enter);
        Frames(5);
        field.Edit();
        Controls.Tap(Key.Escape);
        Frames(2);

        // The first Enter reports an empty text and keeps the caret. Then "1a2" becomes 12, Left
        // puts the caret before the 2, the limit of four lets in only 3 and 4 for 1342, and
        // Backspace leaves 132. The Escape at the end reports nothing.
        Assert.Equal(["", "132"], told);
        Assert.Null(TextField.Editing);
    }

    [Fact]
    public void ALineThatIsLongerThanItsFieldKeepsItsSize()
    {
        var field = InDialog<TextField>("""<TextField width="300"/>""");
        var text = field.Object.FindBelow("Text")!.Get<Label>()!;
        field.Text = "Why";
        Seconds(0.6f);
        float size = text.LetterSize;
        field.Edit();
        Controls.Type(string.Concat(Enumerable.Repeat(" do we all love soup so much?", 5)));
        Frames(3);
        // The label grows beyond its field instead of shrinking or wrapping like the text in the
        // first test.
        Assert.Equal((size, 1, true), (text.LetterSize, text.LineCount, text.Rect.Width > 2 * field.Rect.Width));
    }

    [Fact]
    public void LettersWriteInAMarkedFieldWhetherOrNotItHasTheCaret()
    {
        var column = InDialog<Column>("""<Column><Button size="200 80"/><TextField/></Column>""");
        var field = column.Object.GetInChildren<TextField>()!;
        Seconds(0.6f);
        // The moves end on the field, which is then marked but has no caret.
        foreach (var key in new[] { Key.Down, Key.Down, Key.Up, Key.Down })
        {
            Controls.Tap(key);
            Seconds(0.1f);
        }
        Assert.Equal((field, null), (Focus.Selected, TextField.Editing));
        // The first letters open the marked field and must not be lost in doing so. Enter takes
        // the caret away but leaves the mark, so "d" is added to the text and does not replace it.
        foreach (string part in new[] { "as", "d" })
        {
            Controls.Type(part);
            Frames(4);
            Controls.Tap(Key.Enter);
            Frames(2);
        }
        Assert.Equal(("asd", field), (field.Text, Focus.Selected));
    }

    [Fact]
    public void ALetterThatIsHeldToGoDownAPageWritesInNoFieldOnTheWay()
    {
        var column = InDialog<Column>("""<Column><Button size="200 80"/><TextField/><Button name="Last" size="200 80"/></Column>""");
        Seconds(0.6f);
        Controls.Tap(Key.Down);
        Frames(2);
        // S is also a key for moving down. Each round sends the key and its letter, as a held key
        // does, and the mark has to pass the field without leaving an "s" in it.
        for (int repeat = 0; repeat < 4; repeat++)
        {
            Controls.Press(Key.S);
            Controls.Type("s");
            Seconds(0.1f);
        }
        Assert.Equal(("", "Last"), (column.Object.GetInChildren<TextField>()!.Text, Focus.Selected?.Object.Name));
    }

    [Fact]
    public void ADropdownOpensInViewAndClosesOnAChoiceOrOnEscape()
    {
        // Placed far down, so the list has to open where it can still be clicked. The third option
        // is a term and appears as "Claim".
        var dropdown = InDialog<Dropdown>("""<Dropdown y="-520" options="One, Two, Common/claim"/>""");
        Controls.Click(dropdown);
        Seconds(0.7f);
        Assert.True(Controls.Click(dropdown.Object.GetAllInChildren<Button>().Single(option => option.Caption?.Text == "Claim")));
        Frames();
        // Values count from zero, so the third option gives 2.
        Assert.Equal((2, false), (dropdown.Value, dropdown.IsOpen));

        dropdown.Press();
        Controls.Tap(Key.Down);
        // Down in the open list marks "One". Escape must close the list without taking over that
        // mark as the choice.
        Frames();
        Assert.Equal("One", (Focus.Selected as Button)?.Caption?.Text);
        Controls.Tap(Key.Escape);
        Frames();
        Assert.Equal((2, false), (dropdown.Value, dropdown.IsOpen));
    }

    [Fact]
    public void ARestingScreenMakesNoGarbage()
    {
        Template.Load("DevTools/SheetControls")!.Instantiate();
        var list = InDialog<RecyclingList>("""<RecyclingList size="400"><Button style="go" active="false"/></RecyclingList>""");
        // SetNumber writes the index into the cell's caption; 100 items are far more than the list
        // can show at once.
        list.SetItems(100, (cell, index) => cell.Get<Button>()!.Caption!.SetNumber(index));
        Frames(2);

        // A clock that runs does not rest: it writes a new text each second.
        SceneObject.FindAll<TimeLeft>().ForEach(clock => clock.Hide());
        // Lets one-time work finish, so the second that is measured contains nothing but rest.
        Seconds(1);

        Assert.Equal(0, GarbageOf(() => Seconds(1)));
    }
}
