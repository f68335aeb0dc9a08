/*
 * Takes a battle of the festival from the press of a button to the loading of its scene. Each
 * start method runs MayStart, builds a SeasonEventRun and hands Launch(run) to an API call; when
 * that answers well, Go counts the battle, prepares the game data and changes the scene. The run
 * started last is kept, so that GiveBack can undo its count and return its stamina if the battle
 * cannot begin.
 */
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Starts the festival's battles: checks, has the stamina paid, sets the run up, counts it and goes.</summary>
public static class SeasonEventBattles
{
    const string AdPlace = "season_event_battle_ad";

    // The battle that was started last.
    static SeasonEventRun s_Started;

    static GameConfigManager Config => GameConfigManager.instance;

    static GameDataManager RunData => GameDataManager.getInstance();

    static SeasonEventData State => SeasonEventUtils.GetSeasonEventUserData();

    /// <summary>Whether tickets limit the day, and none is left.</summary>
    public static bool NeedsTicket => SeasonEventUtils.GetSeasonEventBattleTicketPrice() > 0 && SeasonEventManager.GetBattleChanceRemain() <= 0;

    /// <summary>How often an ad can still start a battle today.</summary>
    public static int AdBattlesLeft => SeasonEventManager.GetMaxDailyBattleAdChance() - State.today_play_battle_ad;

    /// <summary>
    /// Plays one of the standard maps, drawn by chance. MayStart comes first, so that a refused
    /// press does not also bring the message about missing maps; CountMaps has already told the
    /// player when there are none.
    /// </summary>
    public static void DoStartEventBattle()
    {
        if (!MayStart(checkTicket: true) || CountMaps(PlayType.Standard) is not (> 0 and var maps)) return;

        var run = new SeasonEventRun(PlayType.Standard, Dice.Range(1, maps + 1), MyUtils.GetBestWorldScale(), Config.CF_EVENT_STAMINA);
        APIHelper.StartEventMission(Launch(run));
    }

    public static void DoStartEventBattle_Defense(EventDifficult difficulty)
    {
        if (!MayStart(checkTicket: true) || DefenseOf(difficulty) is not { } run) return;

        APIHelper.StartEventMissionWithDifficulty((int)difficulty, Launch(run));
    }

    /// <summary>For an ad in place of a ticket and stamina, a few times a day.</summary>
    public static void DoStartEventBattle_Defense_ByAd(EventDifficult difficulty, Component screen)
    {
        // The ticket check is left out because the ad takes the place of the ticket; with it, the
        // ticket popup would open just when the ad is offered.
        if (!MayStart(checkTicket: false) || DefenseOf(difficulty) is not { } run) return;

        new Sale(() => new Deal(Price.Ad(AdPlace)) { Left = AdBattlesLeft }, _ =>
        {
            // With Stamina at 0, GiveBack returns none for a battle that cost none. IsByAd has it
            // counted as an ad battle and keeps Launch from offering stamina.
            APIHelper.StartEventMissionFreeWithDifficulty(Launch(run with { Stamina = 0, IsByAd = true }));
            return new BaseResponse { success = 1 };
        }).Start(screen);
    }

    /// <summary>A world with nothing but its boss. It asks for no ticket.</summary>
    public static void DoStartEventBattle(int world)
    {
        // The world is given by the caller, not drawn by chance, so its own map is looked for
        // before anything is requested.
        if (!MayStart(checkTicket: false)) return;

        if (GameUtils.LoadMapEventSpin(SeasonEventUtils.GetSeasonEventConfigModel()?.GetBattleMapName(), world, PlayType.BossSlayer) is null)
            Toast.Show(Texts.Of("Common/no_map_found"));
        else
            APIHelper.StartEventMission(Launch(new(PlayType.BossSlayer, world, MyUtils.GetBestWorldScale(), Config.CF_EVENT_STAMINA)));
    }

    /// <summary>Gives back what the player has paid for a battle that cannot begin, and tells him.</summary>
    public static void GiveBack()
    {
        // Reverses the count of 1 that Go has made for the same run. It reads s_Started, so it
        // fits only the battle that was started last, and should run once for it.
        OfflineLogic.CountSeasonEventBattle(s_Started.IsByAd, -1, staminaBack: s_Started.Stamina);
        Toast.Show(Texts.Of("SeasonEvent/cannot_start"));
    }

    static bool MayStart(bool checkTicket)
    {
        // A second press while the battle loads must not pay again.
        if (InGameManager.IS_TO_GAME) return false;

        // Logged after the check for a second press and before all others, so that refused presses
        // are recorded but repeated ones are not.
        QLGameLog.LogClickHomeStart();
        if (!MyUtils.CheckInternet())
        {
            Toast.ShowNoInternet();
            return false;
        }
        if (string.IsNullOrEmpty(SeasonEventUtils.GetSeasonEventConfigModel()?.GetBattleMapName())) return false;
        // The ticket comes last, so the popup that sells tickets opens only when nothing else
        // stands in the way.
        if (!checkTicket || !NeedsTicket) return true;

        PopupBuySeasonEventBattleTicket.Open();
        return false;
    }

    /// <summary>
    /// Tells the player itself when there is no map, so callers need only stop at 0.
    /// </summary>
    static int CountMaps(PlayType type)
    {
        int maps = GameUtils.LoadMapsEventSpin(SeasonEventUtils.GetSeasonEventConfigModel()?.GetBattleMapName(), type)?.Length ?? 0;
        if (maps == 0) Toast.Show(Texts.Of("Common/no_map_found"));
        return maps;
    }

