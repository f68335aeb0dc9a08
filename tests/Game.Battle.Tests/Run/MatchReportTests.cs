/*
 * Fixes the numbers of a run, lets it start, end or tick, and compares the logged payload with
 * expected text. SetRun supplies the numbers before each test, and a test that enters another mode
 * calls it again. Lines turns a payload into "key: value" texts in the order of its entries, so a
 * moved entry fails as well as a wrong one. Counters and Loadout hold the blocks that the longer
 * payloads share, and their values follow from SetRun and SetStats: change them together.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Tests;

/// <summary>The payloads that describe a run to the event log, word for word.</summary>
public sealed class MatchReportTests : ScreenTest
{
    const string NoPerks = "null | null | null | null | null | null";

    public MatchReportTests() => SetRun();

    static void SetRun()
    {
        RunData.m_RunID = "run-7";
        RunData.m_Level = 12;
        RunData.m_CountSaveMe = 1;
        // Keeps the first perk, which HeldPerk and Loadout expect in the first of six columns. The
        // list must not be empty here, or RemoveRange throws.
        RunData.m_ListPerks.RemoveRange(1, RunData.m_ListPerks.Count - 1);
        RunData.m_ListPassivePerks.Clear();
        RunData.m_DmgReceived = 40.5f;
        RunData.m_DmgCaused = 900;
        RunData.m_KilledEnemiesTotal = 33;
        RunData.m_RerollRuby = 50;
        (RunData.m_CountRerollAd, RunData.m_LuckyWheelSpin, RunData.m_CountSaveByAd) = (2, 3, 1);
        // The three stat blocks start 100, 200 and 150 and use offsets 0 to 5, so no two values
        // are equal and a swapped stat or block shows in the text.
        SetStats(Hero.Original, 100);
        SetStats(Hero.m_HeroData, 200);
        SetStats(Hero.m_HeroDataCurrent, 150);
        var record = MatchReport.RecordOfMode();
        (record.m_PlayCount, record.m_WinCount, record.m_LoseCount) = (4, 1, 2);
    }

    static string Hired => $"{Hero.m_HeroData.m_NameCode} | {Hero.m_HeroData.m_Level}";

    static string Weapon => Hero.m_HeroData.m_Weapon.m_NameCode;

    static string HeldPerk => $"{RunData.m_ListPerks[0].m_NameCode} | null | null | null | null | null";

    [Fact]
    public void AStoryRunIsDescribedAsItStartsEndsAndWaitsForARevive()
    {
        // 150 of 600 seconds are the 25 that opens run_info below.
        Scene.SetTotalMapTime(600);
        Scene.SetTimer(150);
        RunData.m_TimeBossFought.Add(20.5f);
        Scene.SetHeroHPStart(80, 0);
        // With the round at 1 the first of three bosses is expected at 0 and the others at 100;
        // the tests that leave the round alone expect 100 three times.
        Scene.m_MissionController.currentRound = 1;

        // The revive payload has no result, difficulty, pet columns or hero_hp_start, since the
        // run is not over yet.
        Assert.Equal(
            [
                $"run_info: 25 | StoryMode | 1 | {Hired} | 1 | 12",
                .. Loadout(pets: ""),
                "boss_hp: 0 | 100 | 100",
                "boss_time: 20.5 | 0 | 0",
                .. Counters,
                "game_play_count: 4 | 1 | 2",
            ],
            Lines(Scene.GetTrackReviveData()));

        // Has to come after the revive payload is read: failing raises the lose count from 2 to 3.
        Scene.DoMissionFail();
        Assert.Equal(
            [
                $"run_info: 25 | lose | StoryMode | 1 | {Hired} | 1 | 12 | Normal",
                .. Loadout(pets: " | null | null | null"),
                "boss_hp: 0 | 100 | 100",
                "boss_time: 20.5 | 0 | 0",
                "hero_hp_start: 80 | 0 | 0",
                .. Counters,
                "game_play_count: 4 | 1 | 3",
            ],
            Lines(LastEvent(UserProperty.MATCH_END)));
    }

    /// <summary>
    /// The length of the boss lines depends on the mode: five for the raid and the normal clan
    /// battle, three for the event, one for the clan boss. The raid reports Normal although the
    /// test sets Hard for every row.
    /// </summary>
    [Theory]
    [InlineData(GameMode.BossRaid, PlayType.Standard, "Normal",
        "boss_hp: 100 | 100 | 100 | 100 | 100", "boss_time: 0 | 0 | 0 | 0 | 0", "hero_hp_start: 0 | 0 | 0 | 0 | 0")]
    [InlineData(GameMode.ClanBattle_Normal, PlayType.Standard, "Hard",
        "boss_hp: 100 | 100 | 100 | 100 | 100", "boss_time: 0 | 0 | 0 | 0 | 0", "boss_id: 1 | 5 | 10 | 12 | 16", "hero_hp_start: 0 | 0 | 0 | 0 | 0")]
    [InlineData(GameMode.ClanBattle_Boss, PlayType.BossSlayer, "Hard", "boss_hp: 100", "boss_time: 0")]
    [InlineData(GameMode.Event, PlayType.Defense, "Hard", "boss_hp: 100 | 100 | 100", "boss_time: 0 | 0 | 0", "hero_hp_start: 0 | 0 | 0")]
    public void EachWayToFightDescribesItsEnd(GameMode mode, PlayType type, string difficulty, params string[] fights)
    {
        // Supplies the boss_id line of the ClanBattle_Normal row, whose five ids follow the order
        // of these names.
        State.clan_data.normal_battle_map_data =
            [new() { m_CacheNormalBattleList = "act1_golem1,act2_bee1,act3_troll2,act4_boar1,act5_flower3", m_CacheNormalBattleMap = 1 }];
        RunData.GoOnAs(mode);
        (RunData.m_GameplayType, RunData.m_EventDifficult) = (type, EventDifficult.Hard);
        (RunData.m_EventName, RunData.m_ClanBossSlayerMapName) = ("Tidefest", "Isle1");
        Enter(mode switch
        {
            GameMode.Event => () => SceneStoryMode.Open(),
            GameMode.ClanBattle_Boss => SceneBossSlayerMode.Open,
            _ => SceneBossRaidMode.Open,
        });
        // Entering the mode brings its own hero and play record, so the numbers set by the
        // constructor have to be set again on these.
        SetRun();
        RunData.hero_hp_start_round.Clear();
        RunData.m_ListPerks[0].currentStacking = 1;
        // Set for every row, yet season_info is expected for the Event mode alone.
        RunData.m_SeasonEventAvailable = true;
        Scene.SetTimer(0);

        // Quitting is reported as "quit" and leaves the play record at 4, 1 and 2, where a defeat
        // would raise the last number.
        Scene.AbandonRun();
        string[] season = mode == GameMode.Event ? [$"season_info: Tidefest | {RunData.m_SeasonEventDataConfig?._EventNumber}"] : [];
        Assert.Equal(
            [
                $"run_info: 0 | quit | {mode} | 1 | {Hired} | 1 | 12 | {difficulty}",
                .. Loadout(pets: " | null | null | null"),
                .. fights,
                .. Counters,
                "game_play_count: 4 | 1 | 2",
                .. season,
            ],
            Lines(LastEvent(UserProperty.MATCH_END)));
    }

    [Fact]
    public void AStartIsReportedOnceAndNamesTheRunThatFollows()
    {
        // Begin opens a fresh run, so the event shows 0 revives and level 1 instead of the 1 and
        // 12 from SetRun.
        Begin(waves: false);
        var start = LastEvent(UserProperty.MATCH_START);
        Assert.Equal($"0 | start | StoryMode | 1 | {Hired} | 0 | 1 | Normal", start["run_info"]);
        Assert.Equal(RunData.m_RunID, start["run_id"]);
        Assert.Equal("100 | 100 | 100", start["boss_hp"]);
        Assert.DoesNotContain("season_info", start.Keys);
    }

    [Fact]
    public void TheLastStoryRunIsRememberedAboutThePlayer()
    {
        Scene.SetTotalMapTime(600);
        Scene.SetTimer(300);
        Scene.DoMissionFail();
        // 300 of 600 seconds give 50.00, and the lose count already includes this defeat: 3, not
        // 2.
        Assert.Equal("1 | 50.00 | 0.00 | 12 | 4 | 1 | 3 | lose", LastEvent(UserProperty.LAST_CHAPTER_RUN)["value"]);
    }

    [Fact]
    public void TheClockOfAStoryRunTicksIntoTheLogUntilTheRunIsOver()
    {
        QLGameLog.ENABLE_EVENTS = new HashSet<string> { QLGameLogCode.run_process };
        Scene.SetTimer(12.5f);
        // The tick reports this counter, while run_info takes its revives from m_CountSaveMe,
        // which is 1 here.
        RunData.m_ReviveCount = 3;
        RunData.m_TotalTimeMission = 100;
        // The 50 seconds by which the start is set back must not be added to the 100 of
        // m_TotalTimeMission: 150 would miss the range checked below.
        RunData.m_TimeStartRoom = (RunData.m_TimeStartMission = Clock.Time) - 50;
        InGameManager.PauseGame();
        // Asked for during a pause, the clock must still tick after it: 0.6 seconds of play cover
        // one interval of 0.5.
        Scene.TrackMinute(0.5f);
        InGameManager.ResumeGame();
        Seconds(0.6f);
        var tick = LastEvent(QLGameLogCode.run_process);
        Assert.Equal("game_mode chapter_id run_id seconds revive_count level real_time".Split(), tick.Keys);
        Assert.Equal(("StoryMode", "run-7", 3L, 12L), (tick["game_mode"], tick["run_id"], tick["revive_count"], tick["level"]));
        Assert.InRange((double)tick["real_time"]!, 100, 101);

        Scene.DoMissionFail();
        Scene.TrackMinute(0.1f);
        // A tick after the defeat would carry the new id, so finding run-7 in the last event shows
        // that the clock stayed silent.
        RunData.m_RunID = "later";
        Seconds(0.3f);
        Assert.Equal("run-7", LastEvent(QLGameLogCode.run_process)["run_id"]);
    }

    [Fact]
    public void AWorldIsReportedAsItStartsIsWonAndIsLost()
    {
        QLGameLog.ENABLE_EVENTS = new HashSet<string> { UserProperty.GAME_PLAY_PVE, UserProperty.GAME_WIN_PVE, UserProperty.GAME_LOSE_PVE };
        Scene.m_CurMission.m_TimeMode = TimeMode.Minutes3;
        // 90 of the 180 seconds of Minutes3 give the 50% of process_completed in the defeat.
        Scene.SetTimer(90);
        string about = $"game_mode: StoryMode, chapter_id: 1, run_id: run-7, hero: {Hero.m_HeroData.m_NameCode}";
        string player = $"account_level: {DBHelper.CurrentGameData.level}, hero_level: {Hero.m_HeroData.m_Level}";

        // At the start the three columns of a stat all show m_HeroData, hence 200 three times.
        // crit_rate comes from m_CritChance (205) and crit_dmg from m_Crit (202).
        Scene.TrackNewPlaythrough();
        Assert.Equal(
            $"{about}, level: 0, {player}, hp: 200 | 200 | 200, dmg: 201 | 201 | 201, crit_rate: 205 | 205 | 205, "
            + "crit_dmg: 202 | 202 | 202, move_speed: 204 | 204 | 204, atk_speed: 203, game_play_count: 4 | 1 | 2, "
            + $"equip: {Weapon} | null | null | null | null | null, equip_level: 1 | null | null | null | null | null, "
            + "equip_rarity: 0 | null | null | null | null | null",
            string.Join(", ", Lines(LastEvent(UserProperty.GAME_PLAY_PVE))));

        Scene.TrackWin();
        // The hp columns are start, maximum and current: 100, 200, 150. The other stats show the
        // current value in the second column too, so dmg reads 101, 151, 151.
        string grown = $"{about}, level: 12, {player}, hp: 100 | 200 | 150, dmg: 101 | 151 | 151, "
            + "crit_rate: 105 | 155 | 155, crit_dmg: 102 | 152 | 152";
        string perks = $"equip1: {Weapon} | 1 | 0, perk1: {RunData.m_ListPerks[0].m_NameCode} | 1";
        Assert.Equal(
            $"{grown}, move_speed: 104 | 154 | 154, revive_count: 1, game_play_count: 4 | 2 | 2, {perks}",
            string.Join(", ", Lines(LastEvent(UserProperty.GAME_WIN_PVE))));

        // The win before was counted in its own payload but not stored: it showed 4, 2, 2, and
        // this one starts again from 4, 1, 2 and shows 4, 1, 3.
        Scene.TrackLose();
        Assert.Equal(
            FormattableString.Invariant($"{grown}, move_speed: {Hero.m_MoveSpeed} | 154 | 154, revive_count: 1, game_play_count: 4 | 1 | 3, ")
            + $"{perks}, process_completed: 50%, hp_boss: 100_100_100, boss_time: 0_0_0",
            string.Join(", ", Lines(LastEvent(UserProperty.GAME_LOSE_PVE))));
    }

    static string[] Counters =>
    [
        "stat_start: 100 | 101 | 102 | 103 | 104 | 105",
        "stat_max: 200 | 201 | 202 | 203 | 204 | 205",
        "stat_end: 150 | 151 | 152 | 153 | 154 | 155",
        "dmgreceive_dmgdeal_monsterkill: 40.5 | 900 | 33",
        "ads_view: 0 | 2 | 3 | 1 | 0 | 0",
        "ruby_spent: 50 | 0",
    ];

    /// <summary>
    /// The pets text adds columns to the three equip lines: none for a revive, three nulls at the
    /// end of a run.
    /// </summary>
    static string[] Loadout(string pets) =>
    [
        $"perk_active: {HeldPerk}",
        "perk_active_level: 1 | null | null | null | null | null",
        $"perk_passive: {NoPerks}",
        $"perk_passive_level: {NoPerks}",
        $"equip: {Weapon} | null | null | null | null | null{pets}",
        $"equip_level: 1 | null | null | null | null | null{pets}",
        $"equip_rarity: 0 | null | null | null | null | null{pets}",
        "run_id: run-7",
    ];

    /// <summary>
    /// A null payload becomes no lines, so the test fails with a readable difference instead of an
    /// exception.
    /// </summary>
    static IEnumerable<string> Lines<T>(Dictionary<string, T>? payload) => (payload ?? []).Select(entry => $"{entry.Key}: {entry.Value}");

    static void SetStats(HeroModel hero, float from)
    {
        hero.m_HP = from;
        hero.m_Dmg = from + 1;
        hero.m_Crit = from + 2;
        hero.m_Stat_CooldownReduction = from + 3;
        hero.m_MoveSpeed = from + 4;
        hero.m_CritChance = from + 5;
    }
}
