using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Startup;

namespace Gildrun.Tests;

/// <summary>The screens of the ways to fight that are no popups.</summary>
public sealed class ModeScreenTests : HomeTest
{
    [Theory]
    [InlineData("en")]
    [InlineData("pt")]
    public void TheyCanBeReadInBothLanguagesAndUsedByKeys(string language)
    {
        Clear(worlds: 6);
        Data.level = 8;
        foreach (var feature in new[] { GameFeature.DailyChallenge, GameFeature.ChallengeMode }) GameFeaturesUtils.SetUnlockFeature(feature);
        DailyChallengeUtils.CheckDailyChallengeTime();
        State.GetDailyChallengeData().first_show_in_day = true;
        LanguageUtils.SetLanguage(language);

        GoHome(toTab: "daily_challenge");
        TurnOffersAway();
        AssertWhole<DailyChallengeUI>();
        Press("BtnChallengeMode");
        AssertWhole<UITrials>();
        SceneEvent.Open("");
        PlayUntil(() => Scenes.Current == SceneConfig.SCENE_EVENT && !Scenes.IsChanging, 20);
        Seconds(1);
        AssertWhole<SceneEvent>();
    }

    static void AssertWhole<T>() where T : Component =>
        Assert.Equal("", string.Join("\n", ScreenFaults.Of(SceneObject.FindAll<T>().Single(screen => screen.IsLive).Object)));
}
