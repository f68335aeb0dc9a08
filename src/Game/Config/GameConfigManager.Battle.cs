/*
 * Holds the battle side of the tuned numbers: camera, hits, revives, blessings, endless mode,
 * events, traps, slow devices, clans and duels. The readonly fields at the top carry no
 * TunedAttribute and keep their written values. The others start with the value written here, and
 * LoadInitValues then finds them by reflection and overwrites those for which the table has a row
 * under one of their keys. The flags Cut, Whole and Resets decide how a row is read and what a
 * field holds when its row is missing. Code that reads a field before that load gets the starting
 * value.
 */
using Gildrun.Data;

namespace Gildrun.Config;

public sealed partial class GameConfigManager
{
    // Fixed
    public readonly float CF_MIN_CAM_WIDTH = 2;
    public readonly float CF_MAX_CAM_WIDTH = 42;
    public readonly float CF_CAM_WIDTH_NORMAL_WAVE = 6.5f;
    public readonly float CF_CAM_WIDTH_NORMAL_WAVE_WITH_MAX = 8.5f;
    public readonly float CF_CAM_WIDTH_HUGE_WAVE = 7.5f;
    public readonly float CF_CAM_WIDTH_HUGE_WAVE_WITH_MAX = 9;
    public readonly float CF_CAM_WIDTH_BOSS_WAVE = 7.5f;
    public readonly float CF_CAM_WIDTH_BOSS_WAVE_WITH_MAX = 9;
    /// <summary>
    /// Stays 150 whatever the table holds, because LoadInitValues passes over fields without a
    /// TunedAttribute. To make such a number tunable, give it the attribute and take away readonly.
    /// </summary>
    public readonly int CF_ENEMY_INIT_NUM = 150;
    public readonly int CF_MAX_ENEMY_TYPE = 200;
    public readonly bool CF_LOCK_DOUBLE_JUMP = true;
    public readonly bool CF_MERGE_TUT_TO_MAIN = true;
    public readonly bool EQUIP_REQUIRE_LEVEL = true;
    public readonly bool ENABLE_UI_HITTED_EFFECT = true;

    // Hit timing, camera and battle feel
    [Tuned("cf_enemy_time_to_hit")] public float CF_ENEMY_TIME_TO_HIT = 0.2f;
    [Tuned("cf_hero_immortal_after_hit")] public float CF_HERO_IMMORTAL_AFTER_HIT = 0.2f;
    /// <summary>
    /// An int without Cut is asked for through GetGameConfigInt, while one with Cut is read as a
    /// double and then shortened. Adding or removing the flag therefore changes which reader sees
    /// the row.
    /// </summary>
    [Tuned("cf_enable_x2_speed_level")] public int CF_ENABLE_X2_BUTTON_LEVEL = 3;
    /// <summary>
    /// LoadInitValues checks this one again after the copying: a width of 28 or less is replaced by
    /// 32. A row of 28 thus gives 32, while 28.5 stays.
    /// </summary>
    [Tuned("cf_default_cam_width")] public float CF_DEFAULT_CAM_WIDTH = UsualCamera;
    /// <summary>
    /// Whole sends this float through the integer reader before it is turned back into a float.
    /// Resets puts it back to 10 at each load before the table is asked, so a row that has gone
    /// does not leave its old number behind.
    /// </summary>
    [Tuned("cf_show_blessing", Whole = true, Resets = true)] public float CF_SHOW_BLESSING = 10;
    [Tuned("cf_hero_speed_iced", Resets = true)] public float CF_HERO_DECREASE_SPEED_ICE = 0.5f;
    [Tuned("cf_event_boss_endurance")] public float CF_EVENT_BOSS_ENDURANCE = 1;
    [Tuned("cf_daily_challenge_boss_endurance")] public float CF_DAILY_CHALLENGE_BOSS_ENDURANCE = 1;
    [Tuned("cf_pet_boss_dmg_ratio")] public float CF_PET_BOSS_DMG_RATIO = 0.33f;
    [Tuned("cf_knockback_force")] public float CF_KNOCKBACK_FORCE = 600;
    [Tuned("cf_max_cooldown_reduction_rate")] public float CF_MAX_COOLDOWN_REDUCTION_RATE = 0.75f;

