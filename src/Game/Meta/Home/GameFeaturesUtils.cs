using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Services;
using static Gildrun.Data.GameFeature;

namespace Gildrun.Meta.Home;

/// <summary>The one gate of the game's optional features.</summary>
public static partial class GameFeaturesUtils
{
    /// <summary>The features that are announced, in the order of their announcements.</summary>
    internal static IReadOnlyList<GameFeature> Announced { get; } =
    [
        Loadout, Alchemy, Talent, ChapterChest, PlayStory, DailyMission, GameFeature.Shop, BeginnerChallenge, FirstDailyRuby, DailyReward,
        Patrol, MonthlyCard, BattlePass, PiggyBank, DailyEvent, GrowthFund, AdRewards, SeasonEvent, Clan, Friends, FirstPurchaseReward,
        EndlessMode, DailyChallenge, Monopoly, WhackAMole, BounceWick, Pet, Graveyard, Arena, TimeTrial,
    ];

    public static bool IsUnlockedFeature(GameFeature feature) => Constants.ENABLE_ALL_FEATURES || feature switch
    {
        StoryMode or GameFeature.Stamina => true,
        ChallengeMode or QuickPatrol or GoldMine or BossRaid or LimitedOffer or InviteFriend => CanUnlockFeature(feature),
        UpgradeHero or EvolveHero or UpgradeEquipment or ScrapEquipment or FuseEquipment => CanUnlockFeature(Loadout),
        AdRewards when !MonetizationManager.EnableAdsRewards() => false,
        _ => DBHelper.State.IsUnlockedFeature(GateOf(feature)),
    };

    /// <summary>Stores the mark that ends a feature's announcement.</summary>
    public static void SetUnlockFeature(GameFeature feature)
    {
        DBHelper.State.SetUnlockedFeature(feature);
        DBHelper.SaveGameData();
        var player = PlayerProgress.Read();
        QLGameLog.FirebaseLogEvent(QLGameLogCode.feature_unlock, new()
        {
            ["feature_name"] = $"{feature}",
            ["chapter_id"] = $"{player.BestWorld}",
            ["level_account"] = $"{player.Level}",
        });
    }

    /// <summary>Who has found a feature by himself must not hear later that it is unlocked.</summary>
    public static void PassOverAnnouncement(GameFeature feature)
    {
        if (!IsUnlockedFeature(feature)) SetUnlockFeature(feature);
    }

    /// <summary>What the player has earned and not yet been told of. Nothing is marked, so a broken-off announcement comes again.</summary>
    public static List<GameFeature> GetListNewFeatureUnlock()
    {
        var player = PlayerProgress.Read();
        return [.. Announced.Where(feature => !IsUnlockedFeature(feature) && CanUnlockFeature(feature, player)
            && (feature != BeginnerChallenge || !DBHelper.IsEndChallenge7Days())
            && (feature != SeasonEvent || SeasonEventManager.CheckSeasonEventAvailableWithoutInternet()))];
    }

    /// <summary>The feature whose announcement opens this one.</summary>
    static GameFeature GateOf(GameFeature feature) => feature switch
    {
        ShopChest or ShopOffer or ShopSupply or ShopHeroShard => GameFeature.Shop,
        WeeklyMission or Achievement => DailyMission,
        UpgradePet or PetWagon => Pet,
        UpgradeHero or EvolveHero or UpgradeEquipment or ScrapEquipment or FuseEquipment => Loadout,
        _ => feature,
    };

    public static bool CanUnlockShopCategory(ShopCategory category)
    {
        if (DBHelper.GetListShopItemsByCategory($"{category}").Count == 0) return false;
        if (DBHelper.GetGameData() is not { } gameData) return true;

        return category switch
        {
            ShopCategory.SkipAds => !QLAdUtils.CheckRemoveAds(),
            _ when Constants.ENABLE_ALL_FEATURES => true,
            ShopCategory.Daily => gameData.data.play_story_mode_count >= DBHelper.GetConfigInt("unlock_shop_daily_cond", 3),
            ShopCategory.HeroShard => gameData.level >= DBHelper.GetConfigInt("unlock_shop_hero_shard_cond", 5),
            ShopCategory.Hero => gameData.level >= DBHelper.GetConfigInt("unlock_shop_hero_cond", 5),
            ShopCategory.Alchemy => IsUnlockedFeature(Alchemy),
            _ => true,
        };
    }
}
