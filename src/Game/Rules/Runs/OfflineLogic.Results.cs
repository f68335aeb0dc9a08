using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// The end of each kind of run: its counters, its progress and its reward.
public static partial class OfflineLogic
{
    const int DailyChallengeRounds = 3;

    static GameDataManager RunData => GameDataManager.getInstance();

    public static BaseRewardResponse FinishWorld(bool isWin, RoomModel mission, float timeSurvived, OfferData? offerData) =>
        Operation(gameData =>
        {
            int world = mission.m_WorldID;
            CountResult(gameData, GameMode.StoryMode, world, isWin);
            CountStreak(gameData, world, isWin);
            gameData.data.AddPlayCountByLevel(gameData.level);
            var answer = Granted(offerData, gameData, "story_battle", Details(("item_id", world)));
            if (DBHelper.GetWorldByIndex(world)?.type != "story") return answer;

            UserData.SetWorldLevelComplete(world, SecondsOnRecord(mission.m_TimeMode, timeSurvived, isWin), isWin);
            TimeTrialUtils.NoteWin();
            UserData.SetPlayStoryModeCount();
            return answer;
        });

    public static BaseRewardResponse FinishChallenge(bool isWin, ChallengeMissionModel challengeMission) => Operation(gameData =>
    {
        CountResult(gameData, GameMode.Challenge, challengeMission.m_ChapNumber, isWin);
        var result = new PlayerChallengeMission { m_MissionData = Json.Clone(challengeMission), m_IsComplete = isWin ? 1 : 0 };
        gameData.data.UpdateChallengeMissions(result);
        UserData.SetPlayChallengeModeCount();
        return Done<BaseRewardResponse>();
    });

    public static BaseRewardResponse FinishGoldRush(bool isWin, OfferData? offerData) => Operation(gameData =>
    {
        CountResult(gameData, GameMode.GoldRush, RunData.m_CurWorld, isWin);
        int starts = GoldMineUtils.GetGoldMineStartCountByType(RunData.m_DailyRunType);
        ReportDailyEvent(GameMode.GoldRush, starts, GoldMineUtils.GetGoldMineMaxStartCount(), isWin);
        return Granted(offerData, gameData, "gold_rush_battle");
    });

    public static BaseRewardResponse FinishBossRaid(bool isWin, OfferData? offerData) => Operation(gameData =>
    {
        CountResult(gameData, GameMode.BossRaid, RunData.m_CurWorld, isWin);
        int starts = BossRaidUtils.GetBossRaidStartCountByType(RunData.m_DailyRunType);
        ReportDailyEvent(GameMode.BossRaid, starts, BossRaidUtils.GetBossRaidMaxStartCount(), isWin);
        return Granted(offerData, gameData, "boss_raid_battle");
    });

    public static BaseRewardResponse FinishEvent(bool isWin, RoomModel mission, OfferData? offerData, bool isFullStars) =>
        Operation(gameData =>
        {
            CountResult(gameData, GameMode.Event, mission.m_WorldID, isWin);
            gameData.data.AddPlayCountByLevel(gameData.level);
            if (isWin && RunData.m_GameplayType == PlayType.Defense) CountDefense(gameData.data.season_event_data, isFullStars ? 1 : 0);
            if (RunData.m_GameplayType == PlayType.BossSlayer) CountBossRun(offerData ??= new OfferData());
            return Granted(offerData, gameData, "event_battle", Details(("item_id", mission.m_WorldID)));
        });

    public static BaseRewardResponse FinishBossRaid_ClanBattle(bool isWin, int clanID, int stage) => Operation(gameData =>
    {
        CountResult(gameData, GameMode.ClanBattle_Normal, 0, isWin);
        if (isWin) RecordWinBossRaid_ClanBattle(clanID, stage);
        int played = gameData.data.play_clan_battle_normal_count;
        ClanBattleUtils.LogTrackEndBattleNormal(nameof(DailyEventRunType.Free), played, Outcome(isWin));
        return Done<BaseRewardResponse>();
    });

    /// <param name="liveConsumed">The boss's lives that the run took; they count as medals, won or lost.</param>
    public static BaseRewardResponse FinishBossSlayer_ClanBattle(bool isWin, int clanID, int liveConsumed, OfferData? offerData) =>
        Operation(gameData =>
        {
            CountResult(gameData, GameMode.ClanBattle_Boss, 1, isWin);
            RecordWinBossSlayer_ClanBattle(clanID, liveConsumed);
            var most = DBHelper.GetMostClanBossPlays();
            var played = gameData.data.play_clan_battle_boss_count;
            ClanBattleUtils.LogTrackEndBattleBoss(
                RunData.m_DailyRunType.ToString(), RunData.m_ClanBossBattleNum, most, played, Outcome(isWin));
            return Granted(offerData, gameData, "clan_phase3_battle");
        });

