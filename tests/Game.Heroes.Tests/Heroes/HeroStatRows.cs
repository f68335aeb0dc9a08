/*
 * Holds a small fixed set of config rows, two heroes, three pieces of gear, one stone and a growth
 * formula, so that expected stats can be worked out by hand. Save parses the JSON texts and stores
 * them through DBHelper, and has to run before a test looks up a hero or puts on gear.
 * HeroStatTests calls it in its constructor, and its sums quote these numbers directly, so a value
 * changed here has to be changed there too.
 */
using Gildrun.Data;

namespace Gildrun.Tests;

/// <summary>The heroes and gear that <see cref="HeroStatTests"/> reckons with, whatever the game's balance is.</summary>
static class HeroStatRows
{
    /// <summary>
    /// List position matters in evolve_stat_bonus: a knight at evolve 3 is expected to have the
    /// first three entries (nothing, 60 HP, 5% attack), and one at evolve 5 also the 8 attack and
    /// the ArmorMob.
    /// </summary>
    const string Heroes = """
        [{"id": 1, "heroId": 1, "hero_name_code": "Knight", "base_dmg": 40, "base_hp": 420, "base_move_speed": 3, "data": {
          "level_stat_bonus": [{"level": 5, "stat_Type": "hp", "stat_Value": 40}, {"level": 10, "stat_Type": "atk", "stat_Value": 6}],
          "evolve_stat_bonus": [
            {"empty_level": 1},
            {"stats": [{"stat_Type": "hp", "stat_Value": 60}]},
            {"stats": [{"stat_Type": "atk_percent", "stat_Value": 0.05}]},
            {"stats": [{"stat_Type": "atk", "stat_Value": 8}]},
            {"stats": [{"stat_Type": "ArmorMob", "stat_Value": 0.1, "is_ability": 1}]}]}},
         {"id": 2, "heroId": 2, "hero_name_code": "Ninja", "base_dmg": 45, "base_hp": 370,
          "perk": {"skill_name": "ShadowClones", "evolve_levels": [1, 3, 5]}}]
        """;

    /// <summary>
    /// Perks add up to the worn rarity: the helmet at Rare is expected to give 3% HP and 0.1 speed,
    /// but not its epic 6%.
    /// </summary>
    const string Gear = """
        [{"id": 1, "name_code": "Crossbow", "type": "weapon", "main_stat": "atk", "stat_values": {"epic2": 34.8, "exalted": 300},
          "perks": {"common_perk": "ArrowDMG:0.05", "uncommon_perk": "BonusATK:0.03", "rare_perk": "CrossbowLV2:1",
                    "epic_perk": "BonusATK:0.06", "legendary_perk": "ArrowDMG:0.15"}},
         {"id": 2, "name_code": "MagicStaff", "type": "weapon", "main_stat": "atk", "stat_values": {"common": 6, "rare": 15},
          "perks": {"common_perk": "CritRate:0.03", "uncommon_perk": "BonusATK:0.03"}},
         {"id": 3, "name_code": "TravelerHelmet", "type": "helmet", "main_stat": "hp", "stat_values": {"common": 45, "rare": 112.5},
          "perks": {"common_perk": "HealPotion:0.1", "uncommon_perk": "BonusHP:0.03", "rare_perk": "MoveSpeed:0.1",
                    "epic_perk": "BonusHP:0.06"}}]
        """;

    const string Stones = """
        [{"id": 1, "name_code": "ArrowStone", "perks": {
          "common_perk": "BonusATKFlat:2", "uncommon_perk": "BonusATKFlat:2", "rare_perk": "BonusATKFlat:3",
          "epic_perk": "MysticalArrow_Speed:0.2", "epic_1_perk": "BonusATKFlat:5", "epic_2_perk": "BonusATKFlat:6",
          "legendary_perk": "MysticalArrow_Count:1"}}]
        """;

    /// <summary>
    /// Level 1 leaves the base as it is and level 11 doubles it, so the crossbow's 34.8 becomes
    /// 69.6.
    /// </summary>
    const string Growth = "base * (1 + 0.1 * (level - 1))";

    public static void Save()
    {
        DBHelper.SaveHeroConfigs(Json.Read<List<DBHeroConfig>>(Heroes));
        // The tests expect this level 4 row to count for a hero at level 5, whose base of 40
        // attack and 420 HP thus grows to 57 and 585.
        DBHelper.SaveConfigs<DBHeroUpgrade>([new() { level = 4, atk = 17, hp = 165 }]);
        DBHelper.SaveConfigs(Json.Read<List<DBEquipment>>(Gear));
        DBHelper.SaveConfigs(Json.Read<List<DBAlchemyStone>>(Stones));

        var growth = new EquipmentStatData { common = Growth, rare = Growth, epic = Growth, exalted = Growth };
        DBHelper.SaveConfigs<DBEquipmentStat>(
            [new() { id = 1, type = "weapon", level = 1, values = growth }, new() { id = 2, type = "helmet", level = 1, values = growth }]);
    }
}
