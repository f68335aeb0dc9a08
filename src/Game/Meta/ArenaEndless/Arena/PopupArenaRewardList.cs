using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>What each place in each league is paid, at the season's end and every day.</summary>
public sealed class PopupArenaRewardList : SingletonPopup<PopupArenaRewardList>
{
    const int Season = 0, Daily = 1;

    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] ButtonTabHolder m_Leagues = null!;
    [Child] ScrollView m_Scroll = null!;
    [Child] Layout rewardHolder = null!;
    [Child] Label m_League = null!;
    [Child] SceneObject playerRewardPanel = null!;
    [Child] GachaBoxItem listRewardHolder = null!;
    [Child] Label m_PlayerRankText = null!;
    [Child] TimeLeft m_SeasonTimeLeft = null!;

    List<string> m_Codes = [];
    string m_OwnLeague = "";
    int m_OwnRank, m_Tab;

    /// <param name="league">The player's own, which is shown first.</param>
    /// <param name="rank">Below 1 is not ranked.</param>
    public void Show(string league, int rank)
    {
        m_OwnLeague = league;
        m_OwnRank = rank;
        Show();
        m_Codes = [.. DBHelper.GetList<DBArenaRanking>().Select(row => row.name_code)];
        m_Leagues.Object.GetOrAdd<Row>().SetItems(m_Codes, (ButtonTab tab, string code) =>
        {
            tab.SetValue("", m_Codes.IndexOf(code));
            tab.SetIcon(code, ArenaUtils.CupPath(code));
        });
        m_Tabs.SetTab(Season);
        m_Leagues.SetTab(Math.Max(0, m_Codes.IndexOf(league)));
        ShowTab(Season);
        CheckSeason().Forget("Asking for the arena's season");
    }

    public void ShowTab(int tab)
    {
        m_Tab = tab;
        ShowOwnPrize();
        ShowBrackets();
    }

    public void OnClickRankingTab(int _) => ShowBrackets();

    async Task CheckSeason()
    {
        var call = new ServerCall(this) { Retry = Retry.Ask, Failed = Hide };
        if (await call.Send(APIHelper.ArenaGetCurrentSeason) is not { data: { } season }) return;

        m_SeasonTimeLeft.Format = ArenaUtils.SeasonLeft;
        m_SeasonTimeLeft.Until(Clock.ToLocal(season.to));
    }

    void ShowOwnPrize()
    {
        ArenaRewardRow? row = m_Tab == Daily
            ? DBHelper.GetDBArenaDailyRewardOfTypeAndRank(m_OwnLeague, m_OwnRank)
            : DBHelper.GetDBArenaRewardOfTypeAndRank(m_OwnLeague, m_OwnRank);
        var prize = ArenaUtils.RewardsOf(row);
        playerRewardPanel.SetActive(m_OwnRank > 0 && prize.GetListItemRewardData().Count > 0);
        listRewardHolder.ShowOfferData(prize);
        m_PlayerRankText.Text = m_OwnRank < 1 ? Texts.Of("Endless/not_participate") : $"{Texts.Of("Arena/rank")} {m_OwnRank}";
    }

    void ShowBrackets()
    {
        if (m_Codes.ElementAtOrDefault(m_Leagues.selectedTab) is not { } league) return;

        m_League.Text = Texts.Of("Arena/league", ArenaUtils.RankName(league));
        IEnumerable<ArenaRewardRow> rows = m_Tab == Daily ? DBHelper.GetListDBArenaDailyReward(league) : DBHelper.GetListDBArenaReward(league);
        rewardHolder.SetItems(rows, (RankRewardCell cell, ArenaRewardRow row) => cell.Show(
            row.from, row.to, row.data.infinite_rank_receive > 0, ArenaUtils.RewardsOf(row), league == m_OwnLeague ? m_OwnRank : 0));
        m_Scroll.Normalized = System.Numerics.Vector2.UnitY;
    }
}
