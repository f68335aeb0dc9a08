namespace Gildrun.Data;

/// <summary>What season events and mini events both keep: logins, today's quests, check-ins and bought offers.</summary>
public abstract class EventProgress
{
    public Dictionary<int, bool> daily_login = [];
    public int last_day_login;
    public int login_count;
    public Dictionary<string, int> offer_buy_count = [];
    public Dictionary<string, int> daily_quest_progress_n = [];
    public List<string> list_daily_quest_claimed = [];
    public List<string> list_showed_easy_quest = [];
    public List<string> list_showed_hard_quest = [];
    public bool is_claimed_special_achievement;
    public List<int> list_claimed_checkin_daily = [];
    public List<int> list_claimed_checkin_sum = [];

    /// <summary>Whether that day has still to begin. A later one was marked while the clock ran ahead, and gives way to it.</summary>
    public bool IsNewDay(int day)
    {
        // A clock that is moved back and forth brings a day again, but not what came with it.
        if (day < last_day_login || daily_login.ContainsKey(day)) last_day_login = day;
        return last_day_login < day;
    }

    /// <summary>Begins a day of the event: marks it, and starts the daily quests and plays anew.</summary>
    public virtual void SetLogin(int day, bool value)
    {
        daily_login[day] = value || daily_login.ContainsKey(day);
        login_count = daily_login.Values.Count(marked => marked);
        last_day_login = day;
        ResetDailyQuest();
        ResetDailySpin();
    }

    public abstract void ResetDailySpin();

    public void ResetDailyQuest()
    {
        daily_quest_progress_n.Clear();
        list_daily_quest_claimed.Clear();
        list_showed_easy_quest.Clear();
        list_showed_hard_quest.Clear();
        is_claimed_special_achievement = false;
    }

    /// <summary>Today's quests as they are listed: the easy ones, then the hard ones.</summary>
    public IEnumerable<string> GetShownQuests() => list_showed_easy_quest.Concat(list_showed_hard_quest);

    /// <summary>Whether a quest is one of today's, so that deeds count for it.</summary>
    public bool IsCounted(string quest_id) => daily_quest_progress_n.ContainsKey(quest_id)
        && (list_showed_easy_quest.Contains(quest_id) || list_showed_hard_quest.Contains(quest_id));

    public int GetDailyQuestPoint(string quest_id) => daily_quest_progress_n.GetValueOrDefault(quest_id);

    public void SetDailyQuest(string quest_id, int point) => daily_quest_progress_n[quest_id] = point;

    public void ClaimDailyQuest(string quest_id) => list_daily_quest_claimed.AddOnce(quest_id);

    public bool IsDailyQuestClaimed(string quest_id) => list_daily_quest_claimed.Contains(quest_id);

    public void ClaimCheckinDaily(int day) => list_claimed_checkin_daily.AddOnce(day);

    public void ClaimCheckinSum(int day) => list_claimed_checkin_sum.AddOnce(day);
}
