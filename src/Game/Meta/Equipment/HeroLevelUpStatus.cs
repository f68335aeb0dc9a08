namespace Gildrun.Meta.Equipment;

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
