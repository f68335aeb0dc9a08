/*
 * Runs one floating panel, instantiated from its template at the first getInstance, that is either
 * a collapsed button or an expanded view of one layout at a time. The log, FPS, feature and shop
 * switches write static flags in Constants and then call UpdateUI, which reads them back into the
 * toggles, the console and the profiler; the flags hold the state, and the toggles mirror it.
 * Layout buttons go through ShowLayoutTest. The buttons for test scenes go through Leave, which
 * clears the screen before it launches.
 */
using Gildrun.Battle.Modes;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.Startup;
using Gildrun.UI;

namespace Gildrun.Meta.Testers;

/// <summary>The testers' floating panel: switches, commands, an editor of the save, and the console. It outlives scenes and lies above all.</summary>
public sealed partial class UITestGame : Component
{
    /// <summary>What the panel shows.</summary>
    public enum LayoutTest { Main, TestAd, TestGameData, TestLocalNoti }

    // Needs no reset: ending the game destroys the object, and a destroyed one counts as none.
    static UITestGame? s_Instance;

    [Child] DragableUI m_PanelCollapse = null!;
    [Child] SceneObject m_PanelExpand = null!;
    [Child] SceneObject m_LayoutMain = null!;
    [Child] UITestGameData m_LayoutTestGameData = null!;
    [Child] UITestLocalNotification m_LayoutTestLocalNoti = null!;
    [Child] UITestAds m_LayoutTestAds = null!;
    [Child] TestConsole m_Console = null!;
    [Child] TextField m_EdtProgressInGame = null!;
    [Child] TextField m_EdtTestItemReward = null!;
    [Child] SceneObject m_BtnBack = null!;
    [Child] Toggle m_ToggleShowFPS = null!;
    [Child] Toggle m_ToggleShowLog = null!;
    [Child] Toggle m_ToggleEnableAllFeatures = null!;
    [Child] Toggle m_ToggleShowTestIngame = null!;
    [Child] Toggle m_ToggleEnableAllShopItems = null!;
    [Child] Label m_DeviceInfo = null!;

    /// <summary>
    /// A destroyed component equals null in the comparison while its reference is still set. This
    /// turns it into a true null, so that callers may use ?. and ?? on the result.
    /// </summary>
    public static UITestGame? instance => s_Instance != null ? s_Instance : null;

    public static bool IsShown => instance?.Object.Active == true;

    public LayoutTest m_CurLayout { get; private set; }

    /// <summary>
    /// Creates the panel when none is alive, whereas instance merely looks for one. The new one is
    /// stored before it is returned, so the next call finds it.
    /// </summary>
    public static UITestGame getInstance() =>
        instance ?? (s_Instance = Template.Load(nameof(UITestGame))?.Instantiate().Get<UITestGame>())
        ?? throw new InvalidOperationException("The testers' panel has no template");

    /// <summary>
    /// TEST_MODE is also one of the two grounds on which UpdateUI lets the console appear.
    /// </summary>
    public void Show()
    {
        Object.Show();
        Constants.TEST_MODE = true;
    }

    /// <summary>Also ends the test mode.</summary>
    public void Hide()
    {
        Object.Hide();
        Constants.TEST_MODE = false;
    }

    public void Expand()
    {
        m_PanelCollapse.Hide();
        m_PanelExpand.Show();
        ShowLayoutTest(LayoutTest.Main);
        // Comes after the panels have changed places, because it reads m_PanelExpand.Active to
        // decide whether the console lets input through.
        UpdateUI();
    }

    public void Collapse()
    {
        m_PanelCollapse.SetActive(true);
        m_PanelExpand.Hide();
        // Set here by hand, since collapsing runs no UpdateUI; it is the value that UpdateUI would
        // find with the expanded panel hidden.
        m_Console.LetThrough(true);
    }

    public void OnClickShowMainPanel() => ShowLayoutTest(LayoutTest.Main);

    public void OnClickTestAd() => ShowLayoutTest(LayoutTest.TestAd);

