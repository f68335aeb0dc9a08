/*
 * Shares some names with DailyQuestVariable but not their numbers: OpenChest is 13 here and 2
 * there, so a cast between them changes the meaning.
 */
namespace Gildrun.Data;

/// <summary>What an achievement counts.</summary>
public enum GameAchievementVariable
{
    Login,
    MergeEquipment,
    KillEnemy,
    PlayMainChapter,
    SpentRuby,
    EquipmentLevel,
    ClaimPatrolGold,
    AccLevel,
    BuyStaminaByRuby,
    UpgradeTalent,
    PurchaseShop,
    PlayChallengeMode,
    KillBoss,
    OpenChest,
    PetLevel,
    MergePet,
}
