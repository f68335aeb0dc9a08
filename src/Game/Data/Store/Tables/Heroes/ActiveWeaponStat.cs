/*
 * Holds one weapon's firing numbers as plain mutable fields; a new instance fires one batch of one
 * projectile at size and speed 1, while its damage ratio, rate and range stay 0 until set.
 */
namespace Gildrun.Data;

/// <summary>How a pet's or a skill's weapon fires; the sub_ members describe what its shots split into.</summary>
public sealed class ActiveWeaponStat
{
    public float dmg_ratio;
    public float rate;
    public float knockback;
    public float duration;
    public float size = 1;
    public float speed = 1;
    public int projectile_count = 1;
    public int batch_count = 1;
    public int pierce_count;
    public float delta_bullet_angle = 20;
    public float delta_time_projectile;
    public float delta_time_batch;
    public float range;
    public float accurency;
    public float offset_radius;
    public int count_special_bullet;
    public int sub_projectile_count;
    public float sub_dmg_ratio;
    public float sub_delta_bullet_angle;
    public float sub_delta_time_projectile;
    public float sub_projectile_radius;
    public float sub_projectile_speed;
    public float sub_projectile_size = 1;
    public float sub_range;

    /// <summary>
    /// The shallow copy is independent of its source because each field is a float or an int; a
    /// field of a reference type would be shared by both.
    /// </summary>
    public ActiveWeaponStat Clone() => (ActiveWeaponStat)MemberwiseClone();
}
