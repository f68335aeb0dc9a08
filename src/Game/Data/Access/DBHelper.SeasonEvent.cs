using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Meta.SeasonEvents;

namespace Gildrun.Data;

public static partial class DBHelper
{
    static SeasonEventData SeasonState => State.season_event_data;

    /// <summary>The season event that the table holds; null when it holds none, or one whose dates cannot be read.</summary>
    public static SeasonEventConfigModel? GetSeasonEventInfo()
    {
        if (GetList<DBSeasonEventConfig>() is not [var row, ..]) return null;

        if (new[] { row.start_date, row.end_date, row.show_date, row.hide_date }.FirstOrDefault(date => ReadDate(date) is null) is { } bad)
        {
            Log.ErrorOnce($"The season event {row.event_code} {row.season_number} has no date \"{bad}\", so there is none");
            return null;
        }
        var info = GetSeasonEventInfo(row);
        info.Normalize();
        return info;
    }

    public static SeasonEventConfigModel GetSeasonEventInfo(DBSeasonEventConfig row) => new()
    {
        _EventCode = row.event_code,
        _EventActivity = row.event_activity,
        _EventName = row.event_name,
        _EventNumber = row.season_number,
        _StartDate = ReadDate(row.start_date) ?? default,
        _EndDate = ReadDate(row.end_date) ?? default,
        _ShowDate = ReadDate(row.show_date) ?? default,
        _HideDate = ReadDate(row.hide_date) ?? default,
        _NextStart = ReadDate(row.data.next_start),
        _CustomMinigameTheme = row.data.custom_minigame_theme > 0,
        _TokenIc = row.data.token_ic,
        _TokenImg = row.data.token_img,
        _CoinImg = row.data.coin_img,
        _CenterBarImg = row.data.center_bar_img,
        _HomeIc = row.data.home_ic,
        _OfferHeaderImg = row.data.offer_header_img,
        _TopBgImg = row.data.top_bg_img,
        _BotBgImg = row.data.bot_bg_img,
        _PopupBGImg = row.data.popup_bg,
        _X2TokenIc = row.data.x2_token_ic,
        _LotteryTicketIc = row.data.lottery_ticket_ic,
        _BattleMap = row.data.battle_map,
        _BattleMode = row.data.battle_mode,
        _SpinBG = row.data.spin_bg,
        _PerkSkin = row.data.perk_skin,
        _EnemySkin = row.data.enemy_skin,
        m_ListMiniGames = [.. MiniGamesNamedIn(row.data.mini_games)],
        m_ListSpecialOffers = row.data.list_special_offers is { Length: > 0 } offers ? [.. offers.Split(',')] : [],
        battle_defend_config = row.data.battle_defend_config,
    };

    /// <summary>The player's progress in the running event; that of an earlier event gives way to a fresh record.</summary>
    public static SeasonEventData GetSeasonEventData(bool forceReset = false)
    {
        var running = GetList<DBSeasonEventConfig>().FirstOrDefault();
        var stored = SeasonState;
        if (!forceReset && stored.event_code == running?.event_code && stored.event_number == running.season_number) return stored;

        // An empty table may only be one that could not be read, and that must not cost the player an event's progress.
        if (!forceReset && running is null) return FreshSeason(null);

        // Until the server's tables have come, the packaged event serves, which may be over for years, or not be announced yet.
        if (!forceReset && !IsUp(running!)) return stored;

        // What was earned before there was any event belongs to the first. One that a wrong clock had ended goes on.
        if (forceReset) State.season_event_data = FreshSeason(running);
        else if (stored.event_code == "") (stored.event_code, stored.event_number) = (running!.event_code, running.season_number);
        else Succeed(stored, stored.TakeBack(running!.event_code, running.season_number) ?? FreshSeason(running));
        SaveGameData();
        return SeasonState;
    }

    public static void ResetSeasonEventData() => GetSeasonEventData(forceReset: true);

    public static int GetUserEventToken() => GetSeasonEventData().season_event_token;

    /// <summary>The day of the event, from 1; 0 when there is no event.</summary>
    public static int GetCurrentSeasonEventDay() =>
        SeasonEventUtils.GetSeasonEventConfigModel() is { } info ? (MyTimeManager.Now - info._StartDate.Date).Days + 1 : 0;

    /// <summary>Records today's login; false when it was recorded before, or nothing runs.</summary>
    public static bool CheckDailyLoginSeasonEvent()
    {
        int day = GetCurrentSeasonEventDay();
        if (!GetSeasonEventData().IsNewDay(day)) return false;

        SeasonEventUtils.RecordLoginSeasonEvent(day);
        return SeasonState.last_day_login == day;
    }

    public static int GetSeasonEventLoginDays() => SeasonState.daily_login.Count(day => day.Value);

    public static double GetSeasonEventSpinTimeRemainInSeconds() => GameUtils.GetTimeRemainIndayInSeconds();

    public static double GetSeasonEventTimeRemainInSeconds() =>
        SeasonEventUtils.GetSeasonEventConfigModel() is { } running ? SecondsUntil(running._EndDate) : 0;

    public static bool HasSeasonEventSpinToken() =>
        SeasonState.season_event_token >= 1 && SeasonState.today_spin < GetConfigInt("se_max_daily_spin", 100);

    public static List<DBSeasonEventBossSlayerMap> GetListSeasonEventBossSlayerMaps() => GetList<DBSeasonEventBossSlayerMap>();

    public static List<DBSeasonEventItem> GetDBSeasonEventItem() => GetList<DBSeasonEventItem>();

    public static List<DBSeasonEventItem> GetDBSeasonEventItem(string? eventCode) => RowsOfEvent<DBSeasonEventItem>(eventCode);

