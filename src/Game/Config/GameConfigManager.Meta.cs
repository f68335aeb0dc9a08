/*
 * Holds the tuned numbers from outside the battles: links, stamina costs, ads, offers, tracking,
 * patrol, upgrades and the graveyard board. Each field starts with the value written here and is
 * overwritten by LoadInitValues when the table has a row for its key. Fields marked Resets go back
 * to their written value at every load, and the others keep the last value they were given.
 * Nothing here checks the numbers or compares fields that belong together, so such rows have to
 * agree in the table itself.
 */
namespace Gildrun.Config;

public sealed partial class GameConfigManager
{
    /// <summary>
    /// The start of both links below. As a private constant it is not among the fields that
    /// LoadInitValues walks through, so only the two links can be changed by the table.
    /// </summary>
    const string PolicyPage = "https://gildrun.example/privacy-policy/";

    // Links
    [Tuned("url_privacy_policy", Resets = true)] public string CF_URL_PRIVACY_POLICY = PolicyPage;
    /// <summary>
    /// Falls back to the policy page when a load finds no row. A row with an empty text still
    /// counts as a row and replaces the link.
    /// </summary>
    [Tuned("url_term_of_service", Resets = true)] public string CF_URL_TERM_OF_SERVICE = PolicyPage;

    // Stamina costs
    [Tuned("cf_event_stamina")] public int CF_EVENT_STAMINA = 10;
    /// <summary>
    /// Each difficulty has its own key and none is worked out from cf_event_stamina. Raising that
    /// one from 10 to 20 leaves these at 5, 10 and 15.
    /// </summary>
    [Tuned("cf_event_stamina_easy")] public int CF_EVENT_STAMINA_EASY = 5;
    [Tuned("cf_event_stamina_normal")] public int CF_EVENT_STAMINA_NORMAL = 10;
    [Tuned("cf_event_stamina_hard")] public int CF_EVENT_STAMINA_HARD = 15;
    [Tuned("cf_endless_stamina")] public int CF_ENDLESS_STAMINA = 10;

    // Watching an ad to re-claim, skip or claim
    [Tuned("cf_season_event_recheckin_ad")] public bool CF_SEASON_EVENT_RECHECKIN_AD = true;
    /// <summary>
    /// A row of 0 turns this off. Deleting that row later does not turn it on again in the same
    /// instance, since the field is not marked Resets.
    /// </summary>
    [Tuned("cf_season_event_easy_quest_skip_ad")] public bool CF_SEASON_EVENT_EASY_QUEST_SKIP_AD = true;
    [Tuned("cf_mini_event_easy_quest_skip_ad")] public bool CF_MINI_EVENT_EASY_QUEST_SKIP_AD = true;
    [Tuned("cf_daily_quest_reclaim_ad")] public bool CF_DAILY_QUEST_RECLAIM_AD = true;
    [Tuned("cf_weekly_quest_reclaim_ad")] public bool CF_WEEKLY_QUEST_RECLAIM_AD = true;
    [Tuned("cf_beginner_quest_reclaim_ad")] public bool CF_BEGINNER_QUEST_RECLAIM_AD = true;
    [Tuned("cf_bp_reclaim_ad")] public bool CF_BP_RECLAIM_AD = true;
    [Tuned("cf_gf_reclaim_ad")] public bool CF_GF_RECLAIM_AD = true;
    [Tuned("cf_enable_challenge_reclaim_ad")] public bool CF_CHALLENGE_RECLAIM_AD = true;
    [Tuned("cf_enable_daily_challenge_reclaim_ad")] public bool CF_DAILY_CHALLENGE_RECLAIM_AD = true;
    [Tuned("cf_claim_weapon_s_ad")] public bool CF_CLAIM_WEAPON_S_AD = true;
    [Tuned("cf_claim_weapon_s_ad_time")] public int CF_CLAIM_WEAPON_S_AD_TIME = 50;
    [Tuned("cf_unlock_claim_weapon_s_ad_chapter")] public int CF_UNLOCK_CLAIM_WEAPON_S_AD_CHAPTER = 2;
    [Tuned("cf_unlock_claim_weapon_s_ad_level")] public int CF_UNLOCK_CLAIM_WEAPON_S_AD_LEVEL = 1;
    [Tuned("cf_ad_watch_to_show_skip_ads")] public int CF_AD_WATCH_TO_SHOW_SKIP_ADS = 3;

