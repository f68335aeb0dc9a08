namespace Gildrun.DevTools;

/// <summary>
/// Plays the game while a script runs: in the window, or with --fast as fast as the machine can. Without --data the player is a new one,
/// in a folder that is gone afterwards.
/// </summary>
public sealed class Session(Arguments arguments)
{
    readonly string? m_Shots = arguments.Text("shots");
    int m_ShotCount;

    /// <summary>Plays until the script has ended, and answers its outcome.</summary>
    public Outcome Play(Func<Task<Outcome>> script)
    {
        var borrowed = arguments.Has("data") ? null : Directory.CreateTempSubdirectory("gildrun-");
        if (borrowed is not null) Folders.Data = borrowed.FullName;
        if (m_Shots is not null) Directory.CreateDirectory(m_Shots);
        if (arguments.Has("fast") || arguments.Has("seed")) App.MakeRepeatable(arguments.Number("seed", 1));
        try
        {
            var task = arguments.Has("fast") ? PlayFast(script) : PlayInWindow(script);
            return task is { IsCompleted: true }
                ? task.GetAwaiter().GetResult()
                : new Outcome(false, new { error = "The window was closed" });
        }
        finally
        {
            Platform.Close();
            App.Reset();
            borrowed?.Delete(recursive: true);
        }
    }

    /// <summary>With --shots, keeps a picture of this frame.</summary>
    public void Shoot(string name)
    {
        if (m_Shots is not null) Screen.Capture()?.SavePng(Path.Combine(m_Shots, $"{++m_ShotCount:000}-{name}.png"));
    }

    Task<Outcome> PlayFast(Func<Task<Outcome>> script)
    {
        using var graphics = m_Shots is null ? null : Window.OpenUnseen();
        Screen.Resize(arguments.Number("width", Screen.UsualWidth), arguments.Number("height", Screen.UsualHeight));
        Stage.Open();
        var task = script();
        while (!task.IsCompleted) Stage.Step();
        return task;
    }

    static Task<Outcome>? PlayInWindow(Func<Task<Outcome>> script)
    {
        Task<Outcome>? task = null;
        Window.Run(new WindowOptions(App.Title)
        {
            Opened = () =>
            {
                Stage.Open();
                task = script();
            },
            AfterFrame = () =>
            {
                if (task is { IsCompleted: true }) Platform.Quit();
            },
        });
        return task;
    }
}
