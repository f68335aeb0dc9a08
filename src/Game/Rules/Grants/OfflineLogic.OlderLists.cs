using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Quests;

namespace Gildrun.Rules;

// Older saves name the quests, chests, gifts and rooms that were left, in a list for each kind.
public static partial class OfflineLogic
{
    /// <summary>Makes prizes of them, once.</summary>
    public static void TakeOverOlderLists()
    {
        const string OwesFirstWeek = "challenge7_prizes_left";
        var state = DBHelper.State;
        Leave("Home/door_dailymission", [.. PrizesOf(ref state.daily_quests_left, OfQuest), .. PrizesOf(ref state.weekly_rewards_left, OfQuest)]);
        Leave("DailyReward/daily_reward_title", PrizesOf(ref state.daily_rewards_left, day => Of(DBHelper.GetDBDailyRewardByDay(day)?.rewards)));
        Leave("DailyReward/weekly_gift_title", PrizesOf(
            ref state.weekly_gifts_left, day => Of(WeeklyGiftUtils.Gifts.Find(gift => gift.day == day)?.rewards)));
        Leave("GameFeatures/AdRewards", PrizesOf(ref state.ad_chests_left, OfAds));
        Leave("GameFeatures/DailyChallenge", PrizesOf(
            ref state.daily_challenge_chests_left, number => GachaManager.OpenGachaBox(DailyChallengeUtils.BoxOf(number))));
        Leave("Default/event", PrizesOf(ref state.dungeon_rooms_left, room => GachaManager.GetBPOffer(DBHelper.GetAchievement(room)?.gachabox)));
        if (UserData.GetDataInt(OwesFirstWeek) > 0) LeaveFirstWeek();
        UserData.ClearKey(OwesFirstWeek);

        static OfferData Of(List<ItemRewardDataConfig>? rewards) => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(rewards);

        static OfferData? OfAds(int number) =>
            AdRewardsManager.GetDBAdRewardsBig().Find(chest => chest.reward_id == number) is { } chest ? AdRewardsManager.GetBundle(chest) : null;

        static OfferData OfQuest(string questId)
        {
            var prize = Of(((QuestRow?)DBHelper.GetItemById<DBWeeklyQuest>(questId) ?? DBHelper.GetItemById<DBDailyQuest>(questId))?.rewards);
            prize.daily_quest_token = prize.weekly_quest_token = 0;
            return prize;
        }
    }

    static List<OfferData?> PrizesOf<T>(ref List<T>? rows, Func<T, OfferData?> prizeOf)
    {
        var prizes = (rows ?? []).ConvertAll(row => prizeOf(row));
        rows = null;
        return prizes;
    }
}