    // Offers and hero hire
    [Tuned("cf_enable_hire_hero")] public bool CF_ENABLE_HERO_FOR_HIRE = true;
    [Tuned("unlock_feature_hire_hero_chapter")] public int CF_UNLOCK_HIRE_HERO_CHAPTER = 1;
    /// <summary>
    /// Chapter and level are separate rows. A table that only moves the chapter to 2 leaves the
    /// level at 1, so change both when the pair is meant to move.
    /// </summary>
    [Tuned("unlock_feature_hire_hero_level")] public int CF_UNLOCK_HIRE_HERO_LEVEL = 1;
    [Tuned("cf_enable_ad_hero_offer")] public bool CF_ENABLE_AD_HERO_OFFER = true;
    [Tuned("unlock_feature_offer_ad_hero_chapter")] public int CF_UNLOCK_OFFER_AD_HERO_CHAPTER = 1;
    [Tuned("unlock_feature_offer_ad_hero_level")] public int CF_UNLOCK_OFFER_AD_HERO_LEVEL = 1;
    [Tuned("cf_enable_ad_offer")] public bool CF_ENABLE_AD_OFFER = true;
    [Tuned("unlock_feature_offer_ad_chapter")] public int CF_UNLOCK_OFFER_AD_CHAPTER = 1;
    [Tuned("unlock_feature_offer_ad_level")] public int CF_UNLOCK_OFFER_AD_LEVEL = 1;
    [Tuned("cf_enable_offer_merge_ad")] public bool CF_ENABLE_AD_OFFER_MERGE = true;
    [Tuned("cf_max_pet_offer_show")] public int CF_MAX_PET_OFFER_SHOW = 4;

    // Tracking and network
    [Tuned("cf_track_seconds_world")] public int CF_TRACK_SECONDS_WORLD = 1;
    [Tuned("cf_track_seconds")] public int CF_TRACK_SECONDS = 10;
    [Tuned("cf_max_retry_api")] public int CF_MAX_RETRY_API = 2;

    // Patrol
    [Tuned("cf_max_patrol_deploy", Resets = true)] public int CF_MAX_PATROL_DEPLOY = 4;
    /// <summary>
    /// The whole patrol group is marked Resets. If one load sets 0.2 here and the next table has no
    /// row, the value is 0.1 again and not 0.2.
    /// </summary>
    [Tuned("cf_patrol_rate_each_star", Resets = true)] public float CF_PATROL_RATE_EACH_STAR = 0.1f;
    [Tuned("cf_patrol_rate_each_rarity", Resets = true)] public float CF_PATROL_RATE_EACH_RARITY = 0.1f;
    [Tuned("max_quick_patrol_ad", Resets = true)] public int CF_MAX_QUICK_PATROL_AD = 1;
    [Tuned("max_quick_patrol_stamina", Resets = true)] public int CF_MAX_QUICK_PATROL_STAMINA = 3;

    // Upgrades, referral, seasonal gifts, scrapping
    [Tuned("cumulative_upgrade_for_free_upgrade")] public int CF_CUMULATIVE_UPGRADE_FOR_FREE_UPGRADE = 3;
    [Tuned("free_ad_upgrade_limit_per_day")] public int CF_FREE_AD_UPGRADE_LIMIT_PER_DAY = 5;
    [Tuned("free_ad_disappear_after_play")] public int CF_FREE_AD_DISAPPEAR_AFTER_PLAY = 2;
    [Tuned("referral_ruby_reward")] public int CF_REFERAL_RUBY_REWARD = 200;
    [Tuned("santa_max_ruby")] public int CF_SANTA_MAX_RUBY = 100;
    [Tuned("santa_max_equipment")] public int CF_SANTA_MAX_EQUIPMENT = 5;
    /// <summary>
    /// False until a row above 0 arrives, unlike the switches with a written true. The same holds
    /// for the pet switch below.
    /// </summary>
    [Tuned("cf_enable_scrap_equipment")] public bool CF_ENABLE_SCRAP_EQUIPMENT;
    [Tuned("cf_enable_scrap_pet")] public bool CF_ENABLE_SCRAP_PET;

