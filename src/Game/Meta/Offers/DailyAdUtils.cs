using Gildrun.Data;

namespace Gildrun.Meta.Offers;

/// <summary>Begins the counts of the day's ads anew.</summary>
public static class DailyAdUtils
{
    /// <summary>Call it before reading a count; true when a new day has emptied them.</summary>
    public static bool CheckDailyAdTime() => DBHelper.BeginNewDay("daily_ad_time", state => state.ResetDailyAdsCounter());
}
