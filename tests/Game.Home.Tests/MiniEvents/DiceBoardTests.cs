using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The dice board: where a roll ends, what it pays, and its replay.</summary>
public sealed class DiceBoardTests : HomeTest
{
    static MonopolyData Dice => State.mini_event_monopoly_data;

    public DiceBoardTests() => MiniEventTests.Begin(MiniEventType.Monopoly);

    [Theory]
    [InlineData(17, 5, 2, 1)]
    [InlineData(18, 3, 1, 1)]
    [InlineData(7, 3, 10, 0)]
    [InlineData(19, 1, 0, 1)]
    public void AChosenFaceGoesThatFarAndCountsTheLap(int from, int face, int to, int laps)
    {
        Dice.current_slot = from;
        Dice.mini_event_monopoly_elective_dice = 1;
        var answer = OfflineLogic.ChooseMonopolyFace(MonopolyBoard.Lay()!, face);
        Assert.Equal((to, laps, 0), (Dice.current_slot, Dice.current_cumulative_spins, Dice.mini_event_monopoly_elective_dice));
        Assert.Equal(to != 0, answer.data is not null);
        Assert.Equal(0, OfflineLogic.ChooseMonopolyFace(MonopolyBoard.Lay()!, face).success);
    }

    [Fact]
    public void AFaceThatWasPickedByItsDigitIsConfirmedByTheNextEnter()
    {
        GoHome();
        TurnOffersAway();
        int chosen = 0;
        PopupChooseDice.getInstance().Show(MonopolyBoard.Lay()!, face => chosen = face);
        foreach (var key in (Key[])[Key.Up, Key.D4, Key.Enter])
        {
            Seconds(0.5f);
            Controls.Tap(key);
        }
        Frames(2);
        Assert.Equal(4, chosen);
    }

    [Fact]
    public void EnterRollsButNotForAnAd()
    {
        Dice.mini_event_monopoly_token = 2;
        GoHome();
        TurnOffersAway();
        Tap(Key.Down);
        PopupMonopoly.Open();
        Hammer(presses: 10, every: 0.2f);
        Hammer(presses: 20, every: 1);
        Assert.Equal((0, 0), (Dice.mini_event_monopoly_token, State.ad_watched));
    }

    [Fact]
    public void ByKeysTheWayFromTheLastQuestLeadsToTheGameAndNotToTheOffers()
    {
        var book = MiniEventQuestBook.Of(MiniEventType.Monopoly);
        GoHome();
        TurnOffersAway();
        var done = book.Today("hard").GetRange(1, 3);
        done.ForEach(quest => book.Progress.SetDailyQuest(quest.questId, quest.value));
        PopupMonopoly.Open().ClickMissions();
        Seconds(1);
        Tap(Key.Down);
        PlayUntil(() =>
        {
            Tap(Key.Enter);
            Seconds(1.5f);
            return done.TrueForAll(quest => book.Progress.IsDailyQuestClaimed(quest.questId));
        }, 20);
        Assert.Equal("btnGame", Focus.Selected?.Object.Name);

        // Nor do they call when the dice have run out.
        Dice.mini_event_monopoly_token = 0;
        Hammer(presses: 1, every: 2);
        Assert.Equal("btnMissions", Focus.Selected?.Object.Name);
    }

    [Theory]
    [InlineData(0, "btnMissions", "Press a square")]
    [InlineData(1, "btnRoll", "Enter rolls")]
    public void ThePageSaysThatEnterRollsOnlyWhileItDoes(int dice, string marked, string hint)
    {
        Dice.mini_event_monopoly_token = dice;
        GoHome();
        TurnOffersAway();
        Tap(Key.Down);
        var page = PopupMonopoly.Open();
        Seconds(1);
        Assert.Equal(marked, Focus.Selected?.Object.Name);
        Assert.Contains(Words(page.Object), words => words.StartsWith(hint));
    }

    [Fact]
    public void ARollEndsAlsoWhereOnlyJackpotsAreInReach()
    {
        DBHelper.ReplaceItems<DBMiniEventMonopolySpin>(
            [.. Enumerable.Range(0, 20).Select(slot => new DBMiniEventMonopolySpin { id = slot + 1, slot_type = slot == 0 ? "Start" : "Jackpot" })]);
        Dice.mini_event_monopoly_token = 1;
        Assert.Equal(1, OfflineLogic.RollMonopoly(MonopolyBoard.Lay()!).success);
    }

    [Fact]
    public void ARollThatIsSkippedAtAnyMomentShowsItsPrizeOnceAndStandsWhereItEnded()
    {
        int prizes = 0;
        PopupManager.Shown += popup => prizes += popup is PopupChestOpen2 ? 1 : 0;
        GoHome();
        TurnOffersAway();
        var panel = PopupMonopoly.Open().monopolySpinPanel;
        var (hero, slots) = (panel.Object.FindBelow("playerGO")!, panel.Object.GetAllInChildren<MonopolySlot>());
        for (int frames = 1; frames < 330; frames += 11)
        {
            Dice.current_slot = 17;
            panel.Object.Hide();
            panel.Object.Show();
            Dice.mini_event_monopoly_token = 9;
            Dice.mini_event_monopoly_elective_dice = 1;
            prizes = 0;
            panel.OnClickChooseElectiveDice(5);
            Frames(frames);
            panel.SkipMovement();
            Assert.Equal((false, 2), (panel.IsPlaying, panel.currentSlot));
            SeeThrough(() => PopupManager.Top is PopupMonopoly);
            Assert.Equal((frames, 1), (frames, prizes));
            Assert.Equal((frames, slots[2].Object.LocalPosition), (frames, hero.LocalPosition));
        }
    }

    [Theory]
    [InlineData(6, false)]
    [InlineData(7, true)]
    public void TheOffersLeaveABeginnerAloneAndWaitUntilThePrizeOfTheLastRollWasSeen(int level, bool comes)
    {
        Data.level = level;
        GoHome();
        TurnOffersAway();
        Dice.mini_event_monopoly_elective_dice = 1;
        var panel = PopupMonopoly.Open().monopolySpinPanel;
        panel.OnClickChooseElectiveDice(1);
        panel.SkipMovement();
        Seconds(3);
        Assert.IsType<PopupChestOpen2>(PopupManager.Top);
        SeeThrough(() => PopupManager.Top is PopupMonopoly);
        Seconds(2);
        Assert.False(PopupMiniEventOffer.IsOpen);
        Seconds(4);
        Assert.Equal(comes, PopupMiniEventOffer.IsOpen);
    }
}
