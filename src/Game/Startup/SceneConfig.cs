using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Startup;

/// <summary>The names of the scenes, and the one place that loads them. The player's progress is written before a scene is left.</summary>
public sealed class SceneConfig : SingletonObject<SceneConfig>
{
    public const string SCENE_SPLASH = "SplashScreen";
    public const string SCENE_CHECK_ASSETS = "SceneCheckAssets";
    public const string SCENE_HOME = "Home 1";
    public const string SCENE_EQUIPMENT = "SceneEquipment";
    public const string SCENE_UPGRADE = "SceneUpgrade";
    public const string SCENE_CHEST = "SceneChest";
    public const string SCENE_INVENTORY = "SceneInventory";
    public const string SCENE_SHOP = "SceneShop";
    public const string SCENE_WORLD = "SceneWorld";
    public const string SCENE_LOGIN = "SceneLogin";
    public const string SCENE_GUILD = "SceneGuild";
    public const string SCENE_STORY_MODE = "StoryMode";
    public const string SCENE_BOSS_RAID_MODE = "BossRaidMode";
    public const string SCENE_BOSS_SLAYER_MODE = "BossSlayerMode";
    public const string SCENE_EVENT = "SceneEvent";
    public const string SCENE_ENDLESS = "EndlessMode";
    public const string SCENE_ARENA = "ArenaMode";
    public const string SCENE_LEADER_BOARD = "SceneLeaderboard";
    public const string SCENE_TEST_WEAPON = "TestWeapon";
    public const string SCENE_TEST_BOUNCE = "TestBounce";

    // A load is over in one frame; the bar gets a short run-up, so that it is seen to move.
    const float RunUpSeconds = 0.1f;
    const float RunUpPause = 0.02f;
    const float RunUpStep = 0.1f;

    bool m_ContinueRequestExist;

    /// <summary>Whether it is the scene of a battle. Most modes share the story's.</summary>
    public static bool IsBattle(string scene) =>
        scene is SCENE_STORY_MODE or SCENE_ENDLESS or SCENE_BOSS_RAID_MODE or SCENE_BOSS_SLAYER_MODE or SCENE_ARENA;

    public static string GetCurScene() => Scenes.Current;

    /// <summary>The plain load.</summary>
    public static void LoadScene(string name, bool showLoading = false)
    {
        if (showLoading) PopupLoading.Show();
        getInstance().LoadSceneAsyncSimple(name, PopupLoading.Hide);
        DBHelper.PersitGameData();
    }

    /// <summary>The way into a battle and back home.</summary>
    public static void LoadSceneWithLoadingScreen(string name, bool autoHideLoading = true)
    {
        ScreenLoading.getInstance().LoadScene(name, autoHideLoading);
        DBHelper.PersitGameData();
        TaskCreator.AddTaskUpdateGameData();
    }

    /// <summary>Loads, and reports a share that rises from 0 to 1. The finish action also runs when the scene is unknown.</summary>
    public void LoadSceneAsync(string name, Action<float>? progress, Action? finish)
    {
        Run(ILoad(name, progress, finish));
        DBHelper.PersitGameData();
    }

    /// <summary>Loads without writing anything. The finish action also runs when the scene is unknown.</summary>
    public void LoadSceneAsyncSimple(string name, Action? finish) => Scenes.Load(name, _ => finish?.Invoke());

    /// <summary>Has the next load with progress end in the battle's settings, as a resumed run does.</summary>
    public void SetContinueRequest(bool exists) => m_ContinueRequestExist = exists;

    // In real time: a battle is often left from its pause, where game time stands still.
    IEnumerator<Wait> ILoad(string name, Action<float>? progress, Action? finish)
    {
        float share = 0;
        Report(share);
        for (float end = Clock.RealTime + RunUpSeconds; Clock.RealTime < end;)
        {
            Report(share += RunUpStep);
            yield return Wait.RealSeconds(RunUpPause);
        }

        Scenes.Load(name, loaded =>
        {
            Report(1);

            // A battle that did not come is awaited no longer, or none could be started any more.
            if (InGameManager.Battle is null) InGameManager.IS_TO_GAME = false;
            if (loaded && m_ContinueRequestExist)
                Log.Guard("Opening the settings of a resumed run", () => InGameManager.Battle?.ShowSettings());
            m_ContinueRequestExist = false;
            finish?.Invoke();
        });

        void Report(float value) => Log.Guard("Reporting a scene's progress", progress, value);
    }
}
