using Gildrun.Battle.Run;
using Gildrun.Core;

namespace Gildrun.Data;

// From level, talents and equipment to stats. Each computation answers a new record and may be repeated on its own result.
public sealed partial class HeroModel
{
    /// <summary>The stats of one of the player's own heroes.</summary>
    /// <param name="clanBoost">Null for the one that holds now.</param>
    public HeroModel CalcStats(float? clanBoost = null)
    {
        if (!m_ForceEquipment) LoadEquipments();
        return Calc(null, null, clanBoost ?? ClanBoost, withAbilities: true);
    }

    /// <summary>The stats of another player's hero, from that player's rows.</summary>
    public HeroModel CalcStats_Outsider(
        DBPlayerEquipment playerEquipment, List<DBPlayerEquipmentItem> listEquipments, List<DBPlayerAlchemyStoneItem> listStones,
        List<DBPlayerHero> listHeroes, List<DBPlayerUpgrade> listUpgrade, float statBoost = 0)
    {
        LoadEquipments(playerEquipment, listEquipments, listStones);
        return Calc(listHeroes, listUpgrade, statBoost, withAbilities: true);
    }

    /// <summary>The stats of an arena opponent, from the items that he wears; the abilities of his evolve steps do not count.</summary>
    public HeroModel CalcStats_Outsider2(
        List<EquipmentModel> listEquipment, List<AlchemyStoneModel> listAlchemy,
        List<DBPlayerHero> listHeroes, List<DBPlayerUpgrade> listUpgrade, float statBoost = 0)
    {
        LoadEquipments(listEquipment, listAlchemy);
        return Calc(listHeroes, listUpgrade, statBoost, withAbilities: false);
    }

    /// <summary>"atk" and "hp" without talents, equipment and percentages.</summary>
    /// <param name="heroes">Null means the player's own.</param>
    public Dictionary<string, float> GetStatHeroOnly(List<DBPlayerHero>? heroes = null)
    {
        var hero = Bare(DBHelper.GetHeroConfigById(m_HeroConfigId));
        DBHelper.GetHeroLevelBonusStat(m_NameCode, heroes).ForEach(hero.ApplyStat);
        DBHelper.GetHeroEvolveBonusStat(m_NameCode, heroes).stats.ForEach(hero.ApplyStat);
        hero.Boost(ClanBoost);
        return new() { [nameof(ItemStatType.atk)] = hero.m_Dmg, [nameof(ItemStatType.hp)] = hero.m_HP };
    }

    /// <summary>The same after his next level, with the bonus that may come with it.</summary>
    public Dictionary<string, float> GetNextStatHeroOnly()
    {
        var next = Clone();
        next.m_Level++;
        return next.GetStatHeroOnly(DBHelper.GetListPlayerHeros().ConvertAll(row => row.hero_name_code == m_NameCode
            ? new DBPlayerHero { hero_name_code = m_NameCode, level = next.m_Level, evolve = row.evolve }
            : row));
    }

    /// <summary>The same hero as the configuration has him: not owned, and without levels.</summary>
    public HeroModel? GetHeroDataFromDB() => DBHelper.GetHeroFromConfig(DBHelper.GetHeroConfigById(m_HeroConfigId));

    /// <summary>Raises attack and HP by a share; one below zero is none.</summary>
    public void Boost(float share)
    {
        if (share <= 0) return;
        m_Dmg *= 1 + share;
        m_HP *= 1 + share;
    }

    float ClanBoost => m_IsUnlock ? GameDataManager.getInstance().ClanBoost : 0;

