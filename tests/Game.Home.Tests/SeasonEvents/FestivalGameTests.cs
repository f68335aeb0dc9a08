/*
 * Plays the festival's mini-games on their real panels and compares three things: what the panel
 * shows at rest, what was paid, and what the saved event data says. OpenStall sets up a game with
 * a given number of tokens, a press starts a play, and SeeTheEnd brings it to rest and clears the
 * prizes away before the next step. Stall and Festival are looked up at each use, because the
 * tests restart the game and swap the stalls while they run. Other tests break in midway, by a
 * kill, an ad, the end of the event or a missing prize, and check that a play is neither lost nor
 * paid twice.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.DevTools;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Shop;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The festival's games on their screens: what they show, what they pay, and what is left of them after a crash.</summary>
public sealed class FestivalGameTests : HomeTest
{
    /// <summary>
    /// An upper limit in seconds for waiting on a play, and also the time that a test lets pass to
    /// show that a play does not end by itself.
    /// </summary>
    const float LongestPlay = 12;

    public FestivalGameTests() => PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime);

    static SeasonEventData Festival => SeasonEventUtils.GetSeasonEventUserData();

    static PopupSeasonEventSpin Stall => PopupSeasonEventSpin.instance!;

    [Theory]
    [InlineData("LuckyWheel", "spin1")]
    [InlineData("LuckyWheel", "spin2")]
    [InlineData("WheelOfFortune", "spin1")]
    [InlineData("SlotMachine", "spin1")]
    [InlineData("Lottery", "spin1")]
    public void WhatIsShownAtRestIsWhatWasGranted(string game, string activity)
    {
        OpenStall(game, activity, tokens: 8);
        GoToPlay();
        for (int play = 1; play <= 8; play++)
        {
            var till = new Till();
            // Copied, because the play adds to the list itself; the difference between the two
            // tells which ticket was turned.
            var turned = Festival.list_claimed_lottery_ticket.ToList();
            // Plays 1 to 4 start by keyboard and 5 to 8 by gamepad. Each even play gets a second
            // press while it runs, Enter in plays 2 and 6 and Escape in 4 and 8, which must not
            // change that the prize shown is the prize paid.
            Tap(play < 5 ? Key.Enter : Key.PadA);
            Assert.True(Stall.IsSeasonEventMiniGamePlaying);
            if (play % 2 == 0) Tap(play % 4 == 0 ? Key.Escape : Key.Enter);
            SeeTheEnd();

            var shown = ShownBy(Some(Stall.Object.GetInChildren<SeasonEventMiniGamePanel>()), turned);
            Assert.Equal(KeyOf(shown), Assert.Single(till.Gains()));
        }
        Assert.Equal((0, 8), (Festival.season_event_token, Festival.today_spin));
    }

    // By hasty presses alone, and more of them than he has tokens.
    [Theory]
    [InlineData("LuckyWheel", "spin1")]
    [InlineData("SlotMachine", "spin1")]
    [InlineData("Lottery", "spin1")]
    public void WhoHammersEnterPlaysHisTokensAndNothingElseUnasked(string game, string activity)
    {
        OpenStall(game, activity, tokens: 2);
        State.skip_ads_token = 5;
        Escape();
        PopupSeasonEventSpin.Open();
        // Forty presses at 0.2 seconds are far more than two tokens can pay for. The five skip-ads
        // tokens must be untouched afterwards, as plain hammering may not spend them.
        Hammer(presses: 40, every: 0.2f);
        SeeTheEnd();
        for (int press = 0; press < 6; press++) PressEnter();
        Assert.Equal((0, 2, 5), (Festival.season_event_token, Festival.today_spin, State.skip_ads_token));

        // Only after the play button has been chosen on purpose does Enter spend a skip-ads token:
        // 5 becomes 4, and the day's plays go from 2 to 3.
        GoToPlay();
        PressEnter();
        Assert.Equal((4, 3), (State.skip_ads_token, Festival.today_spin));

        void PressEnter()
        {
            Tap(Key.Enter);
            if (Stall.IsSeasonEventMiniGamePlaying) SeeTheEnd();
            Seconds(1);
        }
    }

    [Theory]
    [InlineData(SlotMachineState.Spinning)]
    [InlineData(SlotMachineState.ReceiveReward)]
    [InlineData(SlotMachineState.Reroll)]
    [InlineData(SlotMachineState.ShowMoreTokenEffect)]
    [InlineData(SlotMachineState.Idle)]
    public void ASlotMachineThatIsKilledHasPaidOnceAfterTheNextStart(SlotMachineState state)
    {
        OpenSlotMachineWithAPair();
        DBHelper.GetList<DBGameConfig>().First(row => row.name == "slot_machine_reroll_bingo_chance").value = "1";
        // Exactly the price of the second turn, so a balance of zero later tells that it was paid.
        Data.ruby = 10;
        long gold = Data.gold;
        var machine = Stall.Object.GetInChildren<SeasonEventSlotMachinePanel>()!;
        Press("btnPlay");
        PlayUntil(() => IsAt(machine, state), LongestPlay);
        // Must be read before the kill, since it decides what is expected after the restart: 3000
        // gold for three alike if the rubies are gone, else 750 for the pair with all 10 rubies
        // left.
        bool isTriple = Data.ruby == 0;

        KillAndStart();
        GoHome();
        SeeThrough(() => Festival.slot_machine_play is null && SceneHome.IsFree);
        Assert.Equal((gold + (isTriple ? 3000 : 750), isTriple ? 0 : 10), (Data.gold, Data.ruby));
        Assert.Equal((0, 1), (Festival.season_event_token, Festival.today_spin));
        // Asking for the prize once more grants nothing, so the restart has used it up.
        Assert.Equal(0, OfflineLogic.GrantSlotMachinePrize().success);
    }

    [Fact]
    public void ASecondTurnThatCannotBePaidLeavesTheFirstResult()
    {
        OpenSlotMachineWithAPair();
        // One ruby short of the second turn.
        Data.ruby = 9;
        long gold = Data.gold;
        Press("btnPlay");
        PlayUntil(() => PopupConfirmRuby.IsOpen, LongestPlay);
        // Going back while the question is open must not end the play, and neither may the long
        // stay in the ruby shop below. Only declining settles it, with the pair's 750 gold and no
        // ruby spent.
        Stall.ClickBack();
        Assert.True(Stall.IsSeasonEventMiniGamePlaying);

        Press("BtnRuby");
        Assert.IsType<PopupBuyRuby>(PopupManager.Top);
        Seconds(LongestPlay);
        Assert.True(Stall.IsSeasonEventMiniGamePlaying);
        Escape();
        SeeTheEnd();
        Assert.Equal((gold + 750, 9), (Data.gold, Data.ruby));
    }

    [Fact]
    public void StallsThatChangeDuringAnAdWaitForThePlayThatItPays()
    {
        OpenStall("LuckyWheel", "spin1", tokens: 0);
        Press("btnPlay");
        // The stalls are swapped while the ad still runs. The wheel has to stay for the play that
        // the ad pays, and the slot machine takes its place only when that play is over.
        FestivalStage.Open("SlotMachine,Battle");
        Seconds(1);
        var till = new Till();
        FinishAd(toItsEnd: true);
        Assert.True(Stall.Object.GetInChildren<SeasonEventSpinPanel>() is { IsLive: true, IsPlaying: true });
        SeeTheEnd();
        Assert.Equal((1, 1, 2), (till.Gains().Count, Festival.today_spin, Festival.season_event_spin_ad));
        Assert.NotNull(Stall.Object.GetInChildren<SeasonEventSlotMachinePanel>());
    }

    [Fact]
    public void AFestivalThatEndsDuringAnAdPaysForItAndClosesThen()
    {
        OpenStall("LuckyWheel", "spin1", tokens: 0);
        Press("btnPlay");
        // Puts the clock five seconds past the end of the event with the ad still open; the play
        // must be granted all the same, and exactly one prize paid.
        Clock.Fake(SeasonEventUtils.GetSeasonEventConfigModel()!._EndDate.ToUniversalTime().AddSeconds(5));
        Seconds(1);
        var till = new Till();
        FinishAd(toItsEnd: true);
        Assert.True(Stall.IsSeasonEventMiniGamePlaying);
        PlayUntil(() => !Stall.IsSeasonEventMiniGamePlaying, LongestPlay);
        SeeThrough(() => PopupManager.Top is null);
        Assert.Single(till.Gains());
    }

    [Theory]
    [InlineData("SlotMachine", 0)]
    [InlineData("Lottery", 2)]
    public void ADayWithoutPlaysSaysSoAndSellsNothing(string game, int tokens)
    {
        OpenStall(game, "spin1", tokens);
        // Shows that the button was usable before, so that its change below comes from the day's
        // count and not from the tokens.
        Assert.NotEqual("off", Shown("btnPlay")!.Get<Button>()!.Look);
        Festival.today_spin = 100;
        // The count was set behind the panel's back, so the panel has to be told to redraw.
        Stall.UpdateUI();
        Assert.Equal("off", Shown("btnPlay")!.Get<Button>()!.Look);
        Press("btnPlay");
        // The stall is still on top, so the press has opened no sale, not even in the case without
        // tokens.
        Assert.IsType<PopupSeasonEventSpin>(PopupManager.Top);
        Assert.Equal((tokens, false), (Festival.season_event_token, Stall.IsSeasonEventMiniGamePlaying));
    }

    [Fact]
    public void AMachineWhosePrizeIsGoneCanBePlayedAgain()
    {
        OpenStall("SlotMachine", "spin1", tokens: 2);
        Press("btnPlay");
        // Takes the prize away in the middle of a play. The machine must come to rest without it
        // and ask for a push again, instead of staying in its skip state.
        Festival.slot_machine_play = null;
        PlayUntil(() => !Stall.IsSeasonEventMiniGamePlaying, LongestPlay);
        Assert.Equal((true, false), (Stall.Object.FindBelow("txtPushToSpin")!.ActiveSelf, Stall.Object.FindBelow("txtSkip")!.ActiveSelf));
    }

    [Fact]
    public void ALotteryRoundGoesFromDealToNewBoard()
    {
        OpenStall("Lottery", "spin1", tokens: 25);
        Data.ruby = 1000;
        var panel = Stall.Object.GetInChildren<SeasonEventLotteryPanel>()!;
        Assert.All(Tickets(panel), ticket => Assert.False(ticket.IsOpen));

        // The ticket that is held back can be bought like any other.
        var bought = Tickets(panel)[Festival.last_lottery_ticket_to_claim];
        Press(bought.Object.Get<Button>());
        Press("BtnRuby");
        SeeTheEnd();
        Assert.True(bought.IsOpen);
        // This ticket was paid in rubies: the 25 tokens and the day's plays stay as they were, and
        // only the total rises.
        Assert.Equal((25, 0, 1), (Festival.season_event_token, Festival.today_spin, Festival.total_spin_time));

        while (Shown("btnClaimAll") is null)
        {
            Press("btnPlay");
            Escape();
            SeeTheEnd();
        }
        Assert.Null(Shown("btnPlay"));
        Assert.Equal(Festival.list_claimed_lottery_ticket.Order(), Tickets(panel).Where(ticket => ticket.IsOpen).Select(ticket => ticket.Slot));
        // Once the lines can be claimed, the tickets that are still closed can no longer be
        // pressed.
        Assert.All(Tickets(panel), ticket => Assert.Equal(ticket.IsOpen, ticket.Object.Get<Button>()!.Interactable));

        // One line alone does not end the round.
        Press(Line(panel, Festival.list_completed_lottery_reward[0]));
        SeeTheEnd();
        Assert.Single(Festival.list_claimed_lottery_reward);
        Press("btnClaimAll");
        SeeTheEnd();
        // Claiming the rest deals a new board: every ticket closed, twelve prizes again and none
        // of them claimed.
        Assert.All(Tickets(panel), ticket => Assert.False(ticket.IsOpen));
        Assert.Equal((12, 0), (Festival.list_lottery_reward.Count, Festival.list_claimed_lottery_reward.Count));
        Assert.NotNull(Shown("btnPlay"));
    }

    [Fact]
    public void EachPaidPlayOfTheLotteryTurnsATicket()
    {
        OpenStall("Lottery", "spin1", tokens: 100);
        for (int press = 0; press < 4; press++) Press("m_BtnMore");
        for (int board = 0; board < 3; board++)
        {
            // Where fewer tickets are left than were picked, only so many are played; a new board has room for all again.
            while (Shown("btnClaimAll") is null)
            {
                // With 4 tickets left, for example, a pick of 15 plays 4 times and takes 4 tokens,
                // not 15.
                int plays = Math.Min(15, OfflineLogic.SeasonEventLotteryTicketsLeft);
                // Taken before the press, as both numbers change with the play.
                int tokens = Festival.season_event_token, turned = Festival.list_claimed_lottery_ticket.Count;
                Press("btnPlay");
                Escape();
                SeeTheEnd();
                Assert.Equal((tokens - plays, turned + plays), (Festival.season_event_token, Festival.list_claimed_lottery_ticket.Count));
            }
            Press("btnClaimAll");
            SeeTheEnd();
        }
    }

    [Fact]
    public void ThePlaysFallToWhatCanBePaidAndTheSaleBeginsWithWhatIsMissing()
    {
        // Twelve tokens allow the pick of 10, which leaves 2, and the picker falls to 2 with them.
        // Two more presses raise it to 5, so the sale opens at the missing 5 - 2 = 3.
        OpenStall("SlotMachine", "spin1", tokens: 12);
        var picker = Some(Stall.Object.GetInChildren<AmountPicker>());
        for (int press = 0; press < 3; press++) Press("m_BtnMore");
        Assert.Equal(10, picker.Amount);
        Press("btnPlay");
        SeeTheEnd();
        Assert.Equal((2, 2), (Festival.season_event_token, picker.Amount));

        for (int press = 0; press < 2; press++) Press("m_BtnMore");
        Press("btnPlay");
        Assert.Equal((5, 3), (picker.Amount, PopupSeasonEventSpinBuyToken.instance!.Object.GetInChildren<AmountPicker>()!.Amount));
    }

    static void OpenStall(string game, string activity, int tokens)
    {
        FestivalStage.Open($"{game},Battle", activity: activity);
        FestivalStage.GiveMoney(tokens, coins: 0);
        PopupSeasonEventSpin.Open();
        Seconds(1);
    }

    /// <summary>
    /// Walks the focus to the play button by arrow keys, as a player without a pointer would.
    /// Bubbles are closed first; then each step goes sideways while there is any sideways way left,
    /// and up or down after that. Twelve steps are the limit, so a focus that runs in circles fails
    /// at the last check instead of looping on.
    /// </summary>
    static void GoToPlay()
    {
        while (Canvas.TopDialog is { Role: CanvasRole.Bubble }) Escape();
        var play = Some(Shown("btnPlay")?.Get<Button>());
        for (int step = 0; step < 12 && Focus.WayTo(play) is { } way && way != Vector2.Zero; step++)
            Tap(way.X > 0 ? Key.Right : way.X < 0 ? Key.Left : way.Y > 0 ? Key.Up : Key.Down);
        Assert.Equal(play, Focus.Selected);
    }

    static void OpenSlotMachineWithAPair()
    {
        OpenStall("SlotMachine", "spin1", tokens: 1);
        foreach (var row in DBHelper.GetListDBSeasonEventSlotMachineReward(SeasonEventUtils.GetSeasonEventConfigModel()!._EventCode))
            row.data.spin_rate = row.item_id == "slot_pair_Acorn" ? 1 : 0;
    }

    // Declines a second turn of the last reel, and looks at what was won.
    void SeeTheEnd()
    {
        // A play may stop at the question about the second turn, so this waits for either,
        // declines if asked, and then waits for the real end.
        PlayUntil(() => !Stall.IsSeasonEventMiniGamePlaying || PopupConfirmRuby.IsOpen, LongestPlay);
        if (PopupConfirmRuby.IsOpen) Escape();
        PlayUntil(() => !Stall.IsSeasonEventMiniGamePlaying, LongestPlay);
        Seconds(2);
        SeeThrough(() => PopupManager.Top is PopupSeasonEventSpin);

        // Who has just pressed his way through the prizes does not pay with his next press.
        Seconds(1);
    }

    /// <summary>
    /// Used as a condition that is asked again and again, and it acts too: it accepts the second
    /// turn whenever the question is up, so that the later states are reached. For ReceiveReward it
    /// leaves the question open, because that is the moment to be caught.
    /// </summary>
    static bool IsAt(SeasonEventSlotMachinePanel machine, SlotMachineState state)
    {
        if (PopupConfirmRuby.IsOpen && state != SlotMachineState.ReceiveReward) Controls.Click(Shown("BtnRuby")!);
        return machine.currentState == state && (state != SlotMachineState.ReceiveReward || PopupConfirmRuby.IsOpen);
    }

    /// <summary>The row that the player sees chosen.</summary>
    static DBSeasonEventItem ShownBy(SeasonEventMiniGamePanel panel, List<int> turnedBefore)
    {
        string code = SeasonEventUtils.GetSeasonEventConfigModel()!._EventCode;
        switch (panel)
        {
            case SeasonEventSpinPanel:
                var wheel = panel.Object.FindBelow("spinWheel")!;
                // The chosen cell is the one whose angle and the wheel's add up nearest to a full
                // turn. The cosine is greatest there and treats 0 and 360 alike: a wheel at 270
                // with a cell at 90 gives 1.
                return panel.Object.GetAllInChildren<SeasonEventSpinRewardItem>()
                    .MaxBy(cell => MathF.Cos((wheel.LocalRotation + cell.Object.LocalRotation) * MathF.PI / 180))!.dataItem;
            case SeasonEventRingPanel:
                var light = panel.Object.FindBelow("selectedSlotEffect")!;
                return panel.Object.GetAllInChildren<SeasonEventSpinRewardItem2>().Find(cell => cell.Object.Position == light.Position)!.dataItem;
            case SeasonEventSlotMachinePanel:
                var signs = panel.Object.GetAllInChildren<SeasonEventSlotMachineSpinItem>().ConvertAll(reel => reel.currentMainSlotType);
                return DBHelper.GetListDBSeasonEventSlotMachineReward(code).Find(row => Pays(row.data.slot_machine_rewards!, signs))!;
            default:
                // Single fails if the play turned no ticket or more than one.
                int slot = Festival.list_claimed_lottery_ticket.Except(turnedBefore).Single();
                Assert.True(Tickets((SeasonEventLotteryPanel)panel)[slot].IsOpen);
                return DBHelper.GetDBSeasonEventLotteryByNamecode(code, Festival.list_lottery_ticket[slot])!;
        }
    }

    /// <summary>
    /// Tells whether a prize row fits the three reels. A, A, A needs A as first and third item; A,
    /// A, B needs A and Random; A, B, B counts as no pair, since only the first two reels make one,
    /// and needs Random twice.
    /// </summary>
    static bool Pays(SeasonEventSlotMachineRewardData line, List<SlotMachineRewardSlotType> signs)
    {
        bool isPair = signs[0] == signs[1];
        return line.item1 == (isPair ? signs[0] : SlotMachineRewardSlotType.Random)
            && line.item3 == (isPair && signs[1] == signs[2] ? signs[2] : SlotMachineRewardSlotType.Random);
    }

    static KeyValuePair<string, long> KeyOf(DBSeasonEventItem row)
    {
        var prize = Assert.Single(row.item_data);
        // Keys carry their token name, so that a key of the wrong sort does not pass as the right
        // prize.
        return new(prize.item_type == "key" ? $"key_{prize.tokenName}" : prize.item_type!, prize.amount);
    }

    /// <summary>
    /// Leaves out cells that are not live, so an index into the result is used as the ticket's
    /// slot.
    /// </summary>
    static List<SeasonEventLotteryTicketItem> Tickets(SeasonEventLotteryPanel panel) =>
        panel.Object.GetAllInChildren<SeasonEventLotteryTicketItem>().FindAll(ticket => ticket.IsLive);

    static Button Line(SeasonEventLotteryPanel panel, int slot) =>
        panel.Object.GetAllInChildren<SeasonEventLotteryRewardItem>().Find(line => line.Slot == slot)!.Object.GetInChildren<Button>()!;
}
