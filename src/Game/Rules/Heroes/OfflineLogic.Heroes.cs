using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Heroes;
using Gildrun.Net;
using Gildrun.Services;
using static Gildrun.Meta.Offers.LimitedOfferUtils;

namespace Gildrun.Rules;

// Unlocking, raising, evolving and hiring heroes. A status says what the player agreed to; what he holds is read anew.
public static partial class OfflineLogic
{
    public const string UnlockHeroAdPlace = "unlock_hero_ad";

    public static UnlockHeroResponse UnlockHero(HeroLevelUpStatus status, HeroModel heroModel) => Operation(gameData =>
    {
        if (status is not { hero_status: HeroStatus.Unlock, can_upgrade: true }) return Refuse<UnlockHeroResponse>(status.error_code);
        if (OwnsHero(heroModel)) return Refuse<UnlockHeroResponse>(ErrorCode.NONE);

        int needed = ShardsToUnlock(heroModel);
        if (DBHelper.GetHeroShard(heroModel.m_NameCode) < needed) return Refuse<UnlockHeroResponse>(ErrorCode.HERO_NOT_ENOUGH_SHARD);

        SpendShards(gameData, heroModel, needed, "unlock_hero");
        return Welcome(gameData, heroModel);
    });

    /// <summary>Unlocks without shards, once an account. The caller has counted the ads.</summary>
    public static UnlockHeroResponse UnlockHeroByAd(HeroLevelUpStatus status, HeroModel heroModel) => Operation(gameData =>
    {
        if (status.hero_status != HeroStatus.Unlock) return Refuse<UnlockHeroResponse>(status.error_code);
        if (OwnsHero(heroModel) || !DBHelper.CanUnlockHeroByAd()) return Refuse<UnlockHeroResponse>(ErrorCode.NONE);

        DBHelper.SetUnlockHeroByAd();
        return Welcome(gameData, heroModel);
    });

    /// <summary>The ads that are still to be watched for this hero: as many in all as he needs shards.</summary>
    public static int GetMissingHeroAds(HeroModel hero) =>
        Math.Max(0, ShardsToUnlock(hero) - DBHelper.GetHeroAdByNamecode(hero.m_NameCode));

    /// <summary>Counts an ad that was watched for this hero.</summary>
    public static BaseResponse CountHeroAd(HeroModel hero) => Operation(_ => AddHeroAds(hero, 1));

    /// <summary>Settles as many of a hero's missing ads as the player has skip tokens; all of them for who does without ads.</summary>
    public static BaseResponse SkipHeroAds(HeroModel hero) => Operation(_ =>
    {
        int missing = GetMissingHeroAds(hero);
        if (QLAdUtils.CheckRemoveAds()) return AddHeroAds(hero, missing);

        int tokens = Math.Min(missing, QLAdUtils.GetSkipAdsToken());
        if (tokens > 0) QLAdUtils.ConsumeSkipAdsToken(UnlockHeroAdPlace, tokens);
        return AddHeroAds(hero, tokens);
    });

    public static LevelUpHeroResponse LevelUp(HeroLevelUpStatus status, HeroModel heroModel) => Operation(gameData =>
    {
        if (status.hero_status != HeroStatus.LevelUp || !(status.can_upgrade || status.can_free_ad_upgrade))
            return Refuse<LevelUpHeroResponse>(status.error_code);
        if (RowAsShown(heroModel) is not { } hero) return Refuse<LevelUpHeroResponse>(ErrorCode.NONE);
        if (DBHelper.GetHeroUpgradeAt(hero.level) is not { } price || hero.level >= gameData.level)
            return Refuse<LevelUpHeroResponse>(ErrorCode.HERO_LEVEL_MAX);

        var offer = DBHelper.GetAdUpgradeData(gameData, nameof(GameFeature.UpgradeHero));
        if (status.can_free_ad_upgrade && !offer.isShowingAdUpgrade) return Refuse<LevelUpHeroResponse>(ErrorCode.NONE);
        if (!status.can_free_ad_upgrade && LacksLevelPrice(gameData, price) is { } refusal) return refusal;

        offer.CheckNewDay();
        if (status.can_free_ad_upgrade) offer.SetShowAdUpgrade(false);
        else PayLevel(gameData, heroModel, price, offer);

        QLGameLog.LogLevelUpHero(heroModel, price.price, price.material);
        hero.level++;
        RecordTrigger(gameData, TriggerType.LevelUpHero, hero.level);
        Deeds.Record(Deed.UpgradeHero);
        StoreHero(hero);
        return Done<LevelUpHeroResponse>();
    });

    /// <summary>The facade's entry, which changes nothing: a level is bought with <see cref="LevelUp"/>.</summary>
    public static LevelUpHeroResponse LevelUpHero(HeroModel heroModel) => Done<LevelUpHeroResponse>();

