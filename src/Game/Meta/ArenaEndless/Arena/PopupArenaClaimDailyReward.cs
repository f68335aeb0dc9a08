/*
 * Announces the prize for a day's place, with the rewards that the config holds for that league
 * and place. ArenaPrizes waits for it before it shows the rewards themselves.
 */
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The prize for today's place.</summary>
public sealed class PopupArenaClaimDailyReward : ArenaAnnouncement<PopupArenaClaimDailyReward>
{
    [Child] EndlessRankNumItem m_RankItem = null!;
    [Child] GachaBoxItem gachaBox = null!;
    [Child] Label txtScore = null!;

    public static Task OpenAsync(int rank, string league, int score) => OpenAsync(league, popup =>
    {
        popup.m_RankItem.SetRank(rank);
        popup.txtScore.Text = $"{score}";
        // ArenaPrizes passes 0 when it pays for last season's place, and then no score is shown.
        popup.txtScore.SetActive(score > 0);
        popup.gachaBox.ShowOfferData(ArenaUtils.RewardsOf(DBHelper.GetDBArenaDailyRewardOfTypeAndRank(league, rank)));
    });
}
