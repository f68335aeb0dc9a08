using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// What a closed festival owes the player: the prizes that he has earned and not picked up, and gold for his tokens.
public static partial class OfflineLogic
{
    const int GoldForToken = 1000;

    /// <summary>Whether <see cref="SettleFestival"/> would pay anything.</summary>
    public static bool OwesFestival => Festival.season_event_token > 0 || DBHelper.HasUnclaimedSeasonEventQuest() || HasPrizesLeft(Festival)
        || SeasonQuestBook.Festival.HasUnclaimed;

    /// <summary>Closes the books of the festival that is over, and of those before it.</summary>
    public static FestivalEndResponse SettleFestival() => SettleFestivals(() => Festival);

    /// <summary>The same when the next festival has taken its place already.</summary>
    public static FestivalEndResponse SettleEarlierFestivals() => SettleFestivals(() => Festival.earlier);

    static bool HasPrizesLeft(SeasonEventData season) => PlaysSinceChest(season) >= FestivalChestGoal
        || season.list_completed_lottery_reward.Exists(line => IsLineDue(season, line))
        || GetDayLeft(season) is not null
        || DBHelper.GetListDBSeasonEventCheckinSum(season.event_code).Exists(sum => IsSumDue(season, sum));

    static FestivalEndResponse SettleFestivals(Func<SeasonEventData?> last) => WhenDue(gameData =>
    {
        var answer = new FestivalEndResponse { success = 1 };
        var owed = new OfferData();
        for (var season = last(); season is not null; season = season.earlier)
        {
            answer.chests += Owe(TakeChests(season));
            answer.lines += Owe(TakeLines(season));
            answer.days += Owe(TakeDays(season));
            Owe(TakeMissions(season));

            // Those of the last day on which he was there.
            Owe(new SeasonQuestBook(season).TakePrizes());
            answer.tokens = Amounts.Add(answer.tokens, season.season_event_token);
            answer.had_coins |= season is { season_event_coin: > 0, claimed_refund: 0 };
            Close(season);
        }
        Festival.has_settled_earlier = true;
        Festival.earlier?.earlier = null;

        // A prize can itself be money of the festival.
        answer.tokens = Amounts.Add(answer.tokens, owed.season_event_token);
        owed.season_event_token = owed.season_event_coin = 0;
        answer.gold_for_tokens = Amounts.Clamp((long)answer.tokens * GoldForToken);
        owed.gold = Amounts.Add(owed.gold, answer.gold_for_tokens);
        answer.data = Keep(owed, gameData, "refund_season_event_end");
        return answer;

        // Answers how many are things. Money of the festival is told of as such.
        int Owe(List<OfferData> prizes)
        {
            prizes.ForEach(owed.AddOffer);
            return prizes.Count(prize => prize is { season_event_coin: 0, season_event_token: 0 });
        }
    });

    static void Close(SeasonEventData season)
    {
        season.season_event_token = 0;
        season.easy_defense_win_count = 0;
        season.normal_defense_win_count = 0;
        season.hard_defense_play_count = 0;
        season.easy_3_stars = 0;
        season.normal_3_stars = 0;
        season.hard_3_stars = 0;
        season.claimed_refund = 1;
    }

    static List<OfferData> TakeChests(SeasonEventData season)
    {
        List<OfferData> chests = [];
        for (; PlaysSinceChest(season) >= FestivalChestGoal; season.get_event_chest++)
            chests.Add(GachaManager.OpenGachaBox(FestivalChest) ?? new());
        return chests;
    }

    static List<OfferData> TakeLines(SeasonEventData season)
    {
        var lines = season.list_completed_lottery_reward.FindAll(line => IsLineDue(season, line));
        season.list_claimed_lottery_reward.AddRange(lines);
        return lines.ConvertAll(line => PrizeOfLine(season, line));
    }

    // The day itself comes first, since it counts toward the prizes for a number of days.
    static List<OfferData> TakeDays(SeasonEventData season)
    {
        var day = GetDayLeft(season);
        if (day is not null) season.ClaimCheckinDaily(day.day);
        var due = DBHelper.GetListDBSeasonEventCheckinSum(season.event_code).FindAll(sum => IsSumDue(season, sum));
        season.list_claimed_checkin_sum.AddRange(due.Select(sum => sum.day));
        if (day is not null) due.Add(day);
        return due.ConvertAll(row => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards));
    }

    // The day of the last visit stays free to claim until the next one; those before it would have cost an ad or rubies.
    static DBSeasonEventCheckin? GetDayLeft(SeasonEventData season) => season.list_claimed_checkin_daily.Contains(season.last_day_login)
        ? null
        : DBHelper.GetDBSeasonEventCheckinDailyByDay(season.event_code, season.last_day_login);

    static List<OfferData> TakeMissions(SeasonEventData season)
    {
        List<OfferData> prizes = [];
        foreach (var row in DBHelper.GetListQuest().Where(row => row.event_code == season.event_code))
        {
            var type = Enums.Named<SeasonEventQuestType>(row.variable);
            int step = Math.Max(1, row.value);
            int times = season.GetQuestPoint(type) / step - season.GetQuestClaimPoint(type) / step;
            if (times <= 0) continue;

            season.UpdateQuestClaim(type, season.GetQuestPoint(type));
            var prize = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards);
            prize.Multiple(times);
            prizes.Add(prize);
        }
        return prizes;
    }
}
