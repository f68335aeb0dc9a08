/*
 * Keeps the progress of daily quests, weekly quests and game achievements, along with the login
 * rewards and the season pass. Each of the three has two stores: the states by quest id, and a
 * record of points by variable. Reading a state goes through StateOf, which works out a fresh one
 * from the points if none is stored; the Update methods for states go through Merge, which stores
 * it. A caller who changes a fresh state must therefore pass it to the matching Update method, or
 * the change is lost.
 */
using Gildrun.Rules;
using Newtonsoft.Json;

namespace Gildrun.Data;

public sealed partial class DBUserProperty
{
    public Dictionary<string, PlayerDailyQuestModel> daily_quests_st = [];
    /// <summary>
    /// Points belong to a variable, not to a quest, so quests with the same variable share them: at
    /// 7 points, one that needs 5 is complete and one that needs 10 is not.
    /// </summary>
    public DailyQuest daily_quest_record = new();
    public int daily_quest_chest_claim;
    public Dictionary<string, PlayerWeeklyQuestModel> weekly_quests_st = [];
    public WeeklyQuest weekly_quest_record = new();

    /// <summary>What was earned somewhere and not taken in time, by the term of the place. The home hands it over.</summary>
    public Dictionary<string, OfferData> prizes_left = [];

    /// <summary>What older saves have in its place. Each start takes it over (<see cref="OfflineLogic.TakeOverOlderLists"/>).</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public List<string>? daily_quests_left, weekly_rewards_left, dungeon_rooms_left;

    /// <inheritdoc cref="daily_quests_left"/>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public List<int>? daily_rewards_left, weekly_gifts_left, ad_chests_left, daily_challenge_chests_left;

    public Dictionary<string, PlayerGameAchievementModel> game_achievement_st = [];
    /// <summary>
    /// Of the same type as the daily record but a separate object, so ClearDailyQuest leaves the
    /// achievements' points alone.
    /// </summary>
    public DailyQuest game_achievement_record = new();
    public Dictionary<int, bool> list_game_achievement_login = [];
    public Challenge7Days challenge_7days = new();
    public DailyGiftData? daily_gift;
    public int daily_reward_total_day;
    public Dictionary<int, bool> listRewardedDailyReward = [];
    public Dictionary<int, bool> listRewardedChest = [];

    public int bp_token;
    public int bp_season;

    /// <summary>The season for which the first premium pass was bought.</summary>
    public string? bp_purchase;

    public string? bp_purchase2;
    public int bp_ad_skip = 3;
    public string? bp_daily_frame;
    public List<string>? bp_daily_tasks;
    public Dictionary<string, float> bp_boost = [];
    public EarlierPass? bp_earlier;

    public PlayerDailyQuestModel GetPlayerDailyQuest(string questId) =>
        StateOf(questId, daily_quests_st, DBHelper.GetItemById<DBDailyQuest>(questId), daily_quest_record.quests);

    /// <summary>
    /// Looks the quest up in the given list instead of the table; the list matters only while no
    /// state is stored for the id.
    /// </summary>
    public PlayerDailyQuestModel GetPlayerDailyQuest(string questId, List<DBDailyQuest> listDailyQuest) =>
        StateOf(questId, daily_quests_st, listDailyQuest.Find(quest => quest.questId == questId), daily_quest_record.quests);

    public PlayerWeeklyQuestModel GetPlayerWeeklyQuest(string questId) =>
        StateOf(questId, weekly_quests_st, DBHelper.GetItemById<DBWeeklyQuest>(questId), weekly_quest_record.quests);

    public PlayerGameAchievementModel GetPlayerGameAchievement(string questId) =>
        StateOf(questId, game_achievement_st, DBHelper.GetItemById<DBGameAchievement>(questId), game_achievement_record.quests);

    public void UpdatePlayerDailyQuest(PlayerDailyQuestModel model) => Merge(daily_quests_st, model);

    public void UpdatePlayerWeeklyQuest(PlayerWeeklyQuestModel model) => Merge(weekly_quests_st, model);

    public void UpdateGameAchievementModel(PlayerGameAchievementModel model) => Merge(game_achievement_st, model);

    /// <summary>
    /// A quest without a stored state gives null here, and null &gt; 0 is false, so it counts as
    /// not claimed.
    /// </summary>
    public bool IsDailyQuestClaimed(string questId) => daily_quests_st.GetValueOrDefault(questId)?.m_IsClaimed > 0;

    public bool IsWeeklyQuestClaimed(string questId) => weekly_quests_st.GetValueOrDefault(questId)?.m_IsClaimed > 0;

    public int GetDailyQuestPoint(string variable) => daily_quest_record.quests.GetValueOrDefault(variable);

    public int GetWeeklyQuestPoint(string variable) => weekly_quest_record.quests.GetValueOrDefault(variable);

    public int GetGameAchievementPoint(string variable) => game_achievement_record.quests.GetValueOrDefault(variable);

    /// <summary>
    /// Replaces the points and adds nothing: to go from 4 to 5, read GetDailyQuestPoint and pass 5.
    /// States that are already stored do not change with it.
    /// </summary>
    public void UpdateDailyQuestPoint(string variable, int point) => daily_quest_record.quests[variable] = point;

    public void UpdateWeeklyQuestPoint(string variable, int point) => weekly_quest_record.quests[variable] = point;

    public void UpdateGameAchievementPoint(string variable, int point) => game_achievement_record.quests[variable] = point;

    /// <summary>
    /// States and points have to go together: with the states gone but 5 points left, StateOf would
    /// report a quest that needs 5 as complete again at once.
    /// </summary>
    public void ClearDailyQuest()
    {
        daily_quests_st.Clear();
        daily_quest_record = new();
    }

    public void ClearWeeklyQuest()
    {
        weekly_quests_st.Clear();
        weekly_quest_record = new();
    }

    public void SetLogin(int dayIndex, bool isLogin) => list_game_achievement_login[dayIndex] = isLogin;

    public void SetDailyReward(int index, bool is_claimed) => listRewardedDailyReward[index] = is_claimed;

    public void SetDailyRewardChest(int index, bool is_claimed) => listRewardedChest[index] = is_claimed;

    /// <summary>
    /// Forgets the claimed days only; listRewardedChest and daily_reward_total_day keep their
    /// values.
    /// </summary>
    public void ResetDailyReward() => listRewardedDailyReward.Clear();

    /// <summary>The stored state, or a fresh one that is not stored yet. A quest that no table knows is never complete.</summary>
    static T StateOf<T>(string questId, Dictionary<string, T> states, QuestRow? quest, Dictionary<string, int> points)
        where T : QuestState, new()
    {
        // A stored state is returned as it is, without a look at the points: one stored as
        // incomplete does not turn complete here when the points rise. It is the stored object
        // itself, so changes to it need no further call.
        if (states.TryGetValue(questId, out var stored)) return stored;

        // Reaching the value is enough: for 5, 5 points complete the quest and 4 do not. A
        // variable without points counts as 0.
        bool complete = quest is not null && points.GetValueOrDefault(quest.variable) >= quest.value;
        return new T { questId = questId, m_IsComplete = complete ? 1 : 0 };
    }

    static void Merge<T>(Dictionary<string, T> states, T state) where T : QuestState
    {
        // The first state for an id is stored as the very object passed in; later ones are merged
        // into it, so references to it stay valid. The argument may be that same object, since
        // StateOf hands it out.
        if (!states.TryAdd(state.questId, state)) states[state.questId].Merge(state);
    }
}
