/*
 * Checks the header with its balances, the stamina clock, coins that fly to their counters and the
 * stack of titles. Data holds the true amounts, while the counters may lag behind them until an
 * effect has arrived, so many tests compare the two at chosen moments. Pass moves the clock for
 * the stamina tests, Part and Amount read the header by name, and Cell builds a reward for the
 * flights. Stamina is brought up to date while the header is shown, and Show makes up for the time
 * in which it was hidden.
 */
using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class HeaderTests : PointerTest
{
    /// <summary>
    /// The time in which one point of stamina comes back.
    /// </summary>
    static readonly TimeSpan s_Interval = TimeSpan.FromSeconds(900);

    // The server must have told its time before a test sets the clock.
    public HeaderTests() => PlayUntil(() => MyTimeManager.getInstance().GetTimeNow().isServerTime);

    static UIHeader Header => UIHeader.getInstance();

    [Fact]
    public void ReviveTicketsShowOnlyWhileThereAreSome()
    {
        Data.revive = 3;
        Header.Show();
        Assert.Equal("3", Amount("m_PanelRevive"));

        // Hidden at zero, and only once UpdateUI has been called.
        Data.revive = 0;
        Header.UpdateUI();
        Assert.Null(SceneObject.FindActive("m_PanelRevive"));
    }

    [Theory]
    [InlineData("m_PanelGold", false)]
    [InlineData("m_PanelRune", true)]
    public void ABalanceSaysWhatItIsFor(string balance, bool showsRunes)
    {
        Header.Show();
        Header.ShowRune(showsRunes);
        Seconds(0.1f);
        // Clicks on the number itself, which must not keep the click from the balance around it.
        Controls.Click(SceneObject.FindActive(balance)!.GetInChildren<Label>()!.Rect.CanvasCenter);
        Frames(2);
        Assert.True(PopupTooltip.IsOpen);
    }

    [Fact]
    public void StaminaComesBackOverADayOnlyUnderTheHeaderAndNeverBeyondTheLimit()
    {
        int most = GameUtils.GetMaxStamina();
        Data.stamina.value = 0;
        Data.stamina.start_time = MyTimeManager.Now;
        Header.Show();

        Pass(s_Interval - TimeSpan.FromSeconds(5));
        Assert.Equal($"0/{most}", Amount("m_PanelStamina"));
        // Pass adds about one second of its own to the 895, so just under four are left. Both 3
        // and 4 are allowed for rounding.
        Assert.Matches(@"^\+ 1 in 0m[34]s$", Countdown.Text);
        Seconds(5);
        Assert.Equal($"1/{most}", Amount("m_PanelStamina"));

        Header.Hide();
        Pass(8 * s_Interval);
        // Under a hidden header nothing is added. Show then pays the eight missed intervals at
        // once, from 1 to 9.
        Assert.Equal(1, Data.stamina.value);
        Header.Show();
        Assert.Equal(9, Data.stamina.value);

        for (int quarter = 1; quarter <= 24 * 4; quarter++)
        {
            // 96 quarters of an hour make a day. Each adds one point until the limit holds the
            // value.
            Pass(s_Interval);
            Assert.Equal(Math.Min(9 + quarter, most), Data.stamina.value);
        }
        Assert.False(Countdown.IsLive);
        KillAndStart();
        Assert.Equal(most, Data.stamina.value);
    }

    [Theory]
    [InlineData(DBStamina.Regenerating, 10, -5, "10/30", true)]
    [InlineData(DBStamina.Regenerating, 45, 5, "45/30", false)]
    [InlineData(DBStamina.Unlimited, 30, 5, "∞", false)]
    public void AClockSetBackASurplusAndEndlessStaminaGainNothing(int type, int value, int hours, string shown, bool counts)
    {
        Data.stamina = new DBStamina { type = type, value = value, start_time = MyTimeManager.Now };
        Header.Show();
        Pass(TimeSpan.FromHours(hours));

        Assert.Equal((value, shown, counts), (Data.stamina.value, Amount("m_PanelStamina"), Countdown.IsLive));
        Assert.Equal(type != DBStamina.Unlimited, Controls.Click(Part("m_PanelStamina/BtnPlus").GetOrAdd<Button>()));

        Pass(s_Interval);
        // The first case gains a point after one interval on the new clock, so the wait does not
        // last the five hours that were set back.
        Assert.Equal(counts ? value + 1 : value, Data.stamina.value);
    }

    [Fact]
    public void WhatAFullBarLosesComesBackFromThenOn()
    {
        int most = GameUtils.GetMaxStamina();
        Header.Show();
        // Time spent with a full bar earns nothing. If it did, the two missions below would be
        // paid back at once.
        Pass(20 * s_Interval);
        Assert.Equal((1, 1), (OfflineLogic.StartMission(5).success, OfflineLogic.StartMission(5).success));
        Seconds(1.05f);
        Assert.Equal(most - 10, Data.stamina.value);

        Pass(s_Interval / 2);
        OfflineLogic.StartMission(5);
        Pass(s_Interval / 2);
        // Spending halfway does not start the interval anew: two halves still give one point, so
        // 15 spent and 1 regained make 14.
        Assert.Equal(most - 14, Data.stamina.value);
    }

    [Fact]
    public void AnUnreadableGainTakesNoStaminaAway()
    {
        // The gain cannot be read as a number, so the value must stay at 10 and no countdown may
        // promise more.
        Tune("stamina_gain_value", "");
        Data.stamina.value = 10;
        Data.stamina.start_time = MyTimeManager.Now;
        Header.Show();
        Pass(3 * s_Interval);
        Assert.Equal((10, false), (Data.stamina.value, Countdown.IsLive));
    }

    [Fact]
    public void TheClansHallShowsTokensInPlaceOfGoldAndStamina()
    {
        // An empty canvas stands for the hall unless there is a template for it already, since the
        // header goes by the current scene.
        if (Template.Find($"Scenes/{SceneConfig.SCENE_GUILD}") is null) Template.Define($"Scenes/{SceneConfig.SCENE_GUILD}", "<Canvas/>");
        Scenes.Load(SceneConfig.SCENE_GUILD);
        Frames(2);
        Header.Show();
        Header.UpdateClanTokenText(12);
        Assert.Equal("12", Amount("m_PanelClanToken"));
        Assert.Equal((true, false, false), (Part("m_PanelClanToken").Active, Part("m_PanelGold").Active, Part("m_PanelStamina").Active));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(7, 7)]
    [InlineData(499, 10)]
    [InlineData(500, 20)]
    [InlineData(2000, 30)]
    public void CoinsFlyToTheCounterWhichEndsOnTheTrueBalanceAlsoInAPause(int gain, int coins)
    {
        Header.Show();
        Clock.Scale = 0;
        var cell = Cell(RewardType.gold, gain);
        long before = Data.gold;
        // The gold is paid before the effect starts. The counter has to hold back the gain, even
        // when UpdateUI is called during the flight.
        Data.gold += gain;

        CountFXManager.ShowFXCountRewards([cell]);
        var flying = SceneObject.FindAll<CoinMoveFX>();
        Assert.Equal(coins, flying.Count);
        Header.UpdateUI();
        Seconds(0.8f);
        Assert.Equal($"{before}", Amount("m_PanelGold"));

        var counter = Part("m_PanelGold/Icon").Position;
        if (gain > 0) PlayUntil(() => flying[0].IsLive && Vector2.Distance(flying[0].Position, counter) < 20, 1);
        // As the first coin arrives, the counter must lie strictly between the old and the new
        // balance, so it neither waits for the last coin nor jumps ahead.
        if (gain > 0) Assert.InRange(long.Parse(Amount("m_PanelGold")), before + 1, Data.gold - 1);
        Seconds(1);
        Assert.Equal($"{before + gain}", Amount("m_PanelGold"));
        Assert.Empty(SceneObject.FindAll<CoinMoveFX>());
        // The coins are extra objects: the reward cell stays, and the icon is back at its own size
        // after the hits.
        Assert.Equal((true, Vector2.One), (cell.IsLive, Part("m_PanelGold/Icon").LocalScale));
    }

    [Fact]
    public void ACountThatIsOvertakenOrHiddenStillEndsOnTheBalance()
    {
        Header.Show();
        // Each change comes 0.2 seconds after the last, so a count is overtaken by the next one,
        // once downwards and once upwards.
        foreach (long gold in (long[])[90_000, 12, 5_000_000_000])
        {
            Data.gold = gold;
            Header.UpdateUI();
            Seconds(0.2f);
        }
        Header.Hide();
        // Hiding cuts the last count short, and the full balance must be written at once. Large
        // amounts are abbreviated.
        Assert.Equal("5B", Amount("m_PanelGold"));
    }

    [Fact]
    public void WhatHasNoCounterFliesIntoTheBag()
    {
        Header.Show();
        var cell = Cell(RewardType.revive, 2);

        CountFXManager.ShowFXCountRewards([cell]);
        // Besides the cell itself there is one more ItemReward, the copy that flies. The cell is
        // invisible meanwhile, so the reward is not seen twice.
        var copy = Assert.Single(SceneObject.FindAll<ItemReward>(), found => found != cell);
        Assert.Equal((0, RewardType.revive), (cell.Get<Group>()?.Opacity, copy.data.type));
        Seconds(1.3f);
        // UpdateUI makes the cell visible again, so it can be used for another reward.
        cell.UpdateUI();
        Assert.Equal((true, 1), (copy.IsDestroyed, cell.Get<Group>()?.Opacity));
    }

    [Fact]
    public void LootThatIsPaidAlreadyIsCountedInBeforeTheEye()
    {
        var cell = Cell(RewardType.gold, 300);
        long before = Data.gold;
        Data.gold += 300;

        PopupSmallInfo.Open();
        var collecting = Header.Collect([cell]);
        Assert.Equal((true, $"{before}"), (Header.isShow, Amount("m_PanelGold")));
        Seconds(1.6f);
        // The counting takes place above the open popup, which needs a higher order than the top
        // dialog.
        Assert.Equal((true, $"{Data.gold}"), (Header.Get<Canvas>()?.Order > Canvas.TopDialog?.Order, Amount("m_PanelGold")));
        Await(collecting);
        // Collect had to show the header itself, so it hides it again and gives back the usual
        // order.
        Assert.Equal((false, (int)PopupOrder.UIHeader), (Header.isShow, Header.Get<Canvas>()?.Order));
    }

    [Fact]
    public void ACounterNeverRunsAheadOfAPrizeThatIsAnnouncedFirst()
    {
        Header.Show();
        long before = Data.ruby;
        Data.ruby += 80;
        var claim = Claiming.Show(new BaseRewardResponse { success = 1, data = new() { ruby = 80 } }, present: async answer =>
        {
            // A second passes between the payment and the flight. In this time the counter must
            // not show the new rubies yet.
            await Later.RealSeconds(1);
            CountFXManager.ShowFXCountRewards([Cell(RewardType.ruby, 80)]);
            await Later.RealSeconds(2);
        });
        List<long> shown = [];
        while (!claim.IsCompleted)
        {
            Frames(1);
            shown.Add(long.Parse(Amount("m_PanelRuby")));
        }
        Assert.Equal((before, before + 80), (shown[0], shown[^1]));
        // The values of all frames are already in rising order, so the counter never ran ahead and
        // fell back.
        Assert.Equal(shown.Order(), shown);

        // What does not fly is counted in the end.
        Data.ruby += 5;
        Await(Claiming.Show(new BaseRewardResponse { success = 1, data = new() { ruby = 5 } }, present: _ => Task.CompletedTask));
        Seconds(1);
        // 80 from the first claim and 5 from this one, which had no effect to bring them to the
        // counter.
        Assert.Equal($"{before + 85}", Amount("m_PanelRuby"));
    }

    [Fact]
    public void TheWayBackRunsThroughTheTitlesFromTheLastToTheFirst()
    {
        List<string> left = [];
        Header.Show();
        foreach (string title in (string[])["ok", "claim"]) Header.ShowTitle(new HeaderTitleModel(title, () => left.Add(title)));
        Frames();

        for (int press = 0; press < 2; press++)
        {
            Assert.True(Controls.Click(Part("m_BtnBack").GetOrAdd<Button>()));
            Frames(2);
            // The first press removes "claim" and uncovers "ok". The second calls the handler of
            // "ok", but the title still reads OK, as nothing lies below it.
            Assert.Equal("OK", Part("m_LbTitle").GetOrAdd<Label>().Text);
        }
        Assert.Equal(["claim", "ok"], left);
    }

    // Everywhere but at home, where the player stands in the titles' place.
    [Fact]
    public void WhatBorrowsTheHeaderGivesItBack()
    {
        Header.Show();
        Header.ShowTitle(new HeaderTitleModel("claim", null));
        PopupSettings.Open();
        Assert.False(HasWayBack);
        // Borrows the header a second time while the settings still have it. Closing the settings
        // must then bring back both the header and its title.
        Await(Header.Collect([Cell(RewardType.gold, 300)]));
        PopupSettings.Dismiss();
        Assert.Equal((true, true), (Header.isShow, HasWayBack));
    }

    static bool HasWayBack => Part("m_BtnBack").GetOrAdd<Button>().IsLive;

    static Label Countdown => Part("txtStaminaCountdown").GetOrAdd<Label>();

    /// <summary>
    /// Walks down the path name by name. A part that is missing fails the assertion at once, since
    /// null is not a SceneObject.
    /// </summary>
    static SceneObject Part(string path) =>
        path.Split('/').Aggregate(Header.Object, (above, name) => Assert.IsType<SceneObject>(above.FindBelow(name)));

    static string Amount(string panel) => Part($"{panel}/Amount").GetOrAdd<Label>().Text;

    /// <summary>
    /// The extra 1.05 seconds give a refresh that runs once a second time to happen, so a little
    /// more than the given time goes by.
    /// </summary>
    static void Pass(TimeSpan time)
    {
        Clock.Fake(Clock.UtcNow + time);
        Seconds(1.05f);
    }

    static ItemReward Cell(RewardType type, int count)
    {
        // The cell gets a canvas of its own, outside the header, so that a flight has a place to
        // start from.
        var cell = Template.Load("ItemReward")?.Instantiate(new SceneObject("Rewards").Add<Canvas>().Object).Get<ItemReward>();
        Assert.NotNull(cell);
        cell.SetData(new ItemRewardData { type = type, count = count });
        return cell;
    }
}
