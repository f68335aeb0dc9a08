using System.Diagnostics;
using Newtonsoft.Json.Linq;

namespace Gildrun.Tests;

/// <summary>A test of the real program, in processes of its own. Any logged error ends one with a failure.</summary>
public abstract class ProgramTest : GameTest
{
    static readonly TimeSpan s_Patience = TimeSpan.FromMinutes(10);

    /// <summary>Runs the switches side by side, and answers the last line of each.</summary>
    protected static List<JObject> Play(IEnumerable<string> commands) =>
        [.. commands.AsParallel().AsOrdered().Select(command => Run(command))];

    /// <param name="command">Its words; an underscore stands for a space within one, except in a boss's code.</param>
    /// <param name="data">The player's folder; without one he is new.</param>
    protected static JObject Run(string command, int exitCode = 0, string? data = null)
    {
        string game = Path.Combine(Folders.Assets, "..", "Gildrun.dll");
        data ??= Path.Combine(Folders.Data, Guid.NewGuid().ToString());
        var words = command.Split(' ').Select(word => word.StartsWith("boss:") ? word : word.Replace('_', ' '));
        var start = new ProcessStartInfo("dotnet", [game, .. words, "--data", data])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["LANG"] = "C.UTF-8" },     // a newcomer's country decides how strong his enemies are
        };
        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        var printed = process.StandardOutput.ReadToEndAsync();
        if (!process.WaitForExit(s_Patience))
        {
            process.Kill(entireProcessTree: true);
            Assert.Fail($"{command} did not end in {s_Patience}: {printed.Result}{errors.Result}");
        }
        string output = printed.Result;
        Assert.True(process.ExitCode == exitCode, $"{command} ended with {process.ExitCode}: {output}{errors.Result}");
        return JObject.Parse(output.TrimEnd().Split('\n')[^1]);
    }
}