    public static List<DBSeasonEventItem> GetDBSeasonEventItem(string? eventCode, SeasonEventItemType type) =>
        GetDBSeasonEventItem(eventCode).FindAll(row => row.category == type.ToString());

    public static List<DBSeasonEventItem> GetListDBSeasonEventSlotMachineReward(string? eventCode) =>
        GetDBSeasonEventItem(eventCode, SeasonEventItemType.SlotMachineReward);

    public static List<DBSeasonEventReward> GetListSeasonEventRewards(int type) => All<DBSeasonEventReward>(row => row.type == type);

    public static List<DBSeasonSpinPrice> GetListSpinPrice() => GetList<DBSeasonSpinPrice>();

    public static List<DBSeasonSpinItem> GetListSpinItem() => GetList<DBSeasonSpinItem>();

    public static List<DBSeasonSpinItem> GetListSpinItem(int level) => All<DBSeasonSpinItem>(row => row.data?.level == level);

    public static List<DBSeasonEventCheckin> GetListDBSeasonEventCheckin(string? eventCode) => RowsOfEvent<DBSeasonEventCheckin>(eventCode);

    public static List<DBSeasonEventCheckin> GetListDBSeasonEventCheckinDaily(string? eventCode) =>
        GetListDBSeasonEventCheckin(eventCode).FindAll(row => row.type == "Daily");

    /// <summary>The rewards for a number of days checked in.</summary>
    public static List<DBSeasonEventCheckin> GetListDBSeasonEventCheckinSum(string? eventCode) =>
        GetListDBSeasonEventCheckin(eventCode).FindAll(row => row.type == "Sum");

    public static DBSeasonEventCheckin? GetDBSeasonEventCheckinDailyByDay(string? eventCode, int day) =>
        GetListDBSeasonEventCheckinDaily(eventCode).Find(row => row.day == day);

    public static bool IsHasUnclaimEventCheckin(DBGameData? gameData = null)
    {
        if (RunningEventCode is not { } code) return false;

        var state = gameData?.data.season_event_data ?? SeasonState;
        int day = state.last_day_login;
        if (day <= GetListDBSeasonEventCheckinDaily(code).Count && !state.list_claimed_checkin_daily.Contains(day)) return true;

        int checkedIn = Math.Min(day, state.list_claimed_checkin_daily.Count);
        return GetListDBSeasonEventCheckinSum(code)
            .Exists(row => row.day <= checkedIn && !state.list_claimed_checkin_sum.Contains(row.day));
    }

    public static List<DBSeasonEventShopItem> GetListSeasonEventShopConfigs() => GetList<DBSeasonEventShopItem>();

    public static List<DBSeasonEventShopItem> GetListSeasonEventShopConfigs(string? eventCode) =>
        RowsOfEvent<DBSeasonEventShopItem>(eventCode);

    public static DBSeasonEventShopItem? GetSeasonEventShopItem(int itemId) =>
        First<DBSeasonEventShopItem>(row => int.TryParse(row.item_id, out int id) && id == itemId);

    public static bool HasItemCanExchange() => GetListSeasonEventShopConfigs(RunningEventCode)
        .Exists(row => GetSeasonEventExchangeCount(row.item_id) < row.max_buy && SeasonState.season_event_coin >= row.price);

    public static int GetSeasonEventOfferBuyCount(string nameCode) => SeasonState.offer_buy_count.GetValueOrDefault(nameCode);

    /// <summary>The caller saves.</summary>
    public static void SetSeasonEventOfferBuyCount(string nameCode, int count) => SeasonState.offer_buy_count[nameCode] = count;

    public static int GetSeasonEventExchangeCount(string itemId) => SeasonState.exchange_count.GetValueOrDefault(itemId);

    public static void SetSeasonEventExchangeBuyCount(string itemId, int count) => SetAndSave(SeasonState.exchange_count, itemId, count);

    public static int GetSeasonEventExchangeWatchAdCount(string itemId) => SeasonState.exchange_watch_ad_count.GetValueOrDefault(itemId);

    public static void SetSeasonEventExchangeWatchAdCount(string itemId, int count) =>
        SetAndSave(SeasonState.exchange_watch_ad_count, itemId, count);

    public static int GetSeasonEventExchangeClaimAdCount(string itemId) => SeasonState.exchange_claim_ad_count.GetValueOrDefault(itemId);

    public static void SetSeasonEventExchangeClaimAdCount(string itemId, int count) =>
        SetAndSave(SeasonState.exchange_claim_ad_count, itemId, count);

    static bool IsUp(DBSeasonEventConfig season) =>
        ReadDate(season.show_date) <= MyTimeManager.Now && MyTimeManager.Now <= ReadDate(season.hide_date);

    static SeasonEventData FreshSeason(DBSeasonEventConfig? running) => new()
    {
        event_code = running?.event_code ?? "",
        event_number = running?.season_number ?? 0,
        last_day_login = -1,
    };

    // A prize that is still owed moves on.
    static void Succeed(SeasonEventData last, SeasonEventData next)
    {
        (next.earlier, next.has_settled_earlier) = (last, false);
        (next.slot_machine_play, last.slot_machine_play) = (last.slot_machine_play, null);
        State.season_event_data = next;
    }

    static string? RunningEventCode => SeasonEventUtils.GetSeasonEventConfigModel()?._EventCode;

    static List<T> RowsOfEvent<T>(string? eventCode) where T : SeasonEventRow => All<T>(row => row.event_code == eventCode);

    static IEnumerable<SeasonEventMiniGame> MiniGamesNamedIn(string names)
    {
        foreach (string name in names.Split(','))
            if (Enum.TryParse(name, out SeasonEventMiniGame game)) yield return game;
    }
}
