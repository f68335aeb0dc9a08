using Gildrun.Net;

namespace Gildrun.Data;

/// <summary>The next step with a hero: one that is not owned must be unlocked first.</summary>
public enum HeroStatus { Unlock, LevelUp }

/// <summary>What unlocking a hero, or its next level, costs and whether the player can have it.</summary>
public sealed record HeroLevelUpStatus
{
    public HeroStatus hero_status;
    public int error_code;
    public bool can_upgrade;
    public bool can_free_ad_upgrade;

    // To unlock.
    public int shard_require;
    public int current_shard;

    // To level up; the element is hero material.
    public int gold_require;
    public int ruby_require;
    public int element_require;
    public int current_element;

    /// <summary>The filled part of the material's bar.</summary>
    public int element_need => Math.Min(current_element, element_require);

    public bool ShouldShowNoti() => can_upgrade;
}

/// <summary>Whether a hero can evolve; for one that is still locked, the shards needed are those that unlock it.</summary>
public sealed record HeroEvolveStatus(int error_code, int current_evolve, int need_shard, int current_shard)
{
    public bool isLock => error_code == ErrorCode.HERO_EVOLVE_LOCKED;

    public bool can_evolve => error_code == ErrorCode.NONE;
}
