/*
 * Adds movement, ranges and attack timing to the inherited equipment data; both multipliers start
 * at 1, which leaves a product unchanged.
 */
namespace Gildrun.Data;

/// <summary>How a pet moves and scales.</summary>
public sealed class DBPetData : DBEquipmentData
{
    public Dictionary<string, float> additional_data = [];
    public float atkCD;
    public float move_speed;
    public float follow_range;
    public float detect_range;
    public float attack_range;
    public float atk_multiplier = 1;
    public float hp_multiplier = 1;
}
