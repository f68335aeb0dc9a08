/*
 * Checks the lookups behind the battle pass, shop, arena and clan. Each test saves a small config
 * table or tunes a setting, sets the player's State where needed, and compares the answers of
 * BattlePassUtils or DBHelper at the edges of a range. The rows are chosen so that a wrong
 * boundary or filter picks a different one.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Quests;

namespace Gildrun.Tests;

public sealed class ShopAndPassQueryTests : PlayerTest
{
    [Fact]
    public void ThePassRunsInTheFirstShownSeasonThatHoldsThisMoment()
    {
        var now = MyTimeManager.Now;
        // Season 1 ends at this moment and season 2 is hidden. Season 3 starts now and comes
        // before season 4, so the start counts as inside and the end as outside.
        DBHelper.SaveConfigs([Season(1, 1, -9, 0), Season(2, 0, -1, 5), Season(3, 1, 0, 5), Season(4, 1, -1, 5)]);
        Assert.Equal((true, 3), BattlePassUtils.GetRunningSeason());

        SkipDays(5);
        Assert.False(BattlePassUtils.IsSeasonRunning(3));
        Assert.NotEqual((true, 3), BattlePassUtils.GetRunningSeason());

        DBBattlePassSeason Season(int number, int show, int from, int to) =>
            new() { id = number, season = number, show = show, start_date = now.AddDays(from), end_date = now.AddDays(to) };
    }

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(199, 1, 2)]
    [InlineData(200, 2, 3)]
    [InlineData(999, 3, 3)]
    public void TokensLieBetweenTwoLevelsOfThePass(int tokens, int level, int next)
    {
        // The steps lie at 100, 200 and 300 tokens. Below the first the level is already 1, 199
        // still gives 1 while 200 gives 2, and past the last the next reward stays the third.
        DBHelper.SaveConfigs([.. Enumerable.Range(1, 3).Select(id => new DBBattlePassReward { id = id, rewardId = id, token = id * 100 })]);
        State.bp_token = tokens;

        Assert.Equal((level, next), (BattlePassUtils.GetCurrentBPLevel(), BattlePassUtils.GetNextReward(tokens, season: 0)?.rewardId));
    }

    [Fact]
    public void ThePassShowsTheDrawnTasksOfItsSeasonAndRepeatsItsLastPrice()
    {
        Tune(("bp_pass_price", "50,,400"));
        int season = DBHelper.GetListBPSeasons()[0].season;
        // Only the second daily task is drawn, so a list of the season's whole set would fail.
        State.bp_daily_tasks = [DBHelper.GetListDBBattlePassTaskForType(season, "daily")[1].action];

        Assert.Equal(State.bp_daily_tasks, DBHelper.GetListBPTask(season, "daily").Select(task => task.action));
        // A missing price counts as 0, and a pass beyond the list takes the last price, 400.
        Assert.Equal([50, 0, 400, 400], Enumerable.Range(0, 4).Select(DBHelper.GetPriceBPByPass));
    }

    [Fact]
    public void ANewDayResetsOnlyTheCountersOfMoneyPacksThatAnAdOrNothingBuys()
    {
        List<DBShopItem> items = [Item(1, "Gold", "ad"), Item(2, "Ruby", "daily_free"), Item(3, "Gold", "ruby"), Item(4, "Chest", "ad")];
        DBHelper.SaveConfigs(items);
        // An item has three separate counters: its plain name for purchases, and the same name
        // behind ads_ and free_.
        foreach (string prefix in new[] { "", "ads_", "free_" }) items.ForEach(item => DBHelper.SetShopBuy(prefix + item.name_code, 2));

        DBHelper.ResetShopItemWatch();
        DBHelper.ResetShopItemFree();

        // Items 1 and 2 are cleared here, but only item 2 in the free counter. Item 3 costs ruby
        // and item 4 is no money pack, so both keep 2.
        Assert.Equal([0, 0, 2, 2], items.Select(item => DBHelper.GetShopItemWatch(item.name_code)));
        Assert.Equal([2, 0, 2, 2], items.Select(item => DBHelper.GetShopItemFree(item.name_code)));
        Assert.Equal([2, 2, 2, 2], items.Select(item => DBHelper.GetShopBuy(item.name_code)));

        static DBShopItem Item(int id, string category, string secondUnit) =>
            new() { id = id, name_code = $"item{id}", category = category, data = { alt_price_unit = secondUnit } };
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(2, 2)]
    [InlineData(3, 2)]
    [InlineData(500, 4)]
    public void AnArenaRankFindsItsBracketAndTheLastOneIsOpenEnded(int rank, int? bracket)
    {
        // Rank 500 lies past 10 but still falls in the bracket from 4, because that one is open;
        // rank 0 lies before the first and finds none.
        DBHelper.SaveConfigs([Bracket(1, 1), Bracket(2, 3), Bracket(4, 10, isOpen: 1)]);

        Assert.Equal(bracket, DBHelper.GetDBArenaRewardOfTypeAndRank("Gold", rank)?.from);

        static DBArenaReward Bracket(int from, int to, int isOpen = 0) =>
            new() { id = from, rank_type = "Gold", from = from, to = to, data = { infinite_rank_receive = isOpen } };
    }

    [Fact]
    public void AClanHasThePrivilegesOfAllItsLevelsSummed()
    {
        DBHelper.SaveConfigs([Level(1, "StatBoost", 0.5f), Level(2, "no such thing", 7), Level(3, "StatBoost", 1.5f)]);

        Assert.Empty(DBHelper.GetClanPrivilege(0));
        Assert.Equal(0.5f, DBHelper.GetClanPrivilege(2)[ClanPrivilege.StatBoost]);
        // Level 3 sums 0.5 and 1.5 to 2, and a privilege with an unknown name is collected under
        // None.
        Assert.Equal(new() { [ClanPrivilege.StatBoost] = 2, [ClanPrivilege.None] = 7 }, DBHelper.GetClanPrivilege(3));

        static DBClanLevel Level(int level, string privilege, float value) =>
            new() { id = level, level = level, data = { privileges = [new() { stat_type = privilege, stat_value = value }] } };
    }
}
