using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Hands over what was earned somewhere and not taken in time: a few prizes in passing, more or a hero on a page.</summary>
static class Leftover
{
    const int MostInPassing = 4;
    const float SecondsInPassing = 3.5f;

    /// <summary>Answers whether a page has come.</summary>
    public static bool Tell()
    {
        var places = DBHelper.State.prizes_left.Keys.Select(static place => Texts.Of(place));
        string news = Texts.Of("Home/left_prizes", string.Join(", ", places));
        var answer = OfflineLogic.TakeLeft();
        if (!Claiming.Accept(answer)) return false;

        var prizes = BaseRewardData.GetListItemRewardData(answer.data);
        bool isPage = prizes.Count > MostInPassing || answer.data is { unlock_heros.Count: > 0 };
        if (isPage) new RewardShower(answer.data).ShowAfter(news, Texts.Of("Home/left_prizes_title"));
        else Toast.Show($"{news}\n{string.Join(", ", prizes.Select(static prize => prize.GetNameAndCount()))}", SecondsInPassing);
        return isPage;
    }
}
