/*
 * Names the deeds that daily quests count. MiniEventUtils compares a member's name as text with
 * the variable of each quest row, so a renamed member would no longer match its quests.
 */
namespace Gildrun.Meta.MiniEvents;

/// <summary>What a mini event's daily quest can ask for.</summary>
public enum MiniEventDailyQuestType
{
    Login, PlayMainChapter, KillEnemy, KillBoss, OpenChest, NormalPatrol, QuickPatrol, UpgradeEquipment, UpgradeHero,
    UpgradeMaxSkillMainChapter, ReferFriend, GetRuby, GetGold, GetAlchemyStone, CompleteMatchMainChapter, SpendStamina, SpendRuby,
    PlayChallengeMode, PurchaseShop, WatchQuestAd, PlayDailyChallenge, UpgradeTalent, WatchAdsReward, BuyItemBlackMarket,
    PlayEndlessMode, PlayBossRaid, PlayGoldMine, ReceivePerks, InviteFriend, MergeAlchemy, MergeEquipment, UpgradePet, MergePet,
}
