/*
 * Covers how stamina is gained, bought and spent, and how revives are paid for. The constructor
 * gives the player 150 rubies and a small price table, from which the expected amounts follow.
 * Purchases go through APIHelper and its callback, while regeneration, missions and revives call
 * OfflineLogic directly; both change the same player data, which some tests reload by a restart.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

public sealed class StaminaTests : GuestTest
{
    const int AdPack = 1;
    const int RubyPack = 2;
    const int UnlimitedPack = 4;

    public StaminaTests()
    {
        Data.ruby = 150;
        // The unlimited pack has id 3 but staminaId 4, so a lookup by the wrong column finds
        // nothing for it.
        DBHelper.ReplaceItems<DBStaminaConfig>(
        [
            new() { id = 1, staminaId = AdPack, value = 15, price_unit = "ad", count = 3 },
            new() { id = 2, staminaId = RubyPack, value = 20, price_unit = "ruby", price = 80 },
            new() { id = 3, staminaId = UnlimitedPack, value = 30, price_unit = "usd", price = 15 },
        ]);
    }

    /// <summary>
    /// Amounts are relative to the maximum. Two below plus 5 stops at the maximum, while 7 above
    /// stays there: the cap neither adds to a surplus nor cuts it.
    /// </summary>
    [Theory]
    [InlineData(-10, 5, -5)]
    [InlineData(-2, 5, 0)]
    [InlineData(7, 5, 7)]
    public void RegenerationStopsAtTheMaximum(int fromMaximum, int gain, int fromMaximumAfter)
    {
        Data.stamina.value = GameUtils.GetMaxStamina() + fromMaximum;

        Assert.Equal(1, OfflineLogic.GainStamina(gain).success);
        Assert.Equal(GameUtils.GetMaxStamina() + fromMaximumAfter, Data.stamina.value);
    }

    [Fact]
    public void ThreeAdPacksFitInATimeFrame()
    {
        Assert.Equal([0, 0, 0], [Buy(AdPack).error_code, Buy(AdPack).error_code, Buy(AdPack).error_code]);
        // The count of ad packs must outlive a restart, or restarting would renew the allowance.
        KillAndStart();
        Assert.Equal(ErrorCode.STAMINA_REACH_LIMIT, Buy(AdPack).error_code);

        Clock.Fake(Noon.AddDays(1));
        Assert.Equal(1, Buy(AdPack).success);
    }

    [Fact]
    public void ARubyPackSurvivesAKillWithItsPriceAndARefusalChangesNothing()
    {
        int full = Data.stamina.value;
        Buy(RubyPack);
        KillAndStart();
        Assert.Equal((70, full + 20), (Data.ruby, Data.stamina.value));
        Assert.Contains("task_update_stamina", Queued());

        // Comparing player data and queue as whole text catches a change in any written field.
        string before = Json.Write(new object[] { Data, Queued() });
        var refusal = Buy(RubyPack);

        // The need is the shortfall, not the price: 80 - 70 = 10.
        Assert.Equal((0, ErrorCode.RUBY_NOT_ENOUGH, 10), (refusal.success, refusal.error_code, refusal.ruby_need));
        Assert.Equal(before, Json.Write(new object[] { Data, Queued() }));
    }

    [Fact]
    public void UnlimitedStaminaIsNeverSpentAndEveryPurchaseIsAnswered()
    {
        // An unknown pack and a money pack without purchase data are both refused, and neither
        // enters the totals checked below.
        Assert.Equal([0, 0], [Buy(99).success, Buy(UnlimitedPack).success]);
        Assert.Equal(DBStamina.Unlimited, Buy(UnlimitedPack, new PurchaseItemData { iap_id = "unlimited" }).data!.stamina_type);

        Assert.Equal((0, 150), (Buy(RubyPack).success, Data.ruby));
        Assert.Equal((1, 30), (OfflineLogic.StartMission(1000).success, Data.stamina.value));
        Assert.Equal((1, 15), (State.purchase_count, State.usd_spent));
        Assert.Equal("unlimited", Assert.Single(DBHelper.GetList<DBPlayerShopItem>()).iap_id);
    }

    [Fact]
    public void RevivesCostAnItemOrRubies()
    {
        Data.revive = 1;
        OfflineLogic.UsingRevive("test");
        // The one revive is already gone, and this second use must not take the count below zero.
        OfflineLogic.UsingRevive("test");
        OfflineLogic.UsingReviveRuby(100, 1);
        var refusal = OfflineLogic.UsingReviveRuby(80, 2);

        Assert.Equal((0, 50), (Data.revive, Data.ruby));
        Assert.Equal((ErrorCode.REVIVE_RUBY_NOT_ENOUGH, 30), (refusal.error_code, refusal.ruby_need));
    }

    /// <summary>
    /// Demands exactly one answer, given before BuyStamina returns; a missing, late or repeated
    /// callback fails the test.
    /// </summary>
    static BuyStaminaResponse Buy(int pack, PurchaseItemData? purchase = null)
    {
        List<BuyStaminaResponse?> answers = [];
        APIHelper.BuyStamina(pack, purchase, (_, _, answer) => answers.Add(answer));
        return Assert.Single(answers)!;
    }
}
