/*
 * Groups a pet's crit values with weapon, perk and movement records that start as default objects,
 * not null.
 */
namespace Gildrun.Data;

/// <summary>A kind of pet.</summary>
[RefreshedAs("pet", HasIds = false)]
public sealed class DBPet : ConfigRow
{
    public string namecode = "";
    public int special;
    public float crit_rate;
    public float crit_dmg;
    public ActiveWeaponStat weapon_attack_stat = new();
    public DBEquipmentPerk perks = new();
    public DBPetData data = new();
}
