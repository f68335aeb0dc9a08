/*
 * Runs StartUp.MakeReady, or the store and DBHelper below it, on saves that were damaged, emptied
 * or made unreadable. The constructor leaves a stored guest, a backup of it and the guest's id in
 * the preferences, and a test then does its damage. Where the data can be repaired, the start must
 * finish with the guest's possessions. Where reading fails for a while, the start must wait behind
 * a popup until the cause is gone and the button is clicked.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Tests;

/// <summary>The real start-up on a save that is not as it was left.</summary>
public sealed class DamagedStartTests : StoreTest
{
    const long Gold = 5_000_000_000, StartingGold = 500;

    public DamagedStartTests()
    {
        StoreGuest();
        GamePlayerPrefs.SetString(GamePlayerPrefs.PREF_GAME_PLAYER_ID, PlayerId);
        Restart();
    }

    /// <summary>
    /// Gold outlives an unreadable db_data even without a backup, as it stands in its own column.
    /// Once the row or the table is gone, it takes a backup to bring it back, or else the guest
    /// begins with 500.
    /// </summary>
    [Theory]
    [InlineData("update DBGameData set db_data = '{\"log'", true, Gold, "DBGameData.db_data")]
    [InlineData("update DBGameData set db_data = '{\"log'", false, Gold, "DBGameData.db_data")]
    [InlineData("update DBGameData set db_data = NULL", true, Gold, "DBGameData.db_data")]
    [InlineData("update DBGameData set db_data = 'null'", true, Gold, "DBGameData.db_data")]
    [InlineData("update DBGameData set db_data = '{ }'", true, Gold, "DBGameData.db_data")]
    [InlineData("delete from DBGameData", true, Gold, null)]
    [InlineData("delete from DBGameData", false, StartingGold, null)]
    [InlineData("delete from DBPlayer", true, Gold, null)]
    [InlineData("delete from DBPlayer; delete from DBGameData", false, StartingGold, null)]
    [InlineData("drop table DBPlayerHero", true, Gold, "DBPlayerHero.uid is gone")]
    [InlineData("alter table DBGameData drop column gold", true, Gold, "DBGameData.gold is gone")]
    [InlineData("drop table DBGameData", false, StartingGold, "DBGameData.uid is gone")]
    public void TheGuestPlaysOnWithHeroesAndItemsAndTheDamageIsKept(string damage, bool hasBackup, long gold, string? logged)
    {
        // The statements are split because Execute runs one statement at a time.
        Tamper(damage.Split(';'));
        if (!hasBackup) File.Delete(BackupPath);

        Await(StartUp.MakeReady());

        if (logged is not null) ExpectError(logged);
        // In the cases without a backup the damage takes the state with it, so a rune of 7 is
        // expected exactly where there is a backup.
        Assert.Equal((PlayerId, gold, hasBackup), (DBHelper.GetPlayer()?.uid, StoredGameData.gold, StoredGameData.data.rune == 7));
        AssertGuestsPossessions();
        Assert.NotEmpty(Directory.GetFiles(KeptFolder));
    }

    [Theory]
    [InlineData("null")]
    [InlineData("{}")]
    public void AnEmptyStateIsNeverBackedUpOverASoundOne(string state)
    {
        Tamper($"update DBGameData set db_data = '{state}'");
        // This start would normally take a backup. Both texts are valid JSON, so being readable is
        // not enough for a state to replace the backed-up one.
        Restart();
        Assert.Equal(7, Store.GetBackedUpGameData(PlayerId)?.data.rune);
    }

    [Fact]
    public void WithTheFileAndBothPreferenceFilesOverwrittenTheBackupFindsTheGuest()
    {
        Crash();
        // GetFiles does not look into subfolders. Except compares path strings, which works
        // because BackupPath is built from the same Folders.Data.
        foreach (string file in Directory.GetFiles(Folders.Data).Except([BackupPath])) File.WriteAllText(file, new string('x', 5000));

        Await(StartUp.MakeReady());

        ExpectError("Opening the database");
        Assert.Equal((PlayerId, Gold), (DBHelper.GetPlayerId(), DBHelper.CurrentGameData.gold));
        AssertGuestsPossessions();
    }

    [Fact]
    public void ASaveThatCannotBeOpenedHoldsBackTheWholeStartUntilItCan()
    {
        Crash();
        string save = Path.Combine(Folders.Data, DBService.DB_FILE_NAME), aside = save + ".aside";
        File.Move(save, aside);
        // A folder under the save's name makes opening fail and keeps a new file from being
        // created there.
        Directory.CreateDirectory(save);
        var ready = StartUp.MakeReady();
        PlayUntil(() => PopupMessage.IsOpen);

        // Delete without the recursive flag throws on a folder that is not empty, so this also
        // shows that nothing was written into it.
        Directory.Delete(save);
        File.Move(aside, save);
        PopupMessage.instance?.OnClickMiddle();
        Await(ready);

        // No service has failed meanwhile.
        foreach (string step in (string[])["Restoring the backup", "Copying the packaged database", "Opening the save"]) ExpectError(step);
        Assert.Equal(Gold, DBHelper.CurrentGameData.gold);
    }

    [Theory]
    [InlineData(nameof(DBPlayer))]
    [InlineData(nameof(DBGameData))]
    [InlineData(nameof(DBPlayerHero))]
    public void AReadThatFailsStopsTheStartUntilItWorksAndClearsNothing(string table)
    {
        // Opens the store before the table is renamed. Otherwise the opening would meet the
        // missing table and repair it, and no read would fail.
        Assert.Equal(PlayerId, Store.FindPlayerId());
        TamperWhileOpen($"alter table {table} rename to Elsewhere");
        var ready = StartUp.MakeReady();
        PlayUntil(() => PopupMessage.IsOpen);
        // The start has to be still waiting here. Going on with a failed read would treat the
        // guest as a new player.
        Assert.False(ready.IsCompleted);

        TamperWhileOpen($"alter table Elsewhere rename to {table}");
        PopupMessage.instance?.OnClickMiddle();
        Await(ready);

        ExpectError(table);
        Assert.Equal(Gold, DBHelper.CurrentGameData.gold);
        AssertGuestsPossessions();
    }

    [Fact]
    public void HeroesThatCannotBeReadAreNeitherReplacedByAStartingOneNorHiddenByANewOne()
    {
        Store.AddNewItem(new DBPlayerHero { uid = "second", playerUid = PlayerId, hero_name_code = "Santa" });
        TamperWhileOpen("alter table DBPlayerHero rename to Elsewhere");
        Assert.Empty(DBHelper.GetListUnlockedHero());
        // The list above is empty because its read failed, not because the guest has no heroes.
        // This save must leave no trace, so "refused" is missing from the list once the table is
        // back.
        DBHelper.SavePlayerHero(new DBPlayerHero { uid = "refused", hero_name_code = "Santa" });
        ExpectError("DBPlayerHero");

        TamperWhileOpen("alter table Elsewhere rename to DBPlayerHero");

        Assert.Equal(["hero", "second"], DBHelper.GetListUnlockedHero().Select(hero => hero.m_PlayerHeroUId));
    }
}
