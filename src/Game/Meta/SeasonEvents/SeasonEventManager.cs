using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>Tells whether the festival comes, runs or is over, and keeps what its shops had in store when they were last looked at.</summary>
public sealed class SeasonEventManager : SingletonObject<SeasonEventManager>
{
    /// <summary>Where the festival stands.</summary>
    public enum SeasonEventStats { ComingSoon, Available, End }

    const int UsualDailyBattles = 5;

    public SeasonEventConfigModel? m_SeasonEventConfig;
    public List<DBShopItem> m_ListLimitedOffers = [];
    public List<DBShopItem> m_ListSpecialOffers = [];
    public List<DBSeasonEventShopItem> m_ListExchangeItems = [];

    /// <summary>By the server's time; coming while that is not known.</summary>
    public static SeasonEventStats CheckSeasonEvent() =>
        MyTimeManager.getInstance().GetTimeNow().isServerTime ? CheckSeasonEventWithoutInternet() : SeasonEventStats.ComingSoon;

    public static bool CheckSeasonEventAvailable() => CheckSeasonEvent() == SeasonEventStats.Available;

    /// <summary>By the game's calendar alone, whoever keeps it.</summary>
    public static SeasonEventStats CheckSeasonEventWithoutInternet()
    {
        if (SeasonEventUtils.GetSeasonEventConfigModel() is not { } season) return SeasonEventStats.ComingSoon;

        var now = MyTimeManager.Now;
        if (now < season._StartDate) return SeasonEventStats.ComingSoon;
        return now <= season._EndDate ? SeasonEventStats.Available : SeasonEventStats.End;
    }

    public static bool CheckSeasonEventAvailableWithoutInternet() => CheckSeasonEventWithoutInternet() == SeasonEventStats.Available;

    /// <summary>From the day on which the festival is announced until it is cleared away.</summary>
    public static bool CanShowSeasonEventButton() =>
        GameFeaturesUtils.IsUnlockedFeature(GameFeature.SeasonEvent)
        && SeasonEventUtils.GetSeasonEventConfigModel() is { } season
        && season._ShowDate <= MyTimeManager.Now && MyTimeManager.Now <= season._HideDate;

    /// <summary>Whether this festival's stalls still have a limited offer for the player.</summary>
    public static bool CheckSeasonOfferAvailable() =>
        DBHelper.GetListShopItemsByCategory(ShopCategory.SeasonEventOffers).Exists(HasLeft);

    /// <summary>Whether a row of the stalls has not been bought as often as one festival allows.</summary>
    public static bool HasLeft(DBShopItem row) => DBHelper.GetSeasonEventOfferBuyCount(row.name_code) < row.data.max_buy;

    public static int GetMaxDailyBattleChance() => SeasonEventUtils.GetMaxDailyBattles();

    public static int GetMaxDailyBattleAdChance() => DBHelper.GetConfigInt("season_event_daily_battle_ad", UsualDailyBattles);

    /// <summary>The battles that are left today; while tickets cost nothing, the day's battles are not counted.</summary>
    public static int GetBattleChanceRemain() => SeasonEventUtils.GetSeasonEventBattleTicketPrice() <= 0
        ? GetMaxDailyBattleChance()
        : Math.Max(0, GetMaxDailyBattleChance() - SeasonEventUtils.GetSeasonEventUserData().today_play_battle);

    public static bool CheckStaminaToPlayBattle() =>
        DBHelper.GetGameData() is { stamina: var stamina }
        && (stamina.type != DBStamina.Regenerating || stamina.value >= GameConfigManager.instance.CF_EVENT_STAMINA);

    /// <summary>A battle of the festival could be fought now.</summary>
    public static bool ShouldShowNotiBattle() =>
        SeasonEventUtils.GetSeasonEventConfigModel()?.HasMiniGame(SeasonEventMiniGame.Battle) == true
        && CheckStaminaToPlayBattle() && GetBattleChanceRemain() > 0;

    /// <summary>Looks again at what the shops have. The lists stay as they are when there is no festival.</summary>
    public void LoadSeasonEventData()
    {
        DBHelper.GetSeasonEventData();
        m_SeasonEventConfig = DBHelper.GetSeasonEventInfo();
        if (m_SeasonEventConfig is not { } season) return;

        m_ListLimitedOffers = OnSale(ShopCategory.SeasonEventOffers);
        m_ListSpecialOffers = OnSale(ShopCategory.SeasonEventSpecialOffers).FindAll(season.HasSpecialOffer);
        m_ListExchangeItems = DBHelper.GetListSeasonEventShopConfigs(season._EventCode);
    }

    protected override void OnInit() => LoadSeasonEventData();

    static List<DBShopItem> OnSale(ShopCategory category) => DBHelper.GetListShopItemsByCategory(category)
        .FindAll(row => HasLeft(row) && (row.data.price_unit != "ad" || MonetizationManager.EnableAdsRewards()));
}
