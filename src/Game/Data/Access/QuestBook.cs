using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Services;

namespace Gildrun.Data;

/// <summary>The daily quests, the weekly ones or the achievements: their rows, the player's points by variable, and his claims.</summary>
public abstract class QuestBook
{
    public static QuestBook Daily { get; } = new DailyBook();

    public static QuestBook Weekly { get; } = new WeeklyBook();

    public static QuestBook Achievements { get; } = new AchievementBook();

    /// <summary>The rows to show, in table order; of each chain of achievements the link that the player is on.</summary>
    public abstract List<QuestRow> Quests { get; }

    public virtual List<QuestRow> Chests => [];

    public virtual int Tokens => 0;

    /// <summary>Whether an ad buys the reward of a claimed quest once more.</summary>
    public virtual bool PaysAgain => false;

    protected abstract Dictionary<string, int> Points { get; }

    /// <summary>What its events are called after.</summary>
    protected abstract string Name { get; }

    public int PointOf(string variable) => Points.GetValueOrDefault(variable);

    public bool IsReached(QuestRow row) => PointOf(row.variable) >= row.value;

    public bool IsClaimed(QuestRow row) => StateOf(row.questId).m_IsClaimed > 0;

    public bool CanClaim(QuestRow row) => IsReached(row) && !IsClaimed(row);

    public bool CanReclaim(QuestRow row) =>
        PaysAgain && StateOf(row.questId) is ReclaimableQuestState { m_IsClaimed: > 0, m_IsReclaimed: 0 };

