/*
 * Breaks a stored save in several ways and checks how much of the guest comes back. StoreGuest
 * writes the guest, Restart lets a backup be taken, and most of the damage is done after a Crash,
 * when the game no longer holds the file. The next use of Store opens the file and repairs it, so
 * a test that leaves out Restart has no backup to fall back on.
 */
using Gildrun.Data;
using SQLite;

namespace Gildrun.Tests;

public sealed class DamageTests : StoreTest
{
    const int PageSize = 4096;

    /// <summary>
    /// The first text breaks off after 12, which could begin a longer number, so rune comes back as
    /// 7 from the backup, while the finished login_day_count of 13 stays.
    /// </summary>
    [Theory]
    [InlineData("""{"login_day_count":13,"rune":12""", 13)]
    [InlineData("""{"login_day_count":13,"keys":{"gold":""", 13)]
    [InlineData("no JSON at all", 12)]
    [InlineData("", 12)]
    public void ADamagedStateKeepsWhatCanBeReadAndTakesTheRestFromTheBackup(string damaged, int loginDays)
    {
        StoreGuest();
        Restart();
        Tamper($"update DBGameData set db_data = '{damaged}'");
        // A start that finds the damage must not take it into the backup.
        Restart();
        Restart();

        var gameData = StoredGameData;
        ExpectError("DBGameData.db_data");
        Assert.Equal((5_000_000_000, loginDays, 7), (gameData.gold, gameData.data.login_day_count, gameData.data.rune));
        // Several starts have met the same damage by now, yet a single kept file is expected, with
        // the text unchanged.
        Assert.Equal(damaged, File.ReadAllText(Assert.Single(Directory.GetFiles(KeptFolder))));
        AssertGuestsPossessions();
    }

    [Fact]
    public void WithoutABackupADamagedStateStillLosesNeitherGoldHeroesNorItems()
    {
        StoreGuest();
        // The state starts over at login day 1, while gold survives because it has a column of its
        // own.
        Tamper("update DBGameData set db_data = '{{', db_stamina = null");

        var gameData = StoredGameData;
        ExpectError("DBGameData.db_data");
        Assert.Equal((5_000_000_000, 1, 30), (gameData.gold, gameData.data.login_day_count, gameData.stamina.value));
        AssertGuestsPossessions();
    }

    [Fact]
    public void AMemberOfTheWrongKindCostsOnlyItself()
    {
        StoreGuest();
        // With no backup taken, rune and the keys fall back to 0, and graveyard_TNT keeps its 3
        // beside them.
        Tamper("""update DBGameData set db_data = json_set(db_data, '$.rune', 'many', '$.keys', null, '$.unheard_of', 1)""");

        var state = StoredGameData.data;
        ExpectError("rune");
        Assert.Equal((0, 3, 0), (state.rune, state.graveyard_TNT, state.GetKey_Gold()));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    [InlineData(PageSize * 50)]
    public void AFileThatWasCutShortComesBackFromTheBackup(int length)
    {
        StoreGuest();
        Restart();
        Crash();
        using (var file = File.OpenWrite(FilePath)) file.SetLength(length);

        AssertGuestsPossessions();
        Assert.Equal(7, StoredGameData.data.rune);
        // SQLite takes a file of zero bytes for a new, empty database, so length 0 brings no
        // error.
        if (length > 0) ExpectError("database");
    }

    [Fact]
    public void ABadPageLosesNothingOfTheOtherTablesEvenWhatIsNewerThanTheBackup()
    {
        StoreGuest();
        Restart();
        byte[] olderBackup = File.ReadAllBytes(BackupPath);
        Store.DeletePlayerEquipmentId("boots");
        Store.AddNewItem(Gear("newest"));
        Crash();
        // The backup put back here still has the boots and lacks "newest", so the gear expected
        // below must come from the damaged file itself.
        File.WriteAllBytes(BackupPath, olderBackup);
        Spoil(nameof(DBPlayerHero));
        Spoil(nameof(DBEnemy));

        Assert.Equal(["bow", "newest"], GearUids());
        Assert.Single(Store.GetPlayerHeros());
        Assert.NotEmpty(Store.GetEnemyConfigs());
        Assert.NotEmpty(Directory.GetFiles(KeptFolder, "*damaged*.db"));
        ExpectError("Opening the database");
    }

    [Fact]
    public void ATableThatCannotBeReadIsNotAnEmptyOne()
    {
        StoreGuest();
        TamperWhileOpen("alter table DBPlayer rename to Elsewhere");

        Assert.Throws<SQLiteException>(() => Store.FindPlayerId());
    }

    [Fact]
    public void HalfAPackageIsNotKeptAndTheContentComesOnceItIsWhole()
    {
        // Read before Folders.Assets is redirected. The half file then goes into a folder of the
        // test's own and leaves the shared package whole.
        byte[] whole = File.ReadAllBytes(Path.Combine(Folders.Assets, DBService.DB_FILE_NAME));
        Folders.Assets = Directory.CreateDirectory(Path.Combine(Folders.Data, "assets")).FullName;
        string package = Path.Combine(Folders.Assets, DBService.DB_FILE_NAME);
        File.WriteAllBytes(package, whole[..(whole.Length / 2)]);

        StoreGuest();
        Assert.Empty(Store.GetHeros());
        ExpectError("Copying the packaged database");
        ExpectError("Taking the new content");

        File.WriteAllBytes(package, whole);
        Restart();
        Assert.NotEmpty(Store.GetHeros());
        AssertGuestsPossessions();
    }

    /// <summary>
    /// Overwrites the root page of a table with zeros, so that its rows can no longer be reached
    /// through it. The game must be down. SQLite counts pages from 1: a table rooted at page 5 is
    /// wiped from byte 4 * 4096 = 16384.
    /// </summary>
    static void Spoil(string table)
    {
        int page;
        using (var file = new SQLiteConnection(FilePath))
        {
            file.ExecuteScalar<string>("pragma writable_schema = on");
            page = file.ExecuteScalar<int>("select rootpage from sqlite_master where name = ?", table);
        }
        using var bytes = File.OpenHandle(FilePath, access: FileAccess.Write);
        RandomAccess.Write(bytes, new byte[PageSize], (page - 1L) * PageSize);
    }
}
