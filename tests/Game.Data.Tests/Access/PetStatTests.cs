/*
 * Checks how a pet's combat numbers follow from the hero's HP and attack. Row fills the pet, stat
 * and trait tables and stores one pet, then PetModel computes it by three routes that must agree.
 * CalcStat finds the learnt traits in State under the pet's uid, so they are stored there first,
 * while CalcStat_Outsider takes them as an argument.
 */
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class PetStatTests : PlayerTest
{
    /// <summary>
    /// Perks of the tiers reached add up before the kind's multiplier: Legendary_3 has 10 * (1 +
    /// 0.2 + 0.3) * 2 = 30 attack. The 9 under epic_1_perk would push attack past 200 if it
    /// counted.
    /// </summary>
    const string Perks = """
        {"common_perk": "BonusHP:0.1", "uncommon_perk": "BonusATK:0.2", "rare_perk": "CritRate:0.05", "epic_perk": "AttackSpeed:0.5",
         "epic_1_perk": "BonusATK:9", "legendary_perk": "BonusATK:0.3", "mythical_perk": "CritDMG:0.4", "exalted_perk": "NoSuchPerk:9"}
        """;

    // HP 1000 and attack 100 of the hero; a tenth of each is the pet's; the kind has twice the attack and half the HP.
    [Theory]
    [InlineData(ItemRarity.Common, "", 55, 20, 0.1, 0.5, 1, 2)]
    [InlineData(ItemRarity.UnCommon, "", 55, 24, 0.1, 0.5, 1, 2)]
    [InlineData(ItemRarity.Epic_2, "", 55, 24, 0.15, 0.5, 1.5, 2)]
    [InlineData(ItemRarity.Legendary_3, "", 55, 30, 0.15, 0.5, 1.5, 2)]
    [InlineData(ItemRarity.Exalted, "", 55, 30, 0.15, 0.9, 1.5, 2)]
    [InlineData(ItemRarity.Common, "A1 A2", 55, 26.4, 0.1, 0.5, 1, 2)]
    [InlineData(ItemRarity.Common, "H1 Crit Unknown", 110, 20, 0.2, 0.5, 1, 2)]
    [InlineData(ItemRarity.Common, "Fast", 55, 20, 0.1, 0.5, 1, 1.6)]
    public void PerksByTierThenMultipliersThenTraits(
        ItemRarity rarity, string traits, float hp, float attack, float critRate, float critDamage, float speed, float cooldown)
    {
        var pet = Row(rarity);
        // Traits multiply the perked result one after another: A1 and A2 give 20 * 1.1 * 1.2 =
        // 26.4, not 26. Fast divides the cooldown, 2 / 1.25 = 1.6, and Crit doubles the rate to
        // 0.2 instead of adding 1.
        var learnt = traits.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index().ToDictionary();

        var other = PetModel.CalcStat_Outsider(pet, 1000, 100, learnt);
        State.pet_trait["pet"] = learnt;
        var own = Assert.IsType<PetModel>(PetModel.CalcStat(pet, 1000, 100));

        // Recalculating from a finished model must not stack perks and traits a second time.
        Assert.All([other, own, own.CalcStat(1000, 100)], model =>
        {
            Assert.Equal([hp, attack, critRate, critDamage, speed, cooldown],
                [model!.m_HP, model.m_ATK, model.m_CritRate, model.m_CritDmg, model.m_AtkSpeedMultiplier, model.m_AtkCD],
                (a, b) => Math.Abs(a - b) < 0.001f);
        });
    }

    [Fact]
    public void APetWithoutItsRowsHasNoStatsAndBreaksNothing()
    {
        var pet = Row(ItemRarity.Rare);
        DBHelper.SaveConfigs<DBPetStat>([new() { rarity = 1 }]);

        Assert.Null(PetModel.CalcStat(pet, 1000, 100));
        Assert.Null(PetModel.CalcStat(new() { name_code = "Nobody" }, 1000, 100));
        Assert.Null(PetModel.CalcStat(null, 1000, 100));
    }

    static DBPlayerPetItem Row(ItemRarity rarity)
    {
        DBHelper.SaveConfigs<DBPet>([new()
        {
            namecode = "Cub",
            crit_rate = 0.1f,
            crit_dmg = 0.5f,
            perks = Json.Read<DBEquipmentPerk>(Perks)!,
            data = new() { atkCD = 2, atk_multiplier = 2, hp_multiplier = 0.5f },
        }]);
        // The scales are equal at each rarity, so tiers can differ only through their perks.
        DBHelper.SaveConfigs<DBPetStat>([.. Enumerable.Range(0, 16)
            .Select(r => new DBPetStat { id = r + 1, rarity = r, hp_scale = 0.1f, atk_scale = 0.1f })]);
        DBHelper.SaveConfigs<DBTrait>(
        [
            new() { id = 1, namecode = "A1", trait_type = "ATK", value = 0.1f },
            new() { id = 2, namecode = "A2", trait_type = "ATK", value = 0.2f },
            new() { id = 3, namecode = "H1", trait_type = "HP", value = 1 },
            new() { id = 4, namecode = "Crit", trait_type = "CritChance", value = 1 },
            new() { id = 5, namecode = "Fast", trait_type = "CD", value = 0.25f },
        ]);
        var pet = new DBPlayerPetItem { uid = "pet", name_code = "Cub", rarity = (int)rarity, level = 1 };
        DBHelper.AddNewItem(pet);
        return pet;
    }
}
