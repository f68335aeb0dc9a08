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
    const int MostInPassing = 4;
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
        List<Leftover> all = [.. paid, .. ofDay];
        if (all.Count == 0) return false;

        var sum = SumOf(all);
        var prizes = BaseRewardData.GetListItemRewardData(sum);
        if (paid.Count == 0 && prizes.Count <= MostInPassing)
        {
            string amounts = string.Join(", ", prizes.Select(static prize => prize.GetNameAndCount()));
            Toast.Show($"{NewsOf(all)}\n{amounts}".TrimEnd(), SecondsInPassing);
            return false;
        }

        if (paid is [var only] && ofDay.Count == 0) new RewardShower(only.Prizes.data).ShowAfter(only.News, only.Title);
        else new RewardShower(sum).ShowAfter(NewsOf(all), Texts.Of("Home/left_prizes_title"));
        return true;
    }

    static List<Leftover> Pay(List<Leftover> settled) => settled.FindAll(static leftover => Claiming.Accept(leftover.Prizes));

    static string NewsOf(List<Leftover> paid) =>
        Texts.Of("Home/left_prizes", string.Join(", ", paid.Select(static leftover => leftover.Place).Distinct()));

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
