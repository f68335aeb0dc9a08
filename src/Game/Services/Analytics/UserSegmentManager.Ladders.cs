/*
 * Decides which segment a player belongs to, and whether his country sees interstitials and
 * banners. Classify is the core: a new player who never paid is placed by country, others by ads
 * watched or dollars spent, with limits that depend on how many days he has logged in. Country
 * lists and limits are read through DBHelper at each call, and the numbers and lists written here
 * are the values handed in as defaults. CheckMyUserSegment calls Classify and stores what it
 * returns.
 */
using Gildrun.Data;
using Gildrun.Startup;
using static Gildrun.Services.MyUserSegment;

namespace Gildrun.Services;

// Who belongs where: by country while new, then by ads watched or money spent.
public sealed partial class UserSegmentManager
{
    const string RichCountries = "US,AU,DE,GB,CA,JP,KR,HK,CN";
    /// <summary>
    /// The three prefixes are joined with a segment's name in Limit to make configuration keys, so
    /// changing one cuts the limits off from their configured values.
    /// </summary>
    const string FirstDays = "segment_D3_";
    const string FirstWeek = "segment_D7_";
    const string AfterFirstWeek = "segment_after_D7_";

    /// <summary>From this many purchases on, a middling sum is made of small ones.</summary>
    const int ManyPurchases = 4;

    /// <summary>
    /// Searched from top to bottom, so a country that the configuration puts in two tiers belongs
    /// to the upper one.
    /// </summary>
    static readonly (MyUserSegment Segment, string Key, string Countries)[] s_Tiers =
    [
        (Tier_Whale, "country_tier_1", RichCountries),
        (Tier_Dolphin, "country_tier_2", "SE,NZ,AT,FI,NL,IE,SG,ES,CZ,IT,FR,DK,BE,HU,IS,AE,PT,TR"),
        (Tier_Minnow, "country_tier_3", "BR,AR,TH,ID,VN,ZA,EG,CO"),
    ];

    /// <summary>
    /// The list names where interstitials are off. With the usual one, a player in the US gets
    /// false and one in BR gets true.
    /// </summary>
    public static bool CheckEnableInterstitialByCountry() =>
        !Lists("country_disable_inter", RichCountries, ApplicationManager.GetCountryCode());

    /// <summary>An empty list names the empty code, so a player of unknown country sees no banner.</summary>
    public static bool CheckEnableBannerByCountry() => !Lists("country_disable_banner", "", ApplicationManager.GetCountryCode());

    public static MyUserSegment GetDefaultUserSegmentByCountry() => GetDefaultUserSegmentByCountry(ApplicationManager.GetCountryCode());

    /// <summary>
    /// A missing code is settled before any list is searched; a code that no tier lists ends in the
    /// same segment. With the usual lists "se" gives Tier_Dolphin, as case is ignored.
    /// </summary>
    public static MyUserSegment GetDefaultUserSegmentByCountry(string? countryCode) => string.IsNullOrEmpty(countryCode)
        ? Tier_NonSpender
        : s_Tiers.Where(tier => Lists(tier.Key, tier.Countries, countryCode)).Select(tier => tier.Segment).FirstOrDefault(Tier_NonSpender);

    /// <summary>For testers: moves the player to the first country of a tier, or to none.</summary>
    public static void SetCountryCodeByTier(MyUserSegment segment)
    {
        // A segment without a row in s_Tiers yields no codes, which leads to the empty country
        // code below. With the usual lists Tier_Whale yields "US" first.
        var codes = s_Tiers.Where(tier => tier.Segment == segment).SelectMany(tier => Countries(tier.Key, tier.Countries));
        ApplicationManager.SetCountryCode(codes.FirstOrDefault(""));
        // Brings the ad flags and the segment in line with the new country at once. The tier
        // itself shows only for a player who is new and has not paid, since Classify looks at the
        // country for nobody else.
        CheckMyUserSegment();
    }

