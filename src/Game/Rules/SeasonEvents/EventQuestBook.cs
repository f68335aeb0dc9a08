using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

/// <summary>The day's quests of one event: a festival, or one of the small events that run beside it.</summary>
public abstract class EventQuestBook
{
    const string Special = "special";

    public abstract EventProgress Progress { get; }

    /// <summary>All quests of the event, whether or not they are among today's.</summary>
    public abstract IEnumerable<EventDailyQuestRow> Rows { get; }

    /// <summary>What its settings, places and the keys of its words begin with, such as "season_event".</summary>
    public abstract string Prefix { get; }

    /// <summary>An easy quest can be had for an ad, instead of being changed for rubies.</summary>
    public abstract bool SkipsByAd { get; }

    /// <summary>Pays once on a day on which all quests have been claimed.</summary>
    public EventDailyQuestRow? SpecialRow => Rows.FirstOrDefault(row => row.difficult == Special);

    public bool CanClaimSpecial => SpecialRow is not null && !Progress.is_claimed_special_achievement && IsAllClaimed;

    /// <summary>Whether one of today's quests can be claimed, or the prize for all of them.</summary>
    public bool HasUnclaimed => Rows.Any(CanClaim) || CanClaimSpecial;

    /// <summary>The error with which every claim is refused; none while the event runs.</summary>
    public virtual int Refusal => ErrorCode.NONE;

    public bool IsAllClaimed => ShownCount > 0 && ClaimedCount == ShownCount;

    /// <summary>How many quests the day has.</summary>
    public int ShownCount => Progress.GetShownQuests().Count();

    /// <summary>How many of them have been claimed. One that has made way for another since still counts.</summary>
    public int ClaimedCount => Math.Min(Progress.list_daily_quest_claimed.Count, ShownCount);

    /// <summary>What an ad is that was watched for one of its quests.</summary>
    public abstract Deed AdDeed { get; }

    protected abstract LanguageCategory Texts { get; }

    /// <summary>Today's quests of a difficulty, in the order of the list.</summary>
    public List<EventDailyQuestRow> Today(string difficulty)
    {
        var shown = ShownOf(difficulty);
        return [.. Rows.Where(row => shown.Contains(row.questId)).OrderBy(row => shown.IndexOf(row.questId))];
    }

    /// <summary>The term that describes a quest, with its goal as the value.</summary>
    public string WordsOf(EventDailyQuestRow quest) =>
        $"{Texts}/{Prefix}_daily_quest_desc_{(quest.difficult == Special ? "SpecialAchievement" : quest.variable)}";

    /// <summary>How many are drawn for a day, not counting the one that asks for an ad.</summary>
    public int DailyCount(string difficulty) => DBHelper.GetConfigInt($"{Prefix}_daily_quest_{difficulty}_count", 5);

    /// <summary>Rubies to have another quest of that difficulty.</summary>
    public int ChangePrice(string difficulty) =>
        Math.Max(0, DBHelper.GetConfigInt($"{Prefix}_daily_quest_reset_price_{difficulty}", difficulty == "easy" ? 30 : 50));

    /// <summary>Whether some quest has not been shown today.</summary>
    public bool HasSpare(string difficulty) =>
        Rows.Any(row => row.difficult == difficulty && !Progress.daily_quest_progress_n.ContainsKey(row.questId));

    /// <summary>A quest to change one for; null when all have been shown today.</summary>
    public string? Spare(string difficulty) =>
        DailyQuestDraw.Spare(Progress, difficulty, Rows.Where(row => row.difficult == difficulty));

    public bool CanClaim(EventDailyQuestRow quest) => CanSkip(quest) && Progress.GetDailyQuestPoint(quest.questId) >= quest.value;

    /// <summary>One of today's that has not been paid, finished or not.</summary>
    public bool CanSkip(EventDailyQuestRow quest) => Progress.IsCounted(quest.questId) && !Progress.IsDailyQuestClaimed(quest.questId);

    /// <summary>Claims all that was finished, and answers what it pays.</summary>
    public List<OfferData> TakePrizes()
    {
        var due = Rows.Where(CanClaim).ToList();
        due.ForEach(quest => Progress.ClaimDailyQuest(quest.questId));
        if (CanClaimSpecial)
        {
            Progress.is_claimed_special_achievement = true;
            due.Add(SpecialRow!);
        }
        return due.ConvertAll(quest => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(quest.rewards));
    }

    /// <summary>Begins the event's day, if it is a new one.</summary>
    public abstract void CheckNewDay();

    internal List<string> ShownOf(string difficulty) =>
        difficulty == "easy" ? Progress.list_showed_easy_quest : Progress.list_showed_hard_quest;
}
