namespace Gildrun.Services.Analytics;

/// <summary>The switches of advertisements.</summary>
public sealed class MonetizationManager
{
    public static bool EnableAdsRewards() => MyFirebase.GetRemoteConfigInt("enable_ads_reward", 1) > 0;
}
