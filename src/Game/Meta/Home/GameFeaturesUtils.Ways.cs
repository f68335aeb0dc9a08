using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;
using static Gildrun.Data.GameFeature;

namespace Gildrun.Meta.Home;

// How a feature is called, where it is found, and why it is shut.
public static partial class GameFeaturesUtils
{
    /// <summary>Opens the feature, or says why not.</summary>
    public static void GoToFeature(GameFeature feature)
    {
        if (HomeDoors.Of(feature) is { } door) door.Enter();
        else if (!IsUnlockedFeature(feature)) Knock(feature);
    }

    /// <summary>The same for a way that a popup offers: it closes, and who comes back finds it again.</summary>
    public static void GoFromPopup(GameFeature feature) => SceneHome.GoFromPopup(() => GoToFeature(feature));

    /// <summary>Answers who stands before a lock: one that only waits for its announcement opens at once, the others say when they will.</summary>
    public static void Knock(GameFeature feature)
    {
        var gate = GateOf(feature);
        if (SceneHome.instance is not null && GetListNewFeatureUnlock().Contains(gate)) HomeTrigger.Announce(gate);
        else Toast.Show(GetLockText(feature));
    }

    /// <summary>When a locked feature opens.</summary>
    public static string GetLockText(GameFeature feature) =>
        LockTerm(feature) ?? LockTerm(GateOf(feature)) ?? Texts.Of("Tutorial/feature_not_unlock", GetFeatureName(feature));

    static string? LockTerm(GameFeature feature) => LanguageUtils.FindTerm($"Tutorial/unlock_{$"{feature}".ToLowerInvariant()}");

    public static string GetFeatureName(GameFeature feature) => LanguageUtils.GetLocalizeShort($"{feature}", LanguageCategory.GameFeatures);

    public static Picture? GetFeatureImage(GameFeature feature) => GameUtils.LoadImage(GetFeatureImagePath(feature));

    /// <summary>For <see cref="Image.Load(string?)"/>; the shop's sections show the shop.</summary>
    public static string GetFeatureImagePath(GameFeature feature) => "Images/GameFeatureIcon/icFeature_"
        + (feature is ShopChest or ShopOffer or ShopSupply or ShopHeroShard ? GameFeature.Shop : feature);

    /// <summary>Such a feature is announced only while the battle tab is open.</summary>
    public static bool IsFeatureOnMainScreen(GameFeature feature) => feature
        is PiggyBank or BattlePass or BeginnerChallenge or DailyMission or GrowthFund or SeasonEvent or DailyEvent or DailyReward
        or MonthlyCard or SpecialDiscount or DailyChallenge or Patrol or QuickPatrol or Mail or AdRewards or RemoveAds
        or FirstPurchaseReward or LimitedOffer or EndlessMode;

    /// <summary>Whether a tutorial points at the tab that is open already.</summary>
    public static bool IsOnSameTabTutorial(string? tab_button, SceneHome.HomeSubScreen homeSubScreen) =>
        homeSubScreen != SceneHome.HomeSubScreen.None && HomeDoors.Tabs[(int)homeSubScreen].Name == tab_button;

    /// <summary>Where more of a resource can be had, the best place first.</summary>
    public static List<GameFeature> FindFeatureToGetReward(RewardType rewardType) => rewardType switch
    {
        RewardType.gold => [DailyEvent, GameFeature.Shop, Patrol, ChapterChest, DailyMission, GoldMine],
        RewardType.ruby => [GameFeature.Shop, ChallengeMode, ChapterChest, Achievement],
        RewardType.shard => [ShopHeroShard, BossRaid],
        RewardType.hero_material => [GameFeature.Shop, WhackAMole, Patrol],
        RewardType.equipment => [GameFeature.Shop],
        RewardType.material => [Patrol, ScrapEquipment, WhackAMole],
        RewardType.key => [DailyMission],
        RewardType.rune => [ChallengeMode],
        RewardType.alchemy_stone => [DailyChallenge],
        RewardType.pet => [PetWagon, Monopoly],
        RewardType.pet_material => [PetWagon, BounceWick],
        RewardType.pet_evolve_material => [BounceWick],
        RewardType.training_material or RewardType.training_special_material => [Graveyard],
        _ => [],
    };
}
