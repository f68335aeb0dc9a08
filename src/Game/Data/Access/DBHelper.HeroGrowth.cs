/*
 * Works out what heroes gain from levels and evolve steps, what shards or ads they cost, and how
 * much EXP a run level needs. Bonuses are gathered from the hero configs over the whole roster,
 * because some of one hero's steps count for all. The shard requirements come from config lists,
 * with fixed numbers when a list does not fit. Shard and ad counters live in the saved state; only
 * the setter for ads saves by itself.
 */
using Gildrun.Core;
using Gildrun.Rules;

namespace Gildrun.Data;

public static partial class DBHelper
{
    const string UnlockedByAd = "is_unlock_hero_ad";
    const int LastTabledRunLevel = 60;
    const float UsualRunExp = 100;

    /// <summary>
    /// Each position matches the same position in the shard requirement list. The order must rise,
    /// since GetHeroShardUnlock takes the last tier that is not above the rarity.
    /// </summary>
    static readonly ItemRarity[] s_UnlockTiers =
        [ItemRarity.Common, ItemRarity.UnCommon, ItemRarity.Rare, ItemRarity.Legendary, ItemRarity.Mythical];

    /// <summary>What a hero has earned by its own level, and what any owned hero's level gives to all.</summary>
    public static List<EquipmentStat> GetHeroLevelBonusStat(string? heroNameCode, List<DBPlayerHero>? listHeroes = null) =>
    [
        .. from hero in listHeroes ?? GetListPlayerHeros()
           from bonus in GetHeroConfigByNameCode(hero.hero_name_code)?.data.level_stat_bonus ?? []
           where hero.level >= bonus.level && (hero.hero_name_code == heroNameCode || bonus.allHero > 0)
           select BonusStat(bonus.stat_Type, bonus.stat_Value),
    ];

    /// <summary>The same for the evolve steps, which can give abilities too.</summary>
    public static (List<EquipmentStat> stats, List<EquipmentPerkModel> abilities) GetHeroEvolveBonusStat(
        string? heroNameCode, List<DBPlayerHero>? listHeroes = null)
    {
        // A hero's own steps count, and so do steps of other owned heroes marked for all. Each
        // bonus then lands in one list only: is_ability below 1 is a stat, 1 or more an ability.
        List<EvolveBonusStat> earned =
        [
            .. from hero in listHeroes ?? GetListPlayerHeros()
               from step in EvolveSteps(hero.hero_name_code, hero.evolve)
               where hero.hero_name_code == heroNameCode || step.allHero > 0
               from bonus in step.stats
               select bonus,
        ];
        var stats = earned.Where(bonus => bonus.is_ability < 1).Select(bonus => BonusStat(bonus.stat_Type, bonus.stat_Value));
        return ([.. stats], Abilities(earned));
    }

    /// <summary>
    /// Looks at this one hero only, without the steps that others give to all. The evolve is passed
    /// in, so it need not be the hero's present one.
    /// </summary>
    public static List<EquipmentPerkModel> GetHeroEvolveBonusAbility(string? heroNameCode, int evolve) =>
        Abilities(EvolveSteps(heroNameCode, evolve).SelectMany(step => step.stats));

    public static int GetHeroShard(string name_code) => GetHeroShard(GetGameData(), name_code);

    public static int GetHeroShard(DBGameData? gameData, string name_code) => gameData?.data.shards.GetValueOrDefault(name_code) ?? 0;

    /// <summary>
    /// Changes the state without saving, unlike SetHeroAdByNamecode.
    /// </summary>
    public static void SetHeroShard(string name_code, int num) => State.shards[name_code] = num;

    public static List<int> GetHeroShardUnlockList() => GetConfigIntList("unlock_hero_shard_require", "20|40|60|80|100", '|');

    public static List<int> GetEvolveHeroShardRequireList() => GetConfigIntList("evolve_hero_shard_require", "10|20|30|40", '|');

