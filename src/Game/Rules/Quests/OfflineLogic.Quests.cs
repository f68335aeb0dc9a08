using Gildrun.Data;
using Gildrun.Meta.Quests;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// The claims of quests, of their chests, and of the first week. Each refuses in silence what is not due.
public static partial class OfflineLogic
{
    const string FirstChestBox = "FirstDailyChest20";

    public static BaseRewardResponse ClaimQuest(QuestBook book, QuestRow quest) => ClaimToday(() => book.CanClaim(quest), gameData =>
    {
        book.MarkClaimed(quest);
        return PayQuest(gameData, book, quest, quest switch
        {
            DBDailyQuest => "claim_daily_quest_reward",
            DBWeeklyQuest => "claim_weekly_quest_reward",
            _ => "claim_game_achievement_reward",
        });
    });

    /// <summary>The second helping, when its ad has been watched.</summary>
    public static BaseRewardResponse ReClaimQuest(QuestBook book, QuestRow quest) => ClaimToday(() => book.CanReclaim(quest), gameData =>
    {
        book.MarkReclaimed(quest);
        return PayQuest(gameData, book, quest, quest is DBDailyQuest ? "re_claim_daily_quest_reward" : "reclaim_weekly_quest_reward");
    });

    /// <summary>The first daily chest that a player ever opens holds a box more.</summary>
    public static BaseRewardResponse ClaimQuestChest(QuestBook book, QuestRow chest) => ClaimToday(() => book.CanClaim(chest), gameData =>
    {
        book.MarkClaimed(chest);
        var bundle = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(chest.rewards);
        var details = Details(("quest_id", chest.questId));
        if (chest is not DBDailyQuest) return Granted(bundle, gameData, "claim_weekly_quest_reward", details);

        if (gameData.data.daily_quest_chest_claim < 1) bundle.AddOffer(GachaManager.OpenGachaBox(FirstChestBox));
        gameData.data.daily_quest_chest_claim++;
        return Granted(bundle, gameData, "claim_daily_chest_reward", details);
    });

    public static BaseRewardResponse ClaimChallengeQuest(Challenge7DaysModel quest) =>
        ClaimToday(() => Challenge7DaysUtil.CanClaim(quest), gameData =>
        {
            gameData.data.challenge_7days.SetChallengeQuestClaim(quest.c_uid, true);
            return PayChallengeQuest(gameData, quest, "claim_beginner_challenge_quest");
        });

    public static BaseRewardResponse ReClaimChallengeQuest(Challenge7DaysModel quest) =>
        ClaimToday(() => Challenge7DaysUtil.CanReclaim(quest), gameData =>
        {
            gameData.data.challenge_7days.SetChallengeQuestReClaim(quest.c_uid, true);
            return PayChallengeQuest(gameData, quest, "reclaim_beginner_challenge_quest");
        });

    public static BaseRewardResponse ClaimChallengeReward(Challenge7DaysRewardModel milestone) =>
        ClaimToday(() => Challenge7DaysUtil.CanClaim(milestone), gameData =>
        {
            gameData.data.challenge_7days.SetChallengeProgressClaim(milestone.index, true);
            QLGameLog.LogEvent(
                QLGameLogCode.challenge7_claim_chest, ("chest_id", milestone.c_uid), ("current_day", DBHelper.GetCurrentDayChallenge()));
            var details = Details(("reward_index", milestone.index));
            return Granted(Challenge7DaysUtil.GetRewardOffer(milestone), gameData, "claim_beginner_challenge_reward", details);
        });

    /// <summary>Leaves all that the player has earned in his first week and not claimed before its end.</summary>
    public static void LeaveFirstWeek()
    {
        var week = DBHelper.State.challenge_7days;
        var owed = new OfferData();
        foreach (var quest in Challenge7DaysUtil.GetQuestsLeft())
        {
            week.SetChallengeQuestClaim(quest.c_uid, true);
            owed.AddOffer(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(quest.rewards));
        }
        foreach (var milestone in Challenge7DaysUtil.GetMilestonesLeft(week.challenge_token + owed.challenge_token))
        {
            week.SetChallengeProgressClaim(milestone.index, true);
            owed.AddOffer(Challenge7DaysUtil.GetRewardOffer(milestone));
        }

        // They only counted toward the milestones.
        owed.challenge_token = 0;
        Leave("GameFeatures/BeginnerChallenge", owed);
    }

    // A day can end under an open popup or during an ad, and yesterday's tokens must not be paid into today.
    static BaseRewardResponse ClaimToday(Func<bool> isDue, Func<DBGameData, BaseRewardResponse> claim)
    {
        QuestDayUtils.CheckNewDay();
        return Operation(gameData => isDue() ? claim(gameData) : Refuse<BaseRewardResponse>(ErrorCode.NONE));
    }

    static BaseRewardResponse PayQuest(DBGameData gameData, QuestBook book, QuestRow quest, string location)
    {
        var details = Details(("quest_id", quest.questId));
        if (quest is DBGameAchievement) details["item_id"] = quest.questId;
        var answer = Granted(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(quest.rewards), gameData, location, details);
        book.CopyTokens();
        book.LogClaim(quest);
        return answer;
    }

    static BaseRewardResponse PayChallengeQuest(DBGameData gameData, Challenge7DaysModel quest, string location)
    {
        QLGameLog.LogEvent(
            QLGameLogCode.challenge7_claim_quest, ("quest_id", quest.c_uid), ("day", quest.day), ("quest_type", quest.quest_type),
            ("quest_goal", quest.quest_goal), ("current_day", DBHelper.GetCurrentDayChallenge()));
        return Granted(
            ItemRewardDataConfig.ConvertListRewardConfigToOfferData(quest.rewards), gameData, location, Details(("quest_id", quest.c_uid)));
    }
}
