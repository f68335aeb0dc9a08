/*
 * Plays runs of five bosses, as a daily raid or as a stage of a clan's expedition, and checks
 * resuming, rewards, reports and the list of bosses. Begin sets up RunData and opens the scene,
 * MeetBoss plays until a boss is alive, and BeatBoss kills it and waits for the round to rise. The
 * tests therefore read the state between two bosses, when the perks for the next round have been
 * granted.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Tests;

/// <summary>Five bosses in a row: the daily raid, and the usual stages of a clan's expedition.</summary>
public sealed class BossRaidTests : ScreenTest
{
    /// <summary>
    /// The order of the names is the order of the fights.
    /// </summary>
    const string FiveBosses = "act1_golem1,act2_bee1,act3_troll2,act4_boar1,act5_flower3";

    static MissionBossRaidController Raid => Assert.IsType<MissionBossRaidController>(Scene.m_MissionController);

    static int Kits => Scene.m_ListItemDrops.Count(drop => drop.m_ItemDropType == ItemDropType.Meat);

    [Fact]
    public void ARaidResumedAtItsThirdBossGoesOnThereAndPaysForAllFive()
    {
        Begin(GameMode.BossRaid);
        // Ten perks precede the first boss of a raid and five each later one; a clan stage gives
        // 11 and then none.
        Assert.Equal(10, RunData.m_InstantPerkTimes);
        var (bosses, map, run) = (RunData.m_BossRaidList, RunData.m_BossRaidMap, RunData.m_RunID);
        Assert.Equal(0, Kits);
        BeatBoss();
        Assert.Equal(1, Kits);
        BeatBoss();
        Assert.Equal((2, 5), (RunData.m_CurRound, RunData.m_InstantPerkTimes));
        float fought = Scene.GetTimer();

        Platform.Close();
        // From here on, bosses, map, round and time can only come from what the run had saved.
        Crash();
        ResumeFromSplash();

        Assert.IsType<SceneBossRaidMode>(Scene);
        Assert.Equal((bosses, map, run), (RunData.m_BossRaidList, Raid.m_MapController.m_MapPartType, RunData.m_RunID));
        Assert.Equal((2, 5), (Raid.currentRound, RunData.m_InstantPerkTimes));
        Assert.Equal(fought, Scene.GetTimer(), 1f);
        // Begin protected the hero of the first session; the resumed one is another and needs it
        // again.
        Hero.CAN_NOT_DIE = true;
        BeatBoss();
        BeatBoss();
        MeetBoss();
        // Cleared while the last boss stands, so that the count below shows that his death drops
        // no kit, unlike the first one's.
        Scene.ClearAllMapItems();
        BeatBoss();
        Assert.Equal(0, Kits);

        // Whoever falls while his victory is being counted has won all the same, and once.
        Hero.CAN_NOT_DIE = false;
        KillHero();
        PlayUntil(() => UIMissionComplete.IsOpen);
        Assert.True(Shows("m_WinPanel"));
        Assert.InRange(State.shards.Values.Sum(), 15, 40);
        Assert.Equal(5, QuestBook.Weekly.PointOf("KillBoss"));
        Assert.Equal((1, 0), (RecordOf(GameMode.BossRaid).m_WinCount, RecordOf(GameMode.BossRaid).m_LoseCount));
    }

    [Fact]
    public void ALostRaidPaysWhatWasFoundAndForTheBossesThatFellAndReportsEachOfThem()
    {
        long rubies = Data.ruby;
        Begin(GameMode.BossRaid);
        RunData.CollectOffer(new() { ruby = 3 });
        BeatBoss();
        BeatBoss();
        MeetBoss();
        var boss = Scene.m_Bosses[0];
        boss.m_HP = boss.m_HP_Original / 4;
        // The health was written directly, so the refresh has to be asked for.
        Scene.RefreshHPBoss();
        Hero.CAN_NOT_DIE = false;
        KillHero();
        PlayUntil(() => UIMissionComplete.IsOpen);

        var report = LastEvent(UserProperty.MATCH_END);
        // The leading 40 is the share of bosses beaten, two of five; the clan run given up after
        // one boss reports 20.
        Assert.StartsWith("40 | lose | BossRaid | 1 | ", $"{report["run_info"]}");
        // Health left in percent, in the order of the bosses: two dead, the third at a quarter,
        // two never met and so still full.
        Assert.Equal("0 | 0 | 25 | 100 | 100", report["boss_hp"]);
        // The third boss was fought without falling and still has a time, while the two never met
        // have 0.
        Assert.Matches(@"^[\d.]+ \| [\d.]+ \| [1-9][\d.]* \| 0 \| 0$", $"{report["boss_time"]}");
        Assert.DoesNotContain("boss_id", report.Keys);
        Assert.InRange(State.shards.Values.Sum(), 6, 16);
        Assert.Equal(rubies + 3, Data.ruby);
    }

    [Theory]
    [InlineData(2, "act19_snail1,act1_worm1,act2_bee1,act3_troll2,gold_bee2", MapPartType.Ship, "34 | 2 | 5 | 10 | 1001")]
    [InlineData(-3, FiveBosses, MapPartType.Tomb, "1 | 5 | 10 | 12 | 16")]
    [InlineData(9, "act19_snail1,act1_worm1,act2_bee1,act3_troll2,gold_bee2", MapPartType.Ship, "34 | 2 | 5 | 10 | 1001")]
    public void AClanStageIsAsItsExpeditionDrewIt(int stage, string bosses, MapPartType map, string ids)
    {
        State.clan_data.normal_battle_map_data =
        [
            new() { m_CacheNormalBattleList = FiveBosses, m_CacheNormalBattleMap = (int)MapPartType.Tomb },
            new()
            {
                m_CacheNormalBattleList = "act19_snail1,act1_worm1,act2_bee1,act3_troll2,gold_bee2",
                m_CacheNormalBattleMap = (int)MapPartType.Ship,
            },
        ];
        // Stages count from 1 and are held within the list: -3 takes the first of the two entries
        // and 9 the last.
        RunData.m_ClanNormalBattleStage = stage;
        Begin(GameMode.ClanBattle_Normal);

        Assert.Equal((bosses, map, 11), (RunData.m_BossRaidList, Raid.m_MapController.m_MapPartType, RunData.m_InstantPerkTimes));
        BeatBoss();
        Assert.Equal(0, RunData.m_InstantPerkTimes);
        Scene.AbandonRun();
        Assert.Equal(ids, LastEvent(UserProperty.MATCH_END)["boss_id"]);
        Assert.StartsWith("20 | quit | ClanBattle_Normal", $"{LastEvent(UserProperty.MATCH_END)["run_info"]}");
    }

    [Theory]
    [InlineData(GameMode.BossRaid)]
    [InlineData(GameMode.ClanBattle_Normal)]
    public void WhereNoGemFallsNobodySpeaksOfThemAndNoMagnetIsSold(GameMode mode)
    {
        BecomeVeteran();
        Begin(mode);
        // The "or" belongs to the type pattern, so being live is asked of both kinds.
        Assert.DoesNotContain(Scene.mainGameUI.Object.GetAllInChildren<Component>(), part => part is BlessingButton or EXPBar && part.IsLive);
        PopupMissionObjective.getInstance().ShowTextNormal(5, null, duration: 5);
        Assert.False(Shows("m_Detail"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("act1_golem1,act2_bee1")]
    [InlineData("act1_golem1,act2_bee1,act3_troll2,act4_boar1,act5_flower")]
    public void AListThatCannotBeFoughtIsDrawnAnew(string list)
    {
        Begin(GameMode.BossRaid);
        // Too few names, or one that is unknown, discards the whole list, and five bosses are
        // drawn in its place.
        Raid.ConfigureEnemiesAppear(list);
        Assert.Equal(5, Raid.m_ListBoss.Count);
        Assert.All(Raid.m_ListBoss, boss => Assert.InRange((int)boss, 1, 1999));
        // A list that can be fought is taken as it stands and replaces the drawn bosses instead of
        // adding to them.
        Raid.ConfigureEnemiesAppear(FiveBosses);
        Assert.Equal(FiveBosses, string.Join(',', Raid.m_ListBoss));
    }

    static GamePlayCountModel RecordOf(GameMode mode) => State.GetGamePlayCount(mode, 1);

    /// <summary>
    /// RunData has to be filled before the scene opens from it, whereas the hero can only be
    /// protected once he is there.
    /// </summary>
    void Begin(GameMode mode)
    {
        RunData.GoOnAs(mode);
        RunData.m_GameplayType = PlayType.Standard;
        RunData.m_CurWorld = 1;
        Enter(SceneBossRaidMode.Open);
        Hero.CAN_NOT_DIE = true;
    }

    void MeetBoss() => PlayChoosingPerks(() => Scene.m_Bosses.Exists(boss => boss.IS_ALIVE), mostSeconds: 40);

    /// <summary>Ends at the offer that follows.</summary>
    void BeatBoss()
    {
        // Noted before the kill, as the rise of the round is the sign that the victory was
        // counted; this holds for the last boss too.
        int round = RunData.m_CurRound;
        MeetBoss();
        Scene.m_Bosses[0].DoDie(1e9f, DamType.Bullet, true);
        PlayUntil(() => RunData.m_CurRound > round, 5);
    }
}
