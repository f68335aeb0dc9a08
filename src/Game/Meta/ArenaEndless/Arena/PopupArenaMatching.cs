/*
 * Offers rivals to fight, new ones for an ad or rubies, and shows the player's team and balances
 * beside them. Show first settles the new day, after which arena_rivals_due decides whether new
 * rivals or the present ones are asked for. Lists come in through Ask and are drawn by
 * PopulateData. Messages observed from OnEnable to OnDisable keep team and balances current. A
 * row's fight button ends in OnClickFight, which starts the match if a ticket is held.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The rivals on offer, and who stands against them.</summary>
public sealed class PopupArenaMatching : SingletonPopup<PopupArenaMatching>
{
    const float ShortToast = 2, LongToast = 3;

    [Child] ArenaOpponentItem[] m_ListOpponentItems = [];
    [Child] ItemHero m_Fighter = null!;
    [Child] ItemHero m_Slot1 = null!;
    [Child] ItemHero m_Slot2 = null!;
    [Child] ItemHero m_Slot3 = null!;
    [Child] PriceButton m_BtnRefreshRuby = null!;
    [Child] Label m_TxtAdRubyTime = null!;
    [Child] Label m_TxtPower = null!;
    [Child] Label m_TxtTicket = null!;
    [Child] Label m_TxtRuby = null!;
    [Child] Button m_AdRefreshBtn = null!;

    /// <summary>
    /// The request for new rivals that waits after all are beaten. It is cancelled when a list is
    /// drawn or the popup is disabled, so that it cannot replace newer rivals or fire while the
    /// screen is away.
    /// </summary>
    DelayedCall? m_NextRivals;

    public override Action Return => () => Open();

    static Price RerollPrice => Price.Ruby(DBHelper.GetConfigInt("arena_reroll_ruby_price", 200));

    public override void Show()
    {
        base.Show();
        CheckNewDay();
        LoadPlayerFormation();
        m_BtnRefreshRuby.Show(() => RerollPrice);
    }

    public void OnClickAdjustTeam() => PopupArenaFormation.Open();

    public void OnClickBuyArenaTicket() => PopupBuyArenaTicket.Open();

    public void DoRefreshOpponentAds() =>
        Claiming.StartAfterAd(this, ArenaRivalUtils.AdPlace, OfflineLogic.RefreshArenaByAd, changed: () =>
        {
            ShowCounts();
            GetRandomListOpponents();
        });

    public void DoRefreshOpponentRuby()
    {
        // Taken once at the click and handed on to the payment, so that the amount stays the same
        // while the rivals are being fetched.
        Deal deal = RerollPrice;
        if (deal.Missing > 0) Toast.Show(Texts.Of("Arena/refresh_not_enough_ruby"), LongToast);
        new Sale(() => RerollPrice, async _ => await GetRandomListOpponentsRuby(deal.Price))
        {
            Name = "Arena/new_rivals",
        }.Start(this);
    }

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_ADJUST_ARENA_HERO, LoadPlayerFormation);
        Messages.Observe(this, GameEvent.EVENT_BUY_ARENA_TICKET, ShowBalances);
        Messages.Observe(this, GameEvent.UPDATE_MONEY, ShowBalances);
    }

    protected override void OnDisable()
    {
        Messages.Remove(this);
        m_NextRivals?.Cancel();
    }

    static void OnClickFight(ArenaCompetitorData rival)
    {
        // Asked before the tickets, so that a player without any is not sent to buy one for a
        // rival who is already beaten.
        if (rival.is_fought > 0) Toast.Show(Texts.Of("Arena/defeated_opponent_msg"), ShortToast);
        else if (ArenaTicketUtils.Held > 0) SceneHome.instance?.DoStartArena(rival);
        else
        {
            Toast.Show(Texts.Of("Arena/not_enough_arena_ticket"), ShortToast);
            PopupBuyArenaTicket.Open();
        }
    }

    void CheckNewDay()
    {
        ArenaUtils.CheckNewDay();
        ShowCounts();
        // The flag is set by the day's first visit and falls only when new rivals have arrived, so
        // a request that fails is made again at the next visit. It must be read after
        // ArenaUtils.CheckNewDay, which may set it.
        if (DBHelper.State.arena_rivals_due) GetRandomListOpponents();
        else GetListOpponents().Forget("Asking for the arena's rivals");
    }

    void ShowCounts()
    {
        m_TxtAdRubyTime.Text = Texts.Of("Arena/refreshes_left", $"{ArenaRivalUtils.AdsLeft}/{ArenaRivalUtils.MostAds}");
        m_TxtAdRubyTime.SetActive(ArenaRivalUtils.AdsLeft > 0);
        m_AdRefreshBtn.Object.SetActive(ArenaRivalUtils.AdsLeft > 0);
        m_TxtPower.Text = ArenaUtils.PowerText(DBHelper.CurrentGameData.total_power);
        ShowBalances();
    }

    void ShowBalances()
    {
        m_TxtTicket.Text = $"{ArenaTicketUtils.Held}/{DBHelper.GetDailyArenaTicketConfig()}";
        m_TxtRuby.ShowOwned(DBHelper.CurrentGameData.ruby, RerollPrice.Amount);
    }

    void LoadPlayerFormation()
    {
        m_Fighter.SetHeroData(DBHelper.GetCurrentHero());
        var formation = DBHelper.GetArenaFormation();
        var heroes = DBHelper.GetAllPlayersHeroModels();
        foreach (var (number, slot) in new[] { m_Slot1, m_Slot2, m_Slot3 }.Index())
        {
            var hero = heroes.Find(model => model.m_NameCode == formation.GetValueOrDefault(number));
            slot.SetHeroData(hero);
            if (hero is null) slot.SetAddHero();
        }
    }

    async Task GetListOpponents()
    {
        if (await Ask(APIHelper.ArenaGetListCompetitor) is not { } rivals) return;

        // A rival whose lead hero the game cannot find gets no row. If that leaves nobody, or the
        // list came empty, a new list is asked for instead of showing an empty screen.
        var usable = rivals.FindAll(ArenaRivalUtils.CanFight);
        if (usable.Count == 0)
        {
            GetRandomListOpponents();
            return;
        }
        // Must come before the check below: it cancels m_NextRivals, and would call off the very
        // request that the check may schedule.
        PopulateData(rivals);
        // Only usable rivals count, since a hidden one can never be beaten. Of five with one
        // unusable, four beaten are enough to bring new ones.
        if (usable.TrueForAll(rival => rival.is_fought > 0)) RefreshOpponentAfterDefeatAll(LongToast);
    }

    void GetRandomListOpponents() => ShowRandomList().Forget("Asking for new rivals");

    async Task ShowRandomList()
    {
        if (await AskForNewRivals() is { } rivals) PopulateData(rivals);
    }

    /// <summary>Paid when they have come, so that a silent server costs nothing.</summary>
    async Task<BaseResponse?> GetRandomListOpponentsRuby(Price price)
    {
        if (await AskForNewRivals() is not { } rivals) return null;

        PopulateData(rivals);
        return OfflineLogic.PayArenaRefresh((int)price.Amount);
    }

    async Task<List<ArenaCompetitorData>?> AskForNewRivals()
    {
        var rivals = await Ask(APIHelper.ArenaGetListRandomCompetitor);
        if (rivals is null || !DBHelper.State.arena_rivals_due) return rivals;

        // Cleared by whichever request first brings new rivals, be it the day's own, the ad's or
        // the paid one; an answer of null leaves it set.
        DBHelper.State.arena_rivals_due = false;
        DBHelper.SaveGameData();
        return rivals;
    }

    async Task<List<ArenaCompetitorData>?> Ask(Func<Task<(bool, int, GetListCompetitorResponse?)>> request) =>
        (await new ServerCall(this) { Retry = Retry.Ask, Failed = Hide }.Send(request))?.data;

    void PopulateData(List<ArenaCompetitorData> rivals)
    {
        m_NextRivals?.Cancel();
        m_BtnRefreshRuby.Button.OfferAnew();
        m_AdRefreshBtn.OfferAnew();
        // Null when nobody is left to beat; then no row is marked, as the rows that get this far
        // have a rival.
        var even = ArenaRivalUtils.MostEven(rivals);
        foreach (var (place, row) in m_ListOpponentItems.Index())
        {
            // Null past the end of the list, which hides the row: with three rivals, the rows from
            // index 3 on disappear. An unusable rival hides his own row too, and the next one does
            // not move up.
            var rival = rivals.ElementAtOrDefault(place);
            bool canFight = rival is not null && ArenaRivalUtils.CanFight(rival);
            row.SetActive(canFight);
            if (!canFight) continue;

            row.PopulateData(rival!, isEven: rival == even);
            row.m_OnClickFight = OnClickFight;
        }
    }

    void RefreshOpponentAfterDefeatAll(float seconds)
    {
        Toast.Show(Texts.Of("Arena/defeated_all_msg"), LongToast);
        // Counted in real time and as long as the toast, because the one caller passes LongToast;
        // the rivals change when the message has had its 3 seconds.
        m_NextRivals = Later.CallInRealTime(seconds, GetRandomListOpponents, Object);
    }
}
