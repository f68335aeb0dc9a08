/*
 * Opens on the token ranking and has each tab's list fetched from the server. ShowTab turns a tab
 * number into a rank type, picks the score icon and hands Fetch to the ranking list. Fetch sends
 * the type with the festival's dates and turns the answer into rows and the player's own entry.
 * The enum's values serve as tab numbers and its names go to the server, so neither can be changed
 * alone.
 */
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Who has gathered most in this festival: tokens on the first tab, coins on the second.</summary>
public sealed class PopupSeasonEventLeaderboard : SingletonPopup<PopupSeasonEventLeaderboard>
{
    const int MostRows = 100;

    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] RankingList m_Ranking = null!;
    [Child] TimeLeft txtTimer = null!;
    [Child] SceneObject imgBanner = null!;

    public override void Show()
    {
        base.Show();
        SeasonEventArt.Show(imgBanner, SeasonEventUtils.GetSeasonEventConfigModel()?._TopBgImg);
        txtTimer.Count(DBHelper.GetSeasonEventTimeRemainInSeconds, Hide);
        m_Tabs.OnClickTab((int)SeasonEventRankType.rank_by_token);
    }

    public void ShowTab(int tab)
    {
        var type = (SeasonEventRankType)tab;
        m_Ranking.ScoreIcon = type == SeasonEventRankType.rank_by_token ? SeasonEventArt.Token : SeasonEventArt.Coin;
        m_Ranking.Load(() => Fetch(type));
    }

    /// <summary>Null when it could not be had; the player has been told, and the popup closes.</summary>
    async Task<Ranking?> Fetch(SeasonEventRankType type)
    {
        // Without a festival the ranking is empty rather than null, as null stands for a failed
        // call.
        if (SeasonEventUtils.GetSeasonEventConfigModel() is not { } season) return new Ranking([]);

        // An answer for tokens is no longer wanted once the coin tab has been selected.
        var call = new ServerCall(this) { Failed = Hide, IsWanted = () => m_Tabs.selectedTab == (int)type };
        if (await call.Send<GetRankSeasonEventResponse>(
            answered => APIHelper.GetSeasonEventRank($"{type}", season._StartDate, season._EndDate, answered)) is not { data: { } data })
            return null;

        bool byToken = type == SeasonEventRankType.rank_by_token;
        string ownId = DBHelper.GetPlayerId();
        // The own entry comes from the first row of rankByUser, so a player at rank 250 can have
        // one though the list ends at 100. An empty rankByUser gives null.
        return new Ranking(
            [.. (byToken ? data.rankByToken : data.rankByCoin).Take(MostRows).Select(info => EntryOf(info, info.playerUid == ownId))],
            data.rankByUser is [var own, ..] ? EntryOf(own, isOwn: true) : null);

        // The player knows his name and picture better than the server.
        RankEntry EntryOf(SeasonEventRankInfo info, bool isOwn) => new(
            info.rank_number, isOwn ? RankEntry.Unranked.Name : info.username, byToken ? info.amount_token : info.amount_coin)
        {
            Avatar = isOwn ? RankEntry.Unranked.Avatar : info.avatar,
            IsOwn = isOwn,
            Open = () => PopupFriendInfo.OpenFromList(info.playerUid),
        };
    }
}
