/*
 * Ranks the clans of one difficulty as the server answers, and marks the player's own. Show stores
 * the difficulty, which picks the title, the request and the reward rows alike. EntryOf then joins
 * each clan to its reward, and ClanExpeditionRankingItem draws the clan's emblem from the entry's
 * Source.
 */
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Social;

/// <summary>The clans of one difficulty, and what their places are paid.</summary>
public sealed class PopupClanExpeditionRanking : ExpeditionPopup<PopupClanExpeditionRanking>
{
    [Child] Label m_DifficultyText = null!;
    [Child] RankingList m_Ranking = null!;

    int m_Difficulty;

    public void Show(int clanID, int difficulty)
    {
        m_Difficulty = difficulty;
        Show(clanID);
    }

    public override void Show()
    {
        base.Show();
        m_DifficultyText.Term = TierOf(m_Difficulty);
        m_Ranking.Load(DoGetRankingInfo);
    }

    async Task<Ranking?> DoGetRankingInfo()
    {
        if (!await IsOnline()) return null;
        if (await Reading.Send<ClanRankingResponse>(answered => APIHelper.GetCurrentClanRanking(m_Difficulty, answered)) is not { } answer)
            return null;

        // EntryOf looks up the row by clan.rank with both ends included, so rank 7 falls in a row
        // from 4 to 10. Without a fitting row, or with an empty one, the entry's Rewards are null.
        var rewards = DBHelper.GetListDBClanRankingReward(m_Difficulty);
        var clans = (answer.data ?? []).ConvertAll(clan => EntryOf(clan, rewards));
        // The second value is null if the player's clan is not in the answer.
        return new Ranking(clans, clans.Find(entry => entry.IsOwn));
    }

    // A place that is no number stands by its rank.
    RankEntry EntryOf(ClanExpeditionRanking clan, List<DBClanRankingReward> rewards) =>
        new(int.TryParse(clan.ranking, out int place) ? place : clan.rank, clan.clan_name, clan.total_medal)
        {
            IsOwn = clan.clan_id == m_ClanID,
            Emblem = "",
            Source = clan,
            Rewards = rewards.Find(row => row.rank_min <= clan.rank && clan.rank <= row.rank_max) is { rewards.Count: > 0 } row
                ? ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards)
                : null,
        };
}

/// <summary>A clan in the ranking, with its emblem in place of a player's picture.</summary>
public sealed class ClanExpeditionRankingItem : RankCell
{
    [Child] ClanEmblem m_ClanEmblem = null!;

    public override void Show(RankEntry entry, Picture? scoreIcon)
    {
        base.Show(entry, scoreIcon);
        // An entry with any other Source leaves the emblem as it was.
        if (entry.Source is ClanExpeditionRanking clan) m_ClanEmblem.Show(clan.clan_avatar_namecode, clan.clan_level);
    }
}
