/*
 * Identifies a hero by hero_name_code, not by the numeric heroId, and groups the base stats with a
 * perk that may be null and a data record that starts non-null.
 */
namespace Gildrun.Data;

/// <summary>A hero's base stats and bonuses.</summary>
[RefreshedAs("hero")]
public sealed class DBHeroConfig : ConfigRow
{
    public string hero_name = "";
    public string hero_name_code = "";
    public float base_dmg;
    public float base_hp;
    public float crit_dmg;
    public float crit_chance;
    public float base_move_speed;
    public int heroId;
    public int rarity;
    public float base_power;
    public HeroUniquePerk? perk;
    public DBHeroData data = new();

    public override string getId() => hero_name_code;
}
