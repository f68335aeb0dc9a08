namespace Gildrun.Rules;

/// <summary>What a player does that some quest may ask for. <see cref="Deeds"/> knows which.</summary>
public enum Deed
{
    Visit,

    // Told with how far he has come, not with how much more he has done.
    CompleteWorld,
    ReachLevel,
    ReachTalent,
    ReachEquipmentLevel,
    ReachPetLevel,

    PlayMainChapter,
    PlayChallengeMode,
    PlayDailyChallenge,
    PlayEndlessMode,
    PlayBossRaid,
    PlayGoldMine,
    FinishRound,
    KillEnemy,
    KillBoss,
    ReceivePerks,
    EvolvePerk,

    UpgradeEquipment,
    UpgradeEquipmentByAd,
    UpgradeHero,
    UpgradePet,
    UpgradeTalent,
    MergeEquipment,
    MergePet,
    MergeAlchemy,
    GetAlchemyStone,

    OpenChest,
    BuyShopItem,
    BuyDailyDeal,
    PurchaseShop,
    GetGold,
    GetRuby,
    SpendRuby,
    GetStamina,
    BuyStaminaByRuby,
    SpendStamina,

    NormalPatrol,
    QuickPatrol,
    ClaimPatrolGold,

    WatchAd,
    WatchAdsReward,
    WatchFestivalQuestAd,
    WatchMiniEventQuestAd,
    ReferFriend,
    InviteFriend,
}
