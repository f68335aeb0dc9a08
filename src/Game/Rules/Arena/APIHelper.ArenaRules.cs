using Gildrun.Rules;

namespace Gildrun.Net;

// The arena's tickets and prizes.
public static partial class APIHelper
{
    public static Task<BaseRewardResponse> BuyArenaTicket(int buyCount, int price) =>
        AtOnce(() => OfflineLogic.BuyArenaTicket(buyCount, price));

    public static Task<BaseRewardResponse> GetLastArenaSeasonReward(CheckRankingData lastRankData, int season) =>
        AtOnce(() => OfflineLogic.GetLastArenaSeasonReward(lastRankData, season));

    public static Task<BaseRewardResponse> GetDailyArenaSeasonReward(int rank, string rank_type) =>
        AtOnce(() => OfflineLogic.GetDailyArenaSeasonReward(rank, rank_type));
}
