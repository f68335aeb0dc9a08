/*
 * Checks how text from config rows and level files becomes typed values, and what is used where
 * the text does not fit. The tests of settings write rows with Tune and read them through
 * DBHelper, or through the fields of GameConfigManager after LoadInitValues, which has to run
 * after Tune to pick up the rows. The others parse rooms and sum the perks of a stone on objects
 * of their own.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Tests;

public sealed class ConfigTests : PlayerTest
{
    static GameConfigManager Config => GameConfigManager.getInstance();

    [Fact]
    public void ARowThatDoesNotParseAsItsKindGivesTheDefault()
    {
        Tune(("fraction", "7.0"), ("blanks", " -4 "), ("huge", "3000000000"), ("bracket", "(1.5)"), ("empty", ""));

        // "7.0" is no whole number, 3000000000 exceeds int.MaxValue and "Blanks" differs from
        // "blanks" in case, so these give the default 3. Blanks around -4 do no harm.
        Assert.Equal([3, -4, 3, 3, 3],
            new[] { "fraction", "blanks", "huge", "Blanks", "empty" }.Select(name => DBHelper.GetConfigInt(name, 3)));
        // Brackets mean a negative number, as in bookkeeping: "(1.5)" is -1.5. An empty row gives
        // the default for numbers, but for strings it counts as a value, and only a missing row
        // gives "other".
        Assert.Equal([7, -1.5f, 3], new[] { "fraction", "bracket", "empty" }.Select(name => DBHelper.GetConfigFloat(name, 3)));
        Assert.Equal(["", "other"], new[] { "empty", "missing" }.Select(name => DBHelper.GetConfigString(name, "other")));
    }

    [Fact]
    public void EachFieldIsLoadedByItsOwnRule()
    {
        Tune(("cf_save_me_story_max", "2.9"), ("cf_event_stamina", "2.9"), ("cf_show_blessing", "4"), ("cf_default_cam_width", "28"),
            ("cf_bp_reclaim_ad", "-3"), ("cf_enable_scrap_pet", "2"), ("cf_defense_scale_speed_hard", "3"),
            ("defense_speed_scale_hard", "2"),
            ("cf_max_emergency_bomb", "8"), ("cf_daily_challenge_chest_rule", "1"), ("enable_event_tracking", "a,b"));
        Config.LoadInitValues();

        // The same text 2.9 gives 2 in one field and 10 in another, and 28 for the camera's width
        // comes out as 32, so no common rule can replace these.
        Assert.Equal((2, 10, 4, 32),
            (Config.CF_SAVE_ME_STORYMODE_MAX, Config.CF_EVENT_STAMINA, Config.CF_SHOW_BLESSING, Config.CF_DEFAULT_CAM_WIDTH));
        // -3 counts as off and 2 as on. The last value shows which of the two similar names is
        // read: the row with cf_ holds 3, the other 2.
        Assert.Equal((false, true, 3), (Config.CF_BP_RECLAIM_AD, Config.CF_ENABLE_SCRAP_PET, Config.CF_DEFENSE_SCALE_SPEED_HARD));
        Assert.Equal((8, DailyChallengeChestRule.ClearMap),
            (GameConfigManager.CF_MAX_EMERGENCY_BOMB, Config.CF_DAILY_CHALLENGE_CHEST_RULE));

        // Loads again without the rows. The blessing goes from 4 to 10 and the chest rule to
        // Round, but the tracked events keep "a,b" from the first load.
        Tune();
        Config.LoadInitValues();

        Assert.Equal((2, 10), (Config.CF_SAVE_ME_STORYMODE_MAX, Config.CF_SHOW_BLESSING));
        Assert.Equal(DailyChallengeChestRule.Round, Config.CF_DAILY_CHALLENGE_CHEST_RULE);
        Assert.Equal(["a", "b"], QLGameLog.ENABLE_EVENTS.Order());
    }

    [Fact]
    public void ThePackagedToolPointsReachTheToolsThatTheyName()
    {
        Config.LoadInitValues();
        Assert.Equal((3, 1), (Config.CF_GRAVEYARD_EVENT_USE_TOOLS_TNT_POINT, Config.CF_GRAVEYARD_EVENT_USE_TOOLS_SWORD_POINT));
    }

    [Fact]
    public void ARoomKeepsSomeDefaultsAndSkipsUnknownTraps()
    {
        var room = new RoomModel();
        Assert.Equal("""{"act_number":0,"map_type":"None","time_mode":"None"}""", room.ConvertToJSON(justMainData: true));

        // Leaves out the map type and time mode, which parsing then sets to Downtown and Minutes15
        // although a new room has None. Of the four rewards only "SpikeTrap" survives; a number in
        // quotes is dropped as well.
        Assert.True(room.ParseData("""{"defense_type": 3, "trap_config": [{"rate": 2, "rewards": ["SpikeTrap", "None", "Pit", "1"]}]}"""));

        Assert.Equal((MapPartType.Downtown, TimeMode.Minutes15), (room.m_MapType, room.m_TimeMode));
        Assert.Equal((false, 3, DefenseFormationType.Default),
            (room.m_IsGenerateStartEXP, room.m_BoxesPerSpawn, room.m_DefenseFormationType));
        Assert.Equal([TrapType.SpikeTrap], Assert.Single(room.m_TrapConfig).rewards);
    }

    [Fact]
    public void EveryLevelIsReadAndWrittenBackAndABrokenTextChangesNothing()
    {
        string[] levels = Directory.GetFiles(Path.Combine(Folders.Assets, "LevelDesign", "Level"), "*.json", SearchOption.AllDirectories);
        Assert.NotEmpty(levels);
        foreach (string level in levels)
        {
            RoomModel room = new(), again = new();
            Assert.True(room.ParseData(File.ReadAllText(level)), level);
            string written = room.ConvertToJSON(justMainData: false);

            Assert.True(again.ParseData(written));
            // act_number is readable and only boxesPerSpawn is wrong, so a parser that wrote
            // fields as it went would leave 99 behind. The comparison after it would catch that.
            Assert.False(again.ParseData("""{"act_number": 99, "ListZoneData": ["{}"], "boxesPerSpawn": "many"}"""));
            Assert.Equal(written, again.ConvertToJSON(justMainData: false));
        }
    }

    [Fact]
    public void AStoneSumsItsPerksUpToItsRarity()
    {
        var perks = new DBEquipmentPerk
        {
            common_perk = "BonusATKFlat:10",
            uncommon_perk = "CritRate:0.25",
            rare_perk = "BonusHPFlat:5",
            epic_perk = "CritRate:0.5",
            epic_1_perk = "BonusATKFlat:100",
        };
        // Rarity counts from 0, so 3 takes in the common to epic perks and leaves out epic_1 with
        // its 100. The main stats are 10 + 5 = 15, and the two CritRate perks merge into one of
        // 0.25 + 0.5 = 0.75.
        var stone = new AlchemyStoneModel { m_Rarity = 3, m_ListPerks = EquipmentPerkModel.GetListEquipmentPerkModel(perks) };

        Assert.Equal(15, GameUtils.GetMainAlchemyStats(stone));
        Assert.Equal(0.75f, Assert.Single(GameUtils.GetAlchemyPerksModel(stone)).Perk.value);
    }
}
