using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Heroes;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

// Every battle that starts from the hub: check, pay, count, go.
public sealed partial class SceneHome
{
    const int GoldRushWorlds = 3;

    static GameDataManager RunData => GameDataManager.getInstance();

    static float RushGoldScale => UserData.GetBestWorld() * DBHelper.GetConfigFloat("gold_rush_value_scale", 3);

    /// <summary>Tells how to get more stamina.</summary>
    public static void OfferStamina() => PopupStamina.getInstance().Show("", null);

    public void ClickStart()
    {
        if (!ShowsChallenge) DoStartMissionStory();
        else if (DailyChallengeUtils.CanPlayDailyChallenge()) DoStartDailyChallenge();
        else Toast.Show(Texts.Of("DailyEvent/gold_mine_no_chance"));
    }

    public void DoStartMissionStory()
    {
        if (!MayStart() || CurrentWorld() is not { } world) return;

        if (!PopupHireHero.CheckCanShow()) DoStartMission();
        else APIHelper.CheckStaminaStartStoryMission(OncePaid(() => PopupHireHero.Offer(DoStartMission)));

        void DoStartMission(string hiredHero = "") => APIHelper.StartMission(OncePaid(() => StartMissionStoryMode(world, hiredHero)));
    }

    /// <summary>Opens a story run that has been paid for.</summary>
    public static void StartMissionStoryMode(DBWorldConfig world, string hiredHero = "")
    {
        RunData.Begin(PlanOf(GameMode.StoryMode, world) with { HiredHero = hiredHero });
        UserData.SaveCurWorldID(world.index, reCalcUserSegment: true);
        DBHelper.State.play_story_mode_count++;
        CountAndGo();
    }

    /// <summary>A free run with something on loan; it is counted nowhere.</summary>
    public void DoStartTrialMission(DBOfferTrial trial)
    {
        if (!MayStart() || CurrentWorld() is not { } world) return;

        RunData.Begin(PlanOf(GameMode.TrialMode, world) with { Trial = trial });
        Go(() => SceneStoryMode.Open());
    }

    /// <summary>Takes neither stamina nor one of the day's chances unless the run starts.</summary>
    public void DoStartDailyChallenge()
    {
        if (!MayStart()) return;

        var challenge = DBHelper.State.GetDailyChallengeData();
        if (!challenge.Validate())
        {
            challenge.ResetData();
            return;
        }
        APIHelper.StartDailyChallenge(OncePaid(() =>
        {
            RunData.Begin(Plan(GameMode.DailyChallenge, challenge.challenge_map, MyUtils.GetBestWorldScale(), RushGoldScale).UnderRulesOf(challenge));
            DBHelper.State.daily_challenge_play_time++;
            DBHelper.State.play_daily_challenge_count++;
            CountAndGo();
        }));
    }

    public void DoStartChallenge(int challengeIndex)
    {
        if (!MayStart() || DBHelper.GetChallengeByIndex(challengeIndex) is null) return;

        var mission = DBHelper.GetChallengeMissionModelByIndex(challengeIndex);
        if (DBHelper.GetWorldByIndex(mission.m_ChapNumber) is not { } world || !IsConnected()) return;

        RunData.Begin(Plan(GameMode.Challenge, world.index, MyUtils.GetWorldScaleChallenge(world.index), perkScale: PerkScaleOf(world)) with
        {
            Challenge = mission.Clone(),
        });
        DBHelper.State.play_challenge_mode_count++;
        CountAndGo();
    }

    /// <param name="by">The one of the day's chances that the caller has spent.</param>
    public void DoStartGoldRush(DailyEventRunType by)
    {
        if (!MayStart()) return;

        RunData.Begin(Plan(GameMode.GoldRush, Dice.Range(1, GoldRushWorlds + 1), MyUtils.GetBestWorldScale(), RushGoldScale) with
        {
            StartedBy = by,
        });
        DBHelper.State.play_gold_rush_mode_count++;
        CountAndGo();
    }

    /// <inheritdoc cref="DoStartGoldRush"/>
    public void DoStartBossRaid(DailyEventRunType by)
    {
        if (!MayStart()) return;

        RunData.Begin(PlanOfRaid(by));
        DBHelper.State.play_boss_raid_mode_count++;
        CountAndGo(SceneBossRaidMode.Open);
    }

    /// <param name="onSuccess">Runs when the run is set up and its scene begins to load.</param>
    public void DoStartEndless(Action? onSuccess = null)
    {
        if (!MayStart()) return;
        APIHelper.StartEndlessMode(OncePaid(() =>
        {
            var (banned, limit) = EndlessSeasonManager.getInstance().GetSeasonRules();
            RunData.Begin(Plan(GameMode.Endless, world: 1, MyUtils.GetBestWorldScale()) with { BannedPerks = banned, PerkLimit = limit });
            DBHelper.State.play_endless_count++;
            CountAndGo(() =>
            {
                SceneEndlessMode.Open();
                onSuccess?.Invoke();
            });
        }));
    }

    /// <summary>Takes a ticket for a match against a rival, and opens it.</summary>
    public void DoStartArena(ArenaCompetitorData rival)
    {
        if (!MayStart()) return;
        Claiming.Accept(OfflineLogic.StartArenaMatch(() =>
        {
            RunData.Begin(PlanOfMatch(rival));
            GamePlayerPrefs.Increase(GamePlayerPrefs.CLICK_PLAY_COUNT);
            Go(() => SceneArenaMode.Open(fromTut: false));
        }));
    }

