using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class ResultTests : ScreenTest
{
    const string FreeGold = "btnDoubleGoldFree", AdGold = "btnDoubleGold", Continue = "btnContinue";

    static ItemRewardData GoldCell => SceneObject.FindAll<ItemReward>().Single(cell => cell.data.type == RewardType.gold).data;

    static int Multiplier => Part<MissionEndGoldMultiplier>("m_GoldMultiplierManager").CurrentMultiplier;

    [Fact]
    public void AFirstWinShowsWhatWasPaidOffersNothingAndLeadsStraightHome()
    {
        Data.level = 40; // A new level would bring gold of its own.
        long before = Data.gold;
        Finish(isWin: true);
        Assert.Equal(Data.gold - before, GoldCell.count);
        Assert.Equal($"+{GoldCell.count - 300} for the win", Part<Rect>("m_GoldCountContainer").Object.FindBelow("Caption")?.Get<Label>()?.Text);
        Assert.False(Shows(FreeGold) || Shows(AdGold));

        Assert.Contains(SceneObject.FindAll<ItemReward>(), cell => cell.data is { type: RewardType.equipment, e_name_code: "Crossbow" });

        Tap(Key.Escape);
        Click(Continue);
        Assert.NotEmpty(SceneObject.FindAll<CoinMoveFX>());
        PlayUntil(() => IsHome);
        Assert.False(GameDataManager.IsSavedMission() || UIMissionComplete.IsOpen);
    }

    [Fact]
    public void ANewLevelOfTheAccountIsSeenBeforeHome()
    {
        Data.exp = DBHelper.GetPlayerLevel(Data.level)!.xp - 1;
        Finish(isWin: true);
        Click(Continue);
        Seconds(5);
        Assert.True(PopupPlayerLevelUp.IsOpen && !IsHome);
        Click("btnOk");
        PlayUntil(() => IsHome);
    }

    [Theory]
    [InlineData(0, "New best")]
    [InlineData(600, "Best time")]
    public void OnlyALongerStandIsANewBest(int secondsBefore, string expected)
    {
        RunData.m_BestTimeBefore = secondsBefore;
        Scene.SetTimer(20);
        Finish(isWin: false);
        Assert.Contains(PopupManager.Top!.Object.GetAllInChildren<Label>(), label => label.Text.Contains(expected));
    }

    // What is free comes before the claim that would give it up, also once the mouse has taken the mark away.
    static void TakeByKeys(string button)
    {
        Seconds(3);
        Assert.Equal(button, Focus.Selected?.Object.Name);
        Controls.MovePointer(new System.Numerics.Vector2(20, 20));
        Frames(2);
        Tap(Key.Enter);
    }

    [Theory]
    [InlineData(0, FreeGold)]
    [InlineData(1, AdGold)]
    public void TheGoldIsMultipliedOnceAndIsOnTheDiskAtOnce(int earlierClaims, string button)
    {
        BecomeVeteran();
        State.count_bonus_gold_clear = earlierClaims;
        Tap(Key.Right);
        Finish(isWin: false);
        var (paid, reward) = (Data.gold, GoldCell.count);
        Assert.Equal(button == FreeGold ? "Claim ×1" : "Claim", Part<Button>(Continue).Caption?.Text);
        if (button == FreeGold) TakeByKeys(button);
        else WatchAd(button);

        Seconds(1);
        int times = Multiplier;
        Assert.Equal((reward * times, "Claim"), (GoldCell.count, Part<Button>(Continue).Caption?.Text));
        Assert.False(Shows(FreeGold) || Shows(AdGold));
        KillAndStart();
        Assert.Equal((paid + reward * (times - 1), earlierClaims + 1), (Data.gold, State.count_bonus_gold_clear));
    }

    [Fact]
    public void WhoClicksOnThroughTheResultDoesNotStopTheArrow()
    {
        BecomeVeteran();
        State.count_bonus_gold_clear = 0;
        RunData.CollectCoin(300);
        Scene.DoMissionFail();
        PlayUntil(() => UIMissionComplete.IsOpen);
        Hammer(Part<Button>(FreeGold).Rect.CanvasCenter, presses: 8, every: 0.7f);
        Assert.Equal((true, 0), (Shows(FreeGold), State.count_bonus_gold_clear));

        Click(FreeGold);
        Assert.Equal(1, State.count_bonus_gold_clear);
    }

    [Fact]
    public void AnAdThatIsLeftEarlyPaysNothingAndSetsTheArrowGoingAgain()
    {
        BecomeVeteran();
        State.count_bonus_gold_clear = 1;
        Finish(isWin: true);
        long paid = Data.gold;
        WatchAd(AdGold, toItsEnd: false);
        PlayUntil(() => Multiplier == 5, mostSeconds: 1);
        Assert.Equal((paid, true), (Data.gold, Shows(AdGold)));
    }

    [Fact]
    public void ATapSkipsTheCountingButNotTheBanner()
    {
        RunData.CollectCoin(300);
        Scene.DoMissionFail();
        Tap(Key.Enter);
        Assert.False(Shows("m_Sheet"));
        Seconds(1.1f);
        Click("m_Skip");
        Assert.Equal(("300", true), (Part<Rect>("m_GoldCountContainer").Object.FindBelow("Value")?.Get<Label>()?.Text, Shows(Continue)));
    }

    [Theory]
    [InlineData(0.249f, 2)]
    [InlineData(0.25f, 5)]
    [InlineData(0.5f, 3)]
    [InlineData(0.75f, 4)]
    [InlineData(0.751f, 5)]
    public void TheBarHasFourBands(float share, int times) => Assert.Equal(times, MissionEndGoldMultiplier.MultiplierAt(share));

    void Finish(bool isWin)
    {
        RunData.CollectCoin(300);
        if (isWin) Scene.DoRoomComplete(0);
        else Scene.DoMissionFail();
        PlayUntil(() => UIMissionComplete.IsOpen && Shows(Continue));
        Seconds(0.5f);
    }
}
