namespace Gildrun.Data;

/// <summary>The short events that take turns; the names are part of stored keys.</summary>
public enum MiniEventType { Monopoly, WhackAMole, TileConnect, MatchThree, BounceWick, Graveyard }

/// <summary>What a mini event's daily quest can ask for.</summary>
public enum MiniEventDailyQuestType
{
    Login, PlayMainChapter, KillEnemy, KillBoss, OpenChest, NormalPatrol, QuickPatrol, UpgradeEquipment, UpgradeHero,
    UpgradeMaxSkillMainChapter, ReferFriend, GetRuby, GetGold, GetAlchemyStone, CompleteMatchMainChapter, SpendStamina, SpendRuby,
    PlayChallengeMode, PurchaseShop, WatchQuestAd, PlayDailyChallenge, UpgradeTalent, WatchAdsReward, BuyItemBlackMarket,
    PlayEndlessMode, PlayBossRaid, PlayGoldMine, ReceivePerks, InviteFriend, MergeAlchemy, MergeEquipment, UpgradePet, MergePet,
}

/// <summary>What earns a reward of a mini event: points on its bar, or the score of one game.</summary>
public enum MiniEventRewardCategory { Progress, WhackAMoleSmashPoint }

/// <summary>The reward ladders of the digging board.</summary>
public enum GraveyardEventType { UseTools, Other }

/// <summary>The kinds of mole.</summary>
public enum MoleHoleType { Normal, Boom, Hat, Gold, Special }

/// <summary>The fields of the dice board.</summary>
public enum MonopolySlotType { None, Start, Reward, Special, Lucky, Jackpot }

/// <summary>How an enemy of the ball game strikes: from the last row with its hands, or from anywhere with a shot.</summary>
public enum BouncewickEnemyAttackType { None, Melee, Gunner }
