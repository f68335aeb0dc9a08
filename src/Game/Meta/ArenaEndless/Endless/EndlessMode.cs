using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The tower's card: its season, the player's best floor and place, his party, and the way in.</summary>
public sealed class EndlessMode : EventCard
{
    const string SlotItem = "AdditionalEndlessSlot4";
    const float ToastSeconds = 3;

    [Child] Label txtBattleStamina = null!;
    [Child] Label m_CurrentRoundText = null!;
    [Child] Label m_SeasonText = null!;
    [Child] TimeLeft txtTimeLeft = null!;
    [Child] EndlessRankNumItem m_EndlessRankNumItem = null!;
    [Child] Button m_LeaderboardBtn = null!;
    [Child] Layout m_DeployedHeroLayout = null!;

    int m_EndlessPlayerID = -1;

    public override DailyEventCategory? Category => DailyEventCategory.EndlessMode;

    public override bool IsOffered => GameFeaturesUtils.IsUnlockedFeature(GameFeature.EndlessMode);

    static EndlessData Season => DBHelper.State.GetEndlessData();

    /// <summary>The fourth place, while there is one to be sold.</summary>
    ShopOrder? SlotOrder => EndlessUtils.OpenSlots < EndlessUtils.MaxHeroes
        && DBHelper.GetShopItemByNameCode(SlotItem) is { data.price_unit: nameof(ShopPriceUnit.usd) } item
            ? new ShopOrder(item) { Location = "popup_daily_event_endless", MarkBought = _ => EndlessUtils.SetAdditionalSlot(1) }
            : null;

    public override void UpdateUI()
    {
        EndlessUtils.CheckValidity();
        txtBattleStamina.Text = $"{GameConfigManager.getInstance().CF_ENDLESS_STAMINA}";
        m_LeaderboardBtn.SetActive(DBHelper.GetConfigInt("cf_show_leaderboard", 1) > 0 || GameUtils.IsTester());
        LoadListHeroDeploy();
        ShowRecord(Season.local_high_score.floor, rank: 0);
        LoadSeason().Forget("Loading the endless season");
    }

    public void OnClickPlay()
    {
        if (EndlessUtils.GetParty().Count == 0)
        {
            AskForHeroes();
            return;
        }
        SendTeam();
        SceneHome.instance?.DoStartEndless(onSuccess: () => PopupDailyEvent.instance?.Hide());
    }

    public void OnClickLeaderboard() => ShowLeaderboard().Forget("Opening the endless ranking");

    public void OnClickEndlessGuide() => PopupEndlessGuide.Open();

    public void OnClickAddHero(ItemHero slot)
    {
        var picker = PopupAssignHero.getInstance();
        picker.m_CompareList = [.. EndlessUtils.Deployed];
        picker.OnCheckValidity = EndlessUtils.CheckValidity;
        picker.OnClickHeroItemDel = OnClickAssignHeroItem;
        picker.Show(slot.m_HeroData);
    }

    public void ClickBuyMoreSlot(ItemHero slot)
    {
        QLGameLog.LogEvent(QLGameLogCode.buy_more_patrol_slot_click);
        if (SlotOrder is { } order) (order with { Changed = UpdateUI, Done = ThankForSlot }).ToSale().Start(this);
    }

    protected override void OnEnable()
    {
        DBHelper.ReloadHeroCache();
        Messages.Observe(this, NotificationKey.OnUpdateAssignHero, OnUpdateAssignHero);
    }

    protected override void OnDisable() => Messages.Remove(this);

    static void OnClickAssignHeroItem(ItemHero card)
    {
        if (card.m_HeroData is not { } hero) return;
        if (!hero.m_IsUnlock)
        {
            Toast.Show(Texts.Of("Hero/locked_hero_patrol"), ToastSeconds);
            return;
        }
        var picker = PopupAssignHero.getInstance();
        bool isIn = EndlessUtils.Toggle(hero.m_NameCode, replaced: picker.m_CurrentHero?.m_NameCode);
        picker.m_DeployingItemHero?.SetImgPatrol(false);
        picker.m_DeployingItemHero = isIn ? card : null;
        card.SetImgPatrol(isIn);
        if (isIn) picker.m_CurrentHero = hero;
    }

    static void ThankForSlot()
    {
        QLGameLog.LogEvent("buy_more_endless_slot_success");
        PopupDemoStore.SayThanks();
    }

    void OnUpdateAssignHero()
    {
        LoadListHeroDeploy();
        SendTeam();
    }

    /// <summary>The party, and after it one place that is free or for sale.</summary>
    void LoadListHeroDeploy()
    {
        var party = EndlessUtils.GetParty();
        List<HeroModel?> places = [.. party];
        bool isFull = party.Count >= EndlessUtils.OpenSlots;
        var forSale = isFull ? SlotOrder : null;
        if (!isFull || forSale is not null) places.Add(null);
        m_DeployedHeroLayout.SetItems(places, (ItemHero card, HeroModel? hero) => ShowPlace(card, hero, forSale));
    }

