/*
 * Checks how a hero's stats are put together from level, evolution, gear, stones, clan and game
 * mode, for the player's own heroes and for other players'. The constructor saves the rows of
 * HeroStatRows first; then Own stores a hero row and hands back its model, while Wear and Put
 * store items and link them to the loadout. CalcStats and its outsider variants turn these into a
 * model whose fields are compared with sums written out by hand. The loadout is stored apart from
 * the hero, so gear has to be put on before the stats are computed, though it may follow Own.
 */
using Gildrun.Battle.Characters;
using Gildrun.Data;

namespace Gildrun.Tests;

public sealed class HeroStatTests : HeroTest
{
    // The knight at level 5: 40 + 17 attack and 420 + 165 HP from his rows, and 40 HP for reaching that level.
    const float KnightAttack = 57, KnightHP = 625;

    public HeroStatTests() => HeroStatRows.Save();

    [Fact]
    public void APieceOfGearComparesItsGrownMainStatAndItsPlainOthers()
    {
        // Both pieces have the same 50 HP as main stat and differ there in level alone, so "HP
        // Better" can come only from growth.
        var worn = new GearModel { m_Level = 1, m_MainStatSupport = new(BaseStat.HP, 50), m_OthersStatSupport = [new(BaseStat.Crit, 2)] };
        var found = worn.Clone();
        found.m_Level = 9;
        // A new list instead of edits to the old one, so worn keeps its Crit of 2 even if the
        // clone shares the list. Crit 1 against 2 is worse in spite of level 9, which shows that
        // the other stats don't grow.
        found.m_OthersStatSupport = [new(BaseStat.Crit, 1), new(BaseStat.Dmg, 1)];

        Assert.Equal(["HP Better", "Crit Worse", "Dmg Better"], Compared(found, worn));
        // Dmg is missing here because only the stats of the piece that is asked get a row, not
        // those the other one has alone.
        Assert.Equal(["HP Worse", "Crit Better"], Compared(worn, found));

        static IEnumerable<string> Compared(GearModel gear, GearModel other) =>
            gear.getListSupportData(other).Select(row => $"{row.key} {row.displayType}");
    }

    [Fact]
    public void LevelEvolvingGearAndStonesAddUpAndPercentagesComeLast()
    {
        var knight = Own("Knight", level: 5, evolve: 3);
        Wear(EquipmentSlot.weapon, "Crossbow", ItemRarity.Epic_2, level: 11);
        Wear(EquipmentSlot.helmet, "TravelerHelmet", ItemRarity.Rare, level: 1);
        // At Epic_2 the stone gives its perks from common to epic_2: 2 + 2 + 3 + 5 + 6 = 18 flat
        // attack and 0.2 arrow speed. The legendary perk is out of reach, so the arrow count below
        // stays 0.
        Put(EquipmentSlot.atk_alchemy_2, new DBPlayerAlchemyStoneItem { e_name_code = "ArrowStone", rarity = (int)ItemRarity.Epic_2 });

        var once = knight.CalcStats();
        // The second round computes from a model that is already computed. Equal results show that
        // bonuses start again from the base and don't pile up.
        foreach (var stats in new[] { once, once.CalcStats() })
        {
            // Flat amounts are summed first and the percentages are added to one another, not
            // multiplied: (57 + 69.6 + 18) * 1.14 = 164.84.
            Assert.Equal((KnightAttack + 34.8f * 2 + 2 + 2 + 3 + 5 + 6) * (1 + 0.05f + 0.03f + 0.06f), stats.m_Dmg, 0.01f);
            Assert.Equal((KnightHP + 60 + 112.5f) * 1.03f, stats.m_HP, 0.01f);
            Assert.Equal((0.05f, true, 0.2f), (stats.m_CrossbowDmgBonus, stats.m_CrossbowStartNextLevel, stats.m_Stat_MysticalArrow_Speed));
            Assert.Equal((3.1f, 0.1f, 0), (stats.m_MoveSpeed, stats.m_Stat_BonusHealthKit, stats.m_Stat_MysticalArrow_Count));
        }
        // The hero's own stats take in level and flat evolution bonuses, here 625 + 60 HP, but
        // neither gear nor the 5% attack from evolution.
        Assert.Equal(new() { ["atk"] = KnightAttack, ["hp"] = KnightHP + 60 }, knight.GetStatHeroOnly());
    }

