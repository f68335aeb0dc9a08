using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using static Gildrun.Data.GameFeature;

namespace Gildrun.Meta.Quests;

/// <summary>What a quest asks for: its picture, and the feature that its "Go" leads to. One without a place has no "Go".</summary>
public sealed record QuestSign(string Icon, GameFeature Place = None)
{
    /// <summary>Coming by is all that it takes.</summary>
    static readonly QuestSign s_Login = Showing(DailyReward);

    /// <summary>By the name of a variable; daily quests, weekly ones and achievements agree on those that they share.</summary>
    public static QuestSign Of(string variable) => variable switch
    {
        nameof(DailyQuestVariable.Login) => s_Login,
        nameof(DailyQuestVariable.PlayMainChapter) => At(StoryMode),
        nameof(DailyQuestVariable.OpenChest) => new("ChestWood", ShopChest),
        nameof(DailyQuestVariable.QuickPatrol) => At(QuickPatrol),
        nameof(DailyQuestVariable.NormalPatrol) or nameof(GameAchievementVariable.ClaimPatrolGold) => At(Patrol),
        nameof(DailyQuestVariable.GetStamina) or nameof(GameAchievementVariable.BuyStaminaByRuby) => At(Stamina),
        nameof(DailyQuestVariable.PlayChallengeMode) => At(ChallengeMode),
        nameof(DailyQuestVariable.UpgradeEquipment) or nameof(GameAchievementVariable.EquipmentLevel) => Showing(UpgradeEquipment, Loadout),
        nameof(DailyQuestVariable.BuyShopItem) => At(GameFeature.Shop),
        nameof(DailyQuestVariable.PurchaseShop) => At(ShopOffer),
        nameof(DailyQuestVariable.UpgradeHero) => At(UpgradeHero),
        nameof(DailyQuestVariable.UpgradePet) or nameof(GameAchievementVariable.PetLevel) => At(UpgradePet),
        nameof(WeeklyQuestVariable.MergeEquipment) => At(FuseEquipment),
        nameof(WeeklyQuestVariable.KillEnemy) => new("ui/skull", StoryMode),
        nameof(WeeklyQuestVariable.KillBoss) => Showing(BossRaid, StoryMode),
        nameof(WeeklyQuestVariable.MergePet) => At(Pet),
        nameof(GameAchievementVariable.SpentRuby) => new("UI/icon_ruby", GameFeature.Shop),
        nameof(GameAchievementVariable.UpgradeTalent) => At(Talent),
        nameof(GameAchievementVariable.AccLevel) => new("UI/icon_exp", StoryMode),
        nameof(SeasonEventQuestType.PlayDailyEvent) => At(DailyEvent),
        _ => Unknown(variable),
    };

    public static QuestSign Of(ChallengeQuestType type) => type switch
    {
        ChallengeQuestType.LOGIN => s_Login,
        ChallengeQuestType.COMPLETE_WORLD => At(StoryMode),
        ChallengeQuestType.REACH_LEVEL => new("UI/icon_exp", StoryMode),
        ChallengeQuestType.GET_PERK => new("ui/star", StoryMode),
        ChallengeQuestType.TALENT_UPGRADE => At(Talent),
        ChallengeQuestType.EQUIPMENT_UPGRADE => Showing(UpgradeEquipment, Loadout),
        ChallengeQuestType.KILL_BOSS => Showing(BossRaid, StoryMode),
        ChallengeQuestType.OPEN_CHEST => new("ChestWood", ShopChest),
        ChallengeQuestType.WATCH_AD => Showing(AdRewards, GameFeature.Shop),
        ChallengeQuestType.GET_GOLD => new("UI/icon_gold", StoryMode),
        ChallengeQuestType.GET_RUBY => new("UI/icon_ruby", ChapterChest),
        ChallengeQuestType.PET_UPGRADE => At(UpgradePet),
        _ => Unknown($"{type}"),
    };

    /// <summary>For a quest that was added to a table alone: the player can still claim it.</summary>
    public static QuestSign Unknown(string variable)
    {
        Log.Error($"The quest {variable} has no picture and no way to it");
        return Showing(DailyMission);
    }

    /// <summary>The term's text with its goal. One and millions may have a text of their own, which ends in "_one" or "_millions".</summary>
    public static string Words(string term, int goal)
    {
        string special = goal == 1 ? $"{term}_one" : goal >= AbbrevationUtils.Million ? $"{term}_millions" : term;
        return Texts.Of(LanguageUtils.FindTerm(special) is null ? term : special, AbbrevationUtils.InSentence(goal));
    }

    /// <summary>What "Go" does: it closes the list, and opens the place or says when that opens.</summary>
    public Action? Way => Place == None ? null : () => GameFeaturesUtils.GoFromPopup(Place);

    static QuestSign At(GameFeature feature) => Showing(feature, feature);

    static QuestSign Showing(GameFeature picture, GameFeature place = None) => new(GameFeaturesUtils.GetFeatureImagePath(picture), place);
}