    void ShowPlace(ItemHero card, HeroModel? hero, ShopOrder? forSale)
    {
        card.SetHeroData(hero);
        card.SetChangesTeam();
        card.m_OnClickHeroItem = OnClickAddHero;
        if (hero is not null) return;

        card.Object.Name = forSale is null ? "btnAddHero" : "btnBuySlot";
        card.SetAddHero();
        if (forSale is null) return;
        card.SetPatrolSlotPrice(PopupDemoStore.PriceText(forSale.Deal.Price.Dollars));
        card.m_OnClickHeroItem = ClickBuyMoreSlot;
    }

    void AskForHeroes()
    {
        Toast.Show(Texts.Of("Common/no_heroes_deployed"), ToastSeconds);
        PopupDailyEvent.instance?.ScrollToItem(DailyEventCategory.EndlessMode);
        if (m_DeployedHeroLayout.Object.GetAllInChildren<ItemHero>().FirstOrDefault() is { } first)
            PopupEndlessHeroEquip.getInstance().Show(first.Object, () => OnClickAddHero(first));
    }

    void SendTeam() => SendTeamNow().Forget("Sending the endless team");

    async Task SendTeamNow()
    {
        string team = EndlessUtils.TeamRecord();
        if (m_EndlessPlayerID < 0 && await Ask<EndlessPlayerInfoResponse>(APIHelper.GetUserEndlessDetail) is { data.data: { } entry })
            m_EndlessPlayerID = entry.id;
        if (m_EndlessPlayerID >= 0) APIHelper.EditTeamEndlessMode(m_EndlessPlayerID, team, null);
    }

    /// <summary>Enters the season, and asks how it stands. Each answer may be the first to tell of a new one.</summary>
    async Task LoadSeason()
    {
        string team = EndlessUtils.TeamRecord();
        if (await Ask<CreateEndlessPlayerResponse>(answered => APIHelper.CreateEndlessModePlayer(team, answered)) is { data: { } created })
            EndlessUtils.EnterSeason(created.season_id, created.id);
        if (IsDestroyed) return;

        if (await Ask<EndlessSeasonInfoResponse>(APIHelper.EndlessGetCurrentSeasonInfo) is not { data: { } season })
        {
            if (!IsDestroyed) ShowOffline();
            return;
        }
        EndlessUtils.EnterSeason(season.id);
        EndlessSeasonManager.getInstance().Take(season);
        ShowSeason(season);

        if (await Ask<EndlessPlayerInfoResponse>(APIHelper.GetUserEndlessDetail) is { data.data: { } entry })
        {
            m_EndlessPlayerID = entry.id;
            EndlessUtils.EnterSeason(season.id, entry.id);
        }
        var standing = await Ask<GetEndlessCurrentRankData>(APIHelper.EndlessGetCurrentRanking);
        if (IsDestroyed) return;

        // Whoever could not be entered is on no list, whatever he reached in an earlier season.
        if (standing is { data.user_ranking: { } own })
            ShowRecord(EndlessUtils.Reconcile(own.floor), int.TryParse(own.ranking, out int rank) ? rank : 0);
        else ShowRecord(floor: 0, rank: 0);
    }

    Task<T?> Ask<T>(Action<Answered<T>> request) where T : BaseResponse =>
        new ServerCall(this) { IsQuiet = true, Retry = Retry.AtOnce }.Send(request);

    void ShowSeason(EndlessSeasonInfoData season)
    {
        m_SeasonText.Text = Texts.Of("Endless/ranking_season", ("x", season.season_number));
        txtTimeLeft.Until(Clock.ToLocal(season.end_date), UpdateUI);
    }

    /// <summary>Without a server the tower can be climbed all the same, once it has been seen.</summary>
    void ShowOffline()
    {
        if (!Season.isInit) Object.Hide();
        txtTimeLeft.Stop();
        txtTimeLeft.Get<Label>()?.Text = "?";
    }

    void ShowRecord(int floor, int rank)
    {
        m_CurrentRoundText.Text = floor > 0 ? $"{Texts.Of("Endless/floor")} {floor}" : Texts.Of("Endless/not_participate");
        m_EndlessRankNumItem.SetRank(floor > 0 ? rank : 0);
    }

    async Task ShowLeaderboard()
    {
        if (!MyUtils.CheckInternet())
        {
            Toast.ShowNoInternet();
            return;
        }
        if (await new ServerCall(this).Send<EndlessSeasonInfoResponse>(APIHelper.EndlessGetCurrentSeasonInfo) is { data: { } season })
            PopupEndlessLeaderboard.getInstance().Show(season);
    }
}
