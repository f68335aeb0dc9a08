/*
 * Runs the hub scene from arrival to departure. Open notes where the player comes from and what he
 * wants to see in static properties, then loads the scene; the new hub reads them once its page is
 * built. OnCreate publishes the instance and starts the checks and requests of a visit, OnStart
 * builds the page and then opens the target. OnEnable and OnDisable mirror each other's
 * subscriptions, and most of the news that arrives through them ends in ScheduleCheck.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Social;
using Gildrun.Net;
using Gildrun.Services;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The home hub, which every other scene returns to.</summary>
[Requires(typeof(NewDayWatch))]
[Requires(typeof(RequestWatch))]
public sealed partial class SceneHome : MyScene
{
    static SceneHome? s_Instance;

    [Child] public HomeTrigger homeTrigger = null!;
    [Child] public OfferMgr offerMgr = null!;
    [Child] ItemWorld itemWorld = null!;
    [Child] PosedFigure m_Hero = null!;

    /// <summary>The hub, while it is the scene.</summary>
    public static SceneHome? instance => s_Instance != null ? s_Instance : null;

    public static string FROM_SCENE { get; private set; } = "";

    public static bool ComesFromBattle => SceneConfig.IsBattle(FROM_SCENE);

    /// <summary>What to open on arrival: a <see cref="HomeTarget"/> or the name of a feature.</summary>
    public static string TO_TAB { get; private set; } = "";

    /// <summary>The one way back to the hub.</summary>
    public static void Open(string fromScene, string? toTab = null)
    {
        // Noted before the load, since ComesFromBattle below already reads it. A call without a
        // target stores "", so the target of an earlier visit does not linger.
        FROM_SCENE = fromScene;
        TO_TAB = toTab ?? "";
        if (ComesFromBattle) SceneConfig.LoadSceneWithLoadingScreen(SceneConfig.SCENE_HOME);
        else SceneConfig.LoadScene(SceneConfig.SCENE_HOME);
    }

    public void ClickSettings() => PopupSettings.getInstance().ShowSettings(isInGame: false);

    public void ViewWorldScene() => SceneWorld.Open();

    /// <summary>Leads back to where the player came from, else to the world on the battle's tab, and only from there out of the game.</summary>
    public void OnBackPress()
    {
        // An open popup swallows the press. From the Talent tab the first press tries ComeBack
        // and, if that returns false, opens Battle; the next leads to the world, and one there
        // asks about quitting. A blocked tab menu stops the first of these steps.
        if (m_PopupShowCount > 0) return;
        if (ShowsWorld) PopupMessage.ShowQuitGame();
        else if (m_CurHomeSubScreen == HomeSubScreen.Battle) OnClickToMainStory();
        else if (!IsTabMenuBlocked && !ComeBack()) OpenTab(HomeSubScreen.Battle);
    }

    protected override void OnCreate()
    {
        // Comes first because the answer to the calendar check below finds the hub through
        // instance.
        s_Instance = this;
        Assets.Preload("home");
        Get<Canvas>()?.OnBack = OnBackPress;
        SoundConfig.getInstance().PlayMusicHome();
        ApplicationManager.CheckBatteryStatusChange();
        // Called by hand for the arrival itself; later returns to the game come through
        // Platform.FocusChanged.
        CheckTheCalendar(isInFront: true);
        SelfOpeningDoors.BeginVisit();
        SaveNews.BeginVisit();
        EventUtils.CheckResetEvent();
        PopupPowerDelicate.getInstance();
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.EndlessMode)) EndlessSeasonManager.getInstance().ValidateEndlessSeasonData();
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.Arena)) TaskCreator.AddTaskUpdatePlayerDataPVP();
        ClanManager.getInstance().UpdateDataClan();
        ClanManager.getInstance().UpdateDataClan_Battle();
    }

    protected override void OnStart()
    {
        base.OnStart();
        LoadUI();
        CheckMail();
        Run(IRefreshIdleDoors());
        // Has to follow LoadUI, which opens the Battle tab and would otherwise cover the target
        // again.
        OpenTarget();
        // Only an arrival from the splash fetches a waiting deep link; later ones are reported by
        // m_OnActiveDeeplink.
        if (FROM_SCENE == SceneConfig.SCENE_SPLASH) OnActiveDeeplink(MyDeeplinkManager.getInstance().GetActiveFeatureFromDeeplink());
    }

    protected override void OnEnable()
    {
        PopupManager.Shown += OnShowPopup;
        PopupManager.Hidden += OnHidePopup;
        Platform.FocusChanged += CheckTheCalendar;
        MyDeeplinkManager.getInstance().m_OnActiveDeeplink += OnActiveDeeplink;
        foreach (string change in s_Changes) Messages.Observe(this, change, ScheduleCheck);
        Messages.Observe(this, GameEvent.EVENT_CHEST_CLOSE, OnChestClose);
        Messages.Observe(this, GameEvent.MAIL_RELOAD, CheckMail);
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, CheckMail);
    }

    protected override void OnDisable()
    {
        PopupManager.Shown -= OnShowPopup;
        PopupManager.Hidden -= OnHidePopup;
        Platform.FocusChanged -= CheckTheCalendar;
        // Asks HasInstance first, because the manager may already be gone when the hub is
        // disabled.
        if (MyDeeplinkManager.HasInstance) MyDeeplinkManager.getInstance().m_OnActiveDeeplink -= OnActiveDeeplink;
        Messages.Remove(this);
    }

    // Some doors wait for the server's time, and a player who comes back may do so on another day.
    static void CheckTheCalendar(bool isInFront)
    {
        // Goes through instance when the answer comes, not through the hub that asked, so an
        // answer that finds no hub does nothing.
        if (isInFront) MyTimeManager.getInstance().LoadServerTime((_, _) => instance?.ScheduleCheck());
    }

    void LoadUI()
    {
        var header = UIHeader.getInstance();
        header.Show();
        header.ShowBtnAvatar(() => PopupUserProfile.Open());
        // Must precede OpenTab, which refreshes the tabs' doors and so needs them assigned.
        FurnishDoors();
        LoadWorld();
        // The current tab starts as None (-1), so OpenTab does not take Battle (2) for the open
        // tab and return early.
        OpenTab(HomeSubScreen.Battle);
        ShowBattleTab();
        FirstLoad = true;
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.Loadout)) UIEquipment.BuildAhead();

        // Nine cards take several frames to make, and this page shall open in one.
        if (GameFeaturesUtils.IsUnlockedFeature(GameFeature.DailyEvent)) PopupDailyEvent.getInstance();
    }

    void LoadWorld()
    {
        if (DBHelper.GetWorldByIndex(UserData.GetCurWorldID()) is { } world) itemWorld.SetWorld(world);
    }

    void ShowHero()
    {
        if (DBHelper.GetCurrentHero() is { } hero) m_Hero.Present(hero);
    }

    [OnReset]
    static void Reset()
    {
        // Static fields outlive the scene, so they are put back by hand.
        s_Instance = null;
        s_FromScene = null;
        FROM_SCENE = "";
        TO_TAB = "";
        s_Holds = 0;
    }
}
