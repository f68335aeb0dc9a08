/*
 * Lists the festival hub and popups of its games as samples. Open starts a festival with the games
 * named in a comma-separated list and hands out money. The other preparations call it first and
 * then change the plays of the day, the prize rates or the lottery's results, which a later Open
 * could undo. PickMost and PlayForPair act after the preparation and press the buttons of the
 * opened hub.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The festival's games, each on a day on which it is played.</summary>
sealed class FestivalGameSamples : PopupSamples
{
    // In the last world the prizes are the largest.
    const int World = 42, ManyPlays = 40;

    protected override Sample[] Samples =>
    [
        Of<PopupSeasonEventSpin>() with { Variant = "SecondSpin", World = World, Prepare = () => Open("LuckyWheel,Battle", "spin2") },
        Of<PopupSeasonEventSpin>() with { Variant = "WheelOfFortune", World = World, Prepare = () => Open("WheelOfFortune,Battle") },
        Of<PopupSeasonEventSpin>() with { Variant = "SlotMachine", World = World, Prepare = () => Open("SlotMachine,Battle") },
        Of<PopupSeasonEventSpin>() with { Variant = "NoPlaysLeft", World = World, Prepare = PlayAll },
        Of<PopupConfirmRuby>(PlayForPair) with { Variant = "SlotMachine", World = World, Prepare = OpenWithPairs, Seconds = 6 },
        Of<PopupSeasonEventSpin>() with { Variant = "Lottery", World = World, Prepare = () => PlayLottery(plays: 8) },
        Of<PopupSeasonEventSpin>() with { Variant = "LotteryOver", World = World, Prepare = () => PlayLottery(ManyPlays) },
        Of<PopupSeasonEventSpin>(PickMost) with { Variant = "LotteryMost", World = World, Prepare = () => Open("Lottery,Battle") },
        Of<PopupSeasonEventSpin>(PickMost) with { Variant = "SlotMachineMost", World = World, Prepare = () => Open("SlotMachine,Battle") },
        Of<PopupSlotMachineRule>() with { World = World, Prepare = () => Open("SlotMachine,Battle") },
    ];

    /// <summary>
    /// Only the SecondSpin sample names an activity; the other callers get spin1.
    /// </summary>
    static void Open(string games, string activity = "spin1")
    {
        FestivalStage.Open(games, activity: activity);
        FestivalStage.GiveMoney(tokens: 38, coins: 1260);
    }

    // Lottery tickets for which he has the money, and plays for which he lacks some.
    static void PickMost(PopupSeasonEventSpin hub)
    {
        hub.Show();
        // The loop presses the button until Amount reaches Most, so it ends only because a press
        // raises Amount. The hub must contain a picker for the game opened.
        var picker = hub.Object.GetInChildren<AmountPicker>()!;
        while (picker.Amount < picker.Most) picker.OnClickIncrease();
    }

    static void PlayAll()
    {
        Open("SlotMachine,Battle");
        // Sets the day's plays to the configured limit, so that none is left; 100 is the default
        // handed to the lookup.
        SeasonEventUtils.GetSeasonEventUserData().today_spin = DBHelper.GetConfigInt("se_max_daily_spin", 100);
    }

    static void OpenWithPairs()
    {
        Open("SlotMachine,Battle");
        // Leaves slot_pair_Acorn as the one row with a rate, 1 against 0 for the others, so that a
        // draw by these rates gives this pair.
        foreach (var row in DBHelper.GetListDBSeasonEventSlotMachineReward(SeasonEventUtils.GetSeasonEventConfigModel()?._EventCode))
            row.data.spin_rate = row.item_id == "slot_pair_Acorn" ? 1 : 0;
    }

    // A machine that has asked once still plays, and asks no more.
    static void PlayForPair()
    {
        // A hub left from before is released first, so that Open does not go on with its machine.
        PopupSeasonEventSpin.instance?.ReleaseInstance();
        // The popup sampled is the ruby question, which is reached by pressing play on the
        // machine.
        PopupSeasonEventSpin.Open().Object.GetInChildren<SeasonEventMiniGamePanel>()!.OnClickPlay();
    }

    static void PlayLottery(int plays)
    {
        Open("Lottery,Battle");
        // Gives one token more than there are plays: 9 for 8, 41 for 40. Open has handed out 38
        // before, which is fewer than the 40 plays of LotteryOver.
        FestivalStage.GiveMoney(plays + 1, coins: 1260);
        OfflineLogic.PlaySeasonEventLotteryMany(plays);
        // The pattern matches only with two completed lines or more, and just the first is
        // claimed, so at least one stays unclaimed. With one line or none, nothing is claimed.
        if (DBHelper.State.season_event_data.list_completed_lottery_reward is [var line, _, ..]) OfflineLogic.ClaimSeasonEventLotteryReward(line);
    }
}
