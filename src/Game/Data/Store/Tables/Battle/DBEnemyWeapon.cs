namespace Gildrun.Data;

/// <summary>An enemy's gun; its whole-number switches are on above 0.</summary>
[RefreshedAs("enemy_weapon")]
public sealed class DBEnemyWeapon : ConfigRow
{
    public string name_code = "";
    public string fire_type = "";
    public int bullets_per_shot;
    public float bullet_delta_time;
    public float bullet_speed;
    public float bullet_delta_angle;
    public float phase1;
    public float knockback;
    public float bullet_accelerate;
    public float bullet_gravity_scale;
    public float angle_velocity;
    public int boom_at_impact;
    public int ground_reflect;
    public int homing;
    public int piercing;
    public int removable;
    public int reflect_count;
    public int batch_count;
    public float batch_delay;
    public float bullet_angle_accuracy;
    public EnemyWeaponData? data;
    public int be_lazer;

    public override string getId() => name_code;
}

/// <summary>How an enemy's gun aims, and its bullet.</summary>
public sealed class EnemyWeaponData
{
    public int ignore_ground;
    public int aim_at_player = 1;
    public float default_aim_angle;
    public float range = 10;
    public string bullet_prefab = "";
}
