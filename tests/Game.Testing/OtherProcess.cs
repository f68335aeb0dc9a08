using System.Diagnostics;
using System.Reflection;
using Gildrun.Startup;

namespace Gildrun.Tests;

/// <summary>The game in a process of its own, on the test's folders, so that a test can really kill it.</summary>
public sealed class OtherProcess : IDisposable
{
    static readonly TimeSpan s_Patience = TimeSpan.FromMinutes(1);

    readonly Process m_Process;

    /// <param name="script">A static method. It runs after the start-up, and what it prints can be read here.</param>
    /// <param name="home">Its player's folder; the test's own if not given.</param>
    /// <param name="seed">Two new players need two, or they would be one.</param>
    public OtherProcess(Action script, string? home = null, int seed = 1)
    {
        string[] words =
        [
            script.Method.Module.Assembly.Location, $"{script.Method.DeclaringType}", script.Method.Name,
            home ?? Folders.Data, Folders.Assets, $"{seed}",
        ];
        var start = new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet", words)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        m_Process = Process.Start(start) ?? throw new InvalidOperationException("The process did not start");
    }

    public string ReadLine()
    {
        var line = Task.Run(m_Process.StandardOutput.ReadLine);
        Assert.True(line.Wait(s_Patience), "The other process says nothing");
        return line.Result ?? throw new InvalidOperationException($"The other process ended: {m_Process.StandardError.ReadToEnd()}");
    }

    /// <summary>Ends it as the system would: nothing is closed, flushed or told.</summary>
    public void Kill()
    {
        Assert.False(m_Process.HasExited, "The other process ended by itself");
        m_Process.Kill();
        m_Process.WaitForExit();
    }

    public void Dispose()
    {
        m_Process.Kill();
        m_Process.Dispose();
    }

    /// <summary>What the other process does.</summary>
    public static void Run(Assembly tests, string[] words)
    {
        var script = tests.GetType(words[0])?.GetMethod(words[1], BindingFlags.Static | BindingFlags.NonPublic);
        Folders.Data = words[2];
        Folders.Assets = words[3];
        App.Open();
        App.MakeRepeatable(int.Parse(words[4]));
        for (var ready = StartUp.MakeReady(); !ready.IsCompleted;) Stage.Step();

        script?.Invoke(null, null);
        // Waits to be killed; should the test die first, this input ends.
        Console.ReadLine();
    }
}
