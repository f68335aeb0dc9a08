using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Meta.Offers;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Shop;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Battle.Run;

// How a battle scene comes up, starts its mission and goes away.
public abstract partial class InGameBase
{
    const int FewestStartEXP = 15;
    const int MostStartEXP = 19;

    /// <summary>The map lies below it.</summary>
    [Child] protected SceneObject m_MapParent = null!;

    protected static SoundConfig Sounds => SoundConfig.getInstance();
    protected static GameConfigManager Tuning => GameConfigManager.instance;

    protected override void OnCreate() => Manager.Enter(this);

    // Not at creation: camera and HUD lie below this script, and are created after it.
    protected override void OnStart()
    {
        RunData.InitRoom(IS_TEST_MAP);
        m_CurMission = RunData.GetCurMission().Clone();
        playContinue = !IS_TEST_MAP && RunData.IS_PLAY_SAVED_MISSION;
        if (!playContinue || RunData.m_RunID == "") RunData.m_RunID = Guid.NewGuid().ToString();

        // Only in the arena do heroes hit heroes.
        Physics.SetTouching(Layer.Hero | Layer.HeroHitBox, Layer.Bullet, InGameManager.IsPVP());
        ApplicationManager.CheckBatteryStatusChange();
        GamePrefabManager.getInstance().LoadPrefabs();
        LoadPrefabs();
        EmergencyBlessingManager.ResetData();
        m_UIBossWarning.HideWarning();
        UIHeader.ForceHide();
        QLAdUtils.ShowBanner();
        Subscribe();
    }

    protected override void OnFrame()
    {
        UpdateTimer();
        UpdateDarkness();
        SaveWhenDue();
    }

    protected override void OnDestroy()
    {
        Platform.BackgroundChanged -= OnBackground;
        Platform.FocusChanged -= OnFocus;
        Platform.Quitting -= OnQuit;
        if (MyMiniProfiler.HasInstance) MyMiniProfiler.getInstance().EndCollectData();
        InGameManager.Leave();
        ClosePerkPopups();
        GamePrefabManager.getInstance().ClearAllPrefabs();
        RunData.DeleteCache();
    }

    /// <summary>Pools what the battle will spawn.</summary>
    protected virtual void LoadPrefabs() => LoadDropPrefabs();

    /// <summary>To be called when the hero is there: does once what would cost the fight a frame the first time.</summary>
    protected virtual void Rehearse()
    {
        SavedRun.Rehearse(RunData);
        RunData.RehearseGrowth();
        RunReward.Rehearse();
        PopupPerkStart.getInstance();
        PopupPerkLevelUp.getInstance().Rehearse();
        PopupLuckyWheel.getInstance().Rehearse();
        UIMissionComplete.getInstance().Rehearse();
        PopupSpeedUp.getInstance().Rehearse();
        PopupBlessing.getInstance().Rehearse();
        PopupBuySpeedUp.getInstance().Rehearse();
        PopupBuyBlessingMagnet.getInstance().Rehearse();
        PopupShopSkipAds.getInstance().Rehearse();
        PopupAd.getInstance().Rehearse();
        GamePrefabManager.getInstance().LoadStatuses();
        SoundConfig.PreloadEffects();
        if (Screen.HasGraphics) SettleMemory();
    }

    // What loading leaves behind would be gone through in mid-fight, which takes longer than a frame has. Whatever lives through
    // two passes is not looked at again.
    protected static void SettleMemory()
    {
        GC.Collect();
        GC.Collect();
    }

    protected virtual void OnLoadMapFinish()
    {
        var map = m_MissionController.m_MapController;
        minWallPos = map.Inside.Min;
        maxWallPos = map.Inside.Max;
        m_CameraController.KeepWithin(map);
    }

    /// <summary>Hands the hero to the player. It answers false, and does nothing, the second time.</summary>
    protected virtual bool StartMission()
    {
        if (m_IsStartMission) return false;
        m_IsStartMission = true;
        Manager.CAN_SPAWN_ENEMY = true;

        mainGameUI.OfferDoubleSpeed(MayDoubleSpeed());
        mainGameUI.OfferTokens(RunData.DropsTokens, SeasonEventUtils.IsBoughtX2SeasonEventToken());
        OnUpdateBlessings();
        BringHeroIntoPlay();
        Announce(NotificationKey.OnMissionStart);
        SetBlackout();
        if (Constants.SHOW_FPS) MyMiniProfiler.getInstance().StartCollectData();
        return true;
    }

    protected virtual void BringHeroIntoPlay() => m_Hero.StartMission(startControl: true);

    /// <summary>Puts the camera on the hero at once, and keeps it there.</summary>
    protected virtual void SetupCameraStartMission()
    {
        m_CameraController.StartFollow(m_Hero.Object);
        m_CameraController.SetupCameraProps();
        m_CameraController.m_CameraFollow.ForceUpdateOffset();
    }

    protected void InitStartEXP() => DropEXPAtStart(Vector2.Zero, Dice.Range(FewestStartEXP, MostStartEXP + 1));

    // The centres forget a component's handlers when it is destroyed; the platform's events do not.
    void Subscribe()
    {
        var enemies = EnemyObserverCenter.DefaultCenter;
        enemies.AddObserver(NotificationKey.OnEnemyAppear, OnEnemyAppear);
        enemies.AddObserver(NotificationKey.OnEnemyDie, OnEnemyDie);
        enemies.AddObserver(NotificationKey.OnEnemyExpired, Forget);
        enemies.AddObserver(NotificationKey.OnBoxDestroyed, HearBoxDestroyed);
        enemies.AddObserver(NotificationKey.OnFenceRemoved, HearFenceRemoved);

        Messages.Observe(this, NotificationKey.OnHeroRespawn, OnHeroRespawn);
        Messages.Observe(this, NotificationKey.OnHeroRespawnFinish, () => m_Hero.StartControl(resetState: false));
        Messages.Observe(this, NotificationKey.OnPurchaseEquipsIngame, OnPurchaseEquipsIngame);

        RunData.m_OnUpdateCoin = mainGameUI.UpdateCoinCollected;
        RunData.m_OnUpdateEventToken = mainGameUI.UpdateEventTokenCollected;
        RunData.m_OnUpdateEXP = UpdateEXP;
        RunData.m_OnLevelUp = OnLevelUp;
        RunData.m_DoLevelUp = DoLevelUp;
        RunData.m_OnUpdateLevelText = _ => UpdateHeroLevelInGame();

        Platform.BackgroundChanged += OnBackground;
        Platform.FocusChanged += OnFocus;
        Platform.Quitting += OnQuit;
    }

    void Announce(string news) => Messages.Post(news, this, new Dictionary<string, object?> { ["mission"] = m_CurMission.Clone() });
}