    public static BaseResponse Evolve(HeroEvolveStatus status, HeroModel heroModel) => Operation(gameData =>
    {
        if (!status.can_evolve) return Refuse<BaseResponse>(status.error_code);
        if (RowAsShown(heroModel) is not { } hero || hero.evolve != status.current_evolve) return Refuse<BaseResponse>(ErrorCode.NONE);

        var now = CheckEvolveStatus(heroModel, gameData);
        if (!now.can_evolve) return Refuse<BaseResponse>(now.error_code);

        QLGameLog.LogEvolveHero(heroModel, now.need_shard);
        hero.evolve++;
        SpendShards(gameData, heroModel, now.need_shard, "evolve_hero", hero.evolve);
        RecordTrigger(gameData, TriggerType.EvolveHero, hero.evolve);
        StoreHero(hero);
        return Done<BaseResponse>();
    });

    /// <summary>Uses up one of the day's hires. The caller has shown the ad, and tells the run who is hired.</summary>
    public static BaseResponse HireHero() => Operation(gameData =>
    {
        if (HireHeroUtils.GetHiresLeft() < 1) return Refuse<BaseResponse>(ErrorCode.NONE);

        gameData.data.hire_hero_time++;
        return Done<BaseResponse>();
    });

    static bool OwnsHero(HeroModel hero) => DBHelper.GetDBPlayerHeroByNameCode(hero.m_NameCode) is not null;

    /// <summary>The hero's row, unless he has grown since the screen read him.</summary>
    static DBPlayerHero? RowAsShown(HeroModel shown) =>
        DBHelper.GetDBPlayerHeroById(shown.m_PlayerHeroUId) is { } row && row.level == Math.Max(shown.m_Level, 1) ? row : null;

    static UnlockHeroResponse Welcome(DBGameData gameData, HeroModel heroModel)
    {
        var hero = DBPlayerHero.New(DBHelper.GetPlayerId(), heroModel.m_NameCode);
        RecordTrigger(gameData, TriggerType.UnlockHero, hero.hero_name_code);
        StoreHero(hero);
        QLGameLog.LogUnlockhero(heroModel);
        return new() { success = 1, data = new UnlockHeroData { player_hero = hero } };
    }

    static void StoreHero(DBPlayerHero hero)
    {
        DBHelper.SavePlayerHero(hero);
        TaskCreator.AddTaskUpdateHeroId(hero.uid);
        GameUtils.CalcPowerHero(doSaveGameData: false);
    }

    static BaseResponse AddHeroAds(HeroModel hero, int ads)
    {
        DBHelper.SetHeroAdByNamecode(hero.m_NameCode, DBHelper.GetHeroAdByNamecode(hero.m_NameCode) + ads);
        return Done<BaseResponse>();
    }

    static void SpendShards(DBGameData gameData, HeroModel hero, int amount, string location, int? evolve = null)
    {
        string name = hero.m_NameCode;
        int held = DBHelper.GetHeroShard(name);
        DBHelper.SetHeroShard(name, held - amount);
        var change = GameTracking.Change(amount, held, held - amount, ("item_name_code", name), ("item_id", name), ("evolve", evolve));
        GameTracking.TrackAssetDecrease(gameData, "hero_shard", location, change);
    }

    static LevelUpHeroResponse? LacksLevelPrice(DBGameData gameData, DBHeroUpgrade price) => WhyNoLevelUp(price, gameData) switch
    {
        ErrorCode.NONE => null,
        ErrorCode.RUBY_NOT_ENOUGH => LacksRuby<LevelUpHeroResponse>(gameData, price.ruby_price),
        ErrorCode.HERO_LEVEL_UP_NOT_ENOUGH_GOLD and var code => new() { error_code = code, gold_need = (int)(price.price - gameData.gold) },
        var code => Refuse<LevelUpHeroResponse>(code),
    };

    static void PayLevel(DBGameData gameData, HeroModel hero, DBHeroUpgrade price, AdUpgradeData offer)
    {
        const string Location = "level_up_hero";
        (string, object?)[] about = [("item_name_code", hero.m_NameCode), ("item_id", hero.m_NameCode), ("item_level", price.level + 1)];
        if (price.price > 0) DBHelper.DecreaseGold(gameData, price.price, Location, Details(about));
        if (price.ruby_price > 0) DBHelper.DecreaseRuby(gameData, price.ruby_price, Location, Details(about));
        if (price.material > 0)
        {
            int held = gameData.data.hero_material;
            gameData.data.hero_material -= price.material;
            var change = GameTracking.Change(price.material, held, held - price.material, about);
            GameTracking.TrackAssetDecrease(gameData, "hero_material", Location, change);
        }
        offer.CountPaidUpgrade();
    }
}
