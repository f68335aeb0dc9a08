using Gildrun.Core.Diagnostics;

namespace Gildrun.Core.Startup;

/// <summary>The game as a player starts it: in its window, on the splash, with its log in a file.</summary>
public static class GameWindow
{
    public static void Run(Action? afterFrame = null)
    {
        using var log = new LogFile(Folders.Data);
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => Log.Error($"The game stopped: {crash.ExceptionObject}");
        Window.Run(new WindowOptions("Gildrun")
        {
            Icon = "UI/icon_gold",
            Scene = SceneConfig.SCENE_SPLASH,
            AfterFrame = afterFrame,
        });
    }
}