    // Graveyard digging board
    [Tuned("graveyard_base_max_shovel")] public int CF_GRAVEYARD_BASE_MAX_SHOVEL = 60;
    [Tuned("graveyard_pickaxe_time")] public int CF_GRAVEYARD_PICKAXE_RECHARGE_TIME = 600;
    [Tuned("graveyard_sword_time")] public int CF_GRAVEYARD_SWORD_RECHARGE_TIME = 3600;
    [Tuned("graveyard_tnt_time")] public int CF_GRAVEYARD_TNT_RECHARGE_TIME = 3600;
    [Tuned("graveyard_max_recharge_sword")] public int CF_GRAVEYARD_MAX_GENERATED_SWORD = 2;
    [Tuned("graveyard_max_recharge_tnt")] public int CF_GRAVEYARD_MAX_GENERATED_TNT = 1;
    [Tuned("graveyard_double_grave_chance")] public float CF_GRAVEYARD_DOUBLE_GRAVE_CHANCE = 0.15f;
    [Tuned("cf_graveyard_event_use_tools_shovel_point")] public int CF_GRAVEYARD_EVENT_USE_TOOLS_SHOVEL_POINT = 1;

    // These two keys are called after each other's tool, in every server's tables.
    [Tuned("cf_graveyard_event_use_tools_tnt_point")] public int CF_GRAVEYARD_EVENT_USE_TOOLS_SWORD_POINT = 1;
    /// <summary>
    /// A row of 5 under the sword key arrives in this TNT field and leaves the sword field
    /// untouched. Making the names match here would swap the points that existing tables give.
    /// </summary>
    [Tuned("cf_graveyard_event_use_tools_sword_point")] public int CF_GRAVEYARD_EVENT_USE_TOOLS_TNT_POINT = 3;

    [Tuned("cf_graveyard_enemy_min")] public int CF_GRAVEYARD_ENEMY_MIN = 4;
    /// <summary>
    /// Starts equal to its minimum, and each end is read by its own key. A table that raises only
    /// the minimum to 6 would leave this at 4, so rows for the two ends belong together.
    /// </summary>
    [Tuned("cf_graveyard_enemy_max")] public int CF_GRAVEYARD_ENEMY_MAX = 4;
    [Tuned("cf_graveyard_sword_min")] public int CF_GRAVEYARD_SWORD_MIN = 1;
    [Tuned("cf_graveyard_sword_max")] public int CF_GRAVEYARD_SWORD_MAX = 1;
    [Tuned("cf_graveyard_first_sword_min")] public int CF_GRAVEYARD_FIRST_SWORD_MIN = 1;
    [Tuned("cf_graveyard_first_sword_max")] public int CF_GRAVEYARD_FIRST_SWORD_MAX = 1;
    [Tuned("cf_graveyard_kill_all_enemy")] public bool CF_GRAVEYARD_KILL_ALL_ENEMY = true;
    /// <summary>
    /// Only the key in the attribute is matched with the table, so the spelling of the field has no
    /// part in the lookup. Renaming the field is a matter for the code that uses it; changing the
    /// key would lose the row.
    /// </summary>
    [Tuned("cf_graveyard_not_enough_resource_pickaxe")] public int CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_PICKAXE = 5;
    [Tuned("cf_graveyard_not_enough_resource_pickaxe_daily_max")] public int CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_PICKAXE_DAILY_MAX = 5;
    [Tuned("cf_graveyard_not_enough_resource_sword")] public int CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_SWORD = 1;
    [Tuned("cf_graveyard_not_enough_resource_sword_daily_max")] public int CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_SWORD_DAILY_MAX = 2;
    /// <summary>
    /// The key has TNT in capitals, unlike graveyard_tnt_time. Keep each key as the table writes
    /// it.
    /// </summary>
    [Tuned("cf_graveyard_not_enough_resource_TNT")] public int CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_TNT = 1;
    [Tuned("cf_graveyard_not_enough_resource_TNT_daily_max")] public int CF_GRAYVEYARD_NOT_ENOUGH_RESOURCE_TNT_DAILY_MAX = 2;
}
