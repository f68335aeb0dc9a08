namespace Gildrun.Data;

/// <summary>A hero's weapon.</summary>
[RefreshedAs("weapon")]
public sealed class DBWeaponConfig : ConfigRow
{
    public string name = "";
    public string name_code = "";
    public float dmg;
    public float reload;
    public string attack_pose = "";
    public string weapon_type = "";
    public int weaponId;
    public int base_power;
    public WeaponSkillData? skill_data;

    public override string getId() => name_code;
}

/// <summary>What a weapon's shots do beyond hitting.</summary>
public sealed class WeaponSkillData
{
    public bool dam_aoe;
    public bool split_at_impact;
    public float sub_range;
    public float sub_dam_ratio = 0.5f;
    public float sub_accurency;
    public int bullet_sub;
    public int reflect_ground;
    public bool boom_at_shoot;
    public bool boom_at_impact;
    public int pierce_auto_lock;
    public int count_special_bullet;
}
