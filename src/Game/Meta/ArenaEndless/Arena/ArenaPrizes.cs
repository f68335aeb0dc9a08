using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>
/// What a place in the arena brings: a prize each day, one at the season's end, and then the new league. They come one after the
/// other, and each is the player's before it is shown.
/// </summary>
static class ArenaPrizes
{
    /// <summary>Pays what is due. What cannot be settled now is due again at the next visit.</summary>
    public static async Task Settle(Component screen, GetArenaSeasonData season, ArenaListRankingData ranking)
    {
        int before = DBHelper.State.current_arena_season;
        string league = ranking.ranking.FirstOrDefault()?.name_code ?? "";
        if (before == season.season_number)
        {
            if (ArenaUtils.CheckNewArenaDailyReward() && league != "" && ranking.playerRanking is [var own, ..])
                await SendPlayerDailyReward(ArenaUtils.PlaceOf(own), league, own.total_point);
            return;
        }

        var visit = new Appearance(screen);
        string lastLeague = "";
        if (before < 1) DBHelper.ResetPlayerArenaData(season.season_number);
        else lastLeague = await CheckLastRankForReward(screen, season.season_number);
        if (league != "" && !visit.IsOver) await PopupArenaGoToRank.OpenAsync(league, lastLeague);
    }

    /// <summary>Pays day and season anew, whether or not they are due.</summary>
    public static async Task TestDailyAndSeasonReward(Component screen, GetArenaSeasonData season)
    {
        DBHelper.ClearUserProperty(ArenaUtils.arena_daily_reward_claim);
        DBHelper.State.paid_arena_seasons.Remove(season.season_number);
        DBHelper.State.current_arena_season = Math.Max(1, season.season_number - 1);
        await CheckLastRankForReward(screen, season.season_number);
    }

    /// <returns>The league of that place; empty when there was none.</returns>
    static async Task<string> CheckLastRankForReward(Component screen, int season)
    {
        if (await AskForLastPlace(screen) is not { } last) return "";

        int rank = last.GetRank();
        if (rank > 0 && ArenaUtils.CheckNewArenaDailyReward()) await SendPlayerDailyReward(rank, last.name_code, points: 0);
        bool isPaid = DBHelper.State.paid_arena_seasons.Contains(season);
        if (rank > 0 && !isPaid && DBHelper.GetDBArenaRewardOfTypeAndRank(last.name_code, rank) is not null)
            await SendPlayerReward(last, season);
        else DBHelper.ResetPlayerArenaData(season);
        return last.name_code;
    }

    static async Task<CheckRankingData?> AskForLastPlace(Component screen)
    {
        using var wait = PopupLoading.BeginWait();
        return (await new ServerCall(screen) { IsQuiet = true }.Send(APIHelper.ArenaCheckLatestRanking))?.data;
    }

    static async Task SendPlayerDailyReward(int rank, string league, int points)
    {
        if (rank < 1) ArenaUtils.SetArenaDailyClaimDay();
        else await Pay(APIHelper.GetDailyArenaSeasonReward(rank, league), () => PopupArenaClaimDailyReward.OpenAsync(rank, league, points));
    }

    static Task SendPlayerReward(CheckRankingData last, int season) =>
        Pay(APIHelper.GetLastArenaSeasonReward(last, season), () => PopupArenaClaimReward.OpenAsync(last));

    static async Task Pay(Task<BaseRewardResponse> claim, Func<Task> announce) => await Claiming.Show(await claim, present: async answer =>
    {
        await announce();
        await new RewardShower(answer.GetReward()).ShowReward();
    });
}
