using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

public static partial class OfflineLogic
{
    /// <summary>The level-ups that an ad can pay for leave out every fifth level.</summary>
    const int LevelsPerMilestone = 5;

    /// <summary>True when the player can unlock, level up or evolve this hero now.</summary>
    public static bool CanImproveHero(HeroModel hero) =>
        CheckLevelUpStatus(hero) is { can_upgrade: true } or { can_free_ad_upgrade: true } || CheckEvolveStatus(hero).can_evolve;

    /// <summary>An offer of a free level counts as shown from this check on.</summary>
    public static HeroLevelUpStatus CheckLevelUpStatus(HeroModel hero)
    {
        if (!hero.m_IsUnlock) return CheckUnlock(hero);

        var freeUpgrade = DBHelper.GetAdUpgradeData(nameof(GameFeature.UpgradeHero));
        freeUpgrade.CheckNewDay();
        if (DBHelper.GetHeroUpgradeAt(Math.Max(hero.m_Level, 1)) is not { } price || DBHelper.GetGameData() is not { } gameData)
            return new() { hero_status = HeroStatus.LevelUp, error_code = ErrorCode.HERO_LEVEL_MAX };

        int refusal = WhyNoLevelUp(price, gameData);
        bool isFree = refusal != ErrorCode.NONE && hero.m_Level % LevelsPerMilestone != 0 && hero.m_Level < gameData.level
            && freeUpgrade.IsFreeAdUpgradeAvailable();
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

    public static HeroEvolveStatus CheckEvolveStatus(HeroModel hero)
    {
        int held = DBHelper.GetHeroShard(hero.m_NameCode);
        if (!hero.m_IsUnlock) return new(ErrorCode.HERO_EVOLVE_LOCKED, 0, DBHelper.GetHeroShardUnlock(hero.m_Rarity), held);

        int stage = Math.Clamp(hero.m_Evolve, 1, DBHelper.HighestEvolve);
        int needed = DBHelper.GetEvolveHeroShardRequire(stage);
        int refusal = stage == DBHelper.HighestEvolve ? ErrorCode.HERO_EVOLVE_REACH_MAX : WhyNoShards(held, needed);
        return new(refusal, stage, needed, held);
    }

    static HeroLevelUpStatus CheckUnlock(HeroModel hero)
    {
        int held = DBHelper.GetHeroShard(hero.m_NameCode);
        int needed = DBHelper.GetHeroShardUnlock(hero.m_Rarity);
        return new()
        {
            hero_status = HeroStatus.Unlock,
            error_code = WhyNoShards(held, needed),
            can_upgrade = held >= needed,
            shard_require = needed,
            current_shard = held,
        };
    }

    static int WhyNoShards(int held, int needed) => held < needed ? ErrorCode.HERO_NOT_ENOUGH_SHARD : ErrorCode.NONE;

    static int WhyNoLevelUp(DBHeroUpgrade price, DBGameData gameData) =>
        price.level >= gameData.level ? ErrorCode.HERO_LEVEL_MAX
        : gameData.data.hero_material < price.material ? ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_ELEMENT
        : gameData.gold < price.price ? ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_GOLD
        : gameData.ruby < price.ruby_price ? ErrorCode.RUBY_NOT_ENOUGH
        : ErrorCode.NONE;
}
