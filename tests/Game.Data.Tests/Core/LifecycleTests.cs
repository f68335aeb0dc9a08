/*
 * Checks what a player's save keeps when the game is left, crashed or started again, and some
 * rules that read from that save. The constructor puts a new save under a fixed id in place before
 * each test case. The tests change it through Player, end the run or start a day, and then read
 * Player again.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Startup;

namespace Gildrun.Tests;

public sealed class LifecycleTests : GameTest
{
    const string PlayerId = "anna";

    /// <summary>
    /// The preference and both uid fields get the same id, so that they name one player.
    /// </summary>
    public LifecycleTests()
    {
        GamePlayerPrefs.SetString(GamePlayerPrefs.PREF_GAME_PLAYER_ID, PlayerId);
        var gameData = DBGameData.NewGameData();
        gameData.playerUid = gameData.uid = PlayerId;
        DBHelper.ReplaceGameData(gameData);
    }

    /// <summary>
    /// Looked up anew at each use, so after a crash it gives the save DBHelper holds then and not
    /// the object from before.
    /// </summary>
    static DBGameData Player => DBHelper.CurrentGameData;

    [Theory]
    [InlineData("close")]
    [InlineData("minimise")]
    [InlineData("change scene")]
    public void GoldThatWaitsForItsSecondIsWrittenFirst(string leaving)
    {
        Template.Define("Scenes/Elsewhere", "<Object/>");
        Frames();
        Player.gold = 777;
        // PersitGameData is not called and no time is played before leaving, so the 777 has to be
        // written by the leaving itself.
        DBHelper.SaveGameData();

        if (leaving == "close") Platform.Close();
        else if (leaving == "minimise") Platform.SetBackground(true);
        else SceneConfig.LoadScene("Elsewhere");
        Crash();

        Assert.Equal(777, Player.gold);
    }

    [Fact]
    public void OnlyTheFirstStartOfADayFillsStaminaAndCountsTheDay()
    {
        string adCount = GamePlayerPrefs.PREF_WATCH_ADS_COUNT + DBHelper.GetListWatchAdReward()[0].location;
        int full = DBHelper.GetConfigInt("stamina_max", 0);

        // Each start begins with stamina 3 and ad count 2. The day's first start fills the
        // stamina, adds a day and clears the ads; the second leaves 3 and 2, and the day count
        // stays 1.
        Assert.Equal((full, 1, 0), Start());
        Assert.Equal((3, 1, 2), Start());
        Clock.Fake(Noon.AddDays(1));
        Assert.Equal((full, 2, 0), Start());

        (int Stamina, int Days, int Ads) Start()
        {
            Player.stamina.value = 3;
            DBHelper.PersitGameData();
            GamePlayerPrefs.SetInt(adCount, 2);
            StartupCheck.CheckOnOpenGame();
            // The crash comes before the values are read, so a change that was never stored would
            // not be counted.
            Crash();
            return (Player.stamina.value, Player.data.login_day_count, GamePlayerPrefs.GetInt(adCount));
        }
    }

    [Fact]
    public void ThePassOpensAtItsLevelOnlyAfterABattleThere()
    {
        Player.level = DBHelper.GetConfigInt("bp_level_show", 4);
        Assert.False(ActionUtils.CanGoTo("battle_pass"));

        // The level alone is not enough: a play has to be counted at that same level.
        GamePlayerPrefs.IncreasePlayCountLevel(Player.level);
        Assert.True(ActionUtils.CanGoTo("battle_pass"));
    }

    [Fact]
    public void CountsStopAtTheirLimits()
    {
        // Taking ten belts stops at 0, and adding 5 to int.MaxValue stays there instead of
        // wrapping round to a negative count.
        MyUtils.AddMaterial(Player, "belt", -10);
        MyUtils.SetElement(Player, 2, int.MaxValue);
        MyUtils.AddElement(Player, 2, 5);

        Assert.Equal((0, int.MaxValue), (MyUtils.GetMaterial(Player, "belt"), MyUtils.GetElement(Player, 2)));
    }
}
