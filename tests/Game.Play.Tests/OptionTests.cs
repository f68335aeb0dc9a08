/*
 * Starts the real program with command-line switches and checks the JSON object on the last line
 * it prints. Run gives each call a new data folder here, so no test sees another's player, and it
 * checks the exit code before it parses.
 */
using Gildrun.Data;
using Newtonsoft.Json.Linq;

namespace Gildrun.Tests;

/// <summary>The options that all switches share.</summary>
public class OptionTests : ProgramTest
{
    /// <summary>
    /// The exit code Run must see for a refused command, in place of its default 0.
    /// </summary>
    const int Misused = 2;

    [Theory]
    [InlineData(2, 1)]
    [InlineData(4, 1)]
    [InlineData(5, 0.5f)]
    [InlineData(20, 0.5f)]
    [InlineData(42, 1)]
    public void WhoeverHasReachedAWorldIsAsStrongAsItIsMadeFor(int world, float strength)
    {
        var account = Run($"make --reach {world} --strength {strength}");

        // Health should be ten times attack, each within 5%: at strength 0.5 and a scale of 1,
        // attack is about 20 and health about 200.
        float attack = 40 * DBHelper.GetWorldByIndex(world)!.enemy_scale * strength;
        Assert.Equal(world, (int)account["world"]!);
        Assert.InRange((float)account["atk"]! / attack, 0.95f, 1.05f);
        Assert.InRange((float)account["hp"]! / attack, 9.5f, 10.5f);
    }

    /// <summary>
    /// The step lies between worlds 4 and 5, and is compared without tolerance.
    /// </summary>
    [Theory]
    [InlineData(4, 1)]
    [InlineData(5, 1.2)]
    public void PastHisThirdDayAPlayerWhoPaysNothingMeetsStrongerEnemies(int world, double difficulty) =>
        Assert.Equal(difficulty, (double)Run($"play story:{world} --reach {world} --bot --fast --seconds 2")["difficulty"]!);

    /// <summary>
    /// Run turns the underscore into a space after splitting, so date and time arrive as one word.
    /// </summary>
    [Fact]
    public void TheDateIsTheGamesAndItsServers() =>
        Assert.Equal("2031-03-12 10:00", (string?)Run("make --reach 3 --date 2031-03-12_10:00")["date"]);

    [Fact]
    public void TheNamedHeroFightsWithTheNamedWeaponAndPerks()
    {
        var run = Run("play story:2 --bot --fast --reach 2 --hero Ninja:2 --weapon IronMace:3 --perks Stormbreaker");

        // The answer names hero and weapon without the number after the colon.
        Assert.Equal(("Ninja", "IronMace"), ((string?)run["hero"], (string?)run["weapon"]));
        Assert.True((long)run["damage"]!["Stormbreaker"]! > 0);
    }

    [Fact]
    public void AnAreasTourBeginsAtHomeAndNamesItsPopups()
    {
        var tour = Run("tour --bot --fast --reach 20 --only settings");

        // The second check looks among the property names of places.
        Assert.Contains("PopupGiftCode", tour["popups"]!.Values<string>());
        Assert.DoesNotContain("first mission", (JObject)tour["places"]!);
    }

    /// <summary>
    /// The error must name the offending word, except in the last row, where it says "No hero".
    /// </summary>
    [Theory]
    [InlineData("--nonsense", "--nonsense")]
    [InlineData("bench crowd --reach 2", "--reach")]
    [InlineData("tour --bot --fast --only nowhere", "nowhere")]
    [InlineData("play nothing:1", "nothing")]
    [InlineData("play story:1 --bot --fast --hero Nobody", "Nobody")]
    [InlineData("make --reach 2 --date tomorrow", "tomorrow")]
    [InlineData("make --reach 2 --strength 0.1", "No hero")]
    public void WhatCannotBeIsRefusedByName(string command, string named) =>
        Assert.Contains(named, (string?)Run(command, Misused)["error"]);
}
