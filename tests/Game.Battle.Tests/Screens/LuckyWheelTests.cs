using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class LuckyWheelTests : ScreenTest
{
    static PopupLuckyWheel Wheel => PopupLuckyWheel.getInstance();

    [Fact]
    public void AnEvolutionComesFirstThenTheLevelsThatAreLeftThenTheFiller()
    {
        for (int i = 0; i < 3; i++) RunData.AddPerk(Perk(PerkType.GiantBelt));
        var results = WheelDraw.GetResult([Perk(PerkType.GiantBelt), Perk(PerkType.Axe), Perk(PerkType.RedChopper)], Perk(PerkType.Gold));

        Assert.Equal(["RedChopper", "GiantBelt", "GiantBelt", "Gold", "Gold"], results.Select(perk => perk.m_NameCode));
        Assert.Equal([4, 5], results[1..3].Select(perk => perk.currentStacking));
        Assert.Equal(3, LevelOf(Perk(PerkType.GiantBelt)));
    }

    [Fact]
    public void ABeginnerWhoWatchesTheSpinGetsOnePerkAndTheWholeGold()
    {
        int levels = LevelsHeld();
        Spin(PopupPerkType.PerkChest);
        AwaitResults();
        int gold = Wheel.CurrentGold;
        Assert.InRange(gold, 2 * (32 + 16) + 50, 2 * (47 + 16) + 50);
        Assert.False(Shows("m_ButtonAdSpin"));

        Click("m_BtnContinue");
        Assert.Equal((levels + 1, gold, true), (LevelsHeld(), (int)RunData.m_CoinCollected, BattleRuns));
    }

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 1)]
    public void AfterASkipOnlyAWatchedAdBringsAllResults(bool watched, int gained)
    {
        BecomeVeteran();
        int levels = LevelsHeld();
        Spin(PopupPerkType.PerkChest);
        Seconds(1);
        Click("m_ButtonSkip");
        AwaitResults();
        Assert.InRange(Wheel.CurrentGold, 5 * (32 + 16) + 250, 5 * (47 + 16) + 250);

        WatchAd("m_ButtonAdSpin", watched);
        if (!watched) Click("m_BtnContinue");
        Assert.Equal((!watched, levels + gained), (BattleRuns, LevelsHeld()));

        // The ad took his eyes off the fight.
        Seconds(3.1f);
        Assert.True(BattleRuns);
    }

    [Theory]
    [InlineData("m_ButtonSpin", 1f)]
    [InlineData("m_ButtonSpin", 1.7f)]
    [InlineData("m_ButtonSkip", 1f)]
    public void WhoClicksOnWhereHeHasSpunOrSkippedPaysNothing(string button, float every)
    {
        BecomeVeteran();
        State.skip_ads_token = 3;
        Spin(PopupPerkType.PerkChest);
        Seconds(1);
        var place = Wheel.Object.FindBelow(button)!.Get<Button>()!.Rect.CanvasCenter;
        Hammer(place, presses: 14, every);
        Assert.Equal((3, 0), (State.skip_ads_token, State.ad_watched));
    }

    [Fact]
    public void WhoPressesEnterOnAfterTheSpinLosesNoGoldByASkip()
    {
        Tap(Key.Enter);
        Spin(PopupPerkType.PerkChest);
        for (int press = 0; press < 3; press++)
        {
            Seconds(0.7f);
            Tap(Key.Enter);
            Assert.True(Shows("m_ButtonSkip"));
        }
        AwaitResults();
        Assert.InRange(Wheel.CurrentGold, 2 * (32 + 16) + 50, 2 * (47 + 16) + 50);
    }

    [Fact]
    public void TheGoldWheelPaysItsFirstPurseAndItsCounter()
    {
        Spin(PopupPerkType.PerkGoldChest);
        Assert.False(Shows("m_ButtonSkip"));
        AwaitResults();
        int expected = Wheel.CurrentGold + (Wheel.Results[0].m_PerkName == PerkType.Gold100 ? 100 : 1000);
        Tap(Key.Enter);
        Assert.Equal(expected, RunData.m_CoinCollected);
    }

    [Fact]
    public void ALongSearchDoesNotCountPastThePrize()
    {
        // With this seed the five cells lie far apart.
        Dice.Seed(46);
        Spin(PopupPerkType.PerkGoldChest);
        int most = 0;
        PlayUntil(
            () =>
            {
                most = Math.Max(most, Wheel.CurrentGold);
                return Shows("m_BtnContinue");
            },
            mostSeconds: 20);
        Assert.Equal(most, Wheel.CurrentGold);
    }

    [Fact]
    public void AWheelThatIsTakenAwayBeforeItsResultsOpensAfresh()
    {
        Spin(PopupPerkType.PerkChest);
        Seconds(1);
        Click("m_ButtonSkip");
        PopupLuckyWheel.ForceHide();
        Wheel.Show(onHide: null);
        Seconds(2);
        Assert.Equal((0, true, false), (Wheel.CurrentGold, Shows("m_ButtonSpin"), Shows("m_ResultBG")));
    }

    void Spin(PopupPerkType chest)
    {
        RunData.EnqueueOrder(chest);
        PlayUntil(() => PopupLuckyWheel.IsOpen);
        Seconds(1);
        Click("m_ButtonSpin");
    }

    void AwaitResults()
    {
        PlayUntil(() => Shows("m_BtnContinue"), mostSeconds: 20);
        Seconds(1.2f);
    }
}
