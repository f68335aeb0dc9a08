using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>What was earned somewhere and not taken in time. The home pays all of it at once, and tells of it on one page.</summary>
/// <param name="Prizes">The answer of the rule that pays it, which refuses in silence where nothing is owed.</param>
/// <param name="Place">Where it was left, as the player calls it.</param>
/// <param name="News">Tells of it when there is nothing else.</param>
sealed record Leftover(BaseRewardResponse Prizes, string Place, string News)
{
    const string LastPage = "left_prizes_page";

    /// <summary>Stands over the news.</summary>
    public string Title { get; init; } = Place;

    static bool IsWeekSinceLastPage => MyTimeManager.Now >= LastPageDay.AddDays(DBHelper.DaysInWeek);

    static DateTime LastPageDay =>
        DBHelper.Begun(DBHelper.GetDayStamp(LastPage, DBHelper.DaysInWeek), _ => DBHelper.StampToday(LastPage));

    /// <summary>
    /// Pays and tells. Answers whether there was anything. What may be left day after day waits for the page of something else, or for a week to
    /// pass since the last one.
    /// </summary>
    public static bool TellOfAll()
    {
        var paid = Pay([.. MiniEventDoor.Settle(), BeginnerChallengeDoor.Settle(), QuestDoor.Settle(), .. DailyRewardDoor.Settle(),
            .. BattlePassDoor.Settle()]);
        if (paid.Count > 0 || IsWeekSinceLastPage)
            paid.AddRange(Pay([DailyEventDoor.Settle(), DailyChallengeDoor.Settle()]));
        if (paid.Count > 0) DBHelper.StampToday(LastPage);
        if (paid is [var only]) new RewardShower(only.Prizes.data).ShowAfter(only.News, only.Title);
        else if (paid.Count > 1)
        {
            string places = string.Join(", ", paid.Select(static leftover => leftover.Place));
            new RewardShower(SumOf(paid)).ShowAfter(Texts.Of("Home/left_prizes", places), Texts.Of("Home/left_prizes_title"));
        }
        return paid.Count > 0;
    }

    static List<Leftover> Pay(List<Leftover> settled) => settled.FindAll(static leftover => Claiming.Accept(leftover.Prizes));

    static BaseRewardData SumOf(List<Leftover> paid)
    {
        var sum = new BaseRewardData();
        foreach (var prizes in paid.Select(static leftover => leftover.Prizes.data).OfType<BaseRewardData>())
        {
            sum.AddReward(prizes);
            sum.is_next_level |= prizes.is_next_level;
            sum.unlock_heros.AddRange(prizes.unlock_heros);
        }
        return sum;
    }
}
