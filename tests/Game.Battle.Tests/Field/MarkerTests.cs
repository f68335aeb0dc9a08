/*
 * Checks edge pointers, floating words, the opening of a fight, ink, camera movement and the bars
 * of other modes. Make builds an object from a template name or from inline markup, Seconds lets
 * time pass, and the test then reads the object's state. Several tests steer the scene's camera
 * through Cam and its m_CameraFollow, so the hero's position and the camera's limits decide what
 * counts as in view.
 */
using System.Numerics;
using Gildrun.Battle.Field;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class MarkerTests : EmptyFieldTest
{
    /// <summary>
    /// Fails unless the scene holds exactly one such camera.
    /// </summary>
    static GameCameraController Cam => Assert.Single(SceneObject.FindAll<GameCameraController>());

    [Theory]
    [InlineData(0.9f, 0, false)]
    [InlineData(1.2f, 0, true)]
    [InlineData(-1.2f, 1.2f, true)]
    public void AnEnemyIsPointedAtFromInsideTheViewWhileItLivesOutside(float x, float y, bool points)
    {
        var orc = Standing(EnemyNameCode.act1_orc1, 2);
        // The inputs are shares of half the view: 0.9 lies just inside the edge, and 1.2 lies
        // outside by a tenth of the full width.
        orc.Position = Cam.View.Center + Cam.View.Size / 2 * new Vector2(x, y);
        var marker = Make<EnemyPos>("""<EdgePointer type="EnemyPos" showsDistance="true"/>""");
        marker.SetEnemy(orc);
        Seconds(0.1f);
        Assert.Equal(points, marker.IsPointing);
        Assert.All(marker.Object.GetAllInChildren<WorldText>(), label => Assert.True(Cam.View.Contains(label.Position)));

        orc.ForceDie();
        Seconds(0.1f);
        Assert.False(marker.IsPointing);
    }

    [Fact]
    public void AHeroOutOfViewIsPointedAtAndAWarningLingersOnTheLowerEdge()
    {
        var (pointer, warning) = (Make<HeroPos>("""<EdgePointer type="HeroPos"/>"""), Make<WarningPos>("EntryWarning"));
        pointer.SetHero(Hero);
        // Without this the camera would travel with the hero and he would never be out of view.
        Cam.StopFollow();
        Hero.Position = new Vector2(0, 30);
        warning.ShowWarning(new Vector2(2, -30));
        // Hidden as soon as it is shown, the warning must still stand after 0.4 seconds and be
        // gone after 0.6.
        warning.HideWarning();

        Seconds(0.4f);
        Assert.True(pointer.IsPointing);
        // The warned place (2, -30) keeps its X, while its Y is held half a unit above the lower
        // edge of the view.
        Assert.Equal(new Vector2(2, Cam.View.Min.Y + 0.5f), warning.Object.GetInChildren<Particles>()?.Position);
        Seconds(0.2f);
        Assert.False(warning.IsWarning);
    }

    [Fact]
    public void WordsPopFloatAwayAndServeAgain()
    {
        // The second round repeats the checks, so words that serve again must not carry over the
        // drift or the fading of their first life.
        for (int life = 0; life < 2; life++)
        {
            var words = Assert.IsType<TextEffect>(TextEffect.Spawn("+1", Vector2.Zero, Color.White, scale: 2));
            Seconds(0.15f);
            // The words overshoot as they pop: spawned at scale 2, they measure about 3 at this
            // moment.
            Assert.Equal(3, words.Object.LocalScale.X, 0.1f);
            Assert.Equal((Vector2.Zero, 1f), (words.Position, words.Get<WorldText>()?.Opacity));
            Seconds(1);
            Assert.True(words.Position.Y > 1);
            Seconds(0.3f);
            Assert.False(words.IsLive);
        }
    }

    [Fact]
    public void TheFightIsOpenedOnceWhileTheBattleStandsStill()
    {
        int opened = 0;
        // The battle is paused first, so the opening has to run on time that the pause does not
        // stop.
        InGameManager.PauseGame();
        UIFight.getInstance().Show(() => opened++);
        Seconds(0.9f);
        Assert.Equal(0, opened);
        Seconds(1);
        Assert.Equal((1, false), (opened, UIFight.getInstance().IsLive));
    }

    [Fact]
    public void InkStaysAndThenFades()
    {
        Cam.DoInk();
        var blots = Assert.IsType<Group>(SceneObject.FindAll<ScreenOverlayEffect>().FirstOrDefault()?.Object.GetInChildren<Group>());
        Seconds(1.4f);
        Assert.Equal(1, blots.Opacity);
        Seconds(0.5f);
        // Full at 1.4 seconds, the ink is about half faded at 1.9 and gone by 2.3.
        Assert.Equal(0.47f, blots.Opacity, 0.05f);
        Seconds(0.4f);
        Assert.False(blots.IsLive);
    }

    [Fact]
    public void TheHeroCanStandOffTheMiddleOfTheViewWhichABoxCovers()
    {
        var box = Make<CamBoxController>("<CamBoxController/>").Get<BoxCollider>();
        Cam.m_CameraFollow.SetTargetRatio(0.25f, 0.5f);
        Cam.m_CameraFollow.HomeIn();
        Seconds(5);

        // ShareAt measures across the view, so 0.25 puts the hero a quarter of the way in from the
        // left.
        Assert.Equal(0.25f, Cam.View.ShareAt(Hero.Position).X, 0.03f);
        Assert.Equal(0, Vector2.Distance(Cam.View.Max, box?.Bounds.Max ?? default), 0.05f);
    }

    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(5, false)]
    public void AViewThatRestsHomesInAsFastAsItsWaveSays(float damping, bool arrives)
    {
        var wave = new CameraProperty { m_CameraWidth = 6.5f, m_DeltaX = 0.8f, m_DeltaY = 0.8f, m_Damping = damping };
        Cam.SetCameraProperties(wave, immediate: true);
        // The view rests before the hero is moved by 2, so the last second measures only the
        // homing: within 0.2 at damping 0.1, but not at 5.
        Seconds(2);
        Hero.Position += new Vector2(2, 0);
        Cam.SetCameraProperties(wave, immediate: true);
        Seconds(1);

        Assert.Equal(arrives, MathF.Abs(Hero.Position.X - Cam.Position.X) < 0.2f);
    }

    [Fact]
    public void AViewCanBeKeptFromGoingBack()
    {
        var follow = Cam.m_CameraFollow;
        follow.m_EnableLimitX = true;
        follow.m_MaxPos = new Vector2(100);
        // The limit is taken while the camera stands at X 0, so a hero at -5 cannot draw it back.
        Cam.SetCamLimitToCurPos();
        Hero.Position = new Vector2(-5, 0);
        Seconds(2);
        Assert.Equal(0, Cam.Position.X, 0.1f);

        // The hero does not move again; only the renewed limit lets the camera go to him.
        follow.UpdateMinPos();
        Seconds(2);
        Assert.Equal(Hero.Position.X, Cam.Position.X, 0.2f);
    }

    [Fact]
    public void ALoneCameraOpensToItsWidthAndIsDraggedUpToItsLimit()
    {
        var camera = Make<Camera>("""
            <Camera type="GameCameraSizeController" widthToView="6">
              <with><CameraTouchMove bottomLeftLimit="-4 -50" topRightLimit="50 50"/></with>
            </Camera>
            """);
        Seconds(0.4f);
        // Halfway through its opening the camera shows about 3 of its 6 units.
        Assert.Equal(3, camera.View.Width, 0.2f);
        Seconds(0.5f);

        var start = camera.Position;
        // The drag covers half the screen both ways. Vertically the camera moves by half its view,
        // which is HalfHeight; horizontally it is stopped earlier, when the left edge meets the
        // limit of -4.
        Controls.PressPointer(Screen.Size * 0.25f);
        Seconds(0.1f);
        Controls.MovePointer(Screen.Size * 0.75f);
        Seconds(0.1f);
        Assert.Equal(-4, camera.View.Min.X, 0.01f);
        Assert.Equal(start.Y - camera.HalfHeight, camera.Position.Y, 0.01f);
    }

    [Fact]
    public void TheBarsOfOtherModesCountLivesAndMarkMilestones()
    {
        var slayer = Make<BloodBar_BossSlayer>("BossSlayerBloodBar");
        var colors = Enumerable.Range(0, 13).Select(_ => NextColor()).ToArray();
        // Thirteen changes give twelve colours, and the last equals the first, so the colours go
        // round in a cycle of twelve.
        Assert.Equal((12, colors[0]), (colors.Distinct().Count(), colors[12]));

        var defence = Make<DefenseHealthBar>("DefenseHealthBar");
        defence.SetSegments([new(1, 0.25f, 5), new(1, 0.75f, 20)], isEvent: true);
        // Clearing the ordinary segments must leave the event's markers standing.
        defence.SetSegments([], isEvent: false);
        Assert.Equal(["5", "20"], defence.m_SegmentsImage.Select(marker => marker.Object.GetInChildren<Label>()?.Text));

        Color? NextColor()
        {
            slayer.ChangeColor();
            return slayer.Get<ProgressBar>()?.Wash;
        }
    }
}
