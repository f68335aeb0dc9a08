/*
 * Shows the running patrol and lets the player collect it, change its heroes or go on to the quick
 * patrol. OnEnable subscribes, loads, then starts a loop that ticks once a second. LoadPatrol puts
 * the hero list in order before drawing it and ends in UpdateUI, which redraws what hangs on time.
 * m_CurrentLevel and m_CurrentDay hold what was last drawn, so the loop can tell a plain clock
 * tick from a change that needs the full redraw.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Services;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The patrol: how long it has been out, what it has found, and who goes along.</summary>
public sealed class PopupPatrol : SingletonPopup<PopupPatrol>
{
    const string SlotItem = "AdditionalPatrolSlot";
    const int MinutesToNextFind = 60;

    [Child] PatrolMarch m_March = null!;
    [Child] Label m_Time = null!;
    [Child] Label m_Gold = null!;
    [Child] Label m_Exp = null!;
    [Child] Label m_TxtHeroDeployed = null!;
    [Child] Label m_TxtBonus = null!;
    [Child] SceneObject m_NothingYet = null!;
    [Child] GachaBoxItem m_GachaBoxItem = null!;
    [Child] Layout m_DeployedHeroLayout = null!;
    [Child] Button m_ImgReceive = null!;
    [Child] Button btnQuickPatrol = null!;
    [Child] CountBadge m_QuickBadge = null!;
    [Child] SceneObject m_TestButtons = null!;

    int m_CurrentLevel;
    DateTime m_CurrentDay;
    /// <summary>
    /// The hero of the place last clicked, or null for a free one. OnClickAssignHero passes it on,
    /// so a call without a card reuses what the last click left.
    /// </summary>
    HeroModel? m_LastEdited;

    public override Action Return => () => Open();

    /// <summary>The further place, while there is one to be sold.</summary>
    static ShopOrder? SlotOrder => PatrolUtils.OpenSlots < PatrolUtils.MaxSlots
        && DBHelper.GetShopItemByNameCode(SlotItem) is { data.price_unit: nameof(ShopPriceUnit.usd) } item
            ? new ShopOrder(item) { Location = "popup_patrol_assign_hero", MarkBought = _ => PatrolUtils.SetAdditionalSlot(1) }
            : null;

    public void UpdateUI()
    {
        // Has to come first: the look of the quick button and its badge count the quick patrols
        // left, which a new day renews.
        PatrolUtils.CheckPatrol();
        // Stored before UpdateButton and ShowTime, which read the field and not the live level.
        m_CurrentLevel = DBHelper.GetPatrolLevel();
        m_CurrentDay = MyTimeManager.Now.Date;
        ShowGoldAndExp();
        ShowReward();
        UpdateButton();
        ShowTime();
        // The quick popup shows counts from the same daily renewal, so it is redrawn along with
        // this one when it exists.
        PopupQuickPatrol.instance?.UpdateUI();
    }

    public void OnClickReceive()
    {
        if (DBHelper.CanGetPatrol()) Claiming.Start(this, Collect, UpdateUI);
        else Toast.Show(Texts.Of("Patrol/patrol_not_full"));
    }

    /// <summary>
    /// The home's door also calls this, right after Open. With no quick patrol left the player gets
    /// a toast and stays in this popup.
    /// </summary>
    public void OnClickQuickReceive()
    {
        if (!DBHelper.CanGetQuickPatrol(PatrolUtils.ClanBonusPatrolTime))
        {
            Toast.Show(Texts.Of("Patrol/quick_patrol_done"));
            return;
        }
        PopupQuickPatrol.Open();
        LogPatrol(QLGameLogCode.patrol_quick_open, DBHelper.GetQuickPatrolLevel());
    }

    public void OnClickAddHero(ItemHero card)
    {
        m_LastEdited = card.m_HeroData;
        OnClickAssignHero();
    }

    public void OnClickAssignHero() => PopupPatrolAssignHero.getInstance().Show(m_LastEdited);

    public void ClickBuyMoreSlot(ItemHero card)
    {
        QLGameLog.LogEvent(QLGameLogCode.buy_more_patrol_slot_click);
        // The order is worked out anew at the click, so nothing happens if no place is for sale
        // any more. A sale reloads through LoadPatrol, since a further place changes the row of
        // heroes and not just the times.
        if (SlotOrder is { } order) (order with { Changed = LoadPatrol, Done = ThankForSlot }).ToSale().Start(this);
    }

    public void OnClickInfo() => PopupPatrolAssignHeroGuide.Open();

    public void Test_ResetQuickPatrol() => Test(DBHelper.ResetQuickPatrol);

    public void Test_ResetPatrol() => Test(DBHelper.ResetPatrolProperty);

    public void Test_AddPatrol(int minutes) => Test(() => DBHelper.AddPatrolTime_Minutes(minutes));

    protected override void OnEnable()
    {
        DBHelper.ReloadHeroCache();
        Messages.Observe(this, NotificationKey.OnUpdateAssignHeroPatrol, LoadPatrol);
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, LoadPatrol);
        m_TestButtons.SetActive(Constants.TEST_MODE);
        LoadPatrol();
        // Started last, because the loop compares against the level and day that LoadPatrol has
        // just stored.
        Run(IUpdateTime());
    }

    /// <summary>
    /// Takes back the subscriptions of OnEnable, which makes them anew each time.
    /// </summary>
    protected override void OnDisable() => Messages.Remove(this);

    static BaseResponse Collect()
    {
        // Read before the claim, so that the log names the level as it stood when the player
        // collected.
        int level = DBHelper.GetPatrolLevel();
        var answer = OfflineLogic.ClaimPatrol();
        if (answer.success < 1) return answer;

        LogPatrol(QLGameLogCode.patrol_claim, level);
        LocalNotificationMgr.getInstance().SendNoti_Patrol(MinutesToNextFind);
        return answer;
    }

    static void LogPatrol(string eventName, int level) =>
        QLGameLog.LogEvent(eventName, ("chapter_id", UserData.GetBestWorld()), ("level", level));

    static void ThankForSlot()
    {
        QLGameLog.LogEvent(QLGameLogCode.buy_more_patrol_slot_success);
        PopupDemoStore.SayThanks();
    }

    void LoadPatrol()
    {
        // Heroes no longer owned are dropped and the bonus is brought up to date here, before the
        // row, the bonus text and the hourly rates are drawn from them.
        PatrolUtils.CheckValidity();
        LoadListHeroPatrol();
        UpdateUI();
    }

    // The heroes, and after them one place that is free or for sale.
    void LoadListHeroPatrol()
    {
        var heroes = PatrolUtils.GetDeployedHeroes();
        List<HeroModel?> places = [.. heroes];
        // With 3 open places and 2 heroes, the row is both heroes and a null, drawn as a free
        // place. With 3 of 3, the null is added only if a further place can be sold, and forSale
        // then tells ShowPlace to draw a price. Otherwise the row ends with the last hero.
        bool isFull = heroes.Count >= PatrolUtils.OpenSlots;
        var forSale = isFull ? SlotOrder : null;
        if (!isFull || forSale is not null) places.Add(null);
        m_DeployedHeroLayout.SetItems(places, (ItemHero card, HeroModel? hero) => ShowPlace(card, hero, forSale));

        m_March.Show(heroes);
        UpdateBonusRateText(heroes.Count);
    }

    void UpdateBonusRateText(int deployed)
    {
        m_TxtHeroDeployed.Text = $"{Texts.Of("Patrol/hero_deployed")}: {deployed}/{PatrolUtils.OpenSlots}";
        // A rate of 0.256 reads as (+26%). Exact halves round to the even number, so 0.125 gives
        // 12.
        m_TxtBonus.Text = $"(+{MathF.Round(DBHelper.GetPatrolBonusRate() * 100)}%)";
    }

    void ShowPlace(ItemHero card, HeroModel? hero, ShopOrder? forSale)
    {
        card.SetHeroData(hero);
        card.UpdatePatrolBonusRate(true);
        card.SetChangesTeam();
        // Set for every place first and replaced below only for one that is for sale, so a card
        // drawn again doesn't keep the buying click.
        card.m_OnClickHeroItem = OnClickAddHero;
        if (hero is not null) return;

        card.Object.Name = forSale is null ? "btnAddHero" : "btnBuySlot";
        if (forSale is null)
        {
            card.SetAddHero();
            return;
        }
        card.SetPatrolSlotPrice(PopupDemoStore.PriceText(forSale.Deal.Price.Dollars));
        card.m_OnClickHeroItem = ClickBuyMoreSlot;
    }

    void ShowGoldAndExp()
    {
        var table = PatrolUtils.GetPatrolConfig();
        float bonus = DBHelper.GetPatrolBonusRate();
        m_Gold.SetTerm("Patrol/per_hour", AbbrevationUtils.AbbreviateNumber(table.Hourly(row => row.patrol_gold, bonus)));
        m_Exp.SetTerm("Patrol/per_hour", AbbrevationUtils.AbbreviateNumber(table.Hourly(row => row.patrol_exp, bonus)));
    }

    void ShowReward()
    {
        var reward = PatrolUtils.GetWaitingReward();
        m_GachaBoxItem.ShowOfferData(reward);
        // A null reward means that nothing can be collected yet, and the note takes its place.
        m_NothingYet.SetActive(reward is null);
    }

    void UpdateButton()
    {
        m_ImgReceive.Look = m_CurrentLevel > 0 ? "go" : "off";
        btnQuickPatrol.SetActive(GameFeaturesUtils.IsUnlockedFeature(GameFeature.QuickPatrol));
        // The same test as in OnClickQuickReceive, clan bonus included; the two must agree, or the
        // button would promise what the click refuses.
        btnQuickPatrol.Look = DBHelper.CanGetQuickPatrol(PatrolUtils.ClanBonusPatrolTime) ? "calm" : "off";
        m_QuickBadge.SetCount(PatrolUtils.CountFreeQuickPatrols());
    }

    void ShowTime()
    {
        // Once the level reaches its maximum, a fixed text replaces the running time.
        string time = m_CurrentLevel < DBHelper.GetMaxPatrolLevel()
            ? MyUtils.FormatTimeSeconds((int)DBHelper.GetPatrolSpan())
            : Texts.Of("Patrol/patrol_max_time_reached");
        m_Time.Text = $"{Texts.Of("Patrol/patrol_time")}: {time}";
    }

    IEnumerator<Wait> IUpdateTime()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            // A new level changes the reward and a new date can renew the quick patrols, so either
            // calls for the full redraw. UpdateUI stores the new values, which brings the loop
            // back to updating only the time.
            if (DBHelper.GetPatrolLevel() != m_CurrentLevel || MyTimeManager.Now.Date != m_CurrentDay) UpdateUI();
            else ShowTime();
        }
    }

    void Test(Action change)
    {
        change();
        UpdateUI();
    }
}
