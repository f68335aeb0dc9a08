/*
 * Checks how a figure plays, queues, blends and layers clips, and what it tells about them. The
 * constructor makes one figure from the dummy data and writes its Completed, Ended and Happened
 * events into m_Told, where their order can be compared. Other tests sample bone positions: 150
 * units of the data make one unit of the world, and the shoulder stands at (0, 1).
 */
namespace Gildrun.Tests.Drawing;

public sealed class FigureTests : ArtTest
{
    readonly List<string> m_Told = [];
    readonly Figure m_Figure;

    public FigureTests()
    {
        m_Figure = MakeFigure();
        m_Figure.Completed += play => m_Told.Add($"completed {play.Name}");
        m_Figure.Ended += play => m_Told.Add($"ended {play.Name}");
        m_Figure.Happened += (_, name) => m_Told.Add(name);
    }

    [Fact]
    public void AClipClearedHalfwayEndsButDoesNotComplete()
    {
        m_Figure.Play("hit");
        Seconds(0.1f);
        m_Figure.ClearTrack(0);
        Seconds(1);
        // The clip was cleared at 0.1 of its 0.2 s, so the event at its end is not told.
        Assert.Equal(["first", "ended hit"], m_Told);
    }

    [Fact]
    public void ALongFrameTellsEveryPassOfALoopAlsoOutOfView()
    {
        m_Figure.Position = new Vector2(1000, 1000);
        m_Figure.Play("tick", loop: true);
        Stage.Step(0.1f);
        // 0.1 s holds three full passes of 0.03 s. The fourth middle would be due at 0.105 s.
        Assert.Equal(["middle", "completed tick", "middle", "completed tick", "middle", "completed tick"], m_Told);
    }

    [Fact]
    public void AFinishedClipTellsItsLastEventFirstAndThenHoldsStill()
    {
        var play = m_Figure.Play("hit");
        Seconds(1);
        Assert.Equal(["first", "last", "completed hit"], m_Told);
        // A clip that has run out stays on its track until something replaces or clears it.
        Assert.True(play is { Exists: true, IsRunning: false });
    }

    [Fact]
    public void AListenerThatPlaysAnotherClipSilencesTheRestOfTheOldOne()
    {
        var old = m_Figure.Play("tick", loop: true).OnEvent(_ => m_Figure.Play("raise"));
        Stage.Step(0.1f);
        // The clip's own listener runs before the figure's, so the end of tick is written down
        // before the middle that caused it. The two passes left in this step are dropped.
        Assert.Equal(["ended tick", "middle"], m_Told);

        var reused = m_Figure.Play("step");
        // The handle stands for a clip that has ended, so this must not stop the one now playing.
        old.AtSpeed(0);
        Stage.Step(0.1f);
        Assert.Equal(0.1f, reused.Time, 3);
    }

    [Fact]
    public void AMissingClipChangesAndTellsNothing()
    {
        m_Figure.Play("step");
        m_Figure.Play("nonsense").OnCompleted(() => m_Told.Add("never"));
        Seconds(1.1f);
        Assert.Equal(["completed step"], m_Told);
    }

    [Fact]
    public void QueuedClipsWaitForThoseBeforeThemAndForTheirDelay()
    {
        m_Figure.Play("hit");
        m_Figure.Queue("step", delay: 0.2f);
        m_Figure.Queue("raise", track: 11, delay: 0.1f);
        Seconds(0.05f);
        Assert.Equal(("hit", ""), (m_Figure.Current().Name, m_Figure.Current(11).Name));
        Seconds(0.3f);
        // The delay counts from the end of hit: 0.2 + 0.2 = 0.4 s. At 0.35 s hit is still held,
        // while raise, on an empty track, began at 0.1 s.
        Assert.Equal(("hit", "raise"), (m_Figure.Current().Name, m_Figure.Current(11).Name));
        Seconds(0.1f);
        Assert.Equal("step", m_Figure.Current().Name);
    }

