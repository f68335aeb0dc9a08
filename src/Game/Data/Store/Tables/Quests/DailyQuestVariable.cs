/*
 * Numbers its members implicitly, from Login at 0 to UpgradePet at 12, so inserting one shifts
 * those after it.
 */
namespace Gildrun.Data;

/// <summary>What a daily quest counts.</summary>
public enum DailyQuestVariable
{
    Login,
    PlayMainChapter,
    OpenChest,
    QuickPatrol,
    GetStamina,
    PlayChallengeMode,
    UpgradeEquipment,
    BuyShopItem,
    NormalPatrol,
    PurchaseShop,
    UpgradeHero,
    DailyToken,
    UpgradePet,
}