    /// <summary>The server counts the match once, by the id of its run, however often it is told of it.</summary>
    public static BaseRewardResponse FinishArenaBattle(bool isWin, string opponentUID, OfferData? reward) => Operation(gameData =>
    {
        Count(gameData.data.GetGamePlayCountArena(), isWin);

        // Whoever has finished a match needs the guide to its perks no more.
        UserData.SetDataInt("tut_popup_perk_arena", 10);
        RecordArenaMatch(Json.Write(new
        {
            competitor_uid = opponentUID,
            point = reward?.arena_point ?? 0,
            is_win = isWin ? 1 : 0,
            request_id = RunData.m_RunID,
        }));
        return Granted(reward, gameData, "arena_reward_battle");
    });

    /// <summary>A match that never began costs nothing.</summary>
    public static BaseRewardResponse ReturnArenaTicket() => Operation(gameData =>
    {
        DBHelper.IncreaseArenaTicket(gameData, 1, "arena_no_match");
        return Done<BaseRewardResponse>();
    });

    /// <summary>Answers without data: the result screen shows the bundle that it passed.</summary>
    public static BaseRewardResponse FinishDailyChallenge(bool isWin, RoomModel mission, int roundSurvived, OfferData? offerData) =>
        Operation(gameData =>
        {
            CountResult(gameData, GameMode.DailyChallenge, mission.m_WorldID, isWin);
            gameData.data.GetDailyChallengeData().roundCleared = isWin ? DailyChallengeRounds : roundSurvived;
            if (isWin) gameData.data.daily_challenge_cleared++;
            Keep(offerData, gameData, "daily_challenge_battle", Details(("item_id", mission.m_WorldID)));
            return Done<BaseRewardResponse>();
        });

    /// <summary>
    /// Ends a run as lost whose day is over. Its chests are found with those of that day, unless another device has begun the next one since.
    /// No other device has the run, so that it counts as a deed.
    /// </summary>
    public static BaseRewardResponse SettleDailyChallengeRun(GameDataManager run, OfferData reward) => Operation(gameData =>
    {
        CountResult(gameData, GameMode.DailyChallenge, run.m_CurWorld, isWin: false);
        if (run.m_DailyChallengeDay == DailyChallengeUtils.GetDailyChallengeTime().Date)
            gameData.data.GetDailyChallengeData().roundCleared = run.m_CurRound;
        UserData.SetDataString(UserData.LAST_PAID_RUN, run.m_RunID);
        return Granted(reward, gameData, "daily_challenge_battle", Details(("item_id", run.m_CurWorld)));
    });

    /// <inheritdoc cref="FinishDailyChallenge"/>
    public static BaseRewardResponse FinishEndless(int roundSurvived, float timeSurvived, OfferData? offerData) => Operation(gameData =>
    {
        var record = gameData.data.GetEndlessData().local_high_score;
        record.floor = roundSurvived;
        record.time_play = timeSurvived;
        TaskCreator.AddTaskCreateEndlessMatch(roundSurvived, timeSurvived);
        Keep(offerData, gameData, "finish_endless");
        return Done<BaseRewardResponse>();
    });

    static void CountResult(DBGameData gameData, GameMode mode, int chapter, bool isWin)
    {
        if (isWin) GameTracking.TrackWinCount(gameData);
        else GameTracking.TrackGameOver(gameData);
        Count(gameData.data.GetGamePlayCount(mode, chapter), isWin);
    }

    static void Count(GamePlayCountModel counter, bool isWin)
    {
        if (isWin) counter.m_WinCount++;
        else counter.m_LoseCount++;
    }

    static void CountStreak(DBGameData gameData, int world, bool isWin)
    {
        var state = gameData.data;
        if (!isWin)
        {
            state.AddLoseCount(world);
            LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.Lose, world);
            LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.LoseSeri, state.count_seri_lose);
            return;
        }
        state.AddWinCount(world);
        LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.Win, world);
        LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.WinSeri, state.count_seri_win);
        if (world == UserData.GetBestWorld()) LimitedOfferUtils.RecordTrigger(gameData, LimitedOfferUtils.TriggerType.FinishChap, world);
    }

    static void CountDefense(SeasonEventData season, int flawless)
    {
        switch (RunData.m_EventDifficult)
        {
            case EventDifficult.Easy:
                season.easy_defense_win_count++;
                season.easy_3_stars += flawless;
                break;
            case EventDifficult.Normal:
                season.normal_defense_win_count++;
                season.normal_3_stars += flawless;
                break;
            case EventDifficult.Hard:
                season.hard_defense_play_count++;
                season.hard_3_stars += flawless;
                break;
        }
    }

    /// <summary>In a timed room a win counts as the full time, and nothing counts as more.</summary>
    static int SecondsOnRecord(TimeMode mode, float survived, bool isWin)
    {
        int? full = mode.Seconds();
        return full is { } cap && (isWin || survived >= cap) ? cap : (int)survived;
    }

    static void ReportDailyEvent(GameMode mode, int starts, int mostStarts, bool isWin) =>
        DailyEventUtils.LogTrackEndDailyEvent(mode, RunData.m_DailyRunType.ToString(), starts, mostStarts, starts, Outcome(isWin));

    static string Outcome(bool isWin) => isWin ? "win" : "lose";
}