    // Difficulty
    [Tuned("cf_decrease_difficult_by_lose")] public float CF_DECREASE_DIFFICULT_BY_LOSE = 0.2f;
    /// <summary>
    /// Text is taken from the row as it stands. Resets empties it again when a later table has no
    /// such row, so a chapter named by an earlier table does not linger.
    /// </summary>
    [Tuned("stuck_chapter", Resets = true)] public string CF_STUCK_CHAPTER = "";
    [Tuned("cf_challenge_base_dps")] public float CF_CHALLENGE_BASE_DPS = 150;

    // Revive (save-me) and revive context
    [Tuned("cf_save_me_story_max", Cut = true)] public int CF_SAVE_ME_STORYMODE_MAX = 1;
    [Tuned("cf_save_me_hp_ratio")] public float CF_SAVE_ME_HP_RATIO = 1;
    /// <summary>
    /// Cut drops the fraction toward zero: a row of 2.9 allows 2, and 0.9 gives 0. Without a row
    /// the field keeps what it holds, which is 1 before the first load.
    /// </summary>
    [Tuned("cf_save_me_challenge_max", Cut = true)] public int CF_SAVE_ME_CHALLENGE_MAX = 1;
    [Tuned("cf_save_me_survival_max", Cut = true)] public int CF_SAVE_ME_SURVIVAL_MAX = 1;
    [Tuned("cf_save_me_survival_min_wave")] public float CF_SAVE_ME_SURVIVAL_MIN_WAVE = 6;
    [Tuned("cf_save_me_endless_max", Cut = true)] public int CF_SAVE_ME_ENDLESS_MAX = 3;
    [Tuned("cf_revive_context_boss_hp")] public float CF_REVIVE_CONTEXT_BOSS_HP = 0.3f;
    /// <summary>
    /// The start value is whole, but the field is not marked Whole, so it goes through the float
    /// reader like the ratio above it.
    /// </summary>
    [Tuned("cf_revive_context_end_level")] public float CF_REVIVE_CONTEXT_END_LEVEL = 60;

    // Blessings
    [Tuned("cf_magnet_blessing_exp_require")] public int CF_MAGNET_BLESSING_EXP_REQUIRE = 100;
    /// <summary>
    /// Read as a whole number and converted, so that a row of 45 is stored as 45f. Without Resets,
    /// a load that finds no row leaves the last value in place.
    /// </summary>
    [Tuned("cf_magnet_blessing_cd_after_boss", Whole = true)] public float CF_MAGNET_BLESSING_COOLDOWN_AFTER_BOSS = 30;
    [Tuned("cf_potion_blessing_require")] public float CF_POTION_BLESSING_REQUIRE = 0.25f;
    [Tuned("cf_potion_boss_blessing_require")] public float CF_POTION_BOSS_BLESSING_REQUIRE = 0.2f;
    [Tuned("cf_bomb_boss_blessing_require")] public float CF_BOMB_BOSS_BLESSING_REQUIRE = 0.5f;

    // Event tokens from mini-bosses and bosses
    [Tuned("cf_min_token_miniboss")] public int CF_MIN_EVENT_TOKEN_MINIBOSS = 1;
    [Tuned("cf_max_token_miniboss")] public int CF_MAX_EVENT_TOKEN_MINIBOSS = 2;
    [Tuned("cf_min_token_boss")] public int CF_MIN_EVENT_TOKEN_BOSS = 1;
    [Tuned("cf_max_token_boss")] public int CF_MAX_EVENT_TOKEN_BOSS = 2;