    [Fact]
    public void GearAndTheClanCountOnlyForAHeroThatIsOwned()
    {
        State.clan_data = new() { is_joined_clan = 1, clan_level = 8 };
        float boost = DBHelper.GetOwnClanPrivilege(ClanPrivilege.StatBoost);
        // Guards the next assertion: with a boost of zero it would hold even if the clan were
        // ignored.
        Assert.InRange(boost, 0.01f, 1);

        // At home the last run's boost means nothing.
        RunData.m_ClanStatBoostRatio = 0.5f;
        Assert.Equal(KnightAttack * (1 + boost), Own("Knight", level: 5).CalcStats().m_Dmg, 0.01f);

        // Worn only after the knight has been computed, whose expected attack has no weapon in it.
        // The ninja was never saved as owned, so he keeps his plain 45 and 370 and the default
        // weapon, with neither staff nor clan boost.
        Wear(EquipmentSlot.weapon, "MagicStaff", ItemRarity.Rare, level: 1);
        var locked = Some(DBHelper.GetHeroByNameCode("Ninja")).CalcStats();
        Assert.Equal((45, 370, true), (locked.m_Dmg, locked.m_HP, locked.m_Weapon.m_IsDefault));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(4, 2)]
    [InlineData(7, 3)]
    public void EvolvingRaisesTheUniqueSkill(int evolve, int level)
    {
        // The evolve levels in his row are 1, 3 and 5. Evolve 0 still gives skill level 1, 4 has
        // passed two of the steps, and 7 lies beyond the last and stays at 3.
        var ninja = Some(DBHelper.GetHeroByNameCode("Ninja"));
        ninja.m_Evolve = evolve;
        Assert.Equal([new(PerkType.ShadowClones, level)], ninja.CalcStats().m_HeroSkills);
    }

    [Fact]
    public void AnotherPlayersHeroOwesNothingToThisPlayersRows()
    {
        var knight = Own("Knight", level: 5);
        // Strong enough to stand out if it leaked: 300 grown to level 50 is 1770 attack, against
        // the 6 of the other player's staff.
        Wear(EquipmentSlot.weapon, "Crossbow", ItemRarity.Exalted, level: 50);
        List<DBPlayerHero> heroes = [new() { hero_name_code = "Knight", level = 5, evolve = 5 }];
        var staff = new DBPlayerEquipmentItem { uid = "staff", e_name_code = "MagicStaff", level = 1 };

        var friend = knight.CalcStats_Outsider(new DBPlayerEquipment { weapon = "staff" }, [staff], [], heroes, [], statBoost: 1);
        var rival = knight.CalcStats_Outsider2([Some(DBHelper.GetPlayerEquipmentFromDB(staff))], [], heroes, []);
        var unarmed = knight.CalcStats_Outsider2([], [], heroes, []);

        // Level 5 gives 57, evolve 5 adds 8 and 5%, and the staff 6, so 71 * 1.05 = 74.55. The
        // friend's statBoost of 1 doubles that.
        Assert.Equal((KnightAttack + 8 + 6) * 1.05f, rival.m_Dmg, 0.01f);
        Assert.Equal((rival.m_Dmg * 2, rival.m_CritChance), (friend.m_Dmg, friend.m_CritChance));
        // The ArmorMob from evolve 5 reaches the friend but not the rival, so the two computations
        // are not interchangeable.
        Assert.Equal((0.1f, 0), (friend.m_Stat_ReduceDmgMob, rival.m_Stat_ReduceDmgMob));
        Assert.True(unarmed.m_Weapon.m_IsDefault);
    }

