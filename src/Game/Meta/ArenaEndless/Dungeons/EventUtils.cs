using System.Globalization;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Quests;
using Gildrun.Rules;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The event dungeons: when each is open, the day's attempts, and what its rooms have paid. They go by the device's clock.</summary>
public static class EventUtils
{
    const string DailyTime = "event_daily_time", Difficulty = "event_diff_";
    const string DayFormat = "yyyy_M_d";

    static readonly EventDifficult[] s_Difficulties = Enum.GetValues<EventDifficult>();

    /// <summary>The running window, or else the next one; a dungeon that never opens again has none.</summary>
    public static (bool IsRunning, DateTime From, DateTime To) GetEventAvailable(DBEvent dungeon)
    {
        double elapsed = (Clock.Now - dungeon.start_date).TotalDays;
        int cycle = elapsed > 0 && dungeon.day_repeat > 0 ? (int)elapsed / dungeon.day_repeat * dungeon.day_repeat : 0;
        bool isRunning = elapsed >= 0 && elapsed - cycle < dungeon.duration;
        if (!isRunning && elapsed >= 0)
        {
            if (dungeon.day_repeat == 0) return (false, DateTime.MaxValue, DateTime.MaxValue);
            cycle += dungeon.day_repeat;
        }
        var from = dungeon.start_date.AddDays(cycle);
        return (isRunning, from, from.AddDays(dungeon.duration).AddSeconds(-1));
    }

    public static bool IsRunning(DBEvent dungeon) => GetEventAvailable(dungeon).IsRunning;

    /// <summary>The running ones first, and then by their next opening.</summary>
    public static List<DBEvent> InOrder() =>
        [.. DBHelper.GetListEvents().OrderByDescending(IsRunning).ThenBy(dungeon => GetEventAvailable(dungeon).From)];

    /// <summary>The worlds that events have beside their dungeons, the easiest first.</summary>
    public static List<DBWorldConfig> GetEventWorlds() =>
        [.. DBHelper.GetListWorldEventStory().Concat(DBHelper.GetListWorldEventEndless())
            .Where(world => !DBHelper.GetListEvents().Exists(dungeon => dungeon.worldId == world.index))
            .OrderBy(world => world.enemy_scale)];

    /// <summary>The first chapter whose enemies are as strong.</summary>
    public static int GetChapterAsHard(DBWorldConfig world) =>
        DBHelper.GetListWorldStorys().Find(chapter => chapter.enemy_scale >= world.enemy_scale)?.index ?? 0;

    public static EventDifficult GetEventDiff(DBEvent dungeon) => (EventDifficult)UserData.GetDataInt(Difficulty + dungeon.name_code, 0);

    public static void SetEventDiff(DBEvent dungeon, EventDifficult difficulty) =>
        UserData.SetDataInt(Difficulty + dungeon.name_code, (int)difficulty);

    public static string GetDifficultString(EventDifficult difficulty) => Texts.Of($"Common/{$"{difficulty}".ToLowerInvariant()}");

    public static int GetAttemp(DBEvent dungeon) => UserData.GetDataInt(Key("attempt", dungeon), 0);

    public static void SetAttemp(DBEvent dungeon, int value) => Set(Key("attempt", dungeon), value);

    public static int CountTriesLeft(DBEvent dungeon) => dungeon.daily_cap - GetAttemp(dungeon);

    public static int GetRecharge(DBEvent dungeon) => UserData.GetDataInt(Key("recharge", dungeon), 0);

    public static void SetRecharge(DBEvent dungeon, int value) => Set(Key("recharge", dungeon), value);

    public static int GetShardRun(DBEvent dungeon) => UserData.GetDataInt(Key("sr", dungeon), 0);

    public static void SetShardRun(DBEvent dungeon, int value) => UserData.SetDataInt(Key("sr", dungeon), value);

    /// <summary>Whether a win today still brings hero shards.</summary>
    public static bool HasShardRun(DBEvent dungeon) => dungeon.data.sh_gacha != "" && GetShardRun(dungeon) < dungeon.data.maxshe;

    /// <summary>One of each thing that a win can bring; a harder run brings the easier ones' too.</summary>
    public static OfferData GetEventPossibleReward(DBEvent dungeon, EventDifficult difficulty)
    {
        var rewards = new OfferData();
        foreach (string names in dungeon.data.prewards.Take((int)difficulty + 1))
        {
            foreach (string name in names.Split(',', StringSplitOptions.RemoveEmptyEntries))
                rewards.AddOffer(GachaManager.GetByBoxItemByName(name, "", count: 1));
        }
        return rewards;
    }

    /// <summary>The prizes of the rooms, from the first on.</summary>
    public static List<DBAchievement> GetEventAchievements(DBEvent dungeon, EventDifficult difficulty) =>
        DBHelper.GetListAchievementByType($"World{dungeon.worldId}")
            .FindAll(row => row.variable == $"World{dungeon.worldId}.{(int)difficulty}.Times");

    /// <summary>The rooms of all difficulties that were cleared and have not paid yet.</summary>
    public static List<DBAchievement> CheckEventAchievementSuccess(DBEvent dungeon) =>
        [.. s_Difficulties.SelectMany(difficulty => GetEventAchievements(dungeon, difficulty)).Where(IsDue)];

    /// <summary>The first time in a day, renews every dungeon's tries. Its rooms pay anew in each window.</summary>
    public static void CheckResetEvent()
    {
        string today = Clock.Now.ToString(DayFormat, CultureInfo.InvariantCulture), last = UserData.GetDataString(DailyTime);
        if (last == today) return;

        DateTime.TryParseExact(last, DayFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var lastDay);
        DBHelper.GetListEvents().ForEach(dungeon => ResetEvent(dungeon, lastDay));
        UserData.SetDataString(DailyTime, today);
        DBHelper.PersitGameData();
    }

    /// <param name="lastDay">When this was done last: the player may have been away since an earlier window.</param>
    static void ResetEvent(DBEvent dungeon, DateTime lastDay)
    {
        SetAttemp(dungeon, 0);
        SetRecharge(dungeon, 0);
        SetShardRun(dungeon, 0);
        var (isRunning, from, _) = GetEventAvailable(dungeon);
        if (isRunning && from.Date <= lastDay) return;

        OfflineLogic.Leave("Default/event", CheckEventAchievementSuccess(dungeon).Select(room => GachaManager.GetBPOffer(room.gachabox)));
        ClearAchivement(dungeon);
    }

    static void ClearAchivement(DBEvent dungeon)
    {
        UserData.ClearEventRoomComplete(dungeon);
        foreach (var room in s_Difficulties.SelectMany(difficulty => GetEventAchievements(dungeon, difficulty)))
            AchievementUtils.ResetAchievementComplete(room.achieveId);
    }

    static bool IsDue(DBAchievement room) =>
        AchievementUtils.CheckAchievementSuccess(room, UserData.GetDataInt(room.variable))
        && !AchievementUtils.GetAchievementComplete(room.achieveId);

    static string Key(string counter, DBEvent dungeon) => $"event_{counter}_{dungeon.name_code}";

    static void Set(string key, int value)
    {
        if (value == 0) UserData.ClearKey(key);
        else UserData.SetDataInt(key, value);
    }
}
