using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.MiniEvents;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Knows the running festival, and counts the player's deeds toward its quests.</summary>
public static class SeasonEventUtils
{
    static SeasonEventConfigModel? s_Running;

    // While the server's time is asked again, a deed of a run that ends just then still counts.
    static bool CountsDeeds =>
        MyTimeManager.getInstance().IsTimeKnownOrAskedAgain && SeasonEventManager.CheckSeasonEventAvailableWithoutInternet();

    /// <summary>The festival that the configuration holds, or null. It is another object only when something about it has changed.</summary>
    public static SeasonEventConfigModel? GetSeasonEventConfigModel() => s_Running ??= DBHelper.GetSeasonEventInfo();

    /// <summary>For newer tables: the festival, its record and its shops are looked up anew.</summary>
    public static void ReloadSeasonEventData()
    {
        var newest = DBHelper.GetSeasonEventInfo();
        bool isSame = Json.Write(newest) == Json.Write(s_Running);
        if (!isSame) s_Running = newest;
        SeasonEventManager.getInstance().LoadSeasonEventData();
        if (!isSame) Messages.Post(GameEvent.EVENT_SEASON_EVENT);
    }

    public static SeasonEventData GetSeasonEventUserData() => DBHelper.GetSeasonEventData();

    /// <summary>Words that go by the festival's name. Where this version has none for a festival, its name stands alone.</summary>
    /// <param name="kind">How their key begins, such as "season_event_spin_title".</param>
    public static string GetWords(string kind)
    {
        string name = GetSeasonEventConfigModel()?._EventName ?? "";
        return LanguageUtils.GetLocalizeString($"{kind}_{name}", name, LanguageCategory.SeasonEvent);
    }

    /// <summary>Whether the player has bought double tokens for the battles of this festival.</summary>
    public static bool IsBoughtX2SeasonEventToken() => GetSeasonEventUserData().buy_x2_token_battle > 0;

    /// <summary>Rubies for one more battle today; at 0 the battles are not limited.</summary>
    public static int GetSeasonEventBattleTicketPrice() => DBHelper.GetConfigInt("season_event_battle_price", 0);

    /// <summary>The battles of a day that need no ticket.</summary>
    public static int GetMaxDailyBattles() => DBHelper.GetConfigInt("season_event_daily_battle", 5);

    public static int GetSeasonEventLotteryTicketPrice() => DBHelper.GetConfigInt("season_event_lottery_ticket_price", 1000);

    /// <summary>The plays of a day that can be had for an ad each.</summary>
    public static int GetDailySeasonEventSpinAdCount() => DBHelper.GetConfigInt("season_event_spin_ad_count", 3);

    public static List<DBSeasonEventBossSlayerMap> GetBossWorlds() =>
        DBHelper.GetListSeasonEventBossSlayerMaps().FindAll(world => world.event_code == GetSeasonEventConfigModel()?._EventCode);

    /// <summary>One difficulty of the festival's defence; null where it has none.</summary>
    public static BattleDefendConfig? GetDefense(EventDifficult difficulty) =>
        GetSeasonEventConfigModel()?.battle_defend_config?.Of(difficulty);

    /// <summary>Adds to what the repeating missions count.</summary>
    public static void RecordAddQuestScore(SeasonEventQuestType type, int points)
    {
        if (points <= 0 || !CountsDeeds) return;

        var state = GetSeasonEventUserData();
        state.UpdateQuestPoint(type, Amounts.Add(state.GetQuestPoint(type), points));
        DBHelper.SaveGameData();
        QLGameLog.LogEvent(QLGameLogCode.season_event_add_score,
            ("season", GetSeasonEventConfigModel()?._EventName), ("quest_type", type), ("current_day", DBHelper.GetCurrentSeasonEventDay()),
            ("score", points), ("current_score", state.GetQuestPoint(type)));
    }

    /// <summary>Adds to today's quests of the festival.</summary>
    public static void RecordAddDailyQuestScore(SeasonEventDailyQuestType type, int points)
    {
        if (CountsDeeds && AddToDailyQuests(GetSeasonEventUserData(), type, points)) DBHelper.SaveGameData();
    }

    /// <summary>The same on the given record; the caller saves.</summary>
    public static void RecordAddDailyQuestScore(DBGameData gameData, SeasonEventDailyQuestType type, int points)
    {
        if (CountsDeeds) AddToDailyQuests(gameData.data.season_event_data, type, points);
    }

    /// <summary>Begins a day of the festival: settles the last one, marks it, and draws its quests.</summary>
    public static void RecordLoginSeasonEvent(int day)
    {
        if (!SeasonEventManager.CheckSeasonEventAvailable() || DBHelper.GetGameData() is not { } gameData) return;

        OfflineLogic.Leave("Home/door_seasonevent", SeasonQuestBook.Festival.TakePrizes());
        GetSeasonEventUserData().SetLogin(day, true);
        string code = GetSeasonEventConfigModel()!._EventCode;
        var avoided = MiniEventUtils.GetMiniEventDailyQuestList();
        foreach (string difficulty in new[] { "easy", "hard" })
            DBHelper.InitListSeasonEventDailyQuestModel(gameData, code, difficulty, SeasonQuestBook.Festival.DailyCount(difficulty), avoided);
        DBHelper.SaveGameData();
    }

    /// <summary>What today's quests count, so that others can ask for something else; null while there is no festival.</summary>
    public static List<string>? GetRunningSeasonEventDailyQuestList()
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.SeasonEvent) || !SeasonEventManager.CheckSeasonEventAvailable()) return null;

        var state = GetSeasonEventUserData();
        if (state.list_showed_easy_quest.Count == 0) return [];

        var rows = DBHelper.GetListDBSeasonEventDailyQuest().ToDictionary(row => row.questId, row => row.variable);
        return [.. state.GetShownQuests().Where(rows.ContainsKey).Select(questId => rows[questId]).Distinct()];
    }

    static bool AddToDailyQuests(SeasonEventData state, SeasonEventDailyQuestType type, int points)
    {
        if (points <= 0) return false;

        bool isCounted = false;
        string variable = type.ToString();
        foreach (var row in DBHelper.GetListDBSeasonEventDailyQuest())
        {
            if (row.variable != variable || !state.IsCounted(row.questId)) continue;

            isCounted = true;
            state.SetDailyQuest(row.questId, Amounts.Add(state.GetDailyQuestPoint(row.questId), points));
            QLGameLog.LogEvent(QLGameLogCode.season_event_daily_add_score,
                ("season", GetSeasonEventConfigModel()?._EventName), ("quest_type", variable),
                ("score", points), ("current_score", state.GetDailyQuestPoint(row.questId)));
        }
        return isCounted;
    }

    [OnReset]
    static void Reset() => s_Running = null;
}
