using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The challenge of the day on the back of the world's card.</summary>
public sealed class DailyChallengeTests : HomeTest
{
    static DailyChallengeData Today => State.GetDailyChallengeData();

    public DailyChallengeTests()
    {
        Clear(worlds: 2);
        GameFeaturesUtils.SetUnlockFeature(GameFeature.DailyChallenge);
        foreach (var feature in GameFeaturesUtils.GetListNewFeatureUnlock()) GameFeaturesUtils.SetUnlockFeature(feature);
        GameFeaturesUtils.SetUnlockFeature(GameFeature.Alchemy);
        DailyChallengeUtils.CheckDailyChallengeTime();
    }

    [Theory]
    [InlineData(Key.Left)]
    [InlineData(Key.Escape)]
    public void TheRulesAreToldOnceADayAndAnyKeyClosesOnlyThem(Key key)
    {
        GoHome();
        Press("m_ToDailyChallengeBtn");
        Seconds(3);
        Assert.IsType<PopupDailyChallengeRule>(PopupManager.Top);
        Controls.Press(key);
        Seconds(0.1f);
        Controls.Release(key);
        Seconds(1);
        Assert.Null(PopupManager.Top);

        Press("m_ToMainStoryBtn");
        Press("m_ToDailyChallengeBtn");
        Seconds(3);
        Assert.Null(PopupManager.Top);
    }

    [Fact]
    public void WhoClicksTheRulesAwayIsHeardAtOnceWhenHeGoesToStart()
    {
        GoHome();
        Press("m_ToDailyChallengeBtn");
        Seconds(3);
        Controls.Click(Some(PopupManager.Top?.Object.FindBelow("m_SkipText")?.GetInChildren<Label>()).Rect.CanvasCenter);
        Seconds(0.5f);
        Assert.Null(PopupManager.Top);
        Controls.Click(Some(Shown("btnStart")).Rect.CanvasCenter);
        Frames(2);
        Assert.Equal((GameMode.DailyChallenge, true), (RunData.m_GameMode, InGameManager.IS_TO_GAME));
    }

    [Fact]
    public void TheWorldOnTheOtherSideFollowsTheLanguage()
    {
        Today.first_show_in_day = true;
        GoHome();
        Press("m_ToDailyChallengeBtn");
        LanguageUtils.SetLanguage("pt");
        Escape();
        Assert.Contains($"3. {Texts.Of("Home/WORLD_3")}", Words(Hub.Object.FindBelow("itemWorld")));
    }

    [Fact]
    public void AChestThatWasWonBeforeMidnightIsGivenAfterItOnce()
    {
        Today.roundCleared = 2;
        Assert.Equal(1, OfflineLogic.ClaimDailyChallengeChest(1, new OfferData { gold = 5 }, PrizeStep.Ready).success);
        Clock.Fake(Clock.UtcNow.AddDays(1));
        GoHome();

        Assert.StartsWith(Texts.Of("Home/left_prizes", "Daily challenge"), Toast.instance?.Text);
        Assert.Equal((0, PrizeStep.NotWon), (OfflineLogic.TakeLeft().success, DailyChallengeUtils.StepOf(2)));
    }

    [Fact]
    public void AChestPaysOnceForNothingAndOnceForAnAd()
    {
        Today.first_show_in_day = true;
        Today.roundCleared = 1;
        GoHome();
        Press("m_ToDailyChallengeBtn");
        var (first, second) = (Chest(1), Chest(2));
        Press(second);
        Assert.True(PopupTooltipItemReward.IsOpen);
        Escape();

        int gold = (int)Data.gold;
        Press(first);
        SeeThrough(() => SceneHome.IsFree);
        Assert.True(Data.gold > gold);
        Assert.Equal(PrizeStep.ReadyAgain, DailyChallengeUtils.StepOf(1));

        gold = (int)Data.gold;
        Seconds(2);
        Press(first);
        FinishAd(toItsEnd: true);
        Seconds(1);
        KillAndStart();
        Assert.True(Data.gold > gold);
        Assert.Equal(PrizeStep.Gone, DailyChallengeUtils.StepOf(1));
        Assert.Equal(0, OfflineLogic.ClaimDailyChallengeChest(1, new() { gold = 5 }, PrizeStep.ReadyAgain).success);
    }

    [Theory]
    [InlineData(DailyChallengeChestRule.Round, 2, 0, 2)]
    [InlineData(DailyChallengeChestRule.Round, 0, 1, 3)]
    [InlineData(DailyChallengeChestRule.ClearMap, 3, 1, 1)]
    public void TheChestsFollowTheirRuleAndAWonOneStaysWon(DailyChallengeChestRule rule, int rounds, int wins, int won)
    {
        GameConfigManager.getInstance().CF_DAILY_CHALLENGE_CHEST_RULE = rule;
        (Today.roundCleared, State.daily_challenge_cleared) = (rounds, wins);
        Assert.Equal(won, CountWon());

        (Today.roundCleared, State.daily_challenge_cleared) = (0, 0);
        Assert.Equal(won, CountWon());
    }

    [Fact]
    public void ItCallsWhileThereIsSomethingToWinOrToTake()
    {
        Assert.True(DailyChallengeUtils.CheckNotiDailyChallenge());
        (State.daily_challenge_cleared, Today.roundCleared) = (1, 3);
        Assert.True(DailyChallengeUtils.CheckNotiDailyChallenge());

        for (int chest = 1; chest <= DailyChallengeUtils.Chests; chest++)
            OfflineLogic.ClaimDailyChallengeChest(chest, new() { gold = 1 }, PrizeStep.Ready);
        Assert.False(DailyChallengeUtils.CheckNotiDailyChallenge());

        Clock.Fake(Clock.UtcNow.AddDays(1));
        Assert.Equal(0, OfflineLogic.ClaimDailyChallengeChest(1, new() { gold = 1 }, PrizeStep.ReadyAgain).success);
        Assert.True(DailyChallengeUtils.CheckNotiDailyChallenge());
        Assert.Equal((0, 0, false), (State.daily_challenge_cleared, Today.roundCleared, Today.first_show_in_day));
    }

    static int CountWon() => Enumerable.Range(1, DailyChallengeUtils.Chests).Count(number => DailyChallengeUtils.StepOf(number) != PrizeStep.NotWon);

    static Pressable Chest(int number) =>
        Some(SceneObject.FindAll<DailyChallengeChest>().Single(chest => chest.chest_number == number).Get<Button>());
}
