/*
 * Checks how talents are drawn, priced and learned, singly and as a quick list. CheckUpgradeStatus
 * or GetListUpgradeable first fixes what is on offer, then DoUpgrade or DoUpgradeMultiple is given
 * that offer and must judge it against the present state. Progress is the number of the last
 * talent bought, and the twelve price rows built by Prices decide what comes next.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

public sealed class TalentTests : GuestTest
{
    public TalentTests()
    {
        Data.level = 5;
        Data.gold = 10_000;
        Data.ruby = 0;
        State.rune = 0;
        Prices(_ => { });
    }

    /// <summary>
    /// Adds up levels rather than talents, so a talent raised twice counts as two.
    /// </summary>
    static int Levels => DBHelper.GetListPlayerUpgrades().Sum(talent => talent.level);

    [Fact]
    public void TheTalentLastDrawnIsBoughtOnceAndOutlivesACrash()
    {
        var status = OfflineLogic.CheckUpgradeStatus();

        Assert.Equal(1, OfflineLogic.DoUpgrade(status).success);
        // The same status is spent after one use, so a repeated call cannot charge or raise twice.
        Assert.Equal(0, OfflineLogic.DoUpgrade(status).success);

        KillAndStart();
        Assert.Equal(status.nextUpgrade?.upgrade_name, Assert.Single(DBHelper.GetListPlayerUpgrades()).upgrade_name);
        // One talent costs 100 of the 10,000 gold, and the number becomes 0 because the rows count
        // from zero.
        Assert.Equal((9900, 0), (Data.gold, UserData.GetUpgradeNumber()));
        Assert.Equal(GameUtils.CalcHeroPower(DBHelper.GetCurrentHero()!.CalcStats()), Data.total_power);
        Assert.Contains(TaskConstant.TASK_UPDATE_PLAYER_UPGRADE, Queued());
    }

    [Theory]
    [InlineData(0, 6, 0, 100, ErrorCode.UPGRADE_NOT_ENOUGH_LEVEL, 0)]
    [InlineData(5, 1, 0, 100, ErrorCode.UPGRADE_NOT_ENOUGH_RUNE, 1)]
    [InlineData(0, 1, 0, 70, ErrorCode.UPGRADE_NOT_ENOUGH_GOLD, 30)]
    [InlineData(0, 1, 10, 0, ErrorCode.RUBY_NOT_ENOUGH, 10)]
    [InlineData(12, 1, 0, 100, ErrorCode.UPGRADE_NO_UPGRADES, 0)]
    public void ARefusalNamesWhatIsMissingAndTakesNothing(int number, int level, int rubies, int gold, int refusal, int missing)
    {
        // The stored number is the last one bought, so the one before is set to make this row
        // next. 12 lies past the table, which ends at 11.
        UserData.SetUpgradeNumber(number - 1);
        Prices(row => (row.unlock_level, row.ruby_price) = (level, rubies));
        // Taken while there is still 10,000 gold; with the gold lowered afterwards, the purchase
        // has to check again instead of relying on the status.
        var stale = OfflineLogic.CheckUpgradeStatus();
        Data.gold = gold;

        var answer = OfflineLogic.DoUpgrade(stale);

        Assert.Equal((refusal, refusal), (answer.error_code, OfflineLogic.CheckUpgradeStatus().error_code));
        // The three shortfalls are summed so that one column serves every case, for example 100 -
        // 70 = 30 gold.
        Assert.Equal((missing, gold, 0), (answer.gold_need + answer.ruby_need + answer.resourceNeed, Data.gold, Levels));
    }

    [Fact]
    public void ARubyPriceTakesNoGoldAndAForcedTalentAtItsTopLeavesItToChance()
    {
        Prices(row => (row.force, row.ruby_price) = ("StartPerk", 10));
        Data.ruby = 25;

        Assert.Equal("StartPerk", Learn().data?.player_upgrade?.upgrade_name);
        // The first purchase brought StartPerk to its top, so the force no longer applies. The
        // pattern also fails when no talent came back.
        Assert.True(Learn().data?.player_upgrade is { upgrade_name: not "StartPerk" });
        Assert.Equal((10_000, 5), (Data.gold, Data.ruby));
    }

    [Fact]
    public void AnAdPaysForOneTalentAfterThreePaidOnes()
    {
        // Three talents at 100 leave 50, too little for a fourth, so its success has to come from
        // the ad.
        Data.gold = 350;
        for (int paid = 0; paid < 3; paid++) Learn();

        Assert.Equal(1, Learn().success);
        Assert.Equal(ErrorCode.UPGRADE_NOT_ENOUGH_GOLD, Learn().error_code);
        Assert.Equal((4, 50), (Levels, Data.gold));
    }

    /// <summary>
    /// After number 3 the list holds 4 to 8 and stops at five, although 9 could be paid too. Number
    /// 5 takes the rune; after 8 without runes it ends at 9, since 10 needs one. With 199 gold the
    /// second talent is out of reach.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 10_000, 5, 1)]
    [InlineData(8, 0, 10_000, 1, 0)]
    [InlineData(3, 1, 199, 1, 0)]
    [InlineData(9, 1, 10_000, 2, 1)]
    public void TheQuickListGoesAsFarAsThePlayerCanPay(int last, int runes, int gold, int count, int runesPaid)
    {
        UserData.SetUpgradeNumber(last);
        State.rune = runes;
        Data.gold = gold;

        var quick = OfflineLogic.GetListUpgradeable();
        Assert.Equal((count, 100 * count, runesPaid), (quick.upgradeList.Count, quick.price_gold, quick.price_rune));

        Assert.Equal(1, OfflineLogic.DoUpgradeMultiple(quick.upgradeList).success);
        Assert.Equal(0, OfflineLogic.DoUpgradeMultiple(quick.upgradeList).success);
        Assert.Equal((count, gold - 100 * count, runes - runesPaid), (Levels, Data.gold, State.rune));
    }

    [Fact]
    public void AQuickListIsBoughtWholeOrNotAtAllAndNamesEachTalentOnce()
    {
        Prices(row => row.force = "Strength");
        Learn();
        // Number 0 is learned and 5 needs a rune the player lacks, so the list is 1 to 4 and costs
        // 400.
        var list = OfflineLogic.GetListUpgradeable().upgradeList;
        Data.gold = 399;
        Assert.Equal((1, 1), (OfflineLogic.DoUpgradeMultiple(list).gold_need, Levels));

        Data.gold = 400;
        var raised = OfflineLogic.DoUpgradeMultiple(list).data!;
        // Four raises of one talent come back as a single entry, from level 1 to 5.
        Assert.Equal((5, 1), (Assert.Single(raised.player_upgrade).level, raised.old_values["Strength"]));
    }

    /// <summary>
    /// Asks for a fresh status each time, so a refusal here is not due to a stale one.
    /// </summary>
    static UpgradeResponse Learn() => OfflineLogic.DoUpgrade(OfflineLogic.CheckUpgradeStatus());

    /// <summary>
    /// Builds the rows from the defaults on each call, so changes from an earlier call are not
    /// carried over.
    /// </summary>
    static void Prices(Action<DBUpgradePrice> change)
    {
        var rows = Enumerable.Range(0, 12).Select(number => new DBUpgradePrice { id = number + 1, number = number, price = 100 }).ToList();
        rows.ForEach(change);
        DBHelper.SaveConfigs(rows);
    }
}
