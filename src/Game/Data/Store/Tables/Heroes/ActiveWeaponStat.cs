namespace Gildrun.Data.Store.Tables.Heroes;

/// <summary>How a pet's or a skill's weapon fires; the sub_ members describe what its shots split into.</summary>
public sealed class ActiveWeaponStat
{
    public float dmg_ratio;
    public float rate;
    public float knockback;
    public float duration;
    public float size;
    public float speed;
    public int projectile_count;
    public int batch_count;
    public int pierce_count;
    public float delta_bullet_angle;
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
    public float sub_projectile_size;
    public float sub_range;

    public ActiveWeaponStat Clone() => (ActiveWeaponStat)MemberwiseClone();
}
