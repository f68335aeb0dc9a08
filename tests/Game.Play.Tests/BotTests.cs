/*
 * Plays whole runs, tours, rough sessions and benches in the real program and checks the figures
 * each one reports. Play takes several command lines and gives back their reports in the same
 * order, which the comparisons by index depend on. Fixed seeds make the runs repeatable, so the
 * ranges describe the game's balance and a failure points to a change in the game.
 */
using Newtonsoft.Json.Linq;

namespace Gildrun.Tests;

/// <summary>Whole runs by the bot, each in a process of the real program. Any logged error ends that with a failure.</summary>
public class BotTests : ProgramTest
{
    // Many times what the longest takes on a busy machine: it only turns a hang into a failure.
    [Fact]
    public void ANewcomerWinsTheFirstWorldInMostRunsAndGrowsOnTheWay()
    {
        var runs = Play(Enumerable.Range(1, 6).Select(seed => $"play story:1 --bot --fast --seed {seed} --load"));

        var wins = runs.FindAll(run => (string?)run["result"] == "win");
        // Up to two of the six seeds may lose. Level and time are checked for the wins only, since
        // a lost run can end early, but the limit on garbage holds for all six.
        Assert.InRange(wins.Count, 4, 6);
        Assert.All(wins, run => Assert.InRange((int)run["level"]!, 12, 26));
        Assert.All(wins, run => Assert.InRange((float)run["game_seconds"]!, 200, 330));
        Assert.All(runs, run => Assert.InRange((int)run["garbage_bytes_per_frame"]!, 0, 4096));
    }

    /// <summary>
    /// Standing still must lose even with some gear in the second world, so a win elsewhere shows
    /// that movement matters.
    /// </summary>
    [Fact]
    public void AHeroWhoStandsStillLoses() =>
        Assert.All(
            Play(["play story:1 --bot --fast --seed 1 --still", "play story:2 --bot --fast --seed 2 --still --gear 1"]),
            run => Assert.Equal("lose", (string?)run["result"]));

    /// <summary>
    /// One win among four seeds is enough: the gear must make the world winnable, not certain.
    /// </summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(3, 4)]
    public void ALaterWorldComesToItsEndAndCanBeWonInGear(int world, int gear) =>
        Assert.Contains(
            Play(Enumerable.Range(1, 4).Select(seed => $"play story:{world} --bot --fast --seed {seed} --gear {gear}")),
            run => (string?)run["result"] == "win");

    [Fact]
    public void TheSameSeedGivesTheSameRun()
    {
        var runs = Play(["play story:1 --bot --fast --seed 7", "play story:1 --bot --fast --seed 7", "play story:1 --bot --fast --seed 8"]);
        // A measured time differs from run to run even with one seed. It is removed from all
        // three, so that it can't cause the difference expected for seed 8 either.
        runs.ForEach(run => run.Remove("update_ms_p99"));
        Assert.Equal($"{runs[0]}", $"{runs[1]}");
        Assert.NotEqual($"{runs[0]}", $"{runs[2]}");
    }

    [Fact]
    public void RunsThatShareAProcessAreThoseOfPlay()
    {
        // Seeds 1 to 3 in processes of their own, against three seeds in one process. Equal sums
        // of kills and wins show that nothing left over from one run changes the next.
        var alone = Play(Enumerable.Range(1, 3).Select(seed => $"play story:4 --reach 4 --bot --fast --seed {seed}"));
        var together = Run("bench worlds --only 4 --seeds 3");

        Assert.Equal(alone.Sum(run => (int)run["kills"]!), (int)together["kills"]!);
        Assert.Equal(alone.Count(run => (string?)run["result"] == "win"), (int)together["wins"]!);
    }

    [Fact]
    public void TheTourOpensAndClosesEveryPlace()
    {
        var places = (JObject)Play(["tour --bot --fast"])[0]["places"]!;
        Assert.All(
            ["result", "home", "PopupSettings", "PopupStamina", "resumed"], place => Assert.Contains(place, places));
    }

    [Fact]
    public void TheGearTourLeavesTheHeroNoWeaker()
    {
        var line = Play(["tour --bot --fast --reach 20 --only gear"])[0];
        // Only the lower bound matters: power may grow by any amount, but must not fall.
        Assert.InRange((long)line["after"]!["power"]!, (long)line["before"]!["power"]!, long.MaxValue);
        Assert.Contains("SceneEquipment", (JObject)line["places"]!);
    }

    [Fact]
    public void TheDailyPlayerClaimsOnBothSidesOfAChangeOfSeason()
    {
        // Starts on the last day of a month and plays two days, so the second day falls into the
        // next month and its season.
        var line = Play(["tour --bot --fast --reach 5 --days 2 --runs 1 --date 2029-01-31"])[0];

        var popups = line["popups"]!.Values<string>().ToHashSet();
        Assert.Superset(new HashSet<string?> { "PopupBattlePass", "PopupDailyQuest", "PopupPatrol", "PopupMailContent" }, popups);
        Assert.Equal(27, (int)line["last_day"]!["season"]!);
        Assert.InRange((int)line["last_day"]!["pass_points"]!, 1, 1000);
    }

    [Fact]
    public void ARoughPlayerBreaksNothing()
    {
        string[] ways = ["--seed 1", "--seed 2 --gear 15", "--seed 3 --stay"];
        var sessions = Play(ways.Select(how => $"monkey --fast --minutes 10 {how}"));

        // The places of all sessions are joined, so the three ways of playing need to reach the
        // expected ones only between them.
        var places = sessions.SelectMany(session => ((JObject)session["places"]!).Properties()).Select(place => place.Name).ToHashSet();
        Assert.Superset(new HashSet<string> { "Home 1", "PopupSettingInGame", "UIMissionComplete" }, places);
    }

    [Fact]
    public void TheFullCrowdIsCarriedWithoutGarbage()
    {
        var bench = Play(["bench crowd --frames 300"])[0];
        Assert.Equal((400, 500), ((int)bench["enemies"]!, (int)bench["bullets"]!));
        Assert.InRange((int)bench["pickups"]!, 2800, 3000);
        // Far stricter than the 4096 bytes allowed in a whole run: at most 64 bytes a frame with
        // 400 enemies and 500 bullets.
        Assert.InRange((int)bench["garbage_bytes_per_frame"]!, 0, 64);
    }
}
