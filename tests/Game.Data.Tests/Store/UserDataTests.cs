/*
 * Checks the player's progress values, which are stored as text under keys and read back as
 * numbers, worlds and rooms. The constructor stores the guest, names it in the preferences and
 * sets the number of worlds before each test. The tests then write through UserData and read back
 * both the result and, in places, the raw stored text.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class UserDataTests : StoreTest
{
    public UserDataTests()
    {
        StoreGuest();
        Preferences.SetString(GamePlayerPrefs.PREF_GAME_PLAYER_ID, PlayerId);
        // Changes the row object that the list hands out, without saving it. The limit of 42 in
        // the tests below rests on later reads seeing this same object.
        Assert.Single(DBHelper.GetList<DBGameConfig>(), row => row.name == "max_world").value = "42";
    }

    [Fact]
    public void TheDefaultIsForAMissingValueAndNotForAnUnreadableOne()
    {
        UserData.SetDataString("unreadable", "abc");
        UserData.SetDataString("empty", "");

        Assert.Equal((7, 7, 0), (UserData.GetDataInt("missing", 7), UserData.GetDataInt("empty", 7), UserData.GetDataInt("unreadable", 7)));
        Assert.Equal((1, 2), (UserData.CountShowPopup("a"), UserData.CountShowPopup("a")));
        // The tuple is evaluated from left to right: asking for the level stores the starting 1,
        // which the raw read then finds.
        Assert.Equal((1, "1"), (UserData.GetEndlessLevel(), UserData.GetDataString(UserData.KEY_ENDLESS_LEVEL)));
    }

    /// <summary>
    /// Before each row, world 2 is won and world 3 has a time of 50. Winning world 3 in 200 opens
    /// world 4, whose time is still 0. A shorter time of 20 leaves the 50, a time of 0 wins
    /// nothing, and world 1000 is not stored.
    /// </summary>
    [Theory]
    [InlineData(3, 200, true, 4, 0, 200)]
    [InlineData(3, 200, false, 3, 200, 200)]
    [InlineData(3, 20, false, 3, 50, 50)]
    [InlineData(2, 200, true, 3, 50, 200)]
    [InlineData(5, 200, false, 3, 50, 200)]
    [InlineData(3, 0, true, 3, 50, 50)]
    [InlineData(1000, 200, true, 3, 50, 0)]
    public void OnlyCompletingTheBestWorldOpensTheNext(int world, int time, bool won, int bestWorld, int bestTime, int worldTime)
    {
        UserData.SetWorldLevelComplete(2, 100, isComplete: true);
        UserData.SetWorldLevelComplete(3, 50, isComplete: false);

        UserData.SetWorldLevelComplete(world, time, won);

        Assert.Equal((bestWorld, bestWorld), (UserData.GetBestWorld(), UserData.GetCurWorldID()));
        Assert.Equal((bestTime, worldTime), (UserData.GetBestTimeCurrentWorld(), UserData.GetWorldLevelComplete(world)));
    }

    [Theory]
    [InlineData(0, 5, 1)]
    [InlineData(3, 5, 3)]
    [InlineData(9, 5, 5)]
    [InlineData(43, 43, 42)]
    public void TheCurrentWorldIsBroughtBackAmongThePlayableOnes(int stored, int best, int playable)
    {
        UserData.SetBestWorld(best);
        UserData.SaveStoryID(stored);

        Assert.Equal(playable, UserData.GetCurWorldID());
        // The corrected number must also have been written back, so this has to follow the call
        // that corrects it.
        Assert.Equal(playable, UserData.GetDataInt(UserData.KEY_WORLD_STORY));
    }

    [Fact]
    public void TheBestRoomOnlyMovesForward()
    {
        // World and room are compared as numbers, world first. As text, "2_10" would come before
        // "2_9", and room 30 of world 1 must not beat world 2.
        UserData.UpdateNextRoom(2, 9);
        UserData.UpdateNextRoom(2, 10);
        UserData.UpdateNextRoom(1, 30);

        Assert.Equal("2_10", UserData.GetDataString(UserData.BEST_WORLD_TIME));
    }
}
