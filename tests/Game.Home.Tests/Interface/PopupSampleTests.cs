using Gildrun.DevTools;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>Every popup, through its samples. The variable POPUPS, words apart by commas, keeps to those whose name holds one.</summary>
public sealed class PopupSampleTests : GameTest
{
    const int MostKeys = 24;
    const float Leaving = 0.4f, Reading = 1, LongestStart = 60;

    public static TheoryData<string> Wanted
    {
        get
        {
            string[] words = (Environment.GetEnvironmentVariable("POPUPS") ?? "").Split(',');
            return [.. PopupSamples.All.Select(sample => sample.FullName).Where(name => words.Any(name.Contains))];
        }
    }

    [Fact]
    public void EveryPopupHasASampleAndNoTwoShareAName()
    {
        var popups = typeof(Popup).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Popup)) && !type.IsAbstract);

        Assert.Empty(popups.Except(PopupSamples.All.Select(sample => sample.Popup)).Select(type => type.Name));
        Assert.Distinct(PopupSamples.All.Select(sample => sample.Name));
    }

    [Theory]
    [MemberData(nameof(Wanted))]
    public void ItCanBeReadInBothLanguagesUsedByKeysAndClosed(string name)
    {
        var sample = PopupSamples.Find(name)!;
        Await(sample.SetStage(), LongestStart);

        var faults = Inspect(sample, "en");
        Discard(sample);
        faults.AddRange(Inspect(sample, "pt"));
        if (sample.ClosedByGame) Discard(sample);
        else CloseByKeys(sample);

        if (sample.Shown is not null) faults.Add("Neither Escape nor Enter closes it");
        Assert.True(faults.Count == 0, string.Join("\n", faults.Distinct()));
    }

    // A price may be marked only where it is what the page is for, and then waits until it has been read.
    [Theory]
    [MemberData(nameof(Wanted))]
    public void TheKeysBeginOnNoPriceAndOnNothingThatOnlyShowsATip(string name)
    {
        var sample = PopupSamples.Find(name)!;
        Await(sample.SetStage(), LongestStart);
        PopupMessage.Show("Whoever has used a window by keys finds a mark on the next one");
        Seconds(1);
        Controls.Tap(Key.Down);
        Frames(2);
        PopupMessage.Dismiss();
        Seconds(Leaving);
        Await(sample.Show("en"), sample.Seconds + 1);
        Seconds(1);
        if (!Focus.IsShown || Focus.Selected is not { } marked || sample.Shown is not { } popup || !marked.Object.IsWithin(popup.Object)) return;

        Assert.False(marked is Button { IsFree: false, Main: false, ComesFirst: false }, $"{marked.Object} is marked, and has a price or leads away");
        if (Canvas.TopDialog is { Role: CanvasRole.Bubble } || marked is Button { ComesFirst: true }) return;

        Controls.Tap(Key.Enter);
        Seconds(Leaving);
        Assert.False(Canvas.TopDialog is { Role: CanvasRole.Bubble }, $"{marked.Object} is marked, and only shows a tip");
    }

    [Theory]
    [InlineData("""<Label text="Left"/><Label x="30" text="Right"/>""", "lies over")]
    [InlineData("""<Label x="310" text="At the edge"/>""", "is cut off")]
    [InlineData("""<ScrollView size="60"><Column><Label text="Wider than its list"/></Column></ScrollView>""", "is cut off")]
    [InlineData("""<Label size="60 30" fit="Shrink" text="Far too many words"/>""", "has shrunk")]
    [InlineData("""<Label size="100 30" fit="Wrap" text="Far too many words"/>""", "higher than its box")]
    [InlineData("""<Image picture="row/plain" size="100"><Label text="Far too many words"/></Image>""", "is wider than")]
    [InlineData("""<Label x="-120" text="Far too many words"/><Button style="go" width="100"/>""", "runs into")]
    [InlineData("""<Label y="58" text="Words above"/><Button style="go" size="200 88"/>""", "keys' mark")]
    [InlineData("""<Label text="Common/level_of"/>""", "without a value")]
    [InlineData("""<Button style="go"/><Image solid="true" blocks="true" size="400"/>""", "No key reaches")]
    [InlineData("""<Button keys="Enter" size="400"/><Image solid="true" blocks="true" size="100"/>""", "its keys do nothing")]
    public void TheInspectionSeesAFault(string elements, string fault)
    {
        var screen = InDialog(elements);
        Frames();

        Assert.Contains(fault, Assert.Single(ScreenFaults.Of(screen)));
    }

    // For good, so that the next one is built in its own language.
    static void Discard(Sample sample)
    {
        if (sample.Shown is not { } popup) return;
        popup.Hide();
        Seconds(Leaving);
        if (popup != null) popup.Object.DestroyNow();
    }

    // Escape may only ask back, or skip a show; a choice needs an arrow before Enter.
    static void CloseByKeys(Sample sample)
    {
        // The first Escape may only end the writing, and the first Enter only mark what the second one uses. What is paid for, or lost, may
        // ask, and an arrow leads to the yes, which waits until it has been read.
        Key[] keys = [Key.Escape, Key.Escape, Key.Enter, Key.Enter, Key.Down, Key.Enter, Key.Right, Key.Enter, Key.Enter, Key.Left, Key.Enter];
        for (int count = 0; count < MostKeys && sample.Shown is not null; count++)
        {
            var key = keys[count % keys.Length];
            Controls.Tap(key);
            Seconds(key is Key.Enter or Key.Escape ? Leaving : Reading);
        }
    }

    List<string> Inspect(Sample sample, string language)
    {
        Await(sample.Show(language), sample.Seconds + 1);
        var faults = sample.Shown is { } popup ? ScreenFaults.Of(popup.Object) : ["It does not show"];
        return faults.ConvertAll(fault => $"{language}: {fault}");
    }
}
