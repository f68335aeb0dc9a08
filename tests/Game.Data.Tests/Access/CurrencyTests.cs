/*
 * Checks how DBHelper changes the player's balances: the amounts, the running totals, the report
 * handed back to the caller and the limits of the number types. The tests work on Game and State,
 * which start with 500 gold.
 */
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class CurrencyTests : PlayerTest
{
    [Fact]
    public void SpendingGoldKeepsTheTotalsAndReportsTheChange()
    {
        Game.gold = 100;
        State.gold_spent = 50;
        // The stale location must be overwritten in place and the caller's own item kept, which
        // the order of the keys below shows.
        var report = new Dictionary<string, string> { ["item"] = "bow", ["location"] = "stale" };

        DBHelper.DecreaseGold(Game, 30, "shop", report);

        // 100 - 30 leaves 70, 50 + 30 makes 80 spent, and the total of 150 is the two together.
        Assert.Equal((70, 80, 150), (Game.gold, State.gold_spent, Game.total_gold));
        Assert.Equal("30", State.limited_offer_data.trigger_limited_offer["SpendGold"]);
        Assert.Equal(["item", "location", "asset_type", "change_type", "change_value", "change_after", "change_before"], report.Keys);
        Assert.Equal(["bow", "shop", "gold", "decrease", "30", "70", "100"], report.Values);
    }

    [Fact]
    public void BalancesTakeLargeAmountsAndStopAtTheirLimits()
    {
        DBHelper.IncreaseGold(Game, 3_000_000_000, "test");
        Assert.Equal(3_000_000_500, Game.gold);

        DBHelper.DecreaseGold(Game, 3_000_000_000, "test");
        // The balance holds more than an int, but the spent counter stops at int.MaxValue.
        Assert.Equal((500, int.MaxValue), (Game.gold, State.gold_spent));

        DBHelper.IncreaseRuby(Game, long.MaxValue, "test");
        Assert.Equal(long.MaxValue, Game.ruby);

        DBHelper.DecreaseGold(Game, 501, "test");
        Assert.Equal(0, Game.gold);

        // Cut down to 32 bits this amount would be 5, so the assertions tell a capped conversion
        // from a wrapped one. Spending 7 then lowers the balance and leaves the total at its cap.
        DBHelper.IncreaseSeasonEventToken(Game, (1L << 32) + 5, "test");
        DBHelper.DecreaseSeasonEventToken(Game, 7, "test");
        Assert.Equal(int.MaxValue - 7, State.season_event_data.season_event_token);
        Assert.Equal(int.MaxValue, State.season_event_data.total_season_event_token);
    }

    [Theory]
    [InlineData("SeasonEventCoin", "season_event_coin")]
    [InlineData("MiniEventMonopolyToken", "mini_event_monopoly_token")]
    [InlineData("MiniEventMonopolyElectiveDice", "mini_event_monopoly_elective_dice")]
    [InlineData("MiniEventWhackAMoleToken", "mini_event_whackamole_token")]
    [InlineData("MiniEventBounceWickToken", "mini_event_bouncewick_token")]
    [InlineData("SkipAdsToken", "skip_ads_token")]
    [InlineData("ArenaTicket", "arena_ticket")]
    [InlineData("ArenaToken", "arena_token")]
    [InlineData("PetTrainingMaterial", "training_material")]
    [InlineData("SpecialPetTrainingMaterial", "training_special_material")]
    public void EachSmallBalanceChangesItsOwnFieldUnderItsOwnName(string balance, string asset)
    {
        var report = new Dictionary<string, string>();
        // Invoke fills in no optional arguments, so all four are passed. A misspelt name is
        // skipped by the null check and shows up as a failed assertion, because 50 - 8 = 42 is
        // then missing from the saved state.
        typeof(DBHelper).GetMethod($"Increase{balance}")?.Invoke(null, [Game, 50L, "test", null]);
        typeof(DBHelper).GetMethod($"Decrease{balance}")?.Invoke(null, [Game, 8L, "test", report]);

        Assert.Contains($"\"{asset}\":42", Json.Write(State));
        Assert.Equal((asset, "50", "42"), (report["asset_type"], report["change_before"], report["change_after"]));
    }
}
