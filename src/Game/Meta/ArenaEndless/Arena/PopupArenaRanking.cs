using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The arena's main screen: the league and its best, the player's place in it, and the ways on.</summary>
public sealed class PopupArenaRanking : SingletonPopup<PopupArenaRanking>
{
    const float ToastSeconds = 3;

    /// <summary>How often a new season is asked for while the old one is over.</summary>
    const float SecondsBetweenSeasons = 60;

    [Child] ArenaTopRankingItem firstPlace = null!;
    [Child] ArenaTopRankingItem secondPlace = null!;
    [Child] ArenaTopRankingItem thirdPlace = null!;
    [Child] RankingList m_Ranking = null!;
    [Child] TimeLeft m_SeasonTimeLeft = null!;
    [Child] Label m_TxtTicket = null!;
    [Child] Label m_TxtTicketChallengeBtn = null!;
    [Child] Label m_RankName = null!;
    [Child] Button m_BtnTest = null!;

    GetArenaSeasonData? m_Season;
    DelayedCall m_NextAsk;
    string current_rank_name = "";
    int myCurrentRank;

    public override Action Return => () => Open();

    bool season_ended => m_Season is null || MyTimeManager.Now >= Clock.ToLocal(m_Season.to);

    public override void Show()
    {
        m_SeasonTimeLeft.Stop();
        base.Show();
        myCurrentRank = 0;
        ArenaUtils.CheckNewDay();
        OnBuyArenaTicket();
        m_BtnTest.SetActive(Constants.TEST_MODE);
        RunAPIArena();
    }

    public void OnBuyArenaTicket()
    {
        m_TxtTicket.Text = $"{ArenaTicketUtils.Held}/{DBHelper.GetDailyArenaTicketConfig()}";
        m_TxtTicketChallengeBtn.Text = $"{ArenaTicketUtils.Held}/1";
    }

    public void OnClickEnterArena()
    {
        if (season_ended) Toast.Show(ArenaUtils.SeasonEnded, ToastSeconds);
        else PopupArenaMatching.Open();
    }

    public void OnClickBuyArenaTicket() => PopupBuyArenaTicket.Open();

    public void OnClickArenaInfo() => PopupArenaInfomation.Open();

    public void OnClickArenaRewardList() => PopupArenaRewardList.getInstance().Show(current_rank_name, myCurrentRank);

    public void OnClickArenaRecordList() => PopupArenaBattleRecord.Open();

    public void OnClickArenaShop() => PopupArenaShop.Open();

    /// <summary>For testers: pays the last season's place again, as if neither day nor season had been settled.</summary>
    public void OnClickTestDailyAndSeason()
    {
        if (m_Season is { } season) ArenaPrizes.TestDailyAndSeasonReward(this, season).Forget("Rehearsing the arena's prizes");
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_BUY_ARENA_TICKET, OnBuyArenaTicket);
        Messages.Observe(this, GameEvent.UPDATE_MONEY, OnBuyArenaTicket);
    }

    protected override void OnDisable() => Messages.Remove(this);

    void RunAPIArena()
    {
        foreach (var place in new[] { firstPlace, secondPlace, thirdPlace }) place.SetEmpty();
        m_Ranking.Load(GetRankingData);
    }

    async Task<Ranking?> GetRankingData()
    {
        var season = (await Ask(APIHelper.ArenaGetCurrentSeason))?.data;
        if (season is null || await Ask(() => APIHelper.ArenaGetCurrentRanking(ArenaUtils.CurrentRanking)) is not { data: { } data }) return null;

        m_Season = season;
        m_SeasonTimeLeft.Format = seconds => seconds > 0 ? MyUtils.FormatTimeSecondsSimple(seconds) : ArenaUtils.SeasonEnded;
        m_SeasonTimeLeft.Until(Clock.ToLocal(season.to), () => AskForNextSeason().Forget("Asking for the next season"));
        if (season_ended) AwaitNextSeason();
        ArenaUtils.TakeNote(data);
        ArenaUtils.NotePlace(season, data);
        ShowLeague(data);
        ArenaPrizes.Settle(this, season, data).Forget("Settling the arena's prizes");
        return new Ranking(data.serverRanking.ConvertAll(EntryOf), OwnEntry(data.playerRanking.FirstOrDefault()));
    }

    Task<T?> Ask<T>(Func<Task<(bool, int, T?)>> request) where T : BaseResponse =>
        new ServerCall(this) { Retry = Retry.Ask, Failed = Hide }.Send(request);

    // The server's clock may be behind, and it may be away just now.
    void AwaitNextSeason()
    {
        var screen = new Appearance(this);
        m_NextAsk.Cancel();
        m_NextAsk = Later.CallInRealTime(SecondsBetweenSeasons, () =>
        {
            if (!screen.IsOver) AskForNextSeason().Forget("Asking for the next season");
        }, Object);
    }

    async Task AskForNextSeason()
    {
        var screen = new Appearance(this);
        var answer = await new ServerCall(this) { IsQuiet = true }.Send(APIHelper.ArenaGetCurrentSeason);
        if (screen.IsOver) return;

        if (answer?.data is { } season && Clock.ToLocal(season.to) > MyTimeManager.Now) RunAPIArena();
        else AwaitNextSeason();
    }

    void ShowLeague(ArenaListRankingData data)
    {
        if (data.ranking is [var league, ..]) current_rank_name = league.name_code;
        m_RankName.Text = Texts.Of("Arena/league", ArenaUtils.RankName(current_rank_name));
        myCurrentRank = ArenaUtils.PlaceOf(data.playerRanking.FirstOrDefault());
        foreach (var (place, text) in new[] { (firstPlace, "1"), (secondPlace, "2"), (thirdPlace, "3") })
        {
            if (data.serverRanking.Find(player => player.ranking == text) is { } player) place.SetData(player);
        }
    }

    static RankEntry EntryOf(ArenaPlayerRankingData player) => new(player.ranking, player.username, player.total_point)
    {
        Avatar = player.avatar,
        Source = player.total_power,
        IsOwn = player.playerUid == DBHelper.GetPlayerId(),
        Open = () => PopupFriendInfo.OpenFromList(player.playerUid),
    };

    // Name, picture and power are the device's own, which the server may not have heard of yet.
    static RankEntry OwnEntry(ArenaPlayerRankingData? own) => RankEntry.Unranked with
    {
        Rank = ArenaUtils.PlaceOf(own),
        Score = own?.total_point ?? 0,
        Source = DBHelper.CurrentGameData.total_power,
    };
}