    // Endless mode
    [Tuned("gold_reward_per_round_endless")] public int CF_GOLD_PER_ROUND_ENDLESS = 500;
    [Tuned("round_per_equipment_endless")] public int CF_ROUND_PER_EQUIPMENT_ENDLESS = 5;
    [Tuned("endless_swap_hero_cd")] public float CF_ENDLESS_SWAP_HERO_CD = 20;
    [Tuned("cf_pick_endless_map_rate")] public int CF_PICK_MAP_ENDLESS_RATE = 30;
    /// <summary>
    /// Switches are stored in the table as numbers: above 0 is true, 0 or less is false. A missing
    /// row is not the same as 0, since it leaves the field as it was.
    /// </summary>
    [Tuned("cf_get_all_item_when_kill_boss_endless")] public bool CF_MAGNET_ITEMS_WHEN_KILL_BOSS = true;
    [Tuned("cf_endless_gem_atk_value")] public float CF_ENDLESS_GEM_ATK_VALUE = 0.05f;
    [Tuned("cf_endless_gem_atk_speed_value")] public float CF_ENDLESS_GEM_ATK_SPEED_VALUE = 0.2f;
    [Tuned("cf_endless_gem_crit_rate_value")] public float CF_ENDLESS_GEM_CRIT_RATE_VALUE = 0.005f;
    [Tuned("cf_endless_gem_crit_dmg_value")] public float CF_ENDLESS_GEM_CRIT_DMG_VALUE = 0.05f;
    [Tuned("cf_endless_gem_holder_sprint")] public float CF_ENDLESS_GEM_HOLDER_SPRINT = 3;
    [Tuned("cf_endless_boss_buff_value")] public float CF_ENDLESS_BOSS_BUFF_VALUE = 1.5f;
    [Tuned("cf_endless_boss_size_buff_value")] public float CF_ENDLESS_BOSS_SIZE_BUFF_VALUE = 1.5f;
    [Tuned("cf_endless_super_perk_round")] public int CF_ENDLESS_SUPER_PERK_ROUND = 5;
    [Tuned("cf_endless_sqr_gem_runner_distance")] public float CF_ENDLESS_SQR_GEM_RUNNER_DISTANCE = 100;

    // Defence event
    [Tuned("cf_max_perk_per_select_defend_event", Cut = true)] public int CF_MAX_PERK_PER_SELECT_DEFEND_EVENT = 1;
    /// <summary>
    /// Two keys lead to this field. LoadInitValues goes through all of them without stopping at the
    /// first hit, so when both rows exist the one read last wins, and when only one exists it is
    /// enough.
    /// </summary>
    [Tuned("defense_speed_scale_easy", "cf_defense_scale_speed_easy")] public float CF_DEFENSE_SCALE_SPEED_EASY = 1;
    [Tuned("defense_speed_scale_normal", "cf_defense_scale_speed_normal")] public float CF_DEFENSE_SCALE_SPEED_NORMAL = 1;
    [Tuned("defense_speed_scale_hard", "cf_defense_scale_speed_hard")] public float CF_DEFENSE_SCALE_SPEED_HARD = 1;
    /// <summary>
    /// The key speaks of a mini-boss and the field does not. The row is found by the key alone, so
    /// search for the key when looking for its entry in the table.
    /// </summary>
    [Tuned("defense_speed_multiplier_miniboss")] public float CF_DEFENSE_SPEED_MULTIPLIER = 0.5f;
    [Tuned("cf_defense_idle_max_time")] public float CF_DEFENSE_IDLE_MAX_TIME = 2;
    [Tuned("cf_defense_idle_dmg_time")] public float CF_DEFENSE_IDLE_DMG_TIME = 1;
    [Tuned("cf_defense_idle_dmg_ratio")] public float CF_DEFENSE_IDLE_DMG_RATIO = 0.01f;
    [Tuned("cf_defense_idle_lower_hp_kill")] public bool CF_DEFENSE_IDLE_LOWER_HP_KILL = true;

    // Daily challenge and boss raid
    [Tuned("cf_daily_challenge_hero_atk_up", Resets = true)] public float CF_DAILY_CHALLENGE_HERO_ATK_UP = 0.3f;
    [Tuned("cf_daily_challenge_enemy_shield", Resets = true)] public float CF_DAILY_CHALLENGE_ENEMY_SHIELD = 0.5f;
    [Tuned("cf_daily_challenge_enemy_explode", Resets = true)] public float CF_DAILY_CHALLENGE_ENEMY_EXPLODE = 0.2f;
    /// <summary>
    /// With no value written here it starts as Round, the enum's first member. The row's number
    /// becomes the member directly, so 0 is Round and 1 is ClearMap; changing the order of the enum
    /// would change what existing tables mean.
    /// </summary>
    [Tuned("cf_daily_challenge_chest_rule", Resets = true)] public DailyChallengeChestRule CF_DAILY_CHALLENGE_CHEST_RULE;
    [Tuned("daily_challenge_daily_play", Cut = true)] public int CF_DAILY_CHALLENGE_MAX_PLAY = 10;
    /// <summary>
    /// Shortened to an int, so a row of 1.5 multiplies by 1 and not by 1.5.
    /// </summary>
    [Tuned("cf_boss_raid_drop_multiplier", Cut = true)] public int CF_BOSS_RAID_DROP_MULTIPLIER = 1;

