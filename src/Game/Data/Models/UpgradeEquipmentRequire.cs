namespace Gildrun.Data;

/// <summary>How far the player is from the next level of a piece of gear or a pet.</summary>
public sealed class UpgradeEquipmentRequire
{
    public const int AtMaxLevel = 11;

    public bool enough_material;
    public bool can_free_ad_upgrade;

    /// <summary>Why the upgrade would be refused; 0 when it would not.</summary>
    public int error_code;
}
