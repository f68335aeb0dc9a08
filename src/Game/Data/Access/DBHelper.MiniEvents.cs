/*
 * Reads the tables of the mini events and keeps the player's progress in them. The progress is one
 * record per event in State.mini_event_data, keyed by the event's name code; a lookup by
 * MiniEventType turns the type into that code first and ends at the same record. The record is
 * only looked up here and not created, so for an event without one the daily list is empty, the
 * counts are 0 and the setters write nothing. Both ways of drawing daily quests share
 * DrawMiniEventQuests, which returns quest ids, and GetMiniEventDailyQuestModelByNamecode joins an
 * id's table row with its progress.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Meta.MiniEvents;

namespace Gildrun.Data;

public static partial class DBHelper
{
    public static DBMiniEventConfig? GetMiniEventConfigByNameCode(string? miniEvent) =>
        First<DBMiniEventConfig>(row => row.mini_event_name_code == miniEvent);

    public static List<DBMiniEventReward> GetListMiniEventRewards(string? miniEvent) =>
        All<DBMiniEventReward>(row => row.mini_event_name_code == miniEvent);

    /// <summary>
    /// The shop category is the name of the enum member with "Offers" behind it, so Monopoly reads
    /// "MonopolyOffers". Renaming a member without its shop rows would leave the list without its
    /// offers.
    /// </summary>
    public static List<DBShopItem> GetListMiniEventOffer(MiniEventType type) => GetListShopItemsByCategory($"{type}Offers");

    public static List<DBMiniEventMonopolySpin> GetListMonopolySpins() => GetList<DBMiniEventMonopolySpin>();

    public static List<DBBouncewickEnemy> GetListBouncewickEnemy() => GetList<DBBouncewickEnemy>();

    /// <summary>
    /// Chosen by the category alone, whatever event the row names.
    /// </summary>
    public static List<DBMiniEventReward> GetListBouncewickRewardsForLevel() =>
        All<DBMiniEventReward>(row => row.category == "BouncewickRoundPoint");

    public static List<DBMiniEventWhackAMoleHole> GetListMoleHoles() => GetList<DBMiniEventWhackAMoleHole>();

    /// <summary>
    /// Two filters in turn: the rewards of the event by its name code, then those of the smash
    /// category, which leaves out its other rewards.
    /// </summary>
    public static List<DBMiniEventReward> GetListWhackAMoleSmashRewards() =>
        GetListMiniEventRewards(MiniEventUtils.GetMiniEventNameCode(MiniEventType.WhackAMole))
            .FindAll(row => row.category == "WhackAMoleSmashPoint");

    public static List<DBMiniEventDailyQuest> GetListDBMiniEventDailyQuest(string? miniEvent) =>
        All<DBMiniEventDailyQuest>(row => row.mini_event_name_code == miniEvent);

    /// <summary>
    /// Searches only within the event, so the same quest id under another event is not found here.
    /// Null when nothing matches.
    /// </summary>
    public static DBMiniEventDailyQuest? GetDBMiniEventDailyQuestByNamecode(string? miniEvent, string? questId) =>
        GetListDBMiniEventDailyQuest(miniEvent).Find(row => row.questId == questId);

    public static List<DBMiniEventDailyQuest> GetListDBMiniEventDailyQuestByDifficult(string? miniEvent, string difficulty) =>
        GetListDBMiniEventDailyQuest(miniEvent).FindAll(row => row.difficult == difficulty);

    /// <summary>Today's quests, drawn first when there are none, avoiding what the other events ask today.</summary>
    public static List<MiniEventDailyQuestModel> GetListMiniEventDailyQuestModel(
        string miniEvent, string difficulty, int count, List<string>? seasonVariables = null, List<string>? otherVariables = null)
    {
        // An event without a record has nowhere to keep a draw, so the list is empty and nothing
        // is saved.
        if (MiniEventState(miniEvent) is not { } state) return [];

        // Both lists of variables become one, and a null list counts as empty.
        var shown = DrawMiniEventQuests(state, miniEvent, difficulty, count, [.. seasonVariables ?? [], .. otherVariables ?? []]);
        // The draw changes the record without saving it, so the save has to follow. It happens on
        // each call, also when today's quests were there before.
        SaveGameData();
        return shown.ConvertAll(questId => GetMiniEventDailyQuestModelByNamecode(miniEvent, questId));
    }

    /// <summary>The same draw on the given record; the caller saves.</summary>
    public static void InitListMiniEventDailyQuestModel(
        DBGameData gameData, string miniEvent, string difficulty, int count, List<string>? seasonVariables = null,
        List<string>? otherVariables = null)
    {
        // Looks in the record that was handed in and not in State, so it also serves a record that
        // is not the current one. Without an entry for the event it does nothing.
        if (gameData.data.mini_event_data.GetValueOrDefault(miniEvent) is { } state)
            DrawMiniEventQuests(state, miniEvent, difficulty, count, [.. seasonVariables ?? [], .. otherVariables ?? []]);
    }

    /// <summary>
    /// Gives a model in every case: for an id without a row its fields keep the defaults of the
    /// class. With a row but no event record, the goal is filled while the points are 0 and the
    /// claim is false.
    /// </summary>
    public static MiniEventDailyQuestModel GetMiniEventDailyQuestModelByNamecode(string miniEvent, string questId)
    {
        var quest = new MiniEventDailyQuestModel();
        if (GetDBMiniEventDailyQuestByNamecode(miniEvent, questId) is { } row)
        {
            var state = MiniEventState(miniEvent);
            quest.namecode = row.questId;
            quest.quest_type = Enums.Named<MiniEventDailyQuestType>(row.variable);
            quest.goal = row.value;
            quest.point = state?.GetDailyQuestPoint(questId) ?? 0;
            quest.is_claimed = state?.IsDailyQuestClaimed(questId) ?? false;
        }
        // A login quest counts as done once it is looked at, so its point is 1 whatever the record
        // holds. This must come after the points were read from the record, which would overwrite
        // it.
        if (quest.quest_type == MiniEventDailyQuestType.Login) quest.point = 1;
        return quest;
    }

    /// <summary>A quest that is not shown today, to swap one for.</summary>
    public static (bool found, MiniEventDailyQuestModel? quest) GetInactiveMiniEventDailyQuestModel(string miniEvent, string difficulty)
    {
        var rows = GetListDBMiniEventDailyQuestByDifficult(miniEvent, difficulty);
        // Null means that there is no quest left to swap in, which the caller sees as found being
        // false.
        string? questId = DailyQuestDraw.Spare(MiniEventState(miniEvent), difficulty, rows);
        return questId is null ? (false, null) : (true, GetMiniEventDailyQuestModelByNamecode(miniEvent, questId));
    }

    /// <summary>The day of the event's window, from 1; 0 when it has no window.</summary>
    public static int GetCurrentMiniEventDay(MiniEventType type) =>
        State.mini_event_time.TryGetValue(MiniEventUtils.GetMiniEventNameCode(type), out var window)
            ? (Today - window.Start.Date).Days + 1
            : 0;

    /// <summary>Records today's login in a running event; false when it was recorded before, and while the server's time is not known.</summary>
    public static bool CheckDailyLoginMiniEvent(MiniEventType type) =>
        CheckDailyLoginMiniEvent(type, MiniEventState(type)?.IsNewDay(GetCurrentMiniEventDay(type)) == true);

    /// <summary>
    /// Takes the caller's word that the day is new, but still needs the server's time and a running
    /// event. The overload without the flag gets it from the event's record, where a missing record
    /// counts as no new day.
    /// </summary>
    public static bool CheckDailyLoginMiniEvent(MiniEventType type, bool isNewDay)
    {
        // A device that is set ahead would have the plays and quests of the days to come.
        if (!isNewDay || !MyTimeManager.getInstance().GetTimeNow().isServerTime || !MiniEventUtils.CheckMiniEventAvailable(type)) return false;

        // The day recorded must be counted in the same way as the day that IsNewDay is asked
        // about. For a window that starts on the 3rd, the 5th is day 3.
        MiniEventUtils.RecordLoginMiniEvent(type, GetCurrentMiniEventDay(type));
        return true;
    }

    /// <summary>The points that a game counts toward its reward chests.</summary>
    public static int GetPlayerMiniEventRewardPoint(MiniEventType type) => type switch
    {
        MiniEventType.Monopoly => State.mini_event_monopoly_data.current_cumulative_spins,
        MiniEventType.WhackAMole => State.mini_event_whackamole_data.total_mole_kill,
        MiniEventType.BounceWick => State.mini_event_bouncewick_data.total_point,
        _ => 0,
    };

    /// <summary>
    /// A chest without an entry and an event without a record both count as not claimed.
    /// </summary>
    public static bool IsMiniEventRewardChestClaim(MiniEventType type, int chestId) =>
        MiniEventState(type)?.reward_progress_claim.GetValueOrDefault(chestId) ?? false;

    /// <summary>The caller saves.</summary>
    public static void SetMiniEventRewardChestClaim(MiniEventType type, int chestId, bool isClaimed)
    {
        // Needs a running event, so a claim is not changed once the event is over. Without a
        // record the assignment is skipped.
        if (MiniEventUtils.CheckMiniEventAvailable(type)) MiniEventState(type)?.reward_progress_claim[chestId] = isClaimed;
    }

    /// <summary>The game has run once, or runs now. Before that its offers have nowhere to be counted, and are not sold.</summary>
    public static bool HasMiniEventRun(MiniEventType type) => MiniEventState(type) is not null;

    /// <summary>
    /// 0 stands both for an offer never bought and for an event without a record; HasMiniEventRun
    /// tells the two apart.
    /// </summary>
    public static int GetMiniEventOfferBuyCount(string miniEvent, string nameCode) =>
        MiniEventState(miniEvent)?.offer_buy_count.GetValueOrDefault(nameCode) ?? 0;

    /// <summary>The caller saves.</summary>
    public static void SetMiniEventOfferBuyCount(string miniEvent, string nameCode, int count) =>
        MiniEventState(miniEvent)?.offer_buy_count[nameCode] = count;

    public static double GetMiniEventSpinTimeRemainInSeconds() => GameUtils.GetTimeRemainIndayInSeconds();

    static MiniEventData? MiniEventState(string miniEvent) => State.mini_event_data.GetValueOrDefault(miniEvent);

    static MiniEventData? MiniEventState(MiniEventType type) => MiniEventState(MiniEventUtils.GetMiniEventNameCode(type));

    // Who sees the quest of dropping by has done it.
    static List<string> DrawMiniEventQuests(MiniEventData state, string miniEvent, string difficulty, int count, List<string> avoided)
    {
        var rows = GetListDBMiniEventDailyQuestByDifficult(miniEvent, difficulty);
        // The avoided variables are handed over as a function that returns the list the caller has
        // put together. What comes back are the ids of today's quests.
        var today = DailyQuestDraw.Today(state, difficulty, rows, count, () => avoided);
        // Runs after the draw because it needs today's ids, and runs on each call, not just when
        // quests are drawn. The row's variable must match the name of the enum member exactly,
        // letter case included.
        foreach (var row in rows.Where(row => row.variable == nameof(MiniEventDailyQuestType.Login) && today.Contains(row.questId)))
            state.SetDailyQuest(row.questId, 1);
        return today;
    }
}
