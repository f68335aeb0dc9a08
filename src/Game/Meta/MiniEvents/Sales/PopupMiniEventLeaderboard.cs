/*
 * Shows the ranking of one game as the server gives it. Show sets the heading at once and hands
 * Fetch to the ranking list, which fills in when the answer comes. Fetch turns the answer into
 * rows and sets the time left, while leaderboardType ties a running request to the game on
 * display.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Who has done most in one of the small games.</summary>
public sealed class PopupMiniEventLeaderboard : SingletonPopup<PopupMiniEventLeaderboard>
{
    const int MostRows = 100;

    [Child] Label txtTitle = null!;
    [Child] TimeLeft txtTimeLeft = null!;
    [Child] Image miniEventBanner = null!;
    [Child] RankingList m_Ranking = null!;

    /// <summary>
    /// Compared in Fetch with the game that was asked for, so that an answer for a game shown
    /// earlier counts as unwanted.
    /// </summary>
    MiniEventType leaderboardType;

    public void Show(MiniEventType type)
    {
        Show();
        leaderboardType = type;
        string game = MiniEventRanking.NameOf(type);
        txtTitle.Term = $"MiniEvent/mini_event_{game}_rank_title";
        miniEventBanner.Load($"Images/MiniEvent/minigame_{game}");
        // Stays hidden until an answer brings an end time; otherwise the time of the game shown
        // before could remain.
        txtTimeLeft.SetActive(false);
        m_Ranking.ScoreIcon = GameUtils.LoadImage($"Images/MiniEvent/mini_event_{game}_progress_icon");
        m_Ranking.Load(() => Fetch(type));
    }

    /// <summary>Null when it could not be had; the player has been told, and the popup closes.</summary>
    async Task<Ranking?> Fetch(MiniEventType type)
    {
        var call = new ServerCall(this) { Failed = Hide, IsWanted = () => leaderboardType == type };
        // A missing answer and an answer without data both end here with null.
        if (await call.Send<GetRankMiniEventResponse>(
            answered => APIHelper.GetMiniEventRank(MiniEventRanking.NameOf(type), answered)) is not { data: { } data })
            return null;

        txtTimeLeft.SetActive(data.ends_at is not null);
        if (data.ends_at is { } end) txtTimeLeft.Until(Clock.ToLocal(end));

        // The player's own row comes from rank_user, so it is there even when he stands below the
        // first 100; an empty or null list gives none.
        string ownId = DBHelper.GetPlayerId();
        return new Ranking(
            [.. data.rank_server.Take(MostRows).Select(EntryOf)], data.rank_user is [var own, ..] ? AsOwn(EntryOf(own)) : null);

        // The own name and picture may have changed since the server heard of them.
        RankEntry EntryOf(MiniEventRankInfo info)
        {
            var entry = new RankEntry(info.rank_number, info.username, info.total)
            {
                Avatar = info.avatar,
                Open = () => PopupFriendInfo.OpenFromList(info.playerUid),
            };
            return info.playerUid == ownId ? AsOwn(entry) : entry;
        }
    }

    /// <summary>
    /// Rank and score stay as the server sent them; only name, picture and the mark change.
    /// </summary>
    static RankEntry AsOwn(RankEntry entry) =>
        entry with { Name = RankEntry.Unranked.Name, Avatar = RankEntry.Unranked.Avatar, IsOwn = true };
}
