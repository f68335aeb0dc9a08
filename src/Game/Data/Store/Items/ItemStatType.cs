namespace Gildrun.Data;

/// <summary>A stat that gear, talents and hero levels can raise.</summary>
public enum ItemStatType
{
    hp,
    heal_level_up,
    heal_ingame,
    gold_drop,
    attack_speed,
    atk,
    dodge,
    re_dmg_all,
    re_dmg_melee,
    re_dmg_ranged,
    bonus_dmg_all,
    bonus_dmg_melee,
    bonus_dmg_gunner,
    equipment_drop,
    material_drop,
    energy_add,
    crit_chance,
    movement_speed,
    armor,
    hp_percent,
    atk_percent,
    skill_dmg,
}
