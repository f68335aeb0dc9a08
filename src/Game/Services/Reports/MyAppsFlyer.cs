using System.Globalization;
using System.Web;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Services;

/// <summary>Where players come from, and what ads and purchases bring. All of it are lines of the event log, and goes nowhere else.</summary>
public sealed class MyAppsFlyer : SingletonObject<MyAppsFlyer>
{
    const string Kind = "attribution";
    const decimal ShareKept = 0.63m;

    bool m_IsInititial;

    /// <summary>
    /// Reads where the link that started the game was found, such as "gildrun://open?Arena&amp;media_source=blog&amp;campaign=spring".
    /// </summary>
    public void InitSDK()
    {
        if (m_IsInititial) return;

        m_IsInititial = true;
        if (Platform.Link.Split('?', 2) is not [_, var query]) return;

        var fields = HttpUtility.ParseQueryString(query);
        onAppOpenAttribution(fields.AllKeys.OfType<string>().ToDictionary(key => key, key => fields[key] ?? ""));
    }

    /// <param name="attributionData">Without a "media_source" it tells nothing.</param>
    public static void onAppOpenAttribution(IReadOnlyDictionary<string, string> attributionData)
    {
        string Field(string name) => attributionData.GetValueOrDefault(name) ?? "";
        if (Field("media_source") is not { Length: > 0 } source) return;

        (string, object?)[] data =
            [("medium", Field("match_type")), ("source", source), ("campaign", Field("campaign")), ("group_id", Field("adgroup"))];
        EventJournal.Add(Kind, "onAppOpenAttribution", data);
        QLGameLog.LogEvent("campaign_details", data);
        QLGameLog.LogEvent("app_open", data);
        QLGameLog.SetFirebaseUserProperty(UserProperty.NETWORK, source);
        QLGameLog.SetFirebaseUserProperty(UserProperty.CAMPAIGN, Field("campaign"));
        QLGameLog.SetFirebaseUserProperty(UserProperty.ADGROUP, Field("adgroup"));
    }

    public static void onAppOpenAttributionFailure(string error) => Note("onAppOpenAttributionFailure", error);

    public static void onConversionDataSuccess(string conversionData) => Note("didReceiveConversionData", conversionData);

    public static void onConversionDataFail(string error) => Note("didReceiveConversionDataWithError", error);

    /// <param name="revenue">In dollars. The game's own ads bring none.</param>
    public static void OnAdRevenuePaidEvent(string networkName, string mediation, double revenue, string adUnitName, string adFormat) =>
        EventJournal.Add(Kind, "ad_revenue",
        [
            ("network", networkName), ("mediation", mediation), ("currency", "USD"), ("revenue", revenue), ("ad_unit_name", adUnitName),
            ("ad_format", adFormat),
        ]);

    public static void TrackAdInterCallShow(string placement) => Track("af_inters_call_show", placement);

    public static void TrackAdInterPassedCappingTime(string placement) => Track("af_inters_passed_capping_time", placement);

    public static void TrackAdInterAvailable(string placement) => Track("af_inters_available", placement);

    // Two names end in a blank, and whoever counts them expects it.
    public static void TrackAdInterDisplayed(string placement) => Track("af_inters_displayed ", placement);

    public static void TrackAdInterLoadFail(string placement) => Track("af_inters_load_fail", placement);

    public static void TrackAdRewardCallShow(string placement) => Track("af_rewarded_call_show", placement);

    public static void TrackAdRewardAvailable(string placement) => Track("af_rewarded_available", placement);

    public static void TrackAdRewardDisplayed(string placement) => Track("af_rewarded_displayed ", placement);

    public static void TrackAdRewardComplete(string placement) => Track("af_rewarded_completed", placement);

    public static void TrackAdRewardLoadFail(string placement) => Track("af_rewarded_load_fail", placement);

    /// <summary>A purchase at a flat share of its price.</summary>
    public static void TrackAppsFlyerPurchaseEvent(PurchaseItemData product)
    {
        if (!GameUtils.IsTester()) Report("af_purchase",
            ("af_revenue", GetAppsflyerIAPRevenue(product.price)), ("af_content_id", product.iap_id), ("af_currency", product.isoCode));
    }

    public static string GetAppsflyerIAPRevenue(decimal amount) => (amount * ShareKept).ToString(CultureInfo.InvariantCulture);

    internal static void Report(string name, params (string, object?)[] data) => EventJournal.Add(Kind, name, data);

    static void Note(string callback, string data) => EventJournal.Add(Kind, callback, [("data", data)]);

    // A tester sees it on the screen, and is not counted.
    static void Track(string name, string placement)
    {
        SimpleLog.Log("Attribution event:", name, placement);
        if (!GameUtils.IsTester()) Report(name, ("placement", placement));
    }
}

/// <summary>Reports what a purchase leaves after the country's tax and the store's fee.</summary>
public static class IapAppsFlyerAnalyticsObj
{
    public static void AppsFlyerPurchaseEvent(PurchaseItemData product, int quantity) => MyAppsFlyer.Report("af_purchase",
        ("af_revenue", GetAppsflyerRevenue(product.price)), ("af_content_id", product.iap_id), ("af_currency", product.isoCode),
        ("af_quantity", $"{quantity}"));

    public static string GetAppsflyerRevenue(decimal amount) =>
        (amount * (1 - (decimal)Utility.GetTaxAndFee())).ToString(CultureInfo.InvariantCulture);
}
