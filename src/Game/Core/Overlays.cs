namespace Gildrun.Core;

/// <summary>All that the core shows on the screen goes through here, so that it need not know the popups.</summary>
public static class Overlays
{
    /// <summary>The busy indicator, with a text.</summary>
    public static void ShowBusy(string text) => SimpleLog.Log("Busy:", text);

    public static void HideBusy() => SimpleLog.Log("No longer busy");

    /// <summary>The header's count of clan tokens, which only the server knows.</summary>
    public static void ShowClanTokens(int count) => SimpleLog.Log("Clan tokens:", count);

    public static void Toast(string text) => Log.Info(text);

    /// <summary>A message box that stays open after a press. The back key presses the last of its one or two buttons.</summary>
    public static void Ask(string title, string text, params (string Label, Action Press)[] buttons) => Log.Info($"{title}: {text}");

    /// <summary>Closes the box of <see cref="Ask"/>, if it is open.</summary>
    public static void CloseQuestion() => SimpleLog.Log("Question closed");

    /// <summary>Changes the scene behind the loading screen.</summary>
    public static void LoadBehindScreen(string scene, bool autoHide, bool disableAds) =>
        SceneConfig.getInstance().LoadSceneAsync(scene, null, null);

    /// <summary>The battle's own settings, which hold a resumed run still until the player is ready.</summary>
    public static void ShowBattleSettings() => SimpleLog.Log("A saved run goes on");
}