    /// <summary>Stands before the rivals again, once the server has heard how the match ended.</summary>
    public static async Task CheckEnterArena()
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.DailyEvent) || !GameFeaturesUtils.IsUnlockedFeature(GameFeature.Arena)) return;

        var home = instance;
        await OfflineLogic.ArenaMatchSent;
        if (home is null || instance != home) return;

        PopupDailyEvent.Open();
        PopupArenaRanking.Open();
        PopupArenaMatching.Open();
    }

    /// <summary>
    /// Opens a dungeon that has been paid for. Its enemies are as strong as those of the best world, less or more by its difficulty.
    /// </summary>
    public static void StartDungeon(DBEvent dungeon, EventDifficult difficulty)
    {
        float strength = difficulty switch { EventDifficult.Easy => 0.8f, EventDifficult.Hard => 1.3f, _ => 1 };
        RunData.Begin(Plan(GameMode.Event, dungeon.worldId, MyUtils.GetBestWorldScale() * strength) with
        {
            Difficulty = difficulty,
            Event = dungeon.name_code,
        });
        CountAndGo();
    }

    /// <summary>The dungeons' door.</summary>
    public void OnClickEvent()
    {
        if (InternetHelper.CanPlayWithNoInternet(MyFirebase.EVENT_REQUIRE_INTERNET)) GoFromPopup(() => SceneEvent.Open(""));
        else Toast.ShowNoInternet();
    }

    /// <summary>Starts one of an event's own worlds, which is counted nowhere. Any other world is left alone.</summary>
    public static void ClickStartEvent(int WorldID)
    {
        if (InGameManager.IS_TO_GAME || !IsConnected()) return;

        switch (DBHelper.GetWorldByIndex(WorldID)?.type)
        {
            case "event_story":
                StartEventStory();
                break;
            case "event_endless":
                StartEventEndless(WorldID);
                break;
        }
    }

    public static void StartEventStory()
    {
        QLGameLog.LogClickEventStory();
        StartEventWorld(GameMode.Event, GameDataManager.EventStoryWorld);
    }

    /// <param name="index">Which of the long nights, or its world; any other number is the first.</param>
    public static void StartEventEndless(int index) => StartEventWorld(GameMode.EndlessEvent, index switch
    {
        1 or 445 => 445,
        2 or 446 => 446,
        _ => 444,
    });

    static void StartEventWorld(GameMode mode, int index)
    {
        if (DBHelper.GetWorldByIndex(index) is not { } world) return;

        APIHelper.StartMission($"{world.type}_stamina", OncePaid(() =>
        {
            RunData.Begin(Plan(mode, world.index, world.data?.enemy_scale ?? 1, perkScale: PerkScaleOf(world)));
            Go(() => SceneStoryMode.Open());
        }));
    }

    // A second press while the battle loads must not pay again.
    static bool MayStart()
    {
        if (InGameManager.IS_TO_GAME) return false;

        QLGameLog.LogClickHomeStart();
        return true;
    }

    static DBWorldConfig? CurrentWorld() =>
        DBHelper.GetWorldByIndex(UserData.GetCurWorldID()) is { } world && (world.type != "endless" || IsConnected()) ? world : null;

    static bool IsConnected()
    {
        bool isConnected = InternetHelper.CanPlayWithNoInternet(MyFirebase.ENDLESS_REQUIRE_INTERNET);
        if (!isConnected) Toast.ShowNoInternet();
        return isConnected;
    }

    static Answered<BaseResponse> OncePaid(Action start) => (ok, errorCode, response) =>
    {
        if (ok) start();
        else if (errorCode == ErrorCode.STAMINA_NOT_ENOUGH) OfferStamina();
        else ErrorMgr.ShowError(response);
    };

    /// <summary>What every run that leads through a story world has in common.</summary>
    internal static RunPlan PlanOf(GameMode mode, DBWorldConfig world) =>
        Plan(mode, world.index, MyUtils.GetWorldScale(world.index), goldScale: world.index, PerkScaleOf(world));

    internal static RunPlan PlanOfRaid(DailyEventRunType by) =>
        Plan(GameMode.BossRaid, world: 1, MyUtils.GetBestWorldScale()) with { StartedBy = by };

    internal static RunPlan PlanOfMatch(ArenaCompetitorData? rival) => Plan(GameMode.Arena, world: 1, worldScale: 1) with { Rival = rival };

    static RunPlan Plan(GameMode mode, int world, float worldScale, float goldScale = 1, float perkScale = 1) => new()
    {
        Mode = mode,
        Play = PlayType.Standard,
        World = world,
        WorldScale = worldScale,
        GoldScale = goldScale,
        PerkScale = perkScale,
        Difficulty = EventDifficult.Easy,
        Event = "",
        ClanBoost = DBHelper.GetOwnClanPrivilege(ClanPrivilege.StatBoost),
    };

    static float PerkScaleOf(DBWorldConfig world) => world.data?.perk_scale ?? 1;

    // Opening the scene writes the game data and queues it for the server.
    static void CountAndGo(Action? openScene = null)
    {
        GamePlayerPrefs.Increase(GamePlayerPrefs.CLICK_PLAY_COUNT);
        var state = DBHelper.State;
        var record = RunData.IsEndless ? state.GetGamePlayCountEndless() : state.GetGamePlayCount(RunData.m_GameMode, RunData.m_CurWorld);
        record.m_PlayCount++;
        DBHelper.SaveGameData();
        Go(openScene ?? (() => SceneStoryMode.Open()));
    }

    /// <summary>Leaves for a battle that has been paid for and set up.</summary>
    internal static void Go(Action openScene)
    {
        RunData.SaveStart();
        SelfOpeningDoors.CountBattle();
        UIHeader.instance?.UpdateUI();
        openScene();
    }
}
