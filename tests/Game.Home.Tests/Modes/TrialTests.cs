using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The tab of the trials.</summary>
public sealed class TrialTests : HomeTest
{
    public TrialTests()
    {
        Clear(worlds: 4);
        foreach (var feature in GameFeaturesUtils.GetListNewFeatureUnlock()) GameFeaturesUtils.SetUnlockFeature(feature);
        GameFeaturesUtils.SetUnlockFeature(GameFeature.Alchemy);
    }

    [Fact]
    public void EachTrialOpensTheNextAndPaysOnceForNothingAndOnceForAnAd()
    {
        EnterTab();
        Assert.Equal("play lock lock", Look(world: 1));

        Finish(1, 1, isWin: true);
        Finish(1, 1, isWin: false);
        Finish(1, 2, isWin: false);
        Assert.Equal("claim play lock", Look(world: 1));
        Assert.Equal(1, TrialUtils.FirstUnclaimed());

        Press("btnClaim", Chapter(world: 1).Object);
        SeeThrough(() => SceneHome.IsFree);
        Assert.Equal("ad play lock", Look(world: 1));
        Seconds(2);
        Press("btnClaimByWatchAd", Chapter(world: 1).Object);
        FinishAd(toItsEnd: true);
        Seconds(1);
        KillAndStart();
        Assert.Equal(PrizeStep.Gone, TrialUtils.StepOf(DBHelper.GetlistChallengeByChapter(1)[0]));
        Assert.Null(TrialUtils.FirstUnclaimed());
    }

    [Fact]
    public void TheRulesComeBeforeTheFight()
    {
        EnterTab();
        Press("btnPlay", Chapter(world: 1).Object);
        Press("btnPlay");
        Assert.Equal(
            (GameMode.Challenge, 1, 1),
            (RunData.m_GameMode, RunData.m_CurrentChallengeModel?.m_ChapNumber, RunData.m_CurrentChallengeModel?.m_MissionNumber));
        PlayUntil(() => PopupChallengeRule.IsOpen || Read(), 60);
        Seconds(2);
        Controls.Tap(Key.Down);
        PlayUntil(() => InGameManager.Battle is { m_IsStartMission: true });
    }

    [Fact]
    public void TheyOpenAtTheFirstThatIsNotFinished()
    {
        for (int number = 1; number <= 9; number++)
        {
            int world = (number + 2) / 3, trial = (number - 1) % 3 + 1;
            Finish(world, trial, isWin: true);
            OfflineLogic.ClaimTrial(DBHelper.GetlistChallengeByChapter(world)[trial - 1], PrizeStep.Ready);
        }
        EnterTab();
        Seconds(1);
        Assert.True(Canvas.Reaches(Shown("btnPlay", Chapter(world: 4).Object)!.Rect));
        Assert.DoesNotContain(Words(Scenes.Root), word => word.StartsWith("1. ", StringComparison.Ordinal));
    }

    [Fact]
    public void ByKeysTheMarkWaitsForTheListAndOpensNoProfileMeanwhile()
    {
        // The list is long, and glides to the prize that waits.
        Await(new Reach(12).Give(), 60);
        GoHome();
        TurnOffersAway();
        Tap(Key.Down);
        Tap(Key.E);
        Assert.Equal(SceneHome.HomeSubScreen.Challenge, Hub.m_CurHomeSubScreen);

        HashSet<string?> marked = [];
        for (int frames = 0; frames < 60; frames++)
        {
            Frames();
            marked.Add(Focus.Selected?.Object.Name);
        }
        Assert.Contains("btnClaim", marked);
        Assert.DoesNotContain("BtnAvatar", marked);
        Assert.DoesNotContain("BtnLevel", marked);
    }

    static void EnterTab()
    {
        GoHome();
        TurnOffersAway();
        Press("BtnChallengeMode");
    }

    static void Finish(int world, int number, bool isWin) =>
        OfflineLogic.FinishChallenge(isWin, new() { m_ChapNumber = world, m_MissionNumber = number });

    static ChallengeModeChapter Chapter(int world) => SceneObject.FindAll<ChallengeModeChapter>()
        .Single(chapter => chapter.IsLive && Words(chapter.Object).Exists(word => word.StartsWith($"{world}. ", StringComparison.Ordinal)));

    static string Look(int world)
    {
        Chapter(world).SetChallenge(world);
        return string.Join(' ', Chapter(world).Object.GetAllInChildren<ChallengePlayItem>().Select(trial => true switch
        {
            _ when Has(trial, "iconLock") => "lock",
            _ when Has(trial, "btnPlay") => "play",
            _ when Has(trial, "btnClaim") => "claim",
            _ when Has(trial, "btnClaimByWatchAd") => "ad",
            _ => "done",
        }));
    }

    static bool Has(ChallengePlayItem trial, string part) => trial.Object.FindBelow(part) is { Active: true };

    static bool Read()
    {
        if (PopupManager.Top is not null) Controls.Tap(Key.Escape);
        return false;
    }
}
