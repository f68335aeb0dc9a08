/*
 * Checks how a price button sells: what it shows for a deal, which presses count, and in what
 * order rule, redraw, reward and end follow. The constructor opens a popup with one price button,
 * and Sell puts a deal on it. The sale reads m_Deal through a delegate, so a test can change the
 * deal while a purchase is under way. Grant, Changed and Done write to m_Steps, whose order or
 * count is then compared, and presented errors gather in m_Notices. Further tests put a token
 * shop, an amount picker and countdowns into the same popup.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Tests;

public sealed class PayingTests : PointerTest
{
    /// <summary>
    /// Holds "rule" for each run of Grant, with the product's id behind it if there was a store
    /// purchase, and "changed" and "done" from the sale's callbacks.
    /// </summary>
    readonly List<string> m_Steps = [];
    readonly List<ErrorNotice> m_Notices = [];
    readonly Popup m_Popup;
    readonly PriceButton m_Button;

    Deal m_Deal = Price.Free;

    public PayingTests()
    {
        // The prices below rest on these balances: 60 rubies can be paid, while 130 leave 30
        // missing.
        Data.ruby = 100;
        Data.gold = 0;
        ErrorPresenter.Presented += m_Notices.Add;
        m_Popup = PopupSmallInfo.Open();
        m_Button = Add<PriceButton>();
        Seconds(0.5f);
    }

    /// <summary>
    /// Large amounts are shortened, 5e9 to 5B, and 150.7 rubies lose their fraction. An ad reads
    /// "Free" like the daily gift, but has a look of its own.
    /// </summary>
    public static TheoryData<string, double, string, string> Units => new()
    {
        { "daily_free", 0, "go", "Free" },
        { "ad", 1, "special", "Free" },
        { "gold", 5e9, "claim", "5B" },
        { "ruby", 150.7, "claim", "150" },
        { "key_pet_gold", 1, "claim", "1" },
        { "usd", 4.99, "go", "$4.99" },
    };

    [Theory]
    [MemberData(nameof(Units))]
    public void EachUnitOfTheTablesHasItsColourAndItsWords(string unit, double amount, string look, string words)
    {
        Sell(Assert.NotNull(Price.FromUnit(unit, amount, "place", "product")));
        Assert.Equal((look, words), (m_Button.Button.Look, Reading(m_Button)));
    }

    /// <summary>
    /// Null keeps a mistyped unit in a table from being given away for nothing.
    /// </summary>
    [Fact]
    public void AnUnknownUnitIsNotFree() =>
        Assert.All(new[] { null, "", "2", "gems" }, unit => Assert.Null(Price.FromUnit(unit, 1, "", "")));

    [Fact]
    public void ASaleRedrawsBeforeItsRewardAndNoOtherPressOfItsPopupCountsUntilItIsOver()
    {
        Sell(Price.Ruby(60));
        Click(m_Button);
        // The reward is still on screen, so neither this second press nor a claim started on the
        // popup itself may reach the rule.
        m_Button.Button.Press();
        Claiming.Start(m_Popup, () => Grant(null));
        Assert.Equal(["rule", "changed"], m_Steps);

        TakeReward();
        Claiming.Start(m_Popup, () => Grant(null));
        // Taking the reward adds "done" and opens the popup to claims again. The last claim passes
        // no callback, so it adds "rule" without "changed".
        Assert.Equal(["rule", "changed", "done", "rule"], m_Steps);
    }

    [Fact]
    public void AnotherPressWhereAClaimWasBuysNothingAndOneElsewhereSellsAtOnce()
    {
        var other = Add<PriceButton>();
        other.Button.Rect.Position = new(0, -200);
        // Present returns a finished task, so no reward popup covers the button and further
        // presses really land on it.
        foreach (var button in new[] { m_Button, other })
            button.Sell(new Sale(() => m_Deal, GrantOnce) { Present = _ => Task.CompletedTask });
        Click(m_Button);
        // Nine presses, 0.2 seconds apart, hit the spot where the free claim was. The deal there
        // now costs 60 rubies, which the player has, so one press too many would buy it.
        Hammer(m_Button.Button.Rect.CanvasCenter, presses: 9, every: 0.2f);
        Assert.Equal(["rule"], m_Steps);
        Click(other);
        Assert.Equal(["rule", "rule"], m_Steps);

        // Turns the free deal into one for 60 rubies during the first claim, as when a daily gift
        // is used up.
        BaseResponse GrantOnce(PurchaseItemData? purchase)
        {
            m_Deal = Price.Ruby(60);
            return Grant(purchase);
        }
    }

    [Fact]
    public void WhoBuysTheSameAgainAfterItsPrizeIsHeardThoughHeClicksOnAndOn()
    {
        m_Deal = Price.Ruby(2);
        m_Button.Sell(new Sale(() => m_Deal, Grant) { Present = _ => Task.CompletedTask });
        Seconds(2);
        Click(m_Button);
        // A message covers the button for a second after the purchase, and the presses begin soon
        // after it has gone.
        PopupMessage.Show("A prize");
        Seconds(1);
        PopupMessage.instance?.RemovePopup();
        Seconds(0.3f);
        Hammer(m_Button.Button.Rect.CanvasCenter, presses: 4, every: 1);
        // More than two steps means that, besides the first purchase, at least two of the four
        // later presses were sold.
        Assert.NotInRange(m_Steps.Count, 0, 2);
    }

    [Fact]
    public void WhatIsSoldOutLockedOrWaitingSaysWhyAndAWaitEndsByItself()
    {
        var opens = MyTimeManager.Now.AddSeconds(3);
        // Counts down to a fixed moment and gives a smaller wait at each call. The array below
        // holds one snapshot of it, while Show gets the method itself and can ask again.
        Deal Waiting() => new(Price.Free) { Wait = (opens - MyTimeManager.Now).TotalSeconds };
        (Deal, string)[] closed =
            [(Waiting(), "Again in 0:00:03"), (m_Deal with { Left = 0 }, "Sold out"), (m_Deal with { Locked = "Later" }, "Later")];
        foreach (var (deal, why) in closed)
        {
            Sell(deal);
            Click(m_Button);
            Assert.Equal(("off", why), (m_Button.Button.Look, Toast.instance?.Text));
        }
        Assert.Empty(m_Steps);

        m_Button.Show(Waiting);
        Assert.Equal("0:00:03", Reading(m_Button));
        // Three seconds were left at most, so 3.2 are enough for the button to become free with no
        // press or redraw from the test.
        Seconds(3.2f);
        Assert.Equal(("go", "Free"), (m_Button.Button.Look, Reading(m_Button)));
    }

    [Fact]
    public void WhatIsPaidRingsAndWhatIsTooDearKnocks()
    {
        Sell(Price.Ruby(60));
        Click(m_Button);
        Assert.Contains("sfx_btn_buy", Heard());
        Assert.DoesNotContain("sfx_refuse", Heard());

        TakeReward();
        // Heard lists what is playing at this moment, so the sound of the purchase must have died
        // away before its absence is checked.
        Seconds(2);
        Sell(Price.Ruby(130));
        Click(m_Button);
        Assert.Contains("sfx_refuse", Heard());
        Assert.DoesNotContain("sfx_btn_buy", Heard());
    }

    [Fact]
    public void WhatIsTooDearIsRedAndAsksForWhatIsMissingUntilTheBalanceCoversIt()
    {
        var amount = m_Button.Object.FindBelow("m_Price")!.Get<Label>()!;
        Sell(Price.Ruby(130));
        m_Button.Button.Press();
        Assert.NotEqual(Color.White, amount.Color);
        Data.ruby = 130;
        // The balance was set directly, so the event has to be posted for the button to learn of
        // it and drop its warning colour.
        Messages.Post(GameEvent.UPDATE_MONEY);
        Assert.Equal(Color.White, amount.Color);

        Sell(Price.Of(RewardType.key, 10, "gold"));
        m_Button.Button.Press();
        // The first press came with 100 rubies against a price of 130, so 30 are asked for. The
        // press for keys leads instead to a popup that names the item and the amount of 10.
        Assert.Equal(30, Assert.IsType<ErrorNotice.BuyRuby>(m_Notices[0]).Needed);
        Assert.Equal(("Gold Key", "10"), (Part<Label>("txtName").Text, Part<Label>("txtAmount").Text));
        Assert.Empty(m_Steps);
    }

    /// <summary>
    /// The steps are counted while the reward is still open, so "stays" gives "rule" and "changed"
    /// without "done". A closed popup still gets what the ad was watched for but is not redrawn. A
    /// deal that sold out or now costs rubies must not reach the rule.
    /// </summary>
    [Theory]
    [InlineData("stays", 2)]
    [InlineData("closes", 1)]
    [InlineData("sells out", 0)]
    [InlineData("costs rubies", 0)]
    public void TheDealIsAskedAgainAfterTheAd(string meanwhile, int steps)
    {
        Sell(Price.Ad("test"));
        Click(m_Button);
        if (meanwhile == "closes") m_Popup.Hide();
        if (meanwhile == "sells out") m_Deal = m_Deal with { Left = 0 };
        if (meanwhile == "costs rubies") m_Deal = Price.Ruby(10);

        Seconds(PopupAd.Seconds + 0.5f);
        Click("m_BtnTake");
        Assert.Equal(steps, m_Steps.Count);
    }

    [Fact]
    public void MoneyAndRubiesCanBeRefusedAndTheRuleSeesTheStoresRecord()
    {
        m_Deal = Price.Ruby(10);
        m_Button.Sell(new Sale(() => m_Deal, Grant)
        {
            Confirm = deal => deal.Price.Kind == PriceKind.Money
                ? Task.FromResult(true)
                : PopupConfirmRuby.ShowAsync(m_Button.Object, new ConfirmItemData { deal = deal }),
        });
        // Both deals are refused with Escape. The money deal comes last and stays in m_Deal, so
        // the click after the loop buys the pack.
        foreach (var deal in new[] { m_Deal, Price.Money("pack", 2) })
        {
            m_Deal = deal;
            Click(m_Button);
            Seconds(0.5f);
            Assert.True(deal.Price.Kind == PriceKind.Money ? PopupDemoStore.IsOpen : PopupConfirmRuby.IsOpen);
            Tap(Key.Escape);
            Seconds(0.5f);
        }
        Click(m_Button);
        Seconds(0.5f);
        Click("BtnBuy");
        // The refusals left no step, and the id shows that the store's purchase record was handed
        // to the rule.
        Assert.Equal(["rule pack"], m_Steps);
    }

    [Theory]
    [InlineData(ErrorCode.NOT_SAVED, 2)]
    [InlineData(ErrorCode.NONE, 0)]
    public void ARefusalShowsItsErrorAndNothingElseAndMayBeTriedAgain(int code, int notices)
    {
        // The second press shows that a refusal leaves the button open to claims: NOT_SAVED is
        // presented twice. NONE presents nothing, yet neither counts as a success nor opens a
        // chest.
        for (int press = 0; press < 2; press++)
            Claiming.Start(m_Button, () => new BaseResponse { error_code = code }, () => m_Steps.Add("changed"));
        Assert.Equal((notices, 0, false), (m_Notices.Count, m_Steps.Count, PopupChestOpen2.IsOpen));
    }

    [Fact]
    public void AShopsCellsAndBalanceFollowAPurchase()
    {
        State.arena_token = 100;
        int left = 2;
        // The rule itself takes the tokens and lowers the stock; the shop has to read both again
        // after the sale.
        var sale = new Sale(() => new Deal(Price.Of(RewardType.arena_token, 40)) { Left = left }, purchase =>
        {
            left--;
            State.arena_token -= 40;
            return Grant(purchase);
        });
        var shop = Add<TokenShop>();
        shop.Show(RewardType.arena_token, [new Ware("Coins", [new ItemRewardData { count = 5 }], sale)]);
        Frames(2);

        // The labels read balance, count, name, stock and price. From 100 tokens, two purchases at
        // 40 leave 60 and then 20, and the second one uses up the stock.
        foreach (string reading in new[] { "60 ×5 Coins 1 left 40", "20 ×5 Coins Sold out" })
        {
            Click(shop.Wares.CellAt(0)!.Get<OfferCell>()!.Buy);
            TakeReward();
            Assert.Equal(reading, Reading(shop));
        }
    }

    [Fact]
    public void AnAmountStaysWithinItsLimitAndItsPriceFollows()
    {
        var picker = Add<AmountPicker>();
        picker.Changed += m_Button.Refresh;
        m_Button.Show(() => Price.Ruby(100).Times(picker.Amount));
        picker.Begin(most: 8);
        Frames(2);
        Click("m_BtnLess");
        Assert.Equal(1, picker.Amount);

        Part<Slider>("m_Slider").Value = 7;
        Click("m_BtnMore");
        Click("m_BtnMore");
        // From 7 the first press reaches the limit of 8 and the second changes nothing, so the
        // price is 8 times 100.
        Assert.Equal(("×8", "800", 8), (Reading(picker), Reading(m_Button), Part<Slider>("m_Slider").Value));

        // Even a limit of zero leaves an amount of one, which keeps the price at 100 and not at
        // nothing.
        picker.Begin(most: 0);
        Assert.Equal("100", Reading(m_Button));
    }

    [Fact]
    public void TimeLeftAsksOnceASecondEndsOnceAndStopsWithItsPopup()
    {
        var time = Add<TimeLeft>();
        float end = Clock.RealTime + 3;
        int asked = 0, ended = 0;
        // Starts the count again from its own end, as a page does that reloads when its time is
        // up.
        void Begin() => time.Count(Left, () =>
        {
            ended++;
            Begin();
        });
        double Left()
        {
            asked++;
            return end - Clock.RealTime;
        }
        Begin();
        Seconds(1.5f);
        // After 1.5 of 3 seconds the time was asked for twice, at the start and one second later,
        // not once a frame.
        Assert.Equal(("0:00:02", 2), (time.Label.Text, asked));
        Seconds(5);
        // The restarted count finds its time already past. It must not end again at once, or the
        // two would call each other without a stop.
        Assert.Equal(("0:00:00", 1), (time.Label.Text, ended));

        end = Clock.RealTime + 2;
        Begin();
        m_Popup.Hide();
        Seconds(3);
        // The two seconds ran out while the popup was hidden, so the end is held back and told
        // once the popup shows again.
        Assert.Equal(1, ended);
        m_Popup.Show();
        Frames(3);
        Assert.Equal(2, ended);
    }

    [Fact]
    public void EachMidnightIsToldOnce()
    {
        int days = 0;
        Add<TimeLeft>().UntilNextDay(() => days++);
        for (int day = 1; day <= 2; day++)
        {
            // Each round moves the clock a whole day on, which crosses one midnight; the seconds
            // after it would reveal a second call.
            Clock.Fake(Clock.UtcNow.AddDays(1));
            Seconds(3);
            Assert.Equal(day, days);
        }
    }

    /// <summary>
    /// Joins the visible, non-empty labels in the order of the tree, so one string checks both
    /// wording and arrangement.
    /// </summary>
    static string Reading(Component control) => string.Join(' ', control.Object.GetAllInChildren<Label>()
        .Where(label => label.IsLive && label.Text != "").Select(label => label.Text));

    /// <summary>
    /// Needs a template named like the type. The control becomes a child of the popup and so is
    /// hidden along with it.
    /// </summary>
    T Add<T>() where T : Component => Template.Load(typeof(T).Name)!.Instantiate<T>(m_Popup.Object);

    void Sell(Deal deal)
    {
        m_Deal = deal;
        m_Button.Sell(new Sale(() => m_Deal, Grant) { Changed = () => m_Steps.Add("changed"), Done = () => m_Steps.Add("done") });
    }

    BaseResponse Grant(PurchaseItemData? purchase)
    {
        // Without a store purchase the id is null, and Trim turns "rule " into "rule".
        m_Steps.Add($"rule {purchase?.iap_id}".Trim());
        return OfflineLogic.Grant(new OfferData { gold = 5 }, "test");
    }

    static IEnumerable<string?> Heard() => Sound.Playing.Select(voice => Path.GetFileName(voice.Clip?.Name));

    /// <summary>
    /// Waits for the chest's button, takes the reward and returns after the popup has closed, which
    /// lets the sale reach its end.
    /// </summary>
    void TakeReward()
    {
        PlayUntil(() => PopupChestOpen2.IsOpen && Shows("btnOk"));
        Click("btnOk");
        PlayUntil(() => !PopupChestOpen2.IsOpen);
        Seconds(0.5f);
    }
}
