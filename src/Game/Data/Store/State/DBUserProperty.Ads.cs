namespace Gildrun.Data;

public sealed partial class DBUserProperty
{
    public int ad_watched;
    public int inter_watched;
    public int ad_watched_for_show_remove_ad;
    public int total_remove_ads_show;

    // Revenue and counts of the first three days, of days four to seven, and of all time.
    public float rev_ad_video_D3;
    public float rev_ad_video_D7;
    public float rev_ad_video_all;
    public int count_ad_video_D3;
    public int count_ad_video_D7;
    public float rev_ad_inter_D3;
    public float rev_ad_inter_D7;
    public float rev_ad_inter_all;
    public int count_ad_inter_D3;
    public int count_ad_inter_D7;
    public float rev_ad_banner_D3;
    public float rev_ad_banner_D7;
    public float rev_ad_banner_all;
    public int count_ad_banner_D3;
    public int count_ad_banner_D7;

    public DataAdRewards ad_reward_data = new();

    /// <summary>Today's ads and free claims, by place.</summary>
    public Dictionary<string, int> daily_ads_counter = [];

    public Dictionary<string, AdUpgradeData> ad_upgrade_data = [];
    public Dictionary<string, int> ad_unlock_hero = [];

    /// <summary>The current row of <see cref="DBOfferAd"/>, which may be gear too.</summary>
    public OfferAdHeroData offer_ad_hero_data = new();

    /// <summary>The current hero of those who have an "unlock_ad_level".</summary>
    public OfferAdHeroData hero_for_ads_data = new();

    public List<string> offer_ad_hero_used = [];
    public List<string> list_hero_offer_ad = [];
    public int hire_hero_time;
    public int ad_equipment_s_watched;
    public int ad_equipment_s_claimed;
    public int total_ad_offer_merge_watched;
    public int current_ad_offer_merge_watched;

    public DataAdRewards GetAdRewards() => ad_reward_data;

    public void ResetAdRewardData()
    {
        ResetAdReward();
        ResetBigAdReward();
        ResetAdWatchCounter();
    }

    public void ResetAdReward() => ad_reward_data.current_level = 1;

    public void ResetBigAdReward() => ad_reward_data.current_level_big_reward = 1;

    public void ResetAdWatchCounter() => ad_reward_data.ad_watched_today = 0;

    public void ResetDailyAdsCounter() => daily_ads_counter = [];

    public void ResetHireHero() => hire_hero_time = 0;
}