    public static int GetHeroShardUnlock(ItemRarity rarity, List<int>? requirements = null)
    {
        const int Fallback = 80;
        requirements ??= GetHeroShardUnlockList();
        // A list shorter than the five tiers, or a rarity that the enum does not define, gives 80.
        if (requirements.Count < s_UnlockTiers.Length || !Enum.IsDefined(rarity)) return Fallback;

        // A rarity between two tiers takes the lower one's number. With the default list, Rare is
        // at position 2 and needs 60 shards.
        return requirements[Array.FindLastIndex(s_UnlockTiers, tier => tier <= rarity)];
    }

    public static int GetHeroShardUnlock(int rarity, List<int>? requirements = null) =>
        GetHeroShardUnlock((ItemRarity)rarity, requirements);

    public static int GetEvolveHeroShardRequire(int cur_evolve, List<int>? requirements = null)
    {
        const int Fallback = 100;
        requirements ??= GetEvolveHeroShardRequireList();
        // With the default list, evolve 1 needs 10 shards and evolve 4 needs 40. At 0, at 5 and
        // above, or past the end of a short list, the answer is 100.
        return cur_evolve is >= 1 and < HighestEvolve && cur_evolve <= requirements.Count ? requirements[cur_evolve - 1] : Fallback;
    }

    /// <summary>
    /// An unset value reads as 0, so the ad unlock is open until SetUnlockHeroByAd stores 1.
    /// </summary>
    public static bool CanUnlockHeroByAd() => UserData.GetDataInt(UnlockedByAd, 0) < 1;

    public static void SetUnlockHeroByAd() => UserData.SetDataInt(UnlockedByAd, 1);

    public static int GetHeroAdByNamecode(string namecode) => State.ad_unlock_hero.GetValueOrDefault(namecode);

    public static void SetHeroAdByNamecode(string namecode, int ads_count) => SetAndSave(State.ad_unlock_hero, namecode, ads_count);

    /// <summary>Whether the heroes' button calls.</summary>
    public static bool CanUpgradeAnyHero() => OfflineLogic.CanImproveAny(GetAllPlayersHeroModels());

    public static DBHeroUpgrade? GetHeroUpgradeAt(int level, List<DBHeroUpgrade>? upgrades = null) =>
        First(row => row.level == level, upgrades);

    public static List<DBLevelInGame> GetAllLevelEXP() => GetList<DBLevelInGame>();

    /// <summary>The EXP that a level needs inside a run. Past the table, each level needs one per cent of level 60 more.</summary>
    public static float GetEXPIngameOfLevel(int level, bool is_endless)
    {
        if (First<DBLevelInGame>(row => row.level == level) is { } row) return is_endless ? row.exp_endless : row.exp;
        // A gap within the table gives 100, and so does a level above it when level 60 has no row.
        // The second test also makes sure that the call below finds its row and goes no deeper.
        if (level <= LastTabledRunLevel || First<DBLevelInGame>(last => last.level == LastTabledRunLevel) is null) return UsualRunExp;

        // Level 75 is 15 past the table and needs 1.15 times the EXP of level 60, in the endless
        // or the usual column alike.
        return GetEXPIngameOfLevel(LastTabledRunLevel, is_endless) * (1 + (level - LastTabledRunLevel) * 0.01f);
    }

    /// <summary>
    /// Take comes before the filter, so empty steps use up an evolve too: at evolve 3 with an empty
    /// second step, the first and third remain. Filtering first would hand out a later step too
    /// early.
    /// </summary>
    static IEnumerable<HeroEvolveBonusStat> EvolveSteps(string? heroNameCode, int evolve) =>
        (GetHeroConfigByNameCode(heroNameCode)?.data.evolve_stat_bonus ?? []).Take(evolve).Where(step => step.empty_level < 1);

    static List<EquipmentPerkModel> Abilities(IEnumerable<EvolveBonusStat> bonuses) =>
    [
        .. bonuses.Where(bonus => bonus.is_ability >= 1)
            .Select(bonus => new EquipmentPerkModel { namecode = bonus.stat_Type, value = bonus.stat_Value }),
    ];

    static EquipmentStat BonusStat(string type, float value) => new() { m_StatType = Enums.Named<ItemStatType>(type), value = value };

    static void SetAndSave(Dictionary<string, int> counters, string key, int count)
    {
        counters[key] = count;
        SaveGameData();
    }
}
