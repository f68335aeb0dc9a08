using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// The claims of an event's daily quests. Each refuses in silence what is not due, such as a quest of yesterday.
public static partial class OfflineLogic
{
    public static BaseRewardResponse ClaimEventQuest(EventQuestBook book, EventDailyQuestRow quest) =>
        ClaimEventDay(book, () => book.CanClaim(quest), gameData => PayEventQuest(gameData, book, quest));

    /// <summary>Pays an easy quest whether or not it is done; the caller has shown the ad.</summary>
    public static BaseRewardResponse SkipEventQuest(EventQuestBook book, EventDailyQuestRow quest) =>
        ClaimEventDay(book, () => quest.difficult == "easy" && book.CanSkip(quest), gameData => PayEventQuest(gameData, book, quest));

    /// <summary>Counts an ad for a quest that asks for one; the caller has shown it.</summary>
    public static BaseRewardResponse AdvanceEventQuestByAd(EventQuestBook book, EventDailyQuestRow quest) =>
        ClaimEventDay(book, () => book.CanSkip(quest), _ =>
        {
            Deeds.Record(book.AdDeed);
            return Done<BaseRewardResponse>();
        });

    public static BaseRewardResponse ClaimEventSpecial(EventQuestBook book) =>
        ClaimEventDay(book, () => book.CanClaimSpecial, gameData => PayEventSpecial(gameData, book));

    /// <summary>Puts another quest in the place of one of today's, which cannot come back before tomorrow.</summary>
    public static BaseRewardResponse ChangeEventQuest(EventQuestBook book, EventDailyQuestRow quest)
    {
        int price = book.ChangePrice(quest.difficult);
        return ClaimEventDay(book, () => book.Progress.IsCounted(quest.questId), gameData =>
        {
            if (LacksRuby<BaseRewardResponse>(gameData, price) is { } refusal) return refusal;
            if (book.Spare(quest.difficult) is not { } next) return Refuse<BaseRewardResponse>(ErrorCode.NONE);

            var shown = book.ShownOf(quest.difficult);
            shown[shown.IndexOf(quest.questId)] = next;
            bool isLogin = book.Rows.First(row => row.questId == next).variable == nameof(SeasonEventDailyQuestType.Login);
            book.Progress.SetDailyQuest(next, isLogin ? 1 : 0);
            DBHelper.DecreaseRuby(gameData, price, "season_event_reset_daily_quest", Details(
                ("quest_id", quest.questId), ("item_id", quest.questId), ("quest_type", quest.variable),
                ("difficult", quest.difficult), ("price", price)));
            return Done<BaseRewardResponse>();
        });
    }

    // A day can end under an open panel or during an ad.
    static BaseRewardResponse ClaimEventDay(EventQuestBook book, Func<bool> isDue, Func<DBGameData, BaseRewardResponse> claim)
    {
        book.CheckNewDay();
        return Operation(gameData =>
            book.Refusal == ErrorCode.NONE && isDue() ? claim(gameData) : Refuse<BaseRewardResponse>(book.Refusal));
    }

    static BaseRewardResponse PayEventQuest(DBGameData gameData, EventQuestBook book, EventDailyQuestRow quest)
    {
        book.Progress.ClaimDailyQuest(quest.questId);
        QLGameLog.LogEvent(QLGameLogCode.season_event_claim_daily_quest,
            ("quest_id", quest.questId), ("quest_type", quest.variable),
            ("current_score", book.Progress.GetDailyQuestPoint(quest.questId)), ("quest_goal", quest.value));
        return PayEventRow(gameData, book.Prefix, quest);
    }

    static BaseRewardResponse PayEventSpecial(DBGameData gameData, EventQuestBook book)
    {
        var row = book.SpecialRow!;
        int quests = book.DailyCount("easy") + book.DailyCount("hard");
        book.Progress.is_claimed_special_achievement = true;
        QLGameLog.LogEvent(QLGameLogCode.season_event_claim_daily_special_quest,
            ("quest_id", row.questId), ("quest_type", row.variable), ("current_score", quests), ("quest_goal", quests));

        // The prize for all quests has one name in the log, whichever event pays it.
        return PayEventRow(gameData, SeasonQuestBook.Festival.Prefix, row);
    }

    static BaseRewardResponse PayEventRow(DBGameData gameData, string prefix, EventDailyQuestRow quest) => Granted(
        ItemRewardDataConfig.ConvertListRewardConfigToOfferData(quest.rewards), gameData,
        $"claim_{prefix}_daily_quest_reward_{quest.difficult}", Details(("quest_id", quest.questId), ("item_id", quest.questId)));
}
