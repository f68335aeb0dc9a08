using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// What a hero's next step costs, and whether the player can take it.
public static partial class OfflineLogic
{
    /// <summary>An offer of a free level counts as shown from this check on.</summary>
    public static HeroLevelUpStatus CheckLevelUpStatus(HeroModel hero) => CheckLevelUpStatus(hero, DBHelper.GetGameData());

    /// <summary>The same for one of many heroes, from rows that the caller has read once; what he leaves out is read here.</summary>
    public static HeroLevelUpStatus CheckLevelUpStatus(
        HeroModel hero, DBGameData? gameData, DBHeroConfig? heroConfig = null, List<int>? listRequireShard = null,
        List<DBHeroUpgrade>? listDBUpgrade = null)
    {
        if (!hero.m_IsUnlock)
            return CheckUnlock(DBHelper.GetHeroShard(gameData, hero.m_NameCode), ShardsToUnlock(hero, heroConfig, listRequireShard));

        var freeUpgrade = DBHelper.GetAdUpgradeData(gameData, nameof(GameFeature.UpgradeHero));
        freeUpgrade.CheckNewDay();
        if (gameData is null || DBHelper.GetHeroUpgradeAt(Math.Max(hero.m_Level, 1), listDBUpgrade) is not { } price)
            return new() { hero_status = HeroStatus.LevelUp, error_code = ErrorCode.HERO_LEVEL_MAX };

        int refusal = WhyNoLevelUp(price, gameData);
        bool isFree = refusal != ErrorCode.NONE && hero.m_Level < gameData.level && freeUpgrade.IsAvailableAt(hero.m_Level);
        if (isFree) freeUpgrade.SetShowAdUpgrade(true);
        return new()
        {
            hero_status = HeroStatus.LevelUp,
            error_code = refusal,
            can_upgrade = refusal == ErrorCode.NONE,
            can_free_ad_upgrade = isFree,
            gold_require = price.price,
            ruby_require = price.ruby_price,
            element_require = price.material,
            current_element = gameData.data.hero_material,
        };
    }

    public static HeroEvolveStatus CheckEvolveStatus(HeroModel hero) => CheckEvolveStatus(hero, DBHelper.GetGameData());

    /// <summary>The same for one of many heroes, from rows that the caller has read once; what he leaves out is read here.</summary>
    public static HeroEvolveStatus CheckEvolveStatus(
        HeroModel hero, DBGameData? gameData, DBHeroConfig? heroConfig = null, List<int>? listEvolveShard = null,
        List<int>? listUnlockShard = null)
    {
        int held = DBHelper.GetHeroShard(gameData, hero.m_NameCode);
        if (!hero.m_IsUnlock) return new(ErrorCode.HERO_EVOLVE_LOCKED, 0, ShardsToUnlock(hero, heroConfig, listUnlockShard), held);

        int stage = Math.Clamp(hero.m_Evolve, 1, DBHelper.HighestEvolve);
        int needed = DBHelper.GetEvolveHeroShardRequire(stage, listEvolveShard);
        int refusal = stage == DBHelper.HighestEvolve ? ErrorCode.HERO_EVOLVE_REACH_MAX : WhyNoShards(held, needed);
        return new(refusal, stage, needed, held);
    }

    public static bool HasHeroEvolve() => DBHelper.GetAllPlayersHeroModels().Exists(hero => CheckEvolveStatus(hero).can_evolve);

    /// <summary>
    /// True when the player can unlock or evolve one of these heroes now, or pay a level of the one who fights. The others' levels would call
    /// for ever.
    /// </summary>
    public static bool CanImproveAny(List<HeroModel> heroes)
    {
        var gameData = DBHelper.GetGameData();
        var unlockShards = DBHelper.GetHeroShardUnlockList();
        var evolveShards = DBHelper.GetEvolveHeroShardRequireList();
        var levels = DBHelper.GetList<DBHeroUpgrade>();
        string? fighter = DBHelper.GetCurrentHero()?.m_NameCode;
        return heroes.Exists(hero =>
            (!hero.m_IsUnlock || hero.m_NameCode == fighter) && CheckLevelUpStatus(hero, gameData, null, unlockShards, levels).can_upgrade
            || CheckEvolveStatus(hero, gameData, null, evolveShards, unlockShards).can_evolve);
    }

    static HeroLevelUpStatus CheckUnlock(int held, int needed) => new()
    {
        hero_status = HeroStatus.Unlock,
        error_code = WhyNoShards(held, needed),
        can_upgrade = held >= needed,
        shard_require = needed,
        current_shard = held,
    };

    static int ShardsToUnlock(HeroModel hero, DBHeroConfig? config = null, List<int>? requirements = null) =>
        DBHelper.GetHeroShardUnlock(config?.rarity ?? (int)hero.m_Rarity, requirements);

    static int WhyNoShards(int held, int needed) => held < needed ? ErrorCode.HERO_NOT_ENOUGH_SHARD : ErrorCode.NONE;

    static int WhyNoLevelUp(DBHeroUpgrade price, DBGameData gameData) =>
        price.level >= gameData.level ? ErrorCode.HERO_LEVEL_MAX
        : gameData.data.hero_material < price.material ? ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_ELEMENT
        : gameData.gold < price.price ? ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_GOLD
        : gameData.ruby < price.ruby_price ? ErrorCode.RUBY_NOT_ENOUGH
        : ErrorCode.NONE;
}