    /// <summary>What the finished quests pay that wait to be claimed, and the chests that their tokens reach.</summary>
    public OfferData PrizesLeft()
    {
        var prizes = new OfferData();
        Quests.FindAll(CanClaim).ForEach(Owe);
        int tokens = Tokens + TokensIn(prizes);
        Chests.FindAll(chest => chest.value <= tokens && !IsClaimed(chest)).ForEach(Owe);

        // The tokens have opened the chests of their own day and week.
        prizes.daily_quest_token = prizes.weekly_quest_token = 0;
        return prizes;

        void Owe(QuestRow row) => prizes.AddOffer(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards));
    }

    /// <summary>The point stops at its limit.</summary>
    public void Add(string variable, int points) => Set(variable, Amounts.Add(PointOf(variable), points));

    public void Raise(string variable, int point) => Set(variable, Math.Max(PointOf(variable), point));

    /// <summary>Only a change is saved, so that it can be told the same again and again.</summary>
    public void Set(string variable, int point)
    {
        if (PointOf(variable) == point) return;

        Points[variable] = point;
        DBHelper.SaveGameData();
    }

    public void MarkClaimed(QuestRow row)
    {
        var state = StateOf(row.questId);
        state.m_IsClaimed = 1;
        Keep(state);
    }

    public void MarkReclaimed(QuestRow row) => ((ReclaimableQuestState)StateOf(row.questId)).m_IsReclaimed = 1;

    /// <summary>The chests go by a copy of the tokens among the points, which is made when a quest is claimed.</summary>
    public virtual void CopyTokens() { }

    public void LogScore(string variable, int points) => Report($"{Name}_add_score", variable, ("score", points));

    public void LogClaim(QuestRow row) => Report($"{Name}_claim", row.variable, ("quest_id", row.questId));

    /// <summary>How far a prize leads toward the chests.</summary>
    protected virtual int TokensIn(OfferData prize) => 0;

    /// <summary>The stored state, or a new one.</summary>
    protected abstract QuestState StateOf(string questId);

    protected abstract void Keep(QuestState state);

    /// <summary>Below 0 for a variable that no row asks for.</summary>
    protected abstract int GoalOf(string variable);

    /// <summary>A row whose variable nothing counts could never be finished.</summary>
    static List<QuestRow> Known<TVariable>(IEnumerable<QuestRow> rows) where TVariable : struct, Enum
    {
        var byKnown = rows.ToLookup(row => Enums.TryNamed(row.variable, out TVariable _));
        foreach (var row in byKnown[false]) Log.ErrorOnce($"The quest {row.questId} is left out: nothing counts \"{row.variable}\"");
        return [.. byKnown[true]];
    }

    void Report(string eventName, string variable, (string, object?) detail)
    {
        if (GoalOf(variable) is >= 0 and var goal)
            QLGameLog.LogEvent(eventName, detail, ("quest_type", variable), ("current_score", PointOf(variable)), ("quest_goal", goal));
    }

    sealed class DailyBook : QuestBook
    {
        public override List<QuestRow> Quests => Known<DailyQuestVariable>(DBHelper.GetListDailyQuest());
        public override List<QuestRow> Chests => Known<DailyQuestVariable>(DBHelper.GetListDailyQuestChest());
        public override int Tokens => DBHelper.State.daily_quest_record.daily_quest_token;
        public override bool PaysAgain => GameConfigManager.instance.CF_DAILY_QUEST_RECLAIM_AD;
        protected override Dictionary<string, int> Points => DBHelper.State.daily_quest_record.quests;
        protected override string Name => "daily";

        public override void CopyTokens() => Set(nameof(DailyQuestVariable.DailyToken), Tokens);
        protected override int TokensIn(OfferData prize) => prize.daily_quest_token;
        protected override QuestState StateOf(string questId) => DBHelper.State.GetPlayerDailyQuest(questId);
        protected override void Keep(QuestState state) => DBHelper.State.UpdatePlayerDailyQuest((PlayerDailyQuestModel)state);
        protected override int GoalOf(string variable) => DBHelper.GetDailyQuestGoalPoint(Enum.Parse<DailyQuestVariable>(variable));
    }

    sealed class WeeklyBook : QuestBook
    {
        public override List<QuestRow> Quests => Known<WeeklyQuestVariable>(DBHelper.GetListWeeklyQuest());
        public override List<QuestRow> Chests => Known<WeeklyQuestVariable>(DBHelper.GetListWeeklyQuestChest());
        public override int Tokens => DBHelper.State.weekly_quest_record.weekly_quest_token;
        public override bool PaysAgain => GameConfigManager.instance.CF_WEEKLY_QUEST_RECLAIM_AD;
        protected override Dictionary<string, int> Points => DBHelper.State.weekly_quest_record.quests;
        protected override string Name => "weekly";

        public override void CopyTokens() => Set(nameof(WeeklyQuestVariable.WeeklyToken), Tokens);
        protected override int TokensIn(OfferData prize) => prize.weekly_quest_token;
        protected override QuestState StateOf(string questId) => DBHelper.State.GetPlayerWeeklyQuest(questId);
        protected override void Keep(QuestState state) => DBHelper.State.UpdatePlayerWeeklyQuest((PlayerWeeklyQuestModel)state);
        protected override int GoalOf(string variable) => DBHelper.GetWeeklyQuestGoalPoint(Enum.Parse<WeeklyQuestVariable>(variable));
    }

    sealed class AchievementBook : QuestBook
    {
        public override List<QuestRow> Quests => Known<GameAchievementVariable>(DBHelper.GetListGameAchievement()
            .Select(row => row.variable).Distinct().Select(DBHelper.GetLowestGameAchievementByVariable).OfType<QuestRow>());

        protected override Dictionary<string, int> Points => DBHelper.State.game_achievement_record.quests;
        protected override string Name => "achievement";

        protected override QuestState StateOf(string questId) => DBHelper.State.GetPlayerGameAchievement(questId);
        protected override void Keep(QuestState state) => DBHelper.State.UpdateGameAchievementModel((PlayerGameAchievementModel)state);

        protected override int GoalOf(string variable) =>
            DBHelper.GetGameAchievementGoalPoint(Enum.Parse<GameAchievementVariable>(variable));
    }
}
