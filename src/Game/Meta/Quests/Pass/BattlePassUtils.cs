using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Meta.Quests;

/// <summary>The seasons, levels and tasks of the battle pass.</summary>
public static partial class BattlePassUtils
{
    /// <summary>The two lists of tasks, and the two periods that have a key.</summary>
    public const string Daily = "daily", Season = "season";

    const int NoSeason = 0;

    /// <summary>The player's pass is that of the running season. While an older one waits to be emptied, nothing is sold.</summary>
    public static bool IsCurrent => GetCurrentRunningSeason()?.season == State.bp_season;

    static DBUserProperty State => DBHelper.State;

    /// <summary>Only a row of the table can leave a month without a season; the number is then that row's.</summary>
    public static (bool found, int season) GetRunningSeason() =>
        GetCurrentRunningSeason() is { } running ? (true, running.season) : (false, PassCalendar.NumberAt(MyTimeManager.Now));

    public static DBBattlePassSeason? GetCurrentRunningSeason()
    {
        var now = MyTimeManager.Now;
        if (DBHelper.GetListBPSeasons().Find(row => RunsAt(row, now)) is { } listed) return listed;

        return DBHelper.GetBPSeason(PassCalendar.NumberAt(now)) is { } month && RunsAt(month, now) ? month : null;
    }

    public static bool CheckBattlePassSeason(int season) => DBHelper.GetBPSeason(season) is { show: > 0 };

    /// <summary>By UTC, unlike <see cref="GetRunningSeason"/>.</summary>
    public static bool IsSeasonRunning(int season) => DBHelper.GetBPSeason(season) is { } row && RunsAt(row, Clock.UtcNow);

    /// <summary>The number that the player reads: a month before the first season goes by its place in the year.</summary>
    public static int GetShownNumber(int season) => season < 0 && DBHelper.GetBPSeason(season) is { } row ? row.start_date.Month : season;

    /// <summary>The key of these hours for <see cref="Daily"/>, and else that of the running season; empty where there is none.</summary>
    public static string GetCurrentBPTaskFrame(string type)
    {
        if (type == Daily) return GetDailyFrame()?.Name ?? "h_0";

        return DBHelper.GetBPSeason(GetRunningSeason().season) is { start_date: var start }
            ? $"bp_{start.Year}_{start.Month}_{start.Day}"
            : "";
    }

    /// <summary>Begins a new season, new daily tasks and a new day's skips, as far as they are due. Saves only what changes.</summary>
    public static void CheckAndResetBattlePass()
    {
        var (isRunning, season) = GetRunningSeason();
        if (State.bp_season != season && IsSettled()) BeginSeason(DBHelper.CurrentGameData, season);

        if (isRunning && State.bp_season == season)
        {
            CheckAndRestDailyTask();
            CheckAndResetFreeAdPass();
        }
        else if (State.bp_boost.Count > 0)
        {
            State.bp_boost = [];
            DBHelper.SaveGameData();
        }
    }

    /// <summary>A fresh pass. The marks of second helpings stay.</summary>
    public static void ResetBP(DBGameData gameData, int season)
    {
        var state = gameData.data;
        state.bp_purchase = "";
        state.bp_purchase2 = "";
        state.bp_token = 0;
        state.bp_season = season;
        state.bp_boost = [];
        state.bp_ad_skip = GetBattlePassAdSkip();
        ResetBPReward(season);
        ResetBPSeasonTask();
        ResetBPDailyTask();
    }

    public static void ForceResetBattlePass(DBGameData gameData, int season) => ResetBP(gameData, season);

    public static int GetBattlePassAdSkip() => DBHelper.GetConfigInt("battle_pass_ad_skip", 3);

    public static void CheckAndResetFreeAdPass() =>
        DBHelper.BeginNewDay("battle_pass_time", state => state.bp_ad_skip = GetBattlePassAdSkip());

    /// <summary>The boosts that rewards of this season have given.</summary>
    public static List<EquipmentStat> GetBattlePassStat() =>
    [
        .. State.bp_boost.Where(boost => boost.Value > 0 && Enum.IsDefined(typeof(ItemStatType), boost.Key))
            .Select(boost => new EquipmentStat { m_StatType = Enum.Parse<ItemStatType>(boost.Key), value = boost.Value }),
    ];

    /// <summary>A fresh pass, or the one that the player had in that season.</summary>
    static void BeginSeason(DBGameData gameData, int season)
    {
        var state = gameData.data;
        var earlier = state.bp_earlier;
        var last = new EarlierPass
        {
            season = state.bp_season,
            token = state.bp_token,
            purchase = state.bp_purchase,
            purchase2 = state.bp_purchase2,
            boost = state.bp_boost,
            marks = new(state.user_property),
        };
        ResetBP(gameData, season);
        foreach (string kept in state.user_property.Keys) last.marks.Remove(kept);
        if (last.season != NoSeason) state.bp_earlier = last;
        if (earlier?.season == season)
        {
            (state.bp_token, state.bp_boost) = (earlier.token, earlier.boost);
            (state.bp_purchase, state.bp_purchase2) = (earlier.purchase, earlier.purchase2);
            foreach (var (key, mark) in earlier.marks) state.user_property[key] = mark;
            ResetBPDailyTask();
        }
        DBHelper.SaveGameData(gameData);
    }

    /// <summary>
    /// Whether the next season can begin. The finished tasks of the ended one count first, and can reach further prizes. While its page is open
    /// the player takes these himself, and what an ad would bring once more.
    /// </summary>
    static bool IsSettled()
    {
        if (State.bp_season == NoSeason) return true;
        if (!IsFull && HasPendingTask(State.bp_season) && OfflineLogic.CountFinishedBPTasks().success <= 0) return false;

        return PopupBattlePass.IsOpen
            ? !HasPendingReward(State.bp_season) && !OffersAnyReClaim(State.bp_season)
            : OfflineLogic.LeaveBattlePass().success > 0;
    }

    static bool RunsAt(DBBattlePassSeason row, DateTime time) => row.show > 0 && row.start_date <= time && time < row.end_date;
}
