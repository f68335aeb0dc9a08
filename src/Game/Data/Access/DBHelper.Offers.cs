/*
 * Keeps the timers of offers and reads the tables behind the offers, trials and growth fund. The
 * timers sit in three dictionaries of the player's record, keyed by offer: popup times, and the
 * start times in either fuse_time or offer_time, between which StartTimes chooses. TimeOf turns a
 * missing key into null, so null means a timer that was never set or was removed. The overloads
 * that take a DBGameData use that record in place of the current one.
 */
using Gildrun.Core;

namespace Gildrun.Data;

// The offers' timers are changed in the record only: the caller saves.
public static partial class DBHelper
{
    public static DateTime? GetOfferPopupTime(string offer) => TimeOf(State.offer_popup_time, offer);

    public static DateTime? GetOfferPopupTime(DBGameData gameData, string offer) => TimeOf(gameData.data.offer_popup_time, offer);

    public static void SetOfferPopupTime(string offer, DateTime time) => State.offer_popup_time[offer] = time;

    public static void SetOfferPopupTime(DBGameData gameData, string offer, DateTime time) => gameData.data.offer_popup_time[offer] = time;

    /// <summary>Infinity for a popup that has never opened.</summary>
    public static double GetMinutesSincePopup(string offer) => GetOfferPopupTime(offer) is { } shown
        ? (MyTimeManager.Now - Begun(shown, time => SetOfferPopupTime(offer, time))).TotalMinutes
        : double.PositiveInfinity;

    /// <summary>Notes that these have opened just now, and saves.</summary>
    public static void StampOfferPopup(params ReadOnlySpan<string> offers)
    {
        // The stamps all go into the record first, so that one save covers them.
        foreach (string offer in offers) SetOfferPopupTime(offer, MyTimeManager.Now);
        SaveGameData();
    }

    /// <summary>
    /// Without its time the popup counts as never opened, and GetMinutesSincePopup gives infinity
    /// again.
    /// </summary>
    public static void ClearOfferPopupTime(string offer) => State.offer_popup_time.Remove(offer);

    public static void ClearOfferPopupTime(DBGameData gameData, string offer) => gameData.data.offer_popup_time.Remove(offer);

    /// <summary>
    /// The flag comes first here but second in the setter and the remover.
    /// </summary>
    public static DateTime? GetOfferStartTime(bool isFuse, string offer) => TimeOf(StartTimes(isFuse), offer);

    public static void SetOfferStartTime(string offer, bool isFuse, DateTime time) => StartTimes(isFuse)[offer] = time;

    public static void RemoveOfferStartTime(string offer, bool isFuse) => StartTimes(isFuse).Remove(offer);

    /// <summary>
    /// Puts a new dictionary in place and leaves the one in offer_time alone.
    /// </summary>
    public static void ClearFuseTime() => State.fuse_time = [];

    public static List<DBOfferAd> GetListOfferAd() => GetList<DBOfferAd>();

    public static DBOfferAd? GetOfferAd(string? nameCode) => First<DBOfferAd>(row => row.name_code == nameCode);

    public static List<DBOfferTrial> GetListOfferTrial() => GetList<DBOfferTrial>();

    public static DBOfferTrial? GetOfferTrial(string? nameCode) => GetItemById<DBOfferTrial>(nameCode);

    /// <summary>
    /// Matches the code of the shop item that sells the trial, not the trial's own code.
    /// </summary>
    public static DBOfferTrial? GetOfferTrialByShopNamecode(string? shopNameCode) =>
        First<DBOfferTrial>(row => row.shop_name_code == shopNameCode);

    public static List<DBTimeTrial> GetListTimeTrial() => GetList<DBTimeTrial>();

    public static DBTimeTrial? GetTimeTrialDB(string? nameCode) => First<DBTimeTrial>(row => row.name_code == nameCode);

    public static DBTimeTrial? GetFirstTimeTrial() => GetListTimeTrial().FirstOrDefault();

    /// <summary>
    /// The rows must be in rising order of level, because GetCurrentGrowthLevelByAccLevel stops
    /// counting at the first row above the account's level. With rows at 5, 10 and 20, level 12 has
    /// reached 2 steps.
    /// </summary>
    public static List<DBGrowthFund> GetListDBGrowthFund() => GetList<DBGrowthFund>();

    public static List<DBGrowthFund> GetListDBGrowthFundByPack(GrowthFundPack pack) =>
        All<DBGrowthFund>(row => row.pack == pack.ToString());

    /// <summary>How many steps of the growth fund that account level has reached.</summary>
    public static int GetCurrentGrowthLevelByAccLevel(int level) => GetListDBGrowthFund().TakeWhile(row => row.level <= level).Count();

    /// <summary>
    /// Without game data the account counts as level 0.
    /// </summary>
    public static int GetCurrentGrowthLevel() => GetCurrentGrowthLevelByAccLevel(GetGameData()?.level ?? 0);

    /// <summary>
    /// Returns the record's own dictionary and not a copy, so the setter and the remover change the
    /// record through it.
    /// </summary>
    static Dictionary<string, DateTime> StartTimes(bool isFuse) => isFuse ? State.fuse_time : State.offer_time;

    static DateTime? TimeOf(Dictionary<string, DateTime> times, string offer) => times.TryGetValue(offer, out var time) ? time : null;
}
