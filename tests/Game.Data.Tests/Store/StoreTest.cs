using Gildrun.Data;
using SQLite;

namespace Gildrun.Tests;

/// <summary>A test of the database file, with ways to reach behind the store's back.</summary>
public abstract class StoreTest : GameTest
{
    protected const string PlayerId = "guest";

    protected static DBService Store => DBService.getInstance();
    protected static string FilePath => Path.Combine(Folders.Data, DBService.DB_FILE_NAME);
    protected static string BackupPath => FilePath + ".backup";
    protected static string KeptFolder => Path.Combine(Folders.Data, "kept");
    protected static DBGameData StoredGameData => Assert.Single(Store.GetList<DBGameData>());

    /// <summary>Stores a guest with a hero, two pieces of gear and some progress.</summary>
    protected static DBGameData StoreGuest()
    {
        var gameData = DBGameData.NewGameData();
        gameData.playerUid = PlayerId;
        gameData.gold = 5_000_000_000;
        gameData.data.login_day_count = 12;
        gameData.data.graveyard_TNT = 3;
        gameData.data.rune = 7;
        Assert.True(Store.Transaction(() =>
        {
            Store.SavePlayer(new DBPlayer { uid = PlayerId, username = "Guest" });
            Store.AddNewItem(gameData);
            Store.AddNewItem(new DBPlayerHero { uid = "hero", playerUid = PlayerId, hero_name_code = "Knight", level = 9 });
            Store.AddNewItems([Gear("bow"), Gear("boots")]);
        }));
        return gameData;
    }

    protected static DBPlayerEquipmentItem Gear(string uid) => new() { uid = uid, playerUid = PlayerId, e_name_code = "Crossbow" };

    protected static IEnumerable<string> GearUids() => Store.GetList<DBPlayerEquipmentItem>().Select(item => item.uid);

    protected static void AssertGuestsPossessions()
    {
        Assert.Equal(PlayerId, Store.FindPlayerId());
        Assert.Equal(9, Assert.Single(Store.GetPlayerHeros()).level);
        Assert.Equal(["boots", "bow"], GearUids().Order());
    }

    /// <summary>Runs statements on the file while the game is down.</summary>
    protected static void Tamper(params string[] statements)
    {
        Crash();
        TamperWhileOpen(statements);
    }

    protected static void TamperWhileOpen(params string[] statements)
    {
        using var file = new SQLiteConnection(FilePath);
        foreach (string statement in statements) file.Execute(statement);
    }

    /// <summary>Ends the game, and lets one more start take its backup.</summary>
    protected static void Restart()
    {
        Crash();
        // Closing waits for the backup.
        DBService.getInstance().Close();
    }
}
