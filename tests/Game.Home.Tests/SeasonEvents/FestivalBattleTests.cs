/*
 * Starts festival battles and compares the play counters and the stamina before and after. Count
 * takes all four numbers as one value, so a test can state in a single comparison that nothing was
 * lost. OpenBattles must come first, as it gives the stamina and brings up the battle tab that the
 * presses need.
 */
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.SeasonEvents;
using static Gildrun.Meta.SeasonEvents.PopupSeasonEventSpin;

namespace Gildrun.Tests;

/// <summary>What a battle of the festival takes as it starts, and gives back when it cannot.</summary>
public sealed class FestivalBattleTests : HomeTest
{
    /// <summary>
    /// The festival tests wait for server time before they touch any event data.
    /// </summary>
    public FestivalBattleTests() => PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime);

    static SeasonEventData Festival => SeasonEventUtils.GetSeasonEventUserData();

    static (int Ever, int Today, int ByAd, int Stamina) Count =>
        (Festival.total_play_battle, Festival.today_play_battle, Festival.today_play_battle_ad, Data.stamina.value);

    [Theory]
    [InlineData("Standard")]
    [InlineData("BossSlayer")]
    public void ABattleWithoutAMapCostsNothing(string battle)
    {
        OpenBattles(battle);
        var before = Count;
        Press("btnPlay");
        Assert.Equal((1, 1), (Count.Ever - before.Ever, Count.Today - before.Today));
        Assert.True(Count.Stamina < before.Stamina);

        // The play has been charged by now; only then is the name changed to one without a map, so
        // the loading fails and all four numbers must return within 20 seconds.
        RunData.m_EventName = "Nowhere";
        PlayUntil(() => Count == before, 20);
        ExpectError("its map or the hero cannot be loaded");
    }

    [Fact]
    public void ABossWhoseMapIsMissingIsNotStarted()
    {
        OpenBattles("BossSlayer");
        var before = Count;
        SeasonEventBattles.DoStartEventBattle(99);
        Assert.Equal((before, false), (Count, InGameManager.IS_TO_GAME));
    }

    [Fact]
    public void AnAdStartsOneBattleHoweverOftenItIsPressed()
    {
        OpenBattles("Defense");
        // With the day's ordinary plays used up, the ad is the way in.
        Festival.today_play_battle = SeasonEventManager.GetMaxDailyBattleChance();
        PopupSeasonEventSpin.getInstance().UpdateUIBattle();
        var before = Count;
        var panel = PopupSeasonEventSpin.getInstance().Object.GetInChildren<SeasonEventBattlePanel>()!;
        for (int press = 0; press < 2; press++) SeasonEventBattles.DoStartEventBattle_Defense_ByAd(EventDifficult.Easy, panel);
        FinishAd(toItsEnd: true);
        // Two presses come before the ad ends and one after it, yet one battle is counted: total
        // and ad plays rise by one, while the ordinary plays and the stamina stay.
        SeasonEventBattles.DoStartEventBattle_Defense_ByAd(EventDifficult.Easy, panel);
        Assert.Equal((before.Ever + 1, before.Today, before.ByAd + 1, before.Stamina), Count);
    }

    static void OpenBattles(string battle)
    {
        Data.stamina.value = 50;
        GoHome();
        TurnOffersAway();
        FestivalStage.Open("SlotMachine,Battle", battle);
        PopupSeasonEventSpin.Open().ShowTab(EventTab.Battle);
        Seconds(1);
    }
}
