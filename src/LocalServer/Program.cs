/*
 * Runs the game server from the command line, either serving this machine until it is stopped or
 * publishing one table or bundle and ending. Main takes the options out of the word list first, so
 * that Run can choose the command by the shape of what is left. All commands work on the same
 * GameServer, opened on the chosen file and disposed when Main returns. The exit code is 0 for
 * success, 1 for a failure that was reported and 2 for a command line that was not understood.
 */
using System.Globalization;
using System.Net.Sockets;
using System.Text.Json;

namespace Gildrun.LocalServer;

/// <summary>The server started by itself.</summary>
static class Program
{
    const int UsualPort = 7350;

    const string Usage = """
        LocalServer [--file FILE] [--port PORT] [--date DATE]        serves this machine until it is stopped; its clock runs on from DATE
        LocalServer [--file FILE] publish TABLE VERSION ROWS.json    offers a configuration table to its clients
        LocalServer [--file FILE] publish-bundle NAME VERSION FILE   offers a bundle that the content builder made
        """;

    static int Main(string[] arguments)
    {
        var words = arguments.ToList();
        // Without DoNotVerify a folder that does not exist yet gives no path, and the file would
        // end up relative to the working directory.
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify);
        using var server = new GameServer(Take(words, "--file") ?? Path.Combine(home, "Gildrun", "server.db"));
        server.Failed += (doing, failure) => Console.Error.WriteLine($"{doing}: {failure}");
        try
        {
            // Arguments are evaluated from left to right, so both options have left the list
            // before Run matches it. An unreadable date fails inside the try and ends with 1, even
            // when publishing.
            return Run(server, Take(words, "--port") ?? $"{UsualPort}", ReadAhead(Take(words, "--date")), words);
        }
        catch (Exception failure)
            when (failure is FormatException or IOException or JsonException or ArgumentException)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }

    static int Run(GameServer server, string port, TimeSpan ahead, List<string> words)
    {
        // A version or port that does not parse fails its guard and falls through to the usage
        // text, as port 70000 does, being above 65535.
        switch (words)
        {
            case ["publish", var table, var version, var rows] when int.TryParse(version, out int number):
                server.Publish(table, number, File.ReadAllText(rows));
                Console.WriteLine($"Published {table} as version {number}");
                return 0;
            case ["publish-bundle", var name, var version, var bundle] when int.TryParse(version, out int number):
                server.PublishBundle(name, number, bundle);
                Console.WriteLine($"Published version {number} of the bundle {name}");
                return 0;
            case [] when ushort.TryParse(port, out ushort number):
                return Serve(server, number, ahead);
            default:
                Console.Error.WriteLine(Usage);
                return 2;
        }
    }

    /// <summary>
    /// SocketException is caught here because it is no IOException, so the filter in Main would let
    /// it through.
    /// </summary>
    static int Serve(GameServer server, int port, TimeSpan ahead)
    {
        try
        {
            using var host = new LoopbackHost(server, port, ahead);
            Console.WriteLine($"Serving at {host.Address}");
            host.Running.Wait();
            return 0;
        }
        catch (SocketException failure)
        {
            Console.Error.WriteLine($"Port {port} cannot be used: {failure.Message}. \"--port NUMBER\" chooses another.");
            return 1;
        }
    }

    // In UTC, as all of the server's dates.
    static TimeSpan ReadAhead(string? date) => date is null
        ? TimeSpan.Zero
        : DateTimeOffset.Parse(date, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal) - DateTimeOffset.UtcNow;

    static string? Take(List<string> words, string option)
    {
        int at = words.IndexOf(option);
        // An option without a value stays in the list, where it matches no command and so brings
        // up the usage text.
        if (at < 0 || at + 1 == words.Count) return null;

        string value = words[at + 1];
        words.RemoveRange(at, 2);
        return value;
    }
}
