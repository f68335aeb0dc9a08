namespace Gildrun.Tests.Objects;

public class ObjectTests : StageTest
{
    [Fact]
    public void HooksComeInOrderAndCreationAndStartOnlyOncePerObject()
    {
        var probe = Probe.Make();
        Assert.Equal("create enable", probe.Take());

        Stage.Step(0.04f);
        Assert.Equal("start physics physics frame late", probe.Take());

        probe.Object.Retire();
        Frames();
        probe.Show();
        Clock.Scale = 0;
        Frames();
        Assert.Equal("disable enable frame late", probe.Take());
    }

    [Fact]
    public void AHiddenObjectIsCreatedWhenItIsFirstShown()
    {
        var parent = new SceneObject("Parent");
        parent.Hide();
        var (shown, never) = (Probe.Make("Shown", parent), Probe.Make("Never", parent));
        never.Hide();
        Assert.Equal("", shown.Take());

        parent.Show();
        parent.DestroyNow();
        Assert.Equal("create enable disable destroy", shown.Take());
        Assert.Equal("", never.Take());
    }

    [Fact]
    public void AnObjectThatDestroysItselfWhenCreatedGetsNoOtherHookButTheLast()
    {
        var owner = new SceneObject("Duplicate");
        owner.Hide();
        var probe = owner.Add<Probe>();
        probe.Hooked = _ => owner.Destroy();
        owner.Show();
        Frames(2);
        Assert.Equal("create destroy", probe.Take());
    }

    [Fact]
    public void ADestroyedObjectIsAbsentAtOnceAndToldAtTheEndOfTheFrame()
    {
        var parent = new SceneObject("Parent");
        var probe = Probe.Make("Cell", parent);
        Probe.Make("Pattern", parent).Hide();
        probe.Take();

        parent.DestroyChildren();
        Assert.True(probe == null && probe is not null);
        Assert.Equal("Pattern", Assert.Single(parent.Children).Name);
        Assert.Null(SceneObject.FindActive("Parent/Cell"));
        Assert.Equal("", probe.Take());

        Frames();
        Assert.Equal("disable destroy", probe.Take());
    }

    [Fact]
    public void AFailingHookEndsOnlyThatCall()
    {
        var (failing, next) = (Probe.Make("Failing"), Probe.Make());
        failing.Hooked = hook => _ = hook == "frame" ? throw new InvalidOperationException("broken") : 0;
        Frames();
        Assert.EndsWith("frame late", next.Take());
        ExpectError("OnFrame of Probe on Failing");
    }

    [Fact]
    public void ANewParentKeepsThePlaceOnRequestAlsoWhenItIsTurnedAndMirrored()
    {
        var parent = new SceneObject("Parent") { LocalPosition = new(3, 1), LocalRotation = 90, LocalScale = new(-2, 2) };
        var child = new SceneObject("Child") { LocalPosition = new(5, 5), LocalRotation = 30 };
        child.SetParent(parent);
        Assert.Equal(0, Vector2.Distance(new(5, 5), child.Position), 1e-4f);
        Assert.Equal(0, Vector2.Distance(Maths.Direction(30), child.ToWorldPoint(Vector2.UnitX) - child.Position), 1e-4f);

        parent.LocalPosition += Vector2.One;
        Assert.Equal(0, Vector2.Distance(new(6, 6), child.Position), 1e-4f);
    }

    [Fact]
    public void APostSkipsObserversDestroyedDuringItAndLeavesNewOnesForTheNext()
    {
        string called = "";
        var b = Probe.Make("B");
        Messages.Observe(Probe.Make("A"), "Ping", () =>
        {
            called += "A";
            if (b == null) return;
            b.Object.Destroy();
            Messages.Observe(Probe.Make("D"), "Ping", () => called += "D");
        });
        Messages.Observe(b, "Ping", () => called += "B");
        var hidden = Probe.Make("C");
        hidden.Hide();
        Messages.Observe(hidden, "Ping", () => called += "C");

        Messages.Post("Ping");
        Messages.Post("Ping");
        Assert.Equal("AC" + "ACD", called);
    }

    [Fact]
    public void TheOldSceneIsGoneBeforeTheNewOneIsCreated()
    {
        Template.Define("Scenes/First", """<Probe name="Popup"/>""");
        Template.Define("Scenes/Second", """<Probe name="Chat"/>""");
        var kept = Probe.Make("Kept");
        kept.Object.KeepAcrossScenes();
        Scenes.Load("First");
        Frames();

        List<string> story = [];
        var popup = Scenes.Root!.Get<Probe>()!;
        Scenes.Unloaded += name => story.Add($"unloaded {name}");
        Template.Built += root => root.Get<Probe>()!.Hooked = hook => story.Add($"new {hook}");
        Scenes.Load("Second", loaded => story.Add($"done {loaded}"));
        popup.Hooked = hook => story.Add($"old {hook}");
        popup.Hide();
        Clock.Scale = 0;
        Frames();

        Assert.Equal(
            "old disable, old destroy, unloaded First, new create, new enable, new start, done True", string.Join(", ", story.Take(7)));
        Assert.True(kept != null);
    }

    [Fact]
    public void AnUnknownSceneReportsFailure()
    {
        bool? loaded = null;
        Scenes.Load("Nowhere", answer => loaded = answer);
        Assert.False(loaded);
        ExpectError("Scenes/Nowhere");
    }

    [Fact]
    public void SortingKeepsEqualsInOrderAndSurvivesABadComparer()
    {
        var numbers = Enumerable.Range(0, 100).ToList();
        numbers.SortStable((a, b) => a % 3 - b % 3);
        Assert.Equal(Enumerable.Range(0, 100).OrderBy(number => number % 3), numbers);

        numbers.SortStable((_, _) => Dice.Range(-1, 2));
        Assert.Equal(Enumerable.Range(0, 100), numbers.Order());
    }
}