    // Traps
    [Tuned("cf_duration_trap_blackhole")] public float CF_DURATION_TRAP_BLACKHOLE = 5;
    [Tuned("cf_duration_trap_spiketrap")] public float CF_DURATION_TRAP_SPIKETRAP = 5;
    [Tuned("cf_duration_trap_scarecrow")] public float CF_DURATION_TRAP_SCARECROW = 5;
    [Tuned("cf_duration_trap_thornvines")] public float CF_DURATION_TRAP_THORNVINES = 5;
    [Tuned("cf_duration_trap_hypnoshroom")] public float CF_DURATION_TRAP_HYPNO_SHROOM = 5;
    [Tuned("cf_duration_trap_handcuff")] public float CF_DURATION_TRAP_HANDCUFF = 5;
    [Tuned("cf_time_effect_trap_scarecrow")] public float CF_TIME_EFFECT_TRAP_SCARECROW = 5;
    [Tuned("cf_time_effect_trap_thornvines")] public float CF_TIME_EFFECT_TRAP_THORNVINES = 5;
    [Tuned("cf_time_effect_trap_hypnoshroom")] public float CF_TIME_EFFECT_TRAP_HYPNO_SHROOM = 5;
    [Tuned("cf_time_effect_trap_handcuff")] public float CF_TIME_EFFECT_TRAP_HANDCUFF = 5;
    [Tuned("cf_base_dmg_trap_spiketrap")] public float CF_BASE_DMG_TRAP_SPIKE = 10;

    // Low-end devices
    [Tuned("cf_low_device_groups_spawn_rate")] public float CF_LOW_DEVICE_GROUPS_SPAWN_RATE = 0.7f;
    [Tuned("cf_low_device_limit_enemy_rate")] public float CF_LOW_DEVICE_LIMIT_ENEMY_RATE = 0.7f;
    [Tuned("cf_low_device_delta_time_rate")] public float CF_LOW_DEVICE_DELTA_TIME_RATE = 1;
    [Tuned("cf_minimum_groups_spawn")] public int CF_MINIMUM_GROUPS_SPAWN = 1;
    [Tuned("cf_minimum_limit_enemies")] public int CF_MINIMUM_LIMIT_ENEMIES = 1;
    [Tuned("cf_minimum_delta_time")] public float CF_MINIMUM_DELTA_TIME = 0.01f;

    // Clan battles
    [Tuned("cf_clan_battle_easy_scale")] public float CF_CLAN_BATTLE_EASY_SCALE = 1;
    [Tuned("cf_clan_battle_normal_scale")] public float CF_CLAN_BATTLE_NORMAL_SCALE = 5;
    [Tuned("cf_clan_battle_hard_scale")] public float CF_CLAN_BATTLE_HARD_SCALE = 10;
    /// <summary>
    /// Boss battles have their own three keys, starting at 1, 2 and 3 beside 1, 5 and 10 for the
    /// other clan battles. A row for one set leaves the other alone.
    /// </summary>
    [Tuned("cf_clan_boss_battle_easy_scale")] public float CF_CLAN_BOSS_BATTLE_EASY_SCALE = 1;
    [Tuned("cf_clan_boss_battle_normal_scale")] public float CF_CLAN_BOSS_BATTLE_NORMAL_SCALE = 2;
    [Tuned("cf_clan_boss_battle_hard_scale")] public float CF_CLAN_BOSS_BATTLE_HARD_SCALE = 3;

    // Arena duels (PvP)
    [Tuned("cf_pvp_hp_ratio")] public float CF_PVP_HP_RATIO = 1;
    [Tuned("cf_pvp_atk_ratio")] public float CF_PVP_ATK_RATIO = 1;
}
