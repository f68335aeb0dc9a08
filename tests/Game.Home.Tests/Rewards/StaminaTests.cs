/*
 * Checks the stamina pop-up by buying each kind of pack: by ad, by rubies and by money. The
 * constructor sets the balances and replaces the price rows before each test, so the expected
 * numbers follow from this class alone. A test opens the pop-up, pays, and takes the reward
 * through Claim, which leaves the chest closed again for the next step.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;

namespace Gildrun.Tests;

public sealed class StaminaTests : PointerTest
{
    /// <summary>
    /// These match staminaId in the rows below and also end the names of the objects that ButtonOf
    /// looks up.
    /// </summary>
    const int ByAd = 1, ByRubies = 2, ByManyRubies = 3, ByMoney = 4;

    int m_Closings;

    public StaminaTests()
    {
        // The 200 rubies pay for the pack at 80 and leave 120, but fall short of the one at 220.
        Data.stamina.value = 0;
        Data.ruby = 200;
        DBHelper.ReplaceItems<DBStaminaConfig>(
        [
            new() { id = 1, staminaId = ByAd, type = 1, value = 15, price_unit = "ad", count = 3 },
            new() { id = 2, staminaId = ByRubies, type = 1, value = 20, price_unit = "ruby", price = 80 },
            new() { id = 3, staminaId = ByManyRubies, type = 1, value = 60, price_unit = "ruby", price = 220 },
            new() { id = 4, staminaId = ByMoney, type = 2, value = 30, price_unit = "usd", price = 15, iap_id = "unlimited" },
        ]);
    }

    [Fact]
    public void RubiesBuyAPackOnceHoweverHastyTheClicksAndTooFewBuyNothing()
    {
        Open();
        Click(ButtonOf(ByManyRubies));
        Assert.Equal((0, 200, true), (Data.stamina.value, Data.ruby, PopupStamina.IsOpen));
        Seconds(0.5f);
        Tap(Key.Escape);
        Seconds(0.5f);

        var button = ButtonOf(ByRubies);
        Click(button);
        // Calls the handler directly, past any check of whether the button can still be hit, so a
        // second charge would show in the balance after the restart.
        button.Click?.Invoke();
        Assert.Equal(20, Claim().count);
        Assert.Equal((1, 1, false), (m_Closings, State.count_buy_stamina_item, PopupStamina.IsOpen));
        KillAndStart();
        Assert.Equal((20, 120), (Data.stamina.value, Data.ruby));
    }

    [Fact]
    public void AdsPayWhenWatchedToTheEndAfterTheirWaitAndAsOftenAsIsTuned()
    {
        // The row allows 3 ads; the loop gets 4 paid, so the tuned number decides. The wait of 1
        // is a minute, hence the limit of 61 seconds.
        Tune("cf_max_ad_stamina", "4");
        Tune("stamina_ads_wait", "1");
        Open();
        WatchAd("m_BtnBuy", toItsEnd: false);
        Assert.Equal(0, Data.stamina.value);

        for (int ad = 1; ad <= 4; ad++)
        {
            PlayUntil(() => ButtonOf(ByAd).Look == "special", mostSeconds: 61);
            Seconds(0.5f);
            WatchAd("m_BtnBuy");
            Claim();
            Open();
            Assert.Equal((15 * ad, "off"), (Data.stamina.value, ButtonOf(ByAd).Look));
        }
        Seconds(61);
        Assert.Equal("off", ButtonOf(ByAd).Look);
    }

    [Fact]
    public void TheStoreCanBeRefusedAndItsEndlessStaminaEndsThePopupForGood()
    {
        Open();
        Click(ButtonOf(ByMoney));
        Seconds(0.5f);
        Tap(Key.Escape);
        Assert.Equal(DBStamina.Regenerating, Data.stamina.type);

        Seconds(0.5f);
        Click(ButtonOf(ByMoney));
        Seconds(0.5f);
        Click("BtnBuy");
        Claim();
        Open();
        // Two closings: one from the purchase, and one from the second Open, which calls back
        // although no pop-up stays open.
        Assert.Equal((DBStamina.Unlimited, 200, false, 2), (Data.stamina.type, Data.ruby, PopupStamina.IsOpen, m_Closings));
    }

    static Button ButtonOf(int pack) =>
        Part<ItemStamina>($"ItemStamina{pack}").Object.GetAllInChildren<Button>().Single(button => button.IsLive);

    void Open()
    {
        PopupStamina.getInstance().Show("", () => m_Closings++);
        Seconds(0.5f);
    }

    ItemRewardData Claim()
    {
        PlayUntil(() => PopupChestOpen2.IsOpen && Shows("btnOk"));
        // Read before the click, since the stage goes with the pop-up.
        var reward = Part<FindStage>("m_Stage").Cell.data;
        Click("btnOk");
        PlayUntil(() => !PopupChestOpen2.IsOpen);
        Seconds(0.5f);
        return reward;
    }
}
