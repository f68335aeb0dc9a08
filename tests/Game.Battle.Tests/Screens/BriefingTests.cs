using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class BriefingTests : ScreenTest
{
    int m_Continued;

    [Theory]
    [InlineData(Key.None, 4.5f)]
    [InlineData(Key.Enter, 0)]
    [InlineData(Key.W, 0.5f)]
    public void TheObjectiveGivesWayToItsTimeATapOrTheFirstStep(Key key, float seconds)
    {
        PopupMissionObjective.getInstance().ShowTextNormal(3, () => m_Continued++, duration: 5);
        Seconds(0.6f);
        Assert.Equal(("Win 3 boss fights", false), (Part<Label>("m_Text").Text, BattleRuns));

        if (key != Key.None) Controls.Press(key);
        Seconds(seconds + 0.05f);
        Assert.True(BattleRuns);
        Seconds(6);
        Assert.Equal(1, m_Continued);
    }

    [Fact]
    public void WhoStartsByDraggingWalksOnAtOnce()
    {
        PopupMissionObjective.getInstance().ShowTextNormal(3, null, duration: 5);
        Seconds(1);
        Controls.PressPointer(new(0, -200));
        Frames(2);
        Controls.MovePointer(new(60, -200));
        Seconds(0.5f);
        Assert.True(BattleRuns && Controls.Stick.X > 0);
    }

    [Fact]
    public void NewPerksCannotBeClosedBeforeTheyCouldBeRead()
    {
        PopupNewPerks.getInstance().ShowNewPerkTut([Perk(PerkType.Axe), Perk(PerkType.RedChopper)], () => m_Continued++);
        Seconds(1);
        Tap(Key.Escape);
        Assert.Equal((0, false), (m_Continued, BattleRuns));
        Seconds(2);
        Tap(Key.Escape);
        Assert.Equal((1, true), (m_Continued, BattleRuns));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("pt")]
    public void NewPerksAreAllDescribedInLettersOfOneSize(string language)
    {
        LanguageUtils.SetLanguage(language);
        PopupNewPerks.getInstance().ShowNewPerkTut(RunData.m_ListAllPerks, null);
        Seconds(1);
        var words = SceneObject.FindAll<PerkFace>().Select(row => row.Object.Find("m_LbPerkInfo")!.Get<Label>()!).ToList();
        Assert.Equal(RunData.m_ListAllPerks.Count, words.Count);
        Assert.Single(words.Select(label => label.LetterSize).Distinct());
    }

    [Fact]
    public void TheWarningGrowsPaleOverAHeroWhoWalksUpIntoItAndComesAnewInTheOtherHalf()
    {
        var strip = Assert.IsType<Rect>(Scene.m_UIBossWarning.Object.Find("m_Banner/m_Strip")?.Get<Rect>());
        Scene.m_CameraController.m_CameraFollow.StopFollow();
        Scene.m_UIBossWarning.ShowWarning();
        Controls.Stick = System.Numerics.Vector2.UnitY;
        PlayUntil(() => strip.CanvasArea.Contains(Canvas.FromPixels(Camera.Main!.WorldToScreen(Hero.m_HitBox.Position))), 2);
        Controls.Stick = System.Numerics.Vector2.Zero;
        Assert.InRange(strip.Get<Engine.Group>()!.Opacity, 0, 0.5f);
        Assert.True(strip.Y > 0);

        Scene.m_UIBossWarning.ShowWarning();
        Assert.Equal((true, 1), (strip.Y < 0, strip.Get<Engine.Group>()!.Opacity));
    }

    [Fact]
    public void TheWarningOutlastsAPauseAndThenLeaves()
    {
        var warning = Scene.m_UIBossWarning;
        warning.ShowWarningBoss();
        InGameManager.PauseGame();
        Seconds(10);
        Assert.True(warning.IsLive);
        InGameManager.ResumeGame();
        Seconds(3);
        Assert.False(warning.IsLive);
    }
}