    [Fact]
    public void LentGearIsAsHighAsThePlayersBestAndOutlastsAComputation()
    {
        var knight = Own("Knight", level: 1);
        // The only gear owned is at level 12, above the loan's min_level of 5, so the lent staff
        // is expected at 12.
        Wear(EquipmentSlot.helmet, "TravelerHelmet", ItemRarity.Common, level: 12);
        knight.LoadTrialEquipment(new() { weapon = new() { equip_name_code = "MagicStaff", rarity = 3, min_level = 5 } }, "");

        // Computed twice, since the second pass would lose the staff if the loan were not carried
        // over in the model.
        var stats = knight.CalcStats().CalcStats();
        Assert.Equal(("MagicStaff", 12, "TravelerHelmet"), (stats.m_Weapon.m_NameCode, stats.m_Weapon.m_Level, stats.m_Helmet?.m_NameCode));
    }

    [Fact]
    public void EveryPerkOfGearChangesAStat()
    {
        // Only public fields of primitive types are compared, so a perk that changed nothing but
        // an object or an enum field would count as idle.
        var fields = typeof(HeroModel).GetFields().Where(field => field.FieldType.IsPrimitive).ToList();
        var idle = Enum.GetValues<EquipmentPerk>().Where(perk =>
        {
            var hero = new HeroModel();
            // 1.9 remains above zero even when cut to a whole number, so a perk that feeds a count
            // still shows.
            hero.ApplyEquipmentPerk(new EquipmentPerkModel { namecode = perk.ToString(), value = 1.9f });
            return fields.TrueForAll(field => Equals(field.GetValue(hero), field.GetValue(new HeroModel())));
        });
        Assert.Equal([EquipmentPerk.None, EquipmentPerk.Scarecrow, EquipmentPerk.Pumpkin], idle);
    }

    [Theory]
    [InlineData(GameMode.DailyChallenge, 2 * MostHP)]
    [InlineData(GameMode.ClanBattle_Boss, 1.5f * MostHP)]
    [InlineData(GameMode.Endless, MostHP)]
    public void AModeAppliesOnlyItsOwnBoost(GameMode mode, float health)
    {
        // The run is set up before Live is read, because that first read creates the hero. Both
        // boosts are set in all three cases, so one applied in the wrong mode would change the
        // result.
        RunData.GoOnAs(mode);
        RunData.m_DailyChallengeAdvantage = DailyChallengeAdvantage.DoubleHP;
        RunData.m_ClanBattleStatBuffRatio = 0.5f;
        Assert.Equal(health, Live.m_HP);
    }

    static HeroModel Own(string code, int level, int evolve = 1)
    {
        var row = Some(DBHelper.GetDBPlayerHeroByNameCode(code));
        row.level = level;
        row.evolve = evolve;
        DBHelper.SavePlayerHero(row);
        return Some(DBHelper.GetHeroFromPlayerHero(row));
    }

    static void Wear(EquipmentSlot slot, string code, ItemRarity rarity, int level) =>
        Put(slot, new DBPlayerEquipmentItem { e_name_code = code, rarity = (int)rarity, level = level });

    /// <summary>
    /// The item needs its uid before the slot can point to it, and takes the loadout's playerUid so
    /// that both belong to the same player. Item and loadout are then both stored.
    /// </summary>
    static void Put<T>(EquipmentSlot slot, T item) where T : PlayerRow, new()
    {
        var worn = DBHelper.GetPlayerEquipment();
        item.uid = PlayerRow.NewUid();
        item.playerUid = worn.playerUid;
        worn.SetItem(slot, item.uid);
        DBHelper.AddNewItem(item);
        DBHelper.AddNewItem(worn);
    }
}
