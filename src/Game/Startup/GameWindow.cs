using Gildrun.Core;

namespace Gildrun.Startup;

/// <summary>The game as a player starts it: in its window, on the splash, with its log in a file.</summary>
public static class GameWindow
{
    /// <summary>A game that was closed a moment ago may still be writing its last changes.</summary>
    static readonly TimeSpan s_TimeToClose = TimeSpan.FromSeconds(2);

    public static void Run(Action? afterFrame = null)
    {
        // Two games on one save would each write over what the other has earned.
        using var claim = new FolderClaim(Folders.Data, s_TimeToClose);
        if (claim.IsRefused)
        {
            Window.Alert(App.Title, Texts.Of("Common/already_running"));
            return;
        }

        using var log = new LogFile(Folders.Data);
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => Log.Error($"The game stopped: {crash.ExceptionObject}");
        try
        {
            Window.Run(new WindowOptions(App.Title)
            {
                Icon = App.Icon,
                BorderPattern = App.Pattern,
                PlaceKey = "window_place",
                Scene = SceneConfig.SCENE_SPLASH,
                AfterFrame = afterFrame,
                Closed = () =>
                {
                    claim.AnnounceEnd();
                    ApplicationManager.SendOn();
                },
            });
        }
        catch (GraphicsMissingException missing)
        {
            Log.Error("Opening the graphics", missing);
            // The start-up, which chooses it at a first start, never began.
            Log.Guard("Choosing the language", LanguageUtils.CheckLanguage);
            Window.Alert(App.Title, Texts.Of("Common/no_graphics"));
        }
    }
}
