/*
 * Runs single boss fights in the real program and judges them by the report that Run returns. The
 * options decide what a fight can show: a hero who stands still and can't die lets the boss go
 * through its behaviours until time is up, while a moving bot has to win.
 */
using Newtonsoft.Json.Linq;

namespace Gildrun.Tests;

/// <summary>One boss, played alone.</summary>
public class BossPlayTests : ProgramTest
{
    [Fact]
    public void ABossShowsAllThatItHasToAHeroWhoStandsAndCannotFall()
    {
        var run = Run("play boss:gold_witch2 --bot --fast --still --immortal --seconds 90");

        var boss = Assert.Single(run["bosses"]!);
        Assert.Equal(("time", "gold_witch2", false), ((string?)run["result"], (string?)boss["code"], (bool)boss["beaten"]!));
        // Each behaviour listed for the boss must have run at least once within the 90 seconds;
        // one that stays at zero can't be reached in play.
        Assert.All(((JObject)boss["behaviours"]!).PropertyValues(), runs => Assert.True((int)runs > 0));
        Assert.True((long)run["hurt_by"]!["gold_witch2"]! > 0);
    }

    [Fact]
    public void TheRunIsWonWithTheOneBoss()
    {
        var run = Run("play boss:act4_boar1 --bot --fast --immortal");

        // With no wave passed over, the win comes from the boss alone and not from skipped parts
        // of the run.
        Assert.Equal(("win", 0), ((string?)run["result"], (int)run["waves_passed_over"]!));
        Assert.True((bool)Assert.Single(run["bosses"]!)["beaten"]!);
    }

    /// <summary>
    /// Three seconds are enough, because only the boss that appears is checked and not the outcome.
    /// </summary>
    [Theory]
    [InlineData(3, "great_fire_dragon_boss_slayer")]
    [InlineData(4, "great_ice_dragon_boss_slayer")]
    public void EachIslesDragonCanBeFoughtInAnyWeek(int isle, string dragon) =>
        Assert.Equal(dragon, (string?)Assert.Single(Run($"play slayer:{isle} --bot --fast --seconds 3")["bosses"]!)["code"]);
}