    public void OnClickShowGameDataPanel() => ShowLayoutTest(LayoutTest.TestGameData);

    public void OnClickShowLocalNotiPanel() => ShowLayoutTest(LayoutTest.TestLocalNoti);

    public void OnClickTestWeapons() => Leave(SceneTestWeapon.Launch);

    public void OnClickTestBounce() => Leave(SceneTestBounce.Launch);

    /// <summary>
    /// Each layout is compared with the wanted one, so showing one hides the other three. The
    /// save's editor has its own Show, which also refills its rows when it opens.
    /// </summary>
    public void ShowLayoutTest(LayoutTest layout)
    {
        m_CurLayout = layout;
        m_BtnBack.SetActive(layout != LayoutTest.Main);
        m_LayoutMain.SetActive(layout == LayoutTest.Main);
        m_LayoutTestGameData.Show(layout == LayoutTest.TestGameData);
        m_LayoutTestLocalNoti.SetActive(layout == LayoutTest.TestLocalNoti);
        m_LayoutTestAds.SetActive(layout == LayoutTest.TestAd);
    }

    public void OnShowLog(bool isOn) => Switch(() => Constants.SHOW_LOG = isOn);

    public void OnShowFPS(bool isOn) => Switch(() => Constants.SHOW_FPS = isOn);

    public void OnEnableAllFeatures(bool isOn)
    {
        Switch(() => Constants.ENABLE_ALL_FEATURES = isOn);
        // Follows the switch, so that the home screen, if there is one, checks its locks against
        // the new flag.
        SceneHome.instance?.CheckGameFeaturesUnlockStatus();
    }

    public void OnEnableAllShopItems(bool isOn) => Switch(() => Constants.TEST_SHOP_ITEM = isOn);

    /// <summary>
    /// Keeps no flag: UpdateUI asks UITestInGame.IsOpen, so the toggle falls back to off when
    /// TryOpen has opened nothing.
    /// </summary>
    public void OnShowTestIngame(bool isOn)
    {
        if (isOn) UITestInGame.TryOpen();
        else UITestInGame.Dismiss();
        UpdateUI();
    }

    /// <summary>
    /// Toggles are set silently because their handlers end in UpdateUI themselves.
    /// </summary>
    public void UpdateUI()
    {
        m_ToggleShowLog.SetSilently(Constants.SHOW_LOG);
        m_Console.SetActive(Constants.SHOW_LOG && (Constants.TEST_MODE || GameUtils.IsTester()));
        m_Console.LetThrough(!m_PanelExpand.Active);
        m_ToggleShowFPS.SetSilently(Constants.SHOW_FPS);
        if (Constants.SHOW_FPS) MyMiniProfiler.getInstance().StartCollectData();
        else MyMiniProfiler.getInstance().Hide();
        m_ToggleEnableAllFeatures.SetSilently(Constants.ENABLE_ALL_FEATURES);
        m_ToggleEnableAllShopItems.SetSilently(Constants.TEST_SHOP_ITEM);
        m_ToggleShowTestIngame.SetSilently(UITestInGame.IsOpen);
        // Shifting by 20 bits divides by 1,048,576, so 4,294,967,296 bytes show as 4096. The
        // figure is what the runtime's collector may use, which can be less than the memory of the
        // device.
        long megabytes = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;
        m_DeviceInfo.Text = $"Device Info: \n - Ram: {megabytes}\n - Is low device: {ApplicationManager.CheckIsLowDevice()}"
            + $"\n - API_ENDPOINT: {APIService.API_ENDPOINT}";
    }

    protected override void OnCreate() => LogTail.Begin();

    protected override void OnStart()
    {
        m_PanelCollapse.m_OnClick = Expand;
        UpdateUI();
    }

    // The panel lies above the loading screen, where Enter would use its marked button again, and above popups that would go along.
    void Leave(Action launch)
    {
        Collapse();
        PopupManager.CloseDialogs();
        launch();
    }

    void Switch(Action set)
    {
        set();
        UpdateUI();
    }
}
