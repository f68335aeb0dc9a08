using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Tests;

public sealed class ReviveTests : ScreenTest
{
    const string Ticket = "m_BtnRevive", Ruby = "m_BtnRuby", Ad = "m_BtnReviveAds", GiveUp = "m_BtnGiveUp";

    public ReviveTests()
    {
        BecomeVeteran();
        GameConfigManager.getInstance().CF_SAVE_ME_STORYMODE_MAX = 5;
        Data.revive = 0;
        Data.ruby = 0;
    }

    static int SecondsLeft => PopupRevive.getInstance().m_TimeCount;

    [Fact]
    public void ATicketPaysForTheFirstReviveOnlyAndAnAdForOne()
    {
        Data.revive = 2;
        Data.ruby = 100;
        Die();
        Assert.False(Shows(Ruby));
        Pay(Ticket);
        AwaitRise();
        Assert.Equal((1, 100), (Data.revive, Data.ruby));

        Die();
        Assert.False(Shows(Ticket));
        WatchAd(Ad);
        AwaitRise();

        Die();
        Assert.False(Shows(Ad));
        Pay(Ruby);
        AwaitRise();
        Assert.Equal((1, 100 - 32, 32), (Data.revive, Data.ruby, RunData.m_ReviveRuby));
    }

    [Theory]
    [InlineData(Ticket)]
    [InlineData(Ruby)]
    public void ClicksThatWereMeantForTheFightPayForNoRevive(string button)
    {
        Data.revive = button == Ticket ? 1 : 0;
        Data.ruby = 100;
        Die();
        Hammer(Part<Rect>(button).CanvasCenter, presses: 20, every: 0.2f);
        Assert.Equal((button == Ticket ? 1 : 0, 100, true), (Data.revive, Data.ruby, PopupConfirmRuby.IsOpen));

        int left = SecondsLeft;
        Seconds(15);
        Tap(Key.Escape);
        Assert.Equal((left, false, true), (SecondsLeft, PopupConfirmRuby.IsOpen, Hero.IsDead));
    }

    [Fact]
    public void WherePerksAreChosenNoReviveIsPaidAndNoRunGivenUp()
    {
        Die();
        var asks = PopupPerkLevelUp.getInstance().Object.GetAllInChildren<Button>(includeHidden: true)
            .Where(button => button.Object.Name is "btnFreeReroll" or "btnClaimRubyRight").Select(button => button.Rect.CanvasArea).ToList();
        Assert.Equal(2, asks.Count(area => area.Size.X > 0));
        Assert.DoesNotContain(asks, area => area.Overlaps(Part<Rect>(Ticket).CanvasArea) || area.Overlaps(Part<Rect>(Ruby).CanvasArea));
        Assert.All(PopupPerkLevelUp.getInstance().Cards, card => Assert.False(card.Get<Rect>()!.CanvasArea.Overlaps(Part<Rect>(GiveUp).CanvasArea)));
    }

    [Theory]
    [InlineData(0.2f, true)]
    [InlineData(0.4f, true)]
    [InlineData(0.4f, false)]
    public void WhoHammersEnterForPerksSpendsNothingAndLosesNoTime(float every, bool mayWatchAd)
    {
        Data.revive = State.skip_ads_token = 1;
        if (!mayWatchAd) RunData.m_CountSaveByAd = 1;
        Die();
        int left = SecondsLeft;
        Hammer(presses: 40, every);
        Assert.Equal((1, 1, true), (Data.revive, State.skip_ads_token, PopupRevive.IsOpen));
        Assert.InRange(SecondsLeft, left - 1, left);

        Seconds(1.5f);
        Tap(Key.Enter);
        if (mayWatchAd) AwaitRise();
        Assert.Equal((1, mayWatchAd ? 0 : 1, !mayWatchAd), (Data.revive, State.skip_ads_token, PopupRevive.IsOpen));
    }

    [Fact]
    public void AnEnterThatIsHammeredOverADeathSwitchesNoHelpOfTheHud()
    {
        Data.level = 30;
        Begin(waves: false);
        RunData.m_SpeedUpAdWatched = true;
        Tap(Key.Tab);
        Assert.True(Scene.IS_X2_SPEED);

        KillHero();
        for (int press = 0; press < 8; press++)
        {
            Hammer(presses: 1, every: 0.2f);
            Assert.Equal((true, false), (Scene.IS_X2_SPEED, PopupBlessing.IsOpen));
        }
    }

