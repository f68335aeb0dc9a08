/*
 * Announces the prize for last season's final place. ArenaPrizes opens it only if the config has a
 * reward row for that league and place, then shows the rewards themselves.
 */
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The prize for the place at the end of the last season.</summary>
public sealed class PopupArenaClaimReward : ArenaAnnouncement<PopupArenaClaimReward>
{
    [Child] EndlessRankNumItem m_RankItem = null!;
    [Child] GachaBoxItem gachaBox = null!;

    public static Task OpenAsync(CheckRankingData last) => OpenAsync(last.name_code, popup =>
    {
        popup.m_RankItem.SetRank(last.GetRank());
        popup.gachaBox.ShowOfferData(ArenaUtils.RewardsOf(DBHelper.GetDBArenaRewardOfTypeAndRank(last.name_code, last.GetRank())));
    });
}
