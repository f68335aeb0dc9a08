using Gildrun.Core;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>What was earned somewhere and not taken in time. The home pays all of it at once, and tells of it on one page.</summary>
/// <param name="Prizes">The answer of the rule that pays it, which refuses in silence where nothing is owed.</param>
/// <param name="Place">Where it was left, as the player calls it.</param>
/// <param name="News">Tells of it when there is nothing else.</param>
sealed record Leftover(BaseRewardResponse Prizes, string Place, string News)
{
    const float SecondsInPassing = 3.5f;

    /// <summary>Stands over the news.</summary>
    public string Title { get; init; } = Place;

    /// <summary>
    /// Pays and tells. Answers whether a page has come. What may be left day after day, and is small, is told of in passing where there is no page.
    /// </summary>
    public static bool TellOfAll()
    {
        var paid = Pay([
            .. MiniEventDoor.Settle(), BeginnerChallengeDoor.Settle(), QuestDoor.Settle(), .. DailyRewardDoor.Settle(),
            .. BattlePassDoor.Settle(), DailyEventDoor.Settle(), DailyChallengeDoor.Settle(),
        ]);
        var ofDay = Pay([
            QuestDoor.SettleDay(), AdRewardsDoor.Settle(),
            new(OfflineLogic.TellOfEventDays(), Texts.Of("Home/door_event"), Texts.Of("MiniEvent/left_prizes")),
        ]);
        if (paid.Count == 0)
        {
            if (ofDay.Count > 0) Toast.Show($"{NewsOf(ofDay)}\n{WordsFor(SumOf(ofDay))}".TrimEnd(), SecondsInPassing);
            return false;
        }

        paid.AddRange(ofDay);
        if (paid is [var only]) new RewardShower(only.Prizes.data).ShowAfter(only.News, only.Title);
        else new RewardShower(SumOf(paid)).ShowAfter(NewsOf(paid), Texts.Of("Home/left_prizes_title"));
        return true;
    }

    static List<Leftover> Pay(List<Leftover> settled) => settled.FindAll(static leftover => Claiming.Accept(leftover.Prizes));

    static string NewsOf(List<Leftover> paid) =>
        Texts.Of("Home/left_prizes", string.Join(", ", paid.Select(static leftover => leftover.Place).Distinct()));

    static string WordsFor(BaseRewardData prizes) =>
        string.Join(", ", BaseRewardData.GetListItemRewardData(prizes).Select(static prize => prize.GetNameAndCount()));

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