    /// <summary>
    /// Null means only that there are no maps. A missing row for the difficulty still gives a run,
    /// with no shift of the world and a factor of 1.
    /// </summary>
    static SeasonEventRun? DefenseOf(EventDifficult difficulty)
    {
        if (CountMaps(PlayType.Defense) is not (> 0 and var maps)) return null;

        var row = SeasonEventUtils.GetDefense(difficulty);
        // Without a defence config the scale is 1. Otherwise a best world of 10, a chapter_diff of
        // 2 and a difficulty_scale of 1.5 give the scale of world 12 times 1.5.
        float scale = SeasonEventUtils.GetSeasonEventConfigModel()?.battle_defend_config is null
            ? 1
            : WorldScaleOf(MyUtils.GetBestWorldNumber() + (row?.chapter_diff ?? 0)) * (row?.difficulty_scale ?? 1);
        return new(PlayType.Defense, Dice.Range(1, maps + 1), scale, StaminaOf(difficulty)) { Difficulty = difficulty };
    }

    /// <summary>
    /// Beyond the last configured world there is no scale to look up, so the player's best scale is
    /// multiplied by a configured factor, 2 by default. Numbers below 1, which a negative
    /// chapter_diff can bring about, are raised to 1.
    /// </summary>
    static float WorldScaleOf(int world) => world > GameUtils.GetMaxWorldConfig()
        ? MyUtils.GetBestWorldScale() * DBHelper.GetConfigFloat("bigger_max_world_defense", 2)
        : MyUtils.GetWorldScaleChallenge(Math.Max(1, world));

    /// <summary>
    /// Used both for the label on the button and for the run itself, so that the stamina shown and
    /// the stamina in the run agree.
    /// </summary>
    public static int StaminaOf(EventDifficult difficulty) => difficulty switch
    {
        EventDifficult.Easy => Config.CF_EVENT_STAMINA_EASY,
        EventDifficult.Normal => Config.CF_EVENT_STAMINA_NORMAL,
        _ => Config.CF_EVENT_STAMINA_HARD,
    };

    /// <summary>
    /// Only makes the callback; nothing happens until the API call answers. A lack of stamina leads
    /// to an offer of more, except for an ad battle, which shows the plain error like any other
    /// failure.
    /// </summary>
    static Answered<BaseResponse> Launch(SeasonEventRun run) => (ok, errorCode, response) =>
    {
        if (!ok && errorCode == ErrorCode.STAMINA_NOT_ENOUGH && !run.IsByAd) SceneHome.OfferStamina();
        else if (!ok) ErrorMgr.ShowError(response);
        else Go(run);
    };

    /// <summary>
    /// The count and s_Started must come before the try block, because the catch calls GiveBack,
    /// which takes back one battle and reads the stamina from s_Started. Set later, it would return
    /// the stamina of an earlier run.
    /// </summary>
    static void Go(SeasonEventRun run)
    {
        OfflineLogic.CountSeasonEventBattle(run.IsByAd, 1);
        s_Started = run;
        try
        {
            SetUp(run);
            SceneHome.Go(() => SceneStoryMode.Open());
        }
        catch (Exception failure)
        {
            Log.Error("Starting a battle of the festival", failure);
            RunData.ClearMissionData();
            GiveBack();
        }
    }

    /// <summary>
    /// Relies on MayStart having found a map name, which is why the config is read here without a
    /// null check. Boss battles get no clan boost. The play counters are raised before
    /// SaveGameData, so that they are part of what is saved.
    /// </summary>
    static void SetUp(SeasonEventRun run)
    {
        RunData.Begin(new()
        {
            Mode = GameMode.Event,
            Play = run.Type,
            World = run.World,
            WorldScale = run.Scale,
            GoldScale = UserData.GetBestWorld(),
            PerkScale = 1,
            Difficulty = run.Difficulty,
            Event = SeasonEventUtils.GetSeasonEventConfigModel()!.GetBattleMapName()!,
            StartedBy = run.IsByAd ? DailyEventRunType.Ad : DailyEventRunType.Free,
            ClanBoost = run.Type == PlayType.BossSlayer ? 0 : DBHelper.GetOwnClanPrivilege(ClanPrivilege.StatBoost),
        });

        GamePlayerPrefs.Increase(GamePlayerPrefs.CLICK_PLAY_EVENT_COUNT);
        DBHelper.State.play_event_mode_count++;
        DBHelper.State.GetGamePlayCount(GameMode.Event, run.World).m_PlayCount++;
        DBHelper.SaveGameData();
    }

    [OnReset]
    static void Reset() => s_Started = default;
}

/// <summary>A battle of the festival that is about to start.</summary>
/// <param name="World">The number of its map.</param>
/// <param name="Scale">How strong its enemies are.</param>
/// <param name="Stamina">What it costs.</param>
readonly record struct SeasonEventRun(PlayType Type, int World, float Scale, int Stamina)
{
    public EventDifficult Difficulty { get; init; }

    /// <summary>
    /// Set only on the way through an ad, together with a Stamina of 0. It decides how the battle
    /// is counted, which error the player sees and what StartedBy records.
    /// </summary>
    public bool IsByAd { get; init; }
}