    [Fact]
    public void OnlyARealTimeFigurePlaysOnWhilePaused()
    {
        var inRealTime = MakeFigure();
        inRealTime.RealTime = true;
        inRealTime.Speed = 2;
        Clock.Scale = 0;
        var (paused, running) = (m_Figure.Play("raise"), inRealTime.Play("raise").AtSpeed(2));
        Stage.Step(0.1f);
        Assert.Equal(0, paused.Time);
        // 0.1 s * figure speed 2 * clip speed 2 = 0.4 s.
        Assert.Equal(0.4f, running.Time, 3);
    }

    [Fact]
    public void HigherTracksReplaceLowerOnesAndFlinchesAdd()
    {
        m_Figure.Play("flinch", track: 0);
        m_Figure.Play("raise", track: 1);
        m_Figure.Play("step", track: 2);
        Seconds(1.1f);
        // On the root's x, step replaces the 0 of raise with 1, and flinch adds 0.5 even from the
        // lowest track. The raised arm puts the hand 1 above the shoulder, at 2.
        AssertNear(new Vector2(1.5f, 2), m_Figure.BonePosition("hand"));

        m_Figure.FacesLeft = true;
        AssertNear(new Vector2(-1.5f, 2), m_Figure.BonePosition("hand"));
    }

    [Fact]
    public void ClearingLeavesThePoseUntilItIsReset()
    {
        m_Figure.Play("raise");
        Seconds(1.1f);
        m_Figure.ClearTracks();
        Frames();
        AssertNear(new Vector2(0, 2), m_Figure.BonePosition("hand"));

        m_Figure.ResetBones();
        AssertNear(new Vector2(1, 1), m_Figure.BonePosition("hand"));
    }

    [Fact]
    public void ABlendedClipTakesOverGradually()
    {
        m_Figure.Play("step");
        m_Figure.Play("hit", blend: 0.1f);
        Stage.Step(0.05f);
        // The blend is half done: step holds the root at 1 and hit does not move it, which gives
        // 0.5.
        AssertNear(new Vector2(0.5f, 0), m_Figure.BonePosition("root"));
    }

    [Fact]
    public void AnEventFindsTheBonesWhereTheyAreAtItsTime()
    {
        Vector2 hand = default;
        // At speed 9 the frame ends at 0.9 s of the clip, but the event is due at 0.5 s. The
        // listener must see the arm at 45 of its 90 degrees, not where the frame ends.
        m_Figure.Play("raise").AtSpeed(9).OnEvent(_ => hand = m_Figure.BonePosition("hand"));
        Stage.Step(0.1f);
        AssertNear(Vector2.UnitY + Maths.Direction(45), hand);
    }

    [Fact]
    public void APlacedBoneHoldsAndIsAimedAtAndFollowersKeepUp()
    {
        var follower = new SceneObject("Follower", m_Figure.Object).Add<BoneFollower>();
        follower.Bone = "hand";
        m_Figure.Play("aim");
        m_Figure.PlaceBone("target", new Vector2(0, -5));
        Frames(3);
        AssertNear(new Vector2(0, -5), m_Figure.BonePosition("target"));
        // The arm is 1 long and turns about (0, 1). Aimed straight down at the target, it brings
        // the hand to (0, 0).
        AssertNear(Vector2.Zero, follower.Position);
    }

    [Fact]
    public void ATemplateThatNamesAMissingClipOrBoneIsAMistake()
    {
        var template = Template.Define("Wrong", """<Figure data="dummy" startClip="fly"><BoneFollower bone="wing"/></Figure>""");
        string mistakes = string.Join("\n", template?.Check() ?? []);
        Assert.Contains("no clip \"fly\"", mistakes);
        Assert.Contains("no bone \"wing\"", mistakes);
    }

    [Fact]
    public void PlayingAndPosingMakeNoGarbage()
    {
        // The test needs a figure without listeners, since those on m_Figure build strings, which
        // would count as garbage.
        var figure = MakeFigure();
        var effect = Make<Particles>(particles => particles.Effect = Assets.Load<EffectData>("Burst"));
        PlayAWhile();
        Assert.Equal(0, GarbageOf(PlayAWhile));

        void PlayAWhile()
        {
            effect.Restart();
            figure.Play("hit", blend: 0.1f);
            figure.Queue("tick", loop: true);
            Seconds(0.5f);
            figure.BonePosition("hand");
        }
    }
}
