namespace Gildrun.Data.Store.Tables.Battle;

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
