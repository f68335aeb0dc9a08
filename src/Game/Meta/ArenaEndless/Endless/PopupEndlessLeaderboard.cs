using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The tower's ranking of this season and of the last, and what each place is paid.</summary>
public sealed class PopupEndlessLeaderboard : SingletonPopup<PopupEndlessLeaderboard>
{
    const int Current = 0, Previous = 1, Reward = 2;

    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] RankingList m_Ranking = null!;
    [Child] SceneObject m_Rewards = null!;
    [Child] Layout rewardHolder = null!;
    [Child] Label m_SeasonText = null!;
    [Child] TimeLeft m_SeasonTimeLeft = null!;

    int m_SeasonNumber, m_OwnRank;

    public void Show(EndlessSeasonInfoData season)
    {
        m_SeasonNumber = season.season_number;
        Show();
        ShowSeason(season.season_number);
        m_SeasonTimeLeft.Until(Clock.ToLocal(season.end_date), Hide);
        m_Tabs.OnClickTab(Current);
        CheckPreviousSeason().Forget("Looking for an earlier season");
    }

    public void OnClickTabReward() => m_Tabs.OnClickTab(Reward);

    public void ShowTab(int tab)
    {
        m_Ranking.SetActive(tab != Reward);
        m_Rewards.SetActive(tab == Reward);
        if (tab == Reward) ShowRewards();
        else m_Ranking.Load(() => Load(tab));
    }

    static Ranking ToRanking(EndlessCurrentRankData data) => new(
        data.season_ranking.ConvertAll(row => EntryOf(row, isOwn: row.playerUid == DBHelper.GetPlayerId())),
        data.user_ranking is { } own ? OwnEntry(own) : null);

    static RankEntry EntryOf(EndlessUserRanking row, bool isOwn) =>
        new(row.ranking, row.username, row.floor)
        {
            Avatar = row.avatar,
            Detail = FloorOf(row),
            Source = row,
            IsOwn = isOwn,
            Open = () => PopupFriendInfo.OpenFromList(row.playerUid),
        };

    // The own name and picture may have changed since the server heard of them.
    static RankEntry OwnEntry(EndlessUserRanking row)
    {
        var local = RankEntry.Unranked;
        return EntryOf(row, isOwn: true) with { Name = local.Name, Avatar = local.Avatar };
    }

    static string FloorOf(EndlessUserRanking row) =>
        int.TryParse(row.ranking, out int rank) && rank > 0 ? $"{Texts.Of("Endless/floor")} {row.floor}" : Texts.Of("Endless/not_participate");

    async Task<Ranking?> Load(int tab)
    {
        Action<Answered<GetEndlessCurrentRankData>> request =
            tab == Current ? APIHelper.EndlessGetCurrentRanking : APIHelper.EndlessGetMostRecentRanking;
        if (await new ServerCall(this) { IsQuiet = true }.Send(request) is not { data: { } data }) return null;

        ShowSeason(data.season_number);
        if (tab == Current && int.TryParse(data.user_ranking?.ranking, out int rank)) m_OwnRank = rank;
        return ToRanking(data);
    }

    /// <summary>In the first season there is none before it.</summary>
    async Task CheckPreviousSeason()
    {
        var last = await new ServerCall(this) { IsQuiet = true }.Send<GetEndlessCurrentRankData>(APIHelper.EndlessGetMostRecentRanking);
        if (!IsDestroyed) m_Tabs[Previous].SetActive(last is { data: { } data } && data.season_number < m_SeasonNumber);
    }

    void ShowSeason(int number) => m_SeasonText.SetParameter("x", $"{number}");

    void ShowRewards() => rewardHolder.SetItems(
        DBHelper.GetList<DBEndlessReward>(),
        (RankRewardCell cell, DBEndlessReward row) => cell.Show(
            row.rank_min, row.rank_max, row.data.is_last_rank > 0,
            ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards), m_OwnRank));
}
