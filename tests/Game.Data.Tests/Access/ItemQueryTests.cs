/*
 * Checks how DBHelper and GameUtils turn stored rows into models of enemies, weapons, perks,
 * heroes, equipment and pets. Some tests walk through the packaged tables, others save small
 * configurations of their own to reach the edges. Several feed in names or uids that match
 * nothing, which must drop out without an exception.
 */
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class ItemQueryTests : PlayerTest
{
    [Fact]
    public void EveryPackagedEnemyWeaponAndPerkBecomesAModelOfItsOwnName()
    {
        Assert.NotEmpty(DBHelper.GetListDBEnemies());
        foreach (var row in DBHelper.GetListDBEnemies())
        {
            var enemy = Assert.IsType<ZombieModel>(DBHelper.GetZombieModelFromDBEnemy(row)).CalcStats();
            // A boss carries its name in another field than a common enemy, so the comparison
            // picks the field by IsBoss.
            Assert.Equal(row.name_code, enemy.IsBoss() ? $"{enemy.m_BossNameCode}" : $"{enemy.m_EnemyNameCode}");
            Assert.Equal((row.hp, row.type), (enemy.m_HP, $"{enemy.m_EnemyRank}"));
            Assert.Equal(enemy.m_DefaultAOEOnDeath, enemy.m_AOEOnDeath.m_Type != DamEffect.None);
            // A gun model must be missing exactly when the row names no gun, so a misspelt gun
            // name fails here.
            Assert.Equal(string.IsNullOrEmpty(enemy.m_Gun), GameUtils.LoadEnemyGunModel(enemy.m_Gun) is null);
        }

        Assert.Equal(DBHelper.GetWeaponConfigs().Count, DBHelper.GetListWeapons().Count);
        Assert.All(DBHelper.GetListWeapons(), weapon => Assert.True(Enum.IsDefined(weapon.m_Pose) && weapon.calcDMGValue() > 0));

        Assert.NotEmpty(DBHelper.GetListPerkModels());
        foreach (var perk in DBHelper.GetListPerkModels())
        {
            Assert.Equal(perk.m_NameCode, $"{perk.m_PerkName}");
            Assert.DoesNotContain(PerkType.None, perk.m_PerkCondition.Concat(perk.m_ListUpgrade));
            // The lookup by name must ignore case.
            Assert.Equal(perk.m_PerkName, DBHelper.GetPerkModelByNameCode(perk.m_NameCode.ToUpperInvariant())?.m_PerkName);
        }
    }

    [Fact]
    public void TheStartingHeroIsGivenOnceEvenWhileItsConfigurationIsMissing()
    {
        var configs = DBHelper.GetListHeroConfigs();
        // Without configurations no model of the hero can be built, so both calls give null. Two
        // calls show that asking again does not hand out a second Knight.
        DBHelper.SaveHeroConfigs([]);
        Assert.Null(DBHelper.GetCurrentHero());
        Assert.Null(DBHelper.GetCurrentHero());

        DBHelper.SaveHeroConfigs(configs);
        var knight = Assert.Single(DBHelper.GetListPlayerHeros());
        Assert.Equal(knight.uid, DBHelper.GetCurrentHero()?.m_PlayerHeroUId);
        // One update task for the hero's uid shows that the gift was also queued only once.
        Assert.Single(DBService.getInstance().GetList<DBUpdateTask>(), task => task.data == knight.uid);

        var roster = DBHelper.GetListHero();
        Assert.Equal((configs.Count, "Knight"), (roster.Count, roster[0].m_NameCode));
        Assert.All(roster.Skip(1), hero => Assert.Equal((false, 0), (hero.m_IsUnlock, hero.m_Level)));
    }

    [Fact]
    public void AHeroGetsItsOwnBonusesAndThoseThatOthersShare()
    {
        // Builds one evolve step with a single stat; the flags mark it as shared by all heroes, as
        // an ability or as empty.
        static HeroEvolveBonusStat Step(string name, int allHero = 0, int ability = 0, int empty = 0) =>
            new() { allHero = allHero, empty_level = empty, stats = [new() { stat_Type = name, is_ability = ability }] };
        var data = new DBHeroData
        {
            level_stat_bonus = [new() { level = 5, stat_Type = "atk" }, new() { level = 10, stat_Type = "armor", allHero = 1 }],
            evolve_stat_bonus = [Step("hp", empty: 1), Step("Freeze", ability: 1), Step("dodge", allHero: 1), Step("skill_dmg")],
        };
        DBHelper.SaveHeroConfigs([new() { hero_name_code = "A", data = data }]);
        // The first hero has no configuration and must be passed over. A at level 12 has reached
        // both level bonuses, and at stage 3 the first three of the four evolve steps.
        List<DBPlayerHero> heroes = [Hero("Unknown"), Hero("A", level: 12, evolve: 3)];
        static string Names(List<EquipmentStat> stats) => string.Join(' ', stats.Select(stat => stat.m_StatType));

        Assert.Equal("atk armor", Names(DBHelper.GetHeroLevelBonusStat("A", heroes)));
        // B is not owned and gets just the armor that A shares. With A at level 9 the bonus of
        // level 10 is not reached, so nothing is shared.
        Assert.Equal("armor", Names(DBHelper.GetHeroLevelBonusStat("B", heroes)));
        Assert.Empty(DBHelper.GetHeroLevelBonusStat("B", [Hero("A", level: 9)]));

        var (stats, abilities) = DBHelper.GetHeroEvolveBonusStat("A", heroes);
        // Of A's three reached steps hp is empty, Freeze goes to the abilities and dodge to the
        // stats; skill_dmg belongs to the fourth.
        Assert.Equal(("dodge", "Freeze"), (Names(stats), Assert.Single(abilities).namecode));
        Assert.Empty(DBHelper.GetHeroEvolveBonusStat("B", heroes).abilities);
    }

    [Fact]
    public void RequirementsFallBackWhereTheirTablesEnd()
    {
        // The pairs test the edges of each band: 2 and 5 need 60 shards, 6 and 9 need 80, 10 and
        // 15 need 100. Rarities below 0 or above 15 fall back to 80.
        Tune();
        Assert.Equal([80, 20, 40, 60, 60, 80, 80, 100, 100, 80],
            new[] { -1, 0, 1, 2, 5, 6, 9, 10, 15, 16 }.Select(r => DBHelper.GetHeroShardUnlock(r)));
        // Stages 0 and 5 lie outside the table and fall back to 100, as does stage 3 when the list
        // passed in has two entries.
        Assert.Equal([100, 10, 40, 100], new[] { 0, 1, 4, 5 }.Select(evolve => DBHelper.GetEvolveHeroShardRequire(evolve)));
        Assert.Equal(100, DBHelper.GetEvolveHeroShardRequire(3, [5, 6]));

        DBHelper.SaveConfigs<DBLevelInGame>([new() { level = 60, exp = 1000, exp_endless = 2000 }]);
        // Level 40 has no row and lies below the last one, which gives 100. Past the last row each
        // level adds one percent of its value: 65 is five above 60, so 1000 becomes 1050 and 2000
        // becomes 2100. Compounding would give about 1051, outside the tolerance.
        Assert.Equal(100, DBHelper.GetEXPIngameOfLevel(40, false));
        Assert.Equal(1050, DBHelper.GetEXPIngameOfLevel(65, false), 0.01);
        Assert.Equal(2100, DBHelper.GetEXPIngameOfLevel(65, true), 0.01);
    }

    [Fact]
    public void MergeMaterialNeedsNoConfigurationAndFoldsItsRarity()
    {
        // The material has no configuration, so its type comes from its name. Rarity 8 is folded
        // to 6 and the level drops to 0, while the item with an unknown name disappears.
        DBHelper.AddNewItems([Gear("material", "merge_material_helmet", rarity: 8, level: 4), Gear("lost", "NoSuchThing")]);
        DBHelper.AddNewItems<DBPlayerPetItem>(
            [new() { uid = "material", name_code = "merge_material_pet", rarity = 5 }, new() { uid = "lost", name_code = "NoSuchPet" }]);

        var gear = Assert.Single(DBHelper.GetListPlayerEquipmentItems());
        Assert.Equal((EquipmentType.helmet, 6, 0, true), (gear.m_Type, gear.m_Rarity, gear.m_Level, gear.m_IsMergeMaterial));
        Assert.Null(DBHelper.GetPlayerEquipmentItemByUid("material"));

        var pet = Assert.Single(DBHelper.GetListPlayerPetModels());
        // Pets fold differently: rarity 5 becomes 3.
        Assert.Equal((3, 0), (pet.m_Rarity, pet.m_Level));
        Assert.Empty(DBHelper.GetListPlayerPetModels(withoutMergeMaterial: true));
    }

    [Fact]
    public void ALoadoutIsWrittenForOtherPlayersAndReadBack()
    {
        string Kind(string type) => DBHelper.GetListEquipment().First(row => row.type == type).name_code;
        string stone = DBHelper.GetListAlchemyStones().First(row => row.type != 0).name_code;
        DBHelper.AddNewItems([Gear("g", Kind("gloves")), Gear("b", Kind("belt"), rarity: 3, level: 7)]);
        DBHelper.AddNewItem(new DBPlayerAlchemyStoneItem { uid = "s", e_name_code = stone, rarity = 2 });
        // The slots hold uids, not names; the one in pet_main belongs to no owned pet, so the
        // snapshot's pets stay empty.
        DBHelper.AddNewItem(new DBPlayerEquipment
        {
            playerUid = PlayerId,
            gloves = "g",
            belt = "b",
            hp_alchemy_2 = "s",
            pet_main = "gone"
        });

        var snapshot = DBHelper.GetPlayerEquipData();

        // The belt comes first although the gloves were added first, so the order does not follow
        // the inventory.
        Assert.Equal([(EquipmentType.belt, 3, 7), (EquipmentType.gloves, 0, 1)],
            GameUtils.GetListEquipmentFromEquipString(snapshot.weapons).Select(item => (item.m_Type, item.m_Rarity, item.m_Level)));
        Assert.Equal(EquipmentType.hp_alchemy_stone,
            Assert.Single(GameUtils.GetListAlchemyStoneFromEquipString(snapshot.alchemys)).m_EquipType);
        Assert.Equal("", snapshot.pets);
        Assert.Equal(11, DBHelper.CheckAlchemyNamecodeEquipped(stone));
        // The stone's uid is not counted as equipment although it sits in a slot, and an empty uid
        // must not match the empty slots.
        Assert.Equal([true, false, false], new[] { "b", "s", "" }.Select(DBHelper.CheckPlayerEquipping));

        // The null entry is skipped and the two spellings leave one hero, whose evolve stage is
        // read from the rarity field.
        var hero =
            Assert.Single(GameUtils.GetListPlayerHeroFromString("""[{"name_code":"knight"},null,{"name_code":"Knight","rarity":4}]"""));
        Assert.Equal(4, hero.evolve);
        // Text that is missing, cut off or no list gives an empty result instead of an exception.
        Assert.All([null, "", "null", "{}", "[{\"name_code\":"], text => Assert.Empty(GameUtils.GetListPetFromEquipString(text)));
    }

    [Fact]
    public void APetsMainStatsAreAShareOfTheHeros()
    {
        DBHelper.SaveConfigs<DBPetStat>([new() { rarity = 2, hp_scale = 0.5f, atk_scale = 0.4f }]);
        var row = new DBPlayerPetItem { name_code = DBHelper.GetListPet()[0].namecode, rarity = 2, level = 10 };

        // The last two arguments are the hero's HP and attack: 1000 * 0.5 = 500 and 50 * 0.4 = 20.
        // Level 10 then lifts the pet's HP above that base.
        var pet = Assert.IsType<PetModel>(DBHelper.GetPlayerPetFromDB(row, 1000, 50));

        Assert.Equal((500, 20), (pet.m_BaseHP, pet.m_BaseATK));
        Assert.True(pet.m_HP > pet.m_BaseHP && pet.m_AttackStat?.size > 0);
    }

    [Fact]
    public void TheArenaFormationFillsItselfAndLosesHeroesThatAreNotOwned()
    {
        DBHelper.SavePlayerHero(Hero("Knight"));
        Assert.Equal([KeyValuePair.Create(0, "Knight")], DBHelper.GetArenaFormation());

        // Slot 0 names a hero that is not owned and slot 1 one that does not exist. Both are
        // removed, and the Knight keeps slot 2 instead of moving up.
        State.list_hero_arena_deploy = new() { [0] = DBHelper.GetListHero()[^1].m_NameCode, [1] = "Nobody", [2] = "Knight" };
        Assert.Equal([KeyValuePair.Create(2, "Knight")], DBHelper.GetArenaFormation());
    }
}