    /// <summary>
    /// The reason goes into the log with the change. The old segment counts only after day 7, where
    /// it separates earlier spenders and tier players from those who were sorted by ads.
    /// </summary>
    static (MyUserSegment Segment, string Reason) Classify(DBUserProperty state, MyUserSegment old)
    {
        bool pays = state.purchase_count > 0;
        if (!pays && IsNew(state)) return (GetDefaultUserSegmentByCountry(), "Tier");

        // The order of the arms matters: the first takes everyone up to day 7 who has not paid, so
        // the next two see payers only. A payer on day 3 is measured by the first days' limits, on
        // day 4 by the longer ladder.
        return state.login_day_count switch
        {
            <= 7 when !pays => (state.ad_watched < 1 ? Ad_NonValue : ByAds(state.ad_watched, FirstWeek, 10, 40, 60), "NonSpender<D7"),
            <= 3 => (BySpending(state.usd_spent, FirstDays, 10, 40), "IAP<D3"),
            <= 7 => (ByLongSpending(state), "IAP<D7"),
            _ when !CheckIsNonSpenderSegment(old) => pays && state.usd_spent > 0 ? (ByLongSpending(state), "IAP>D7") : (Ad_NonValue, ""),
            _ when pays => (BySpending(state.usd_spent, AfterFirstWeek, 10, 40), "NonSpenderToIAP>D7"),
            _ => (ByAds(state.ad_watched, AfterFirstWeek, 20, 50, 80), "NonSpender>D7"),
        };
    }

    static bool IsNew(DBUserProperty state)
    {
        bool byDay = DBHelper.GetConfigString("user_segment_check_tier_time_type", "day").Equals("day", StringComparison.OrdinalIgnoreCase);
        // The limit is included: with the usual 3, a player is still new on his third login day
        // and no longer on the fourth. Any setting other than "day" counts sessions instead.
        return (byDay ? state.login_day_count : state.session_count) <= DBHelper.GetConfigInt("user_segment_check_tier_time", 3);
    }

    /// <summary>
    /// Each limit is the first count that belongs to the next segment. With 10, 40 and 60, 9 ads
    /// give Ad_NonValue, 25 give Ad_ExploreGame, 40 give Ad_AddictedAds and 60 give Ad_SpamAds.
    /// </summary>
    static MyUserSegment ByAds(int ads, string period, int few, int some, int many) =>
        ads >= 1 && ads < Limit(period, Ad_NonValue, few) ? Ad_NonValue
        : ads < Limit(period, Ad_ExploreGame, some) ? Ad_ExploreGame
        : ads < Limit(period, Ad_AddictedAds, many) ? Ad_AddictedAds
        : Ad_SpamAds;

    static MyUserSegment BySpending(float usd, string period, int little, int some) =>
        usd < Limit(period, IAP_Minnow, little) ? IAP_Minnow : usd < Limit(period, IAP_Dolphin, some) ? IAP_Dolphin : IAP_Whale;

    /// <summary>
    /// Softens the top step for many small purchases. With the usual limits, 70 dollars in 5
    /// purchases come out as IAP_Dolphin, while 70 in 3, or 80 in any number, stay IAP_Whale.
    /// </summary>
    static MyUserSegment ByLongSpending(DBUserProperty state) => BySpending(state.usd_spent, FirstWeek, 30, 60) switch
    {
        IAP_Whale when state.usd_spent < Limit(FirstWeek, IAP_Whale, 80) && state.purchase_count >= ManyPurchases => IAP_Dolphin,
        var segment => segment,
    };

    /// <summary>
    /// The segment's name is part of the key, such as "segment_D7_Ad_NonValue", so renaming a
    /// member of the enum also renames its setting.
    /// </summary>
    static int Limit(string period, MyUserSegment segment, int usual) => DBHelper.GetConfigInt(period + segment, usual);

    static bool Lists(string key, string usual, string country) =>
        Countries(key, usual).Contains(country, StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// Entries are not trimmed, so a configured list must have no blanks around its commas: "US,
    /// AU" would not match "AU".
    /// </summary>
    static string[] Countries(string key, string usual) => DBHelper.GetConfigString(key, usual).Split(',');
}