    // Null for the rows of heroes and talents means the player's own.
    HeroModel Calc(List<DBPlayerHero>? heroes, List<DBPlayerUpgrade>? talents, float boost, bool withAbilities)
    {
        Normalize();
        var config = DBHelper.GetHeroConfigById(m_HeroConfigId);
        var hero = Bare(config);
        var evolved = DBHelper.GetHeroEvolveBonusStat(m_NameCode, heroes);
        DBHelper.GetListUpgradeStat(talents).ForEach(hero.ApplyStat);
        DBHelper.GetHeroLevelBonusStat(m_NameCode, heroes).ForEach(hero.ApplyStat);
        evolved.stats.ForEach(hero.ApplyStat);
        if (withAbilities) evolved.abilities.ForEach(hero.ApplyEquipmentPerk);
        hero.WearEquipmentOf(this);
        hero.ApplyEquipment();

        hero.m_HP = (hero.m_HP + hero.m_BonusHPFlat) * (1 + hero.m_BonusHPPercent);
        hero.m_Dmg = (hero.m_Dmg + hero.m_BonusATKFlat) * (1 + hero.m_BonusATKPercent);
        hero.Boost(boost);
        hero.m_HeroSkills = m_HeroSkills = UniqueSkills(config?.perk);
        return hero;
    }

    /// <summary>This hero at his level, with nothing else added.</summary>
    HeroModel Bare(DBHeroConfig? config)
    {
        var upgrade = m_Level > 1 ? DBHelper.GetHeroUpgradeAt(m_Level - 1) : null;
        return new HeroModel
        {
            m_PlayerHeroUId = m_PlayerHeroUId,
            m_HeroConfigId = m_HeroConfigId,
            m_Name = m_Name,
            m_NameCode = m_NameCode,
            m_Rarity = m_Rarity,
            m_BaseDmg = m_BaseDmg,
            m_BaseHP = m_BaseHP,
            m_BasePower = m_BasePower,
            m_IsUnlock = m_IsUnlock,
            m_Level = m_Level,
            m_Evolve = m_Evolve,
            m_SkinName = m_SkinName,
            m_SkinNameCode = m_SkinNameCode,
            m_SkinWeaponName = m_SkinWeaponName,
            m_Data = config?.data,
            m_HP = m_BaseHP + (upgrade?.hp ?? 0),
            m_Dmg = m_BaseDmg + (upgrade?.atk ?? 0),
            m_Crit = config?.crit_dmg ?? 0,
            m_CritChance = config?.crit_chance ?? 0,
            m_MoveSpeed = config?.base_move_speed ?? 0,
        };
    }

    void ApplyEquipment()
    {
        if (!m_Weapon.m_IsDefault)
        {
            m_Dmg += m_Weapon.calcDMGValue();
            ApplyPerksOf(DBHelper.GetFakeEquipment(m_Weapon.m_NameCode, (int)m_Weapon.m_Rarity, m_Weapon.m_Level));
        }
        foreach (var gear in m_ListGear)
        {
            if (gear.main_stat == nameof(ItemStatType.atk)) m_Dmg += gear.CalcMainStat();
            if (gear.main_stat == nameof(ItemStatType.hp)) m_HP += gear.CalcMainStat();
            ApplyPerksOf(gear);
        }
        m_ListAlchemyStones.ForEach(ApplyPerksOf);
    }

    // A stone gains a perk at every step of rarity, gear only at the first step of each colour.
    void ApplyPerksOf(OwnedItemModel? item)
    {
        if (item?.m_ListPerks is not { } perks) return;
        for (var step = ItemRarity.Common; (int)step <= item.m_Rarity && step <= ItemRarity.Exalted; step++)
        {
            if (item is AlchemyStoneModel || Rarities.Tier(step) == step) ApplyEquipmentPerk(perks.At((int)step));
        }
    }

    List<HeroSkillNameLevel> UniqueSkills(HeroUniquePerk? perk)
    {
        if (perk is not { skill_name.Length: > 0 }) return [];
        int level = perk.evolve_levels.Count(evolve => evolve <= m_Evolve);
        return level > 0 ? [new(Enums.Named<PerkType>(perk.skill_name), level)] : [];
    }
}
