/*
 * Gives posters and observers one spelling per event, to pass as the name to a BattleCenter's
 * AddObserver, RemoveObserver and PostNotification. Each value is its own identifier, through
 * nameof, so renaming a member changes the string as well. EnemyObserverCenter and
 * IngameNotificationCenter hold separate handlers, so a key observed on one is not heard when it
 * is posted on the other.
 */
namespace Gildrun.Core;

/// <summary>The names under which battles, clans, friends and ads tell what happened.</summary>
public static class NotificationKey
{
    public const string OnHeroRevive = nameof(OnHeroRevive);
    public const string OnHeroRespawn = nameof(OnHeroRespawn);
    public const string OnHeroRespawnFinish = nameof(OnHeroRespawnFinish);
    public const string OnHeroDie = nameof(OnHeroDie);
    /// <summary>
    /// Observed on EnemyObserverCenter, this brings the handler an EnemyController; on
    /// IngameNotificationCenter it would bring a table or null, so the centre decides the handler's
    /// signature.
    /// </summary>
    public const string OnEnemyAppear = nameof(OnEnemyAppear);
    public const string OnEnemyDie = nameof(OnEnemyDie);
    public const string OnEnemyExpired = nameof(OnEnemyExpired);
    public const string OnBulletHitEnemy = nameof(OnBulletHitEnemy);
    public const string OnBossAppear = nameof(OnBossAppear);
    /// <summary>
    /// A key of its own, though it begins with OnBossAppear: a handler that needs both moments must
    /// be added under each.
    /// </summary>
    public const string OnBossAppearFinish = nameof(OnBossAppearFinish);
    public const string OnMissionStart = nameof(OnMissionStart);
    public const string OnMissionComplete = nameof(OnMissionComplete);
    public const string OnMissionFail = nameof(OnMissionFail);
    public const string OnBoxDestroyed = nameof(OnBoxDestroyed);
    public const string OnTrapRemoved = nameof(OnTrapRemoved);
    public const string OnFenceRemoved = nameof(OnFenceRemoved);
    public const string OnPurchaseEquipsIngame = nameof(OnPurchaseEquipsIngame);
    public const string OnCameraZoom = nameof(OnCameraZoom);
    /// <summary>
    /// Differs from the next key only by its ending, and both are plain strings, so the compiler
    /// accepts one in place of the other.
    /// </summary>
    public const string OnUpdateAssignHeroPatrol = nameof(OnUpdateAssignHeroPatrol);
    public const string OnUpdateAssignHero = nameof(OnUpdateAssignHero);
    public const string OnChangeHPBar = nameof(OnChangeHPBar);
    public const string OnRefillHPBar = nameof(OnRefillHPBar);
    public const string OnBossLoseLife = nameof(OnBossLoseLife);
    public const string OnEnterBossFight = nameof(OnEnterBossFight);
    public const string OnJoinClanSuccessful = nameof(OnJoinClanSuccessful);
    public const string OnClanError = nameof(OnClanError);
    public const string OnClanUpdateMember = nameof(OnClanUpdateMember);
    public const string OnClanRequests = nameof(OnClanRequests);
    public const string OnLeaveClan = nameof(OnLeaveClan);
    public const string OnChooseClanAvatar = nameof(OnChooseClanAvatar);
    public const string OnClaimClanChallengeChest = nameof(OnClaimClanChallengeChest);
    public const string OnTransferRoleSuccess = nameof(OnTransferRoleSuccess);
    public const string OnFriendError = nameof(OnFriendError);
    public const string OnFriendUpdate = nameof(OnFriendUpdate);
    public const string OnFriendCheckNotiStatus = nameof(OnFriendCheckNotiStatus);
    public const string OnArenaError = nameof(OnArenaError);
    public const string OnInterstitialStateChange = nameof(OnInterstitialStateChange);
    public const string OnRewardedVideoStateChange = nameof(OnRewardedVideoStateChange);
    public const string OnSwitchHero = nameof(OnSwitchHero);
    public const string OnCollectEndlessGem = nameof(OnCollectEndlessGem);
}
