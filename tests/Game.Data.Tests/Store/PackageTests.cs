/*
 * Checks the packing of the JSON tables into the packaged database, and how an existing save takes
 * in a new package. PackWith copies the real tables into a draft folder, makes small text changes
 * there and returns the mistakes that TablePacker reports. An empty list means that the draft
 * package was written, and a test can then point Folders.Assets at the draft to let the store load
 * it. The other tests plant one wrong value or remove needed rows, and look for the reason among
 * the mistakes.
 */
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class PackageTests : StoreTest
{
    /// <summary>
    /// The path climbs five folders from the test's output folder, so it depends on how deep that
    /// folder lies.
    /// </summary>
    static readonly string s_Tables = Path.GetFullPath("../../../../../content/tables", AppContext.BaseDirectory);

    static string Draft => Path.Combine(Folders.Data, "draft");
    static string DraftPackage => Path.Combine(Draft, DBService.DB_FILE_NAME);

    [Fact]
    public void EveryRowComesBackFromThePackageAsItWasWritten()
    {
        var source = new TableSource(s_Tables);
        using var package = new Database(Path.Combine(Folders.Assets, DBService.DB_FILE_NAME), readOnly: true);

        Assert.Empty(source.Mistakes);
        // Guards against a wrong folder, where comparing nothing with nothing would pass.
        Assert.True(source.Rows.Count() > 4000);
        // Rows are compared as sorted JSON texts, so their order does not matter, but a lost,
        // doubled or altered row does.
        foreach (var (table, rows) in source.Tables)
            Assert.Equal(rows.Select(row => Json.Write(row.Record)).Order(), package.Select(table).Select(Json.Write).Order());
    }

    [Fact]
    public void AnOlderFileGainsColumnsAndContentAndKeepsThePlayerAndWhatTheServerSent()
    {
        StoreGuest();
        Store.SaveConfigs([new DBStaminaConfig { id = 1, staminaId = 99 }]);
        // Stands for configs that the server has sent. With this version recorded, the package's
        // changed stamina row must not replace the stored one, so staminaId stays 99.
        Store.AddNewItem(new DBConfigVersion("stamina", 2));
        // Makes the save look older than the records: two columns and one table are missing when
        // it is next opened.
        Tamper("alter table DBPlayerHero drop column evolve", "alter table DBEnemyWeapon drop column be_lazer", "drop table DBMail");

        Assert.Empty(PackWith(
            ("DBHeroConfig", "Sir Bramble", "Sir Thistle"),
            ("DBEnemyWeapon", "{\"id\": 1,", "{\"id\": 1, \"be_lazer\": 1,"),
            ("DBStaminaConfig", "\"value\": 15", "\"value\": 16")));
        // Tamper has ended the game, so the store reads the new folder when the next line opens
        // it. Setting this after that line would be too late.
        Folders.Assets = Draft;

        Assert.Equal("Sir Thistle", Store.GetHeroById(1)?.hero_name);
        Assert.Equal(1, Store.GetList<DBEnemyWeapon>()[0].be_lazer);
        Assert.Equal(99, Assert.Single(Store.GetList<DBStaminaConfig>()).staminaId);
        Assert.Empty(Store.GetList<DBMail>());
        AssertGuestsPossessions();

        // The gained column stands last in the file, not where the record has it.
        var hero = new DBPlayerHero { uid = "hero", level = 2, evolve = 3, current_skin = 4, hero_name_code = "Santa" };
        // The uid is that of the stored hero, so this replaces the row. The values 2, 3 and 4
        // differ, so that a mix-up of columns would show.
        Store.AddNewItems([hero]);
        Assert.Equivalent(hero, Assert.Single(Store.GetPlayerHeros()));
    }

    [Theory]
    [InlineData("DBShopItem", "\"box\": \"Chest1\"", "\"box\": \"Chest9\"", "No box is called \"Chest9\"")]
    [InlineData("DBDailyGift", "\"item_type\": \"gold\"", "\"item_type\": \"Gold\"", "No RewardType is called \"Gold\"")]
    [InlineData("DBArenaShopItem", "PirateKing", "PirateQueen", "No hero is called \"PirateQueen\"")]
    [InlineData("DBGachaBox", "\"item\": \"Weapon\"", "\"item\": \"Wepon\"", "No reward and no box is called \"Wepon\"")]
    [InlineData("DBGachaBox", "\"item\": \"Weapon\"", "\"item\": \"FirstDrop\"", "holds itself")]
    [InlineData("DBTraitRate", "\"f_grade\": 40", "\"f_grade\": 41", "add up to 101")]
    [InlineData("DBGameConfig.battle", "base_stat*1.25", "base_hp*1.25", "no formula over: base_stat")]
    [InlineData("DBEquipmentStat", "(level - 1))", "(level - 1)", "no formula")]
    [InlineData("DBWorldConfig", "\"index\": 2,", "\"index\": 1,", "The cache key \"1\" is taken by DBWorldConfig.json(2)")]
    [InlineData("DBShopItem", "\"price_unit\": \"ruby\"", "\"price_unit\": \"Ruby\"", "No ShopPriceUnit is called \"Ruby\"")]
    [InlineData("DBShopItem", "GoldRemain|<|1000", "AdsCount_OR_GoldLeft|<|1000", "No ConditionType is called \"GoldLeft\"")]
    [InlineData("DBShopItem", "\"duration\": \"2d\"", "\"duration\": \"2 days\"", "A span of time")]
    [InlineData("DBOfferTrial", "\"HeroPack\"", "\"ChapterPack\"", "ChapterPack holds no Santa")]
    [InlineData("DBTimeTrial", "\"chapter_show\": 6", "\"chapter_show\": 5", "before time_trial_1 can be claimed")]
    [InlineData("DBMiniEventWhackAMoleHole", "\"Boom\"", "\"Bomb\"", "No MoleHoleType is called \"Bomb\"")]
    [InlineData("DBEvent", "Gold,Material", "gold,Material", "no box can hold")]
    [InlineData("DBPerk", "\"name_code\": \"Snowball\"", "\"name_code\": \"Pointless\"", "The perk has no skill")]
    [InlineData("DBEnemy", "\"move_speed\"", "\"move_sped\"", "move_sped")]
    [InlineData("DBEnemy", "\"hp\": 36", "\"hp\": \"much\"", "much")]
    public void AWrongRowIsRefusedWithItsFileLineAndReason(string table, string right, string wrong, string reason)
    {
        int line = 1 + Array.FindIndex(File.ReadAllLines(Path.Combine(s_Tables, table + ".json")), text => text.Contains(right));

        var mistakes = PackWith((table, right, wrong));

        Assert.Contains(mistakes, mistake => mistake.Contains($"{table}.json({line}): error: ") && mistake.Contains(reason));
        // A single mistake must keep the whole package from being written.
        Assert.False(File.Exists(DraftPackage));
    }

    /// <summary>
    /// The number of rows says how often the change is repeated. Each round starts from the result
    /// of the one before, so 6 rounds rename the first six places, enough here to leave no
    /// LotteryTicket. One round on "Spin" leaves 7 of its 8 rows.
    /// </summary>
    [Theory]
    [InlineData("DBSeasonEventItem", "\"Spin\"", "\"LotteryTicket\"", 1, "Spin has 7 rows instead of 8")]
    [InlineData("DBSeasonEventItem", "\"LotteryTicket\"", "\"WheelOfFortuneReward\"", 1, "WheelOfFortuneReward has 9 rows instead of 8")]
    [InlineData("DBSeasonEventItem", "\"LotteryReward\"", "\"LotteryTicket\"", 1, "LotteryReward has 11 rows instead of 12")]
    [InlineData("DBSeasonEventItem", "\"LotteryTicket\"", "\"SlotMachineReward\"", 6, "No LotteryTicket can be won")]
    [InlineData("DBSeasonEventItem", "\"item3\": 5", "\"item3\": 4", 1, "pays for two Bell, but not for three")]
    [InlineData("DBSeasonEventCheckin", "\"Sum\"", "\"Daily\"", 4, "No \"Sum\" row")]
    [InlineData("DBSeasonEventDailyQuest", "\"special\"", "\"hard\"", 1, "No \"special\" quest")]
    [InlineData("DBGameConfig.economy", "\"cf_graveyard_enemy_max\", \"value\": \"4\"", "\"cf_graveyard_enemy_max\", \"value\": \"40\"", 1, "too few for 40")]
    [InlineData("DBGameConfig.economy", "_first_sword_min\", \"value\": \"1\"", "_first_sword_min\", \"value\": \"0\"", 1, "needs a sword")]
    [InlineData("DBGraveyardReward", "\"Graveyard_Gate_Rewards\"", "\"GraveyardEvent_UseTools\"", 20, "No \"Graveyard_Gate_Rewards\"")]
    public void AFestivalOrGameThatLacksSomethingIsRefused(string table, string right, string wrong, int rows, string reason) =>
        Assert.Contains(PackWith([.. Enumerable.Repeat((table, right, wrong), rows)]), mistake => mistake.Contains(reason));

    /// <summary>Packs the real tables, each change made in the first place where it fits.</summary>
    static List<string> PackWith(params (string Table, string Old, string New)[] changes)
    {
        Directory.CreateDirectory(Draft);
        // Copy throws if the target exists, so PackWith can run once per test folder.
        foreach (string file in Directory.GetFiles(s_Tables, "*.json")) File.Copy(file, Path.Combine(Draft, Path.GetFileName(file)));
        foreach (var change in changes)
        {
            string file = Path.Combine(Draft, change.Table + ".json");
            // Split with a limit of 2 cuts at the first match, and Join puts the new text into the
            // gap. Without a match there is one piece, and the file is written back unchanged
            // without an error.
            File.WriteAllText(file, string.Join(change.New, File.ReadAllText(file).Split(change.Old, 2)));
        }
        return TablePacker.Pack(Draft, DraftPackage);
    }
}
