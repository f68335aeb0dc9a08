using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>What is left of each pack of stamina. The screen and the rules both ask here.</summary>
public static class StaminaUtils
{
    public const string ForAd = "ad", ForRuby = "ruby", ForMoney = "usd";

    const int MostRubyPacks = 1000, UsualAdPacks = 3, UsualWaitMinutes = 5;

    /// <summary>The name of the stretch of time in which purchases are counted, in UTC.</summary>
    public static string GetTimeFrameNow() => MyUtils.GetTimeFrameNow(DBHelper.GetConfigInt("stamina_time_frame"));

    /// <summary>How the pack sells now; only ads have a limit and a wait.</summary>
    public static Deal GetDeal(DBStaminaConfig pack) => pack.price_unit switch
    {
        ForAd => new Deal(Price.Ad("stamina_ad")) { Left = GetCount(pack), Wait = GetAdWait() },
        ForMoney => Price.Money(pack.iap_id, InShop(pack)),
        _ => Price.Ruby(pack.price),
    };

    // The shop sells the same thing, and only its prices have cents.
    static decimal InShop(DBStaminaConfig pack) =>
        DBHelper.GetList<DBShopItem>().Find(row => row.data.iap_id == pack.iap_id) is { } row ? (decimal)row.data.price : pack.price;

    /// <summary>How often the pack can still be had in this time frame.</summary>
    public static int GetCount(DBStaminaConfig pack)
    {
        int most = pack.price_unit switch
        {
            ForRuby => MostRubyPacks,
            ForAd => DBHelper.GetConfigInt("cf_max_ad_stamina", UsualAdPacks),
            _ => pack.count,
        };
        return Math.Max(0, most - DBHelper.GetPlayerStamina(pack.staminaId, GetTimeFrameNow()).count);
    }

    /// <summary>The seconds until the next ad; 0 when one can be watched.</summary>
    public static int GetAdWait()
    {
        int elapsed = GamePlayerPrefs.CheckLastTime(GamePlayerPrefs.LAST_TIME_STAMINA_ADS);
        return elapsed < 0 ? 0 : Math.Max(0, DBHelper.GetConfigInt("stamina_ads_wait", UsualWaitMinutes) * 60 - elapsed);
    }
}
