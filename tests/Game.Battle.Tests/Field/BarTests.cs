/*
 * Checks three displays of the battle in a bare game without a battlefield: the health bar, the
 * level's progress markers and the damage numbers. Each is built from its template or spawned,
 * given values and then read back, after some time where it animates.
 */
using System.Numerics;
using Gildrun.Battle.Hud;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Tests;

public sealed class BarTests : GameTest
{
    [Fact]
    public void AHealthBarTrailsItsLossesAndHidesWhenEmptyUnlessShownAgain()
    {
        var health = Make<BloodBar>("BloodBar");
        var bar = Assert.IsType<Bar>(health.Get<Bar>());
        health.SetValue(0.5f);
        Seconds(0.1f);
        // After a drop from 1 to 0.5 the trace is halfway down at 0.1 seconds.
        Assert.Equal(0.75f, bar.Trace, 0.05f);
        // Values above 1 are clamped, and a gain takes the trace along at once.
        health.SetValue(1.5f);
        Assert.Equal((1f, 1f), (bar.Fill, bar.Trace));

        health.SetValue(0);
        // Showing the bar again must cancel the hiding that the empty value has just set off.
        health.Show();
        Seconds(0.2f);
        Assert.True(health.Object.Active);
        health.SetValue(0);
        Seconds(0.2f);
        Assert.False(health.Object.Active);
    }

    [Fact]
    public void MarkersStandAlongTheLevelAndGreyOutAsTheyArePassed()
    {
        var level = Make<LevelProgressBar>("LevelProgressBar", new SceneObject("Canvas").Add<Canvas>().Object);
        // A new list replaces the old markers, but an empty one leaves them: the two of the second
        // call remain.
        level.SetSegments([new(0, 0.1f)]);
        level.SetSegments([new(0, 0.5f), new(1, 1)]);
        level.SetSegments([]);
        level.SetProgressSegment(1);
        Frames();
        Layouts.Rebuild();
        Assert.Equal([(0f, true), (214f, false)], level.Object.GetAllInChildren<SegmentObject>().Select(m => (m.Position.X, m.IsDisabled)));
    }

    [Theory]
    [InlineData(-12.6f, false, "13")]
    [InlineData(-412, true, "412!")]
    [InlineData(-12_340, false, "12.34 K")]
    [InlineData(5, false, "5")]
    [InlineData(0, false, null)]
    public void ANumberShowsTheAmountAndIsGoneWithinASecond(float dam, bool isCrit, string? text)
    {
        GamePrefabManager.getInstance().LoadSinglePrefab();
        // Amounts lose their sign and are rounded, so -12.6 reads 13; for 0 nothing is spawned.
        Assert.Equal(text, TextDMGEffect.Spawn(Vector2.Zero, dam, isCrit)?.Get<WorldText>()?.Text);
        Seconds(1);
        Assert.Empty(SceneObject.FindAll<TextDMGEffect>());

        GameSetting.getInstance().SHOW_TEXT_DAM = false;
        Assert.Null(TextDMGEffect.Spawn(Vector2.Zero, dam, isCrit));
    }

    static T Make<T>(string name, SceneObject? parent = null) where T : class =>
        Assert.IsType<Template>(Template.Load(name)).Instantiate<T>(parent);
}