    [Fact]
    public void WhoFellBeforeABossRisesAtItsSide()
    {
        Data.revive = 1;
        BossFight.RaiseFence(Scene.m_MissionController.m_MapController);
        var boss = Place(BossNameCode.act2_worm2, Hero.Position + new Vector2(0, 0.5f));
        Scene.AddBoss(boss);
        boss.enemyDirection = -Vector2.UnitY;
        Die();
        Pay(Ticket);
        AwaitRise();
        var way = Hero.Position - boss.Position;
        Assert.InRange(MathF.Abs(way.X), 1.5f, 2.5f);
    }

    [Fact]
    public void TheOfferEndsAfterTenSecondsAndNotByTheBackKey()
    {
        Die();
        Tap(Key.Escape);
        Seconds(9);
        Assert.Equal((0, false), (SecondsLeft, UIMissionComplete.IsOpen));
        Seconds(1);
        Assert.True(UIMissionComplete.IsOpen && !PopupRevive.IsOpen);
    }

    [Theory]
    [InlineData(Key.Up)]
    [InlineData(Key.W)]
    public void AnArrowLeadsToGivingUpButNoKeyThatStillSteersGivesARunUp(Key steering)
    {
        Die();
        for (int step = 0; step < 8; step++)
        {
            Tap(steering);
            Seconds(0.3f);
            Tap(Key.Enter);
            Seconds(0.3f);
        }
        Assert.True(PopupRevive.IsOpen);

        Seconds(1.5f);
        Tap(Key.Up);
        Assert.Equal(GiveUp, Focus.Selected?.Object.Name);
        Tap(Key.Enter);
        PlayUntil(() => UIMissionComplete.IsOpen);
    }

    [Fact]
    public void TheCountWaitsForAnAdAndStartsOverAfterALackOfRubies()
    {
        Die();
        Seconds(3);
        int left = SecondsLeft;
        WatchAd(Ad, toItsEnd: false);
        Assert.Equal((left, false, true), (SecondsLeft, BattleRuns, Hero.IsDead));

        Click(Ruby);
        Seconds(20);
        Assert.Equal(left, SecondsLeft);
        Tap(Key.Escape);
        Assert.InRange(SecondsLeft, 9, 10);
        Assert.True(Hero.IsDead);
    }

    [Theory]
    [InlineData(61, null, true)]
    [InlineData(60, "m_BtnLeft", true)]
    [InlineData(60, "m_BtnRight", false)]
    [InlineData(60, null, true, GameMode.Event)]
    [InlineData(60, null, true, GameMode.EndlessEvent)]
    public void NearVictoryGivingUpAsksOnceMoreButNotInAnEvent(
        int secondsLeft, string? answer, bool isLost, GameMode mode = GameMode.StoryMode)
    {
        RunData.GoOnAs(mode);
        Die();
        Scene.SetTimer(Scene.GetTotalMapTime() - secondsLeft);
        Click(GiveUp);
        Assert.Equal(answer is not null, PopupConfirmRevive.IsOpen);
        if (answer is not null)
        {
            Tap(Key.Escape);
            Assert.Equal((false, true), (PopupConfirmRevive.IsOpen, PopupRevive.IsOpen));
            Click(GiveUp);
        }
        Seconds(15);
        if (!isLost) WatchAd(answer ?? "");
        else if (answer is not null) Click(answer);
        Seconds(1);
        Assert.Equal((isLost, isLost, false), (UIMissionComplete.IsOpen, Hero.IsDead, PopupRevive.IsOpen));
    }

    [Fact]
    public void HammeredEnterOverTheQuestionStartsNoAd()
    {
        Die();
        Scene.SetTimer(Scene.GetTotalMapTime() - 60);
        Click(GiveUp);
        Seconds(1);
        Hammer(presses: 4, every: 0.7f);
        Assert.Equal((true, false), (PopupConfirmRevive.IsOpen, PopupAd.IsOpen));
    }

    [Theory]
    [InlineData("30+act_index*2", GameMode.StoryMode, 36)]
    [InlineData("30+act_index*2", GameMode.GoldRush, 80)]
    [InlineData("", GameMode.StoryMode, 80)]
    [InlineData("ten", GameMode.StoryMode, 80)]
    [InlineData("1-act_index", GameMode.StoryMode, 80)]
    public void APriceThatCannotBeUsedGivesWayToTheUsualOne(string formula, GameMode mode, int price)
    {
        Tune("revive_ruby", formula);
        Assert.Equal(price, RevivePrice.ForRun(mode, world: 3, reviveCount: 1));
    }

    void Die()
    {
        KillHero();
        PlayUntil(() => PopupRevive.IsOpen);
        Seconds(0.5f);
    }

    void Pay(string button)
    {
        Click(button);
        Seconds(1);
        Click("BtnRuby");
    }

    void AwaitRise()
    {
        PlayUntil(() => BattleRuns && Hero.m_CanControl);
        Assert.True(Health > 0);
    }
}
