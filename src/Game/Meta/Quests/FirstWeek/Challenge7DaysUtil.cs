using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.Quests;

/// <summary>The beginner's challenge of seven days. Its counters grow at any time; only the claims are bound to the days.</summary>
public static class Challenge7DaysUtil
{
    const string EndReported = "track_challenge7_end";

    public static List<Challenge7DaysModel> Quests => DBHelper.GetList7DaysChallengeConfig().listModel;

    public static List<Challenge7DaysRewardModel> Milestones => DBHelper.GetList7DaysChallengeRewardConfig().listReward;

    public static int Tokens => Record.challenge_token;

    static Challenge7Days Record => DBHelper.State.challenge_7days;

    static bool IsUnlocked => GameFeaturesUtils.IsUnlockedFeature(GameFeature.BeginnerChallenge);

    /// <summary>The counter stops at its limit.</summary>
    public static void RecordAddChallengeQuest(ChallengeQuestType type, int points)
    {
        Store(type, Amounts.Add(Record.GetChallengeQuestPoint(type), points));
        LogTrackAddScore(type, points);
    }

    public static void RecordChallengeQuest(ChallengeQuestType type, int points)
    {
        int before = Record.GetChallengeQuestPoint(type);
        Store(type, points);
        if (points != before) LogTrackAddScore(type, points - before);
    }

    public static void RecordCompleteWorld(int world)
    {
        const ChallengeQuestType Type = ChallengeQuestType.COMPLETE_WORLD;
        if (world <= Constants.MAX_WORLD && world > Record.GetChallengeQuestPoint(Type)) Store(Type, world);
    }

    public static void CheckRecordCompleteWorld() => RecordCompleteWorld(UserData.GetBestWorld() - 1);

    public static void RecordTalentUpgrade() => RecordChallengeQuest(ChallengeQuestType.TALENT_UPGRADE, UserData.GetUpgradeNumber() + 1);

    public static void ReGetReachLevel() => RecordChallengeQuest(ChallengeQuestType.REACH_LEVEL, DBHelper.CurrentGameData.level);

    public static void RecordLoginChallenge(int day)
    {
        if (day is < 1 or > DBHelper.ChallengeDays || !IsUnlocked) return;

        Record.SetLoginChallenge(day, true);
        Store(ChallengeQuestType.LOGIN, Record.login_day.Count(seen => seen.Value));
    }

    public static void ActiveChallenge()
    {
        if (!IsUnlocked) return;

        Record.SetActiveTime();
        DBHelper.SaveGameData();
        QLGameLog.LogEvent(QLGameLogCode.challenge7_start);
    }

    /// <summary>Begins the week if it has not begun, takes over what the player has reached, and counts that he has come today.</summary>
    public static void LoadConfigStatic()
    {
        if (!Record.activated) ActiveChallenge();
        RecordTalentUpgrade();
        ReGetReachLevel();
        CheckRecordCompleteWorld();
        RecordLoginChallenge(DBHelper.GetCurrentDayChallenge());
    }

    /// <summary>Whether the quests of a day can be seen and claimed now.</summary>
    public static bool IsDayOpen(int day) => DBHelper.IsInChallenge7Days() && day <= DBHelper.GetCurrentDayChallenge();

    public static bool IsClaimed(Challenge7DaysModel quest) => DBHelper.IsChallengeQuestClaim(quest.c_uid);

    public static bool CanClaim(Challenge7DaysModel quest) =>
        IsDayOpen(quest.day) && DBHelper.IsChallengeQuestComplete(quest) && !IsClaimed(quest);

    public static bool CanReclaim(Challenge7DaysModel quest) => GameConfigManager.instance.CF_BEGINNER_QUEST_RECLAIM_AD
        && IsDayOpen(quest.day) && IsClaimed(quest) && !DBHelper.IsChallengeQuestReClaim(quest.c_uid);

    public static bool CanClaim(Challenge7DaysRewardModel milestone) =>
        DBHelper.IsInChallenge7Days() && Tokens >= milestone.token && !DBHelper.IsChallengeRewardClaim(milestone.index);

    public static bool ShowChallengeNoti() => IsUnlocked && (Milestones.Exists(CanClaim) || Quests.Exists(CanClaim));

    /// <summary>What a milestone pays. Two names of boxes stand for the key of a chest.</summary>
    public static OfferData GetRewardOffer(Challenge7DaysRewardModel milestone) => milestone.rewards switch
    {
        [{ name_code: "WoodChest" }, ..] => new OfferData { keys = { ["silver"] = 1 } },
        [{ name_code: "GoldChest" }, ..] => new OfferData { keys = { ["gold"] = 1 } },
        var rewards => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(rewards),
    };

    public static List<Challenge7DaysModel> GetQuestsLeft() =>
        Quests.FindAll(quest => DBHelper.IsChallengeQuestComplete(quest) && !IsClaimed(quest));

    public static List<Challenge7DaysRewardModel> GetMilestonesLeft(int tokens) =>
        Milestones.FindAll(milestone => tokens >= milestone.token && !DBHelper.IsChallengeRewardClaim(milestone.index));

    /// <summary>
    /// Reports how far the player got, once, when the week is over. What he has left is owed to him then, since the counters go on.
    /// </summary>
    public static void CheckChallengeEnd()
    {
        if (!IsUnlocked || !DBHelper.IsEndChallenge7Days() || UserData.GetDataInt(EndReported) != 0) return;

        var report = new Dictionary<string, string>();
        foreach (var type in Enum.GetValues<ChallengeQuestType>())
        {
            var (claimed, complete) = CountQuests(type);
            report[$"{type}"] = $"{claimed}|{complete}";
        }
        report["chest_claimed"] = string.Join('|', Milestones.Select(chest => DBHelper.IsChallengeRewardClaim(chest.index) ? 1 : 0));
        report["chest_complete"] = $"{Milestones.FindLast(DBHelper.IsChalllengeRewardComplete)?.index ?? 0}";
        QLGameLog.LogEvent(QLGameLogCode.challenge7_end, report);
        OfflineLogic.LeaveFirstWeek();
        UserData.SetDataInt(EndReported, 1);
    }

    static void LogTrackAddScore(ChallengeQuestType type, int points)
    {
        var (claimed, complete) = CountQuests(type);
        QLGameLog.LogEvent(
            QLGameLogCode.challenge7_add_score, ("quest_type", type), ("current_day", DBHelper.GetCurrentDayChallenge()), ("score", points),
            ("current_score", Record.GetChallengeQuestPoint(type)), ("level_claimed", claimed), ("level_completed", complete));
    }

    static (int Claimed, int Complete) CountQuests(ChallengeQuestType type)
    {
        var rows = DBHelper.Get7DaysChallengeData(type);
        int points = Record.GetChallengeQuestPoint(type);
        return (rows.Count(row => DBHelper.IsChallengeQuestClaim($"{row.id}")), rows.Count(row => points >= row.quest_goal));
    }

    // Only a change is saved: the home tells the same at each of its checks.
    static void Store(ChallengeQuestType type, int points)
    {
        if (points == Record.GetChallengeQuestPoint(type)) return;

        Record.SetChallengePoint(type, points);
        DBHelper.SaveGameData();
    }
}
