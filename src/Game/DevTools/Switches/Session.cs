using Gildrun.Data;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>
/// Plays the game while a script runs: in the window, or with --fast as fast as the machine can. Without --data the player is a new one,
/// in a folder that is gone afterwards.
/// </summary>
public sealed class Session(Arguments arguments)
{
    /// <summary>The options that a session reads, for the usage line of its switch.</summary>
    public const string Options = $"[--fast] [--seed N] {Reach.Options} [--shots DIR] [--width W --height H]";

    readonly string? m_Shots = arguments.Text("shots");
    int m_ShotCount;

    public bool IsFast { get; init; } = arguments.Has("fast");

    /// <summary>Whether a fast session has a graphics card to draw its shots with; without --shots these are not kept.</summary>
    public bool IsDrawn { get; init; } = arguments.Has("shots");

    /// <summary>The world that the player has reached unless --reach says otherwise; null for a new player.</summary>
    public int? UsualReach { get; init; }

    /// <summary>Plays until the script has ended, and answers its outcome.</summary>
    public Outcome Play(Func<Task<Outcome>> script)
    {
        var borrowed = arguments.Has("data") ? null : Directory.CreateTempSubdirectory("gildrun-");
        if (borrowed is not null) Folders.Data = borrowed.FullName;
        if (m_Shots is not null) Directory.CreateDirectory(m_Shots);
        try
        {
            if (Reach.Asked(arguments, UsualReach) is { } reach) Prepare(reach);
            Begin();
            var task = IsFast ? PlayFast(script) : PlayInWindow(script);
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
        if (!IsDrawn) return;

        var shot = Screen.Capture();
        if (m_Shots is not null) shot?.SavePng(Path.Combine(m_Shots, $"{++m_ShotCount:000}-{name}.png"));
    }

    void Begin()
    {
        if (IsFast || arguments.Has("seed")) App.MakeRepeatable(arguments.Number("seed", 1));
    }

    // The account is made in a life of its own, so that the script meets a returning player, from the splash on if it likes.
    void Prepare(Reach reach)
    {
        Begin();
        Workers.InOrder = true;
        StepThrough(async () =>
        {
            await StartUp.MakeReady();
            if (UserData.GetIsFinishTut()) Log.Warning("This folder's player has played before, and stays as he is");
            else await reach.Give();
        }).GetAwaiter().GetResult();
        Platform.Close();
        App.Reset();
    }

    Task<Outcome> PlayFast(Func<Task<Outcome>> script)
    {
        using var graphics = IsDrawn ? Window.OpenUnseen() : null;
        Screen.Resize(arguments.Number("width", Screen.UsualWidth), arguments.Number("height", Screen.UsualHeight));
        return StepThrough(script);
    }

    static T StepThrough<T>(Func<T> script) where T : Task
    {
        Stage.Open();
        var task = script();
        while (!task.IsCompleted) Stage.Step();
        return task;
    }

    Task<Outcome>? PlayInWindow(Func<Task<Outcome>> script)
    {
        Task<Outcome>? task = null;
        Window.Run(new WindowOptions(App.Title)
        {
            Icon = App.Icon,
            BorderPattern = App.Pattern,
            IgnoresFocus = arguments.Has("bot"),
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
