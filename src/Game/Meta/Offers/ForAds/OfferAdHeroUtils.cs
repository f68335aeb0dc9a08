using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.Offers;

/// <summary>The hero who joins for a few ads: each whose row names an account level for it, the earliest first.</summary>
public static class OfferAdHeroUtils
{
    /// <summary>Under it are stored the start of its window and its last showing.</summary>
    public const string Key = "offer_ad_hero";

    public const string AdPlace = "watch_ad_claim_hero";

    const int Never = -1;

    static readonly AdOfferQueue s_Queue = new(Key, state => state.hero_for_ads_data, Candidates, Window);

    static bool IsUnlocked => GameConfigManager.getInstance() is { CF_ENABLE_AD_HERO_OFFER: true } config
        && PlayerProgress.Read().HasReached(config.CF_UNLOCK_OFFER_AD_HERO_CHAPTER, config.CF_UNLOCK_OFFER_AD_HERO_LEVEL);

    static bool CanBeEarned => GetAdHeroViewRequirement(DBHelper.CurrentGameData) > 0;

    public static DBHeroConfig? GetCurrentAdHero() => DBHelper.GetHeroConfigByNameCode(s_Queue.Current);

    /// <inheritdoc cref="OfferAdUtils.CanShowAdOffer"/>
    public static bool CheckShouldShow() => IsUnlocked && s_Queue.Check();

    public static bool CanShowAdHero() => CheckShouldShow() && CanBeEarned;

    /// <inheritdoc cref="OfferWindow.SecondsLeft"/>
    public static double GetSecondsLeft() => IsUnlocked && CanBeEarned ? s_Queue.SecondsLeft() : 0;

    /// <summary>The ads that the current hero costs, by his rarity; -1 when he cannot be earned.</summary>
    public static int GetAdHeroViewRequirement(DBGameData gameData)
    {
        if (DBHelper.GetHeroConfigByNameCode(gameData.data.hero_for_ads_data.current_ad_hero_offer) is not { } hero) return Never;

        var rarity = (ItemRarity)hero.rarity;
        return Rarities.Tier(rarity) switch
        {
            ItemRarity.Epic => DBHelper.GetConfigInt("ad_hero_requirement_Epic", 5),
            ItemRarity.Legendary => DBHelper.GetConfigInt("ad_hero_requirement_Legendary", 10),
            _ => DBHelper.GetConfigInt($"ad_hero_requirement_{rarity}", Never),
        };
    }

    /// <summary>The caller saves.</summary>
    public static void RemoveOfferAdHero(DBGameData gameData) => s_Queue.Retire(gameData.data);

    static IEnumerable<string> Candidates() => DBHelper.GetListHeroConfigs()
        .Where(hero => hero.data.unlock_ad_level >= 1 && hero.data.unlock_ad_level <= DBHelper.CurrentGameData.level)
        .OrderBy(hero => hero.data.unlock_ad_level)
        .Select(hero => hero.hero_name_code);

    static OfferWindow Window() => new(DBHelper.GetConfigString("offer_ad_hero_duration"), DBHelper.GetConfigString("offer_ad_hero_repeat"));
}
