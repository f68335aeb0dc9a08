/*
 * Lists the clan's members with their medals: Show hands DoGetRankingInfo to the list, and that
 * method turns the server's answer into entries through EntryOf.
 */
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The members of the player's clan by the medals that they have won this season.</summary>
public sealed class PopupClanExpeditionMemberRanking : ExpeditionPopup<PopupClanExpeditionMemberRanking>
{
    [Child] RankingList m_Ranking = null!;

    public override void Show()
    {
        base.Show();
        m_Ranking.Load(DoGetRankingInfo);
    }

    /// <summary>
    /// The position in the answer stands in when the server's ranking is no number, so the third
    /// member gets 3.
    /// </summary>
    static RankEntry EntryOf(ClanExpeditionMemberRanking member, int place) =>
        new(int.TryParse(member.ranking, out int rank) ? rank : place, member.username, member.total_medal)
        {
            Avatar = member.avatar,
            IsOwn = member.player_uid == DBHelper.GetPlayerId(),
            Open = () => PopupFriendInfo.OpenFromList(member.player_uid),
        };

    async Task<Ranking?> DoGetRankingInfo()
    {
        if (!await IsOnline()) return null;

        var answer = await Reading.Send<ClanMemberRankingResponse>(answered => APIHelper.GetCurrentClanMemberRanking(m_ClanID, answered));
        // A failed read gives null, but an answer without data gives an empty ranking.
        return answer is null ? null : new Ranking([.. (answer.data ?? []).Select((member, index) => EntryOf(member, index + 1))], null);
    }
}
