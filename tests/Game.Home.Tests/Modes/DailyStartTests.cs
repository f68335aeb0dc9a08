using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Home;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using static Gildrun.Data.DailyEventRunType;

namespace Gildrun.Tests;

/// <summary>The starts at the gold mine and the boss raid: what is left of them, what they cost, and midnight.</summary>
public sealed class DailyStartTests : HomeTest
{
    int m_Begun;

    static (int Mine, int MineAds, int Raid, int RaidAds) Left =>
        (State.gold_mine_play_time, State.gold_mine_play_ad_time, State.boss_raid_play_time, State.boss_raid_ad_play_time);

    [Fact]
    public void EachDayBringsTheSameStartsHoweverManyWereUsed()
    {
        Data.ruby = 150;
        for (int day = 0; day < 3; day++)
        {
            Renew();
            Assert.Equal((2, 3, 2, 3), Left);
            Assert.False(GoldMineUtils.CheckGoldMineTime() || BossRaidUtils.CheckBossRaidTime());

            foreach (var by in new[] { Free, Free, Free, Ad, Ad, Ad, Ad }) OfflineLogic.StartGoldRush(by, Begin);
            Assert.Equal((0, 0, 5), (Left.Mine, Left.MineAds, m_Begun));

            // The free one, one for rubies while there are enough, and those for ads.
            foreach (var by in new[] { Free, Free, Ruby, Ruby, Ad, Ad, Ad, Ad }) OfflineLogic.StartBossRaid(by, Begin);
            Assert.Equal((day == 0 ? 0 : 1, 0, day == 0 ? 10 : 9), (Left.Raid, Left.RaidAds, m_Begun));
            Assert.Equal(50, Data.ruby);

            m_Begun = 0;
            Clock.Fake(Clock.UtcNow.AddDays(1));
        }
    }

    [Fact]
    public void AStartThatFailsCostsNothing()
    {
        Renew();
        Data.ruby = 100;
        State.boss_raid_play_time = 1;
        DBHelper.PersitGameData();
        Assert.ThrowsAny<Exception>(() => OfflineLogic.StartBossRaid(Ruby, _ => throw new InvalidOperationException("No scene")));
        Assert.Equal((100, 1), (Data.ruby, State.boss_raid_play_time));
    }

    [Fact]
    public void APageThatIsOpenAtMidnightHasFreshStarts()
    {
        Data.level = 5;
        Clear(worlds: 1);
        foreach (var feature in GameFeaturesUtils.GetListNewFeatureUnlock()) GameFeaturesUtils.SetUnlockFeature(feature);
        GameFeaturesUtils.SetUnlockFeature(GameFeature.Alchemy);
        GoHome();
        TurnOffersAway();
        Press("btnDailyEvent");
        var card = PopupDailyEvent.getInstance().goldMineMode.Object;
        State.gold_mine_play_time = 0;
        PopupDailyEvent.getInstance().UpdateCards();
        Assert.Contains("Ads left: 3", Words(card));

        Clock.Fake(Clock.UtcNow.AddDays(1));
        Seconds(2);
        Assert.Contains("Tries left: 2", Words(card));
        Press("btnStart", card);
        Assert.Equal((GameMode.GoldRush, 1, true), (RunData.m_GameMode, State.gold_mine_play_time, InGameManager.IS_TO_GAME));
        Assert.InRange(RunData.m_CurWorld, 1, 3);
    }

    [Fact]
    public void WhoIsSentToTheMineByKeysStartsThat()
    {
        Data.level = 5;
        Clear(worlds: 1);
        foreach (var feature in GameFeaturesUtils.GetListNewFeatureUnlock()) GameFeaturesUtils.SetUnlockFeature(feature);
        GoHome();
        TurnOffersAway();
        Tap(Key.Down);
        PopupBuyGold.getInstance().Show(20_000);
        Seconds(0.7f);
        Hammer(presses: 5, every: 0.3f);
        Assert.Equal((true, false), (PopupBuyGold.IsOpen, PopupDailyEvent.IsOpen));

        Seconds(1);
        Tap(Key.Enter);
        Seconds(1);
        Assert.True(PopupDailyEvent.IsOpen);
        Tap(Key.Enter);
        Seconds(1);
        Assert.Equal((GameMode.GoldRush, true), (RunData.m_GameMode, InGameManager.IS_TO_GAME));
    }

    [Fact]
    public void AfterARaidOrAFloorOfTheTowerTheListStandsAsItWasLeft()
    {
        Data.level = 60;
        Data.stamina.value = 30;
        Clear(worlds: 32);
        foreach (var feature in GameFeaturesUtils.GetListNewFeatureUnlock()) GameFeaturesUtils.SetUnlockFeature(feature);
        EndlessUtils.Toggle("Knight", replaced: null);
        GoHome();
        TurnOffersAway();
        Press("btnDailyEvent");
        List.Normalized = new(0, 0.6f);
        var place = List.Scrolled;
        foreach (var start in new Action[] { PlayRaid, PlayTower })
        {
            start();
            PlayUntil(() => InGameManager.Battle is not null && !Scenes.IsChanging, 20);
            RunData.Rules.GoHome();
            PlayUntil(() => PopupDailyEvent.IsOpen && !Scenes.IsChanging, 20);
            Assert.Equal(place, List.Scrolled);
        }

        TurnOffersAway();
        Press("btnDailyEvent");
        Assert.Equal(0, List.Scrolled.Y);

        static void PlayRaid() => Press("btnStart", PopupDailyEvent.getInstance().bossRaidMode.Object);
        static void PlayTower() => PopupDailyEvent.getInstance().Object.GetInChildren<EndlessMode>()!.OnClickPlay();
    }

    static ScrollView List => PopupDailyEvent.getInstance().Object.GetInChildren<ScrollView>()!;

    static void Renew()
    {
        GoldMineUtils.CheckGoldMineTime();
        BossRaidUtils.CheckBossRaidTime();
    }

    void Begin(DailyEventRunType by) => m_Begun++;
}
